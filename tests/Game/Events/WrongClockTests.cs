/*
 * Moves the game's clock away from the right time and back, then checks that lives, passes,
 * coupons, doors and rows of days are neither lost nor given twice. Most tests begin with Enter,
 * shift the clock, let a few seconds run so that the game notices, and put it right again. The
 * right time returns either by the clock itself or by SetServerTime, which plays the server's
 * answer while the device may stay wrong. Collect and Owned work as a pair: one hands out
 * possessions, the other writes them down as text to compare.
 */
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Events;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Engine;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Events;

/// <summary>A clock that is wrong for a while, when the game starts or while it runs, takes nothing from the player and gives nothing twice.</summary>
public class WrongClockTests
{
    // A Saturday in December: a season, a weekend, an advent calendar and a level of the day.
    static readonly DateTimeOffset Saturday = new(2026, 12, 12, 15, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Looked up at each use, so that a read after Restart goes to the player data of that moment.
    /// </summary>
    static PrivateData Record => SaveManager.playerData.privateData;

    static TestGame Enter()
    {
        var game = TestGame.Start(new() { Now = Saturday, Save = Players.Ada(a => a.publicData.currentLevelPlayed = 60) });
        game.Click("play");
        game.ComeHome();
        return game;
    }

    /// <summary>
    /// Gives the player something of each kind that Owned reports. The pass has to be announced
    /// through the event bus before its reward is taken, since the lookup of monthly_pass needs the
    /// entry to exist.
    /// </summary>
    static void Collect()
    {
        Utilities.AddRegular(Utilities.ParseRegular(["600 infinite_life", "30 no_ads"]));
        Record.purchasedIAPs.Add(new() { id = "monthly_pass", purchaseDate = TimeManager.Now });
        EventBus.Instance.TriggerEvent("buy_monthly_pass", new EventBusData.DailyRewardData("monthly_pass", "monthly_pass", 30, "20 gem"));
        Record.totalSeasonalCurrency = 500;
        WeekendEvent.Progress.currentLevel = 6;
        WeekendEvent.Progress.currentBypass = 2;
        (Record.levelofthedayTierRewards, Record.levelOfTheDayConsecutiveWin, Record.levelofthedayLoseCounter) = (3, 4, 1);
        // Today's door and today's pass reward are used up here, so a clock that made either
        // claimable again would change "can open" or "due" in Owned.
        CalendarEventManager.Instance.ClaimTodayReward();
        DailyReward.Take(Record.dailyRewards["monthly_pass"]);
        // Saved at once, so that the rounds which restart the program find all this when they
        // load.
        SaveManager.SaveGame();
    }

    /// <summary>
    /// One line for each possession, so a failed comparison shows which one changed. The remaining
    /// times are rounded to a tenth of an hour or day, which keeps the few seconds spent by the
    /// test itself out of the result.
    /// </summary>
    static string Owned() => string.Join('\n',
        $"endless lives {Math.Round(LifeManager.Instance.GetInfiniteLiveTimeLeft() / 3600, 1)} h",
        $"no advertisements {Math.Round((Record.temporaryNoAdsEndDate - TimeManager.Now).TotalDays, 1)} days",
        $"pass {Core.IsPremiumUser} {Record.dailyRewards["monthly_pass"].count} due {DailyReward.AnyRewardToClaim}",
        $"coupons {SeasonalManager.isActive} {Record.totalSeasonalCurrency}",
        $"weekend {WeekendEvent.Instance.Level} tokens {EventTokens.Count}",
        $"day {DailyLevel.Instance.Lost} lost, {Record.levelOfTheDayConsecutiveWin} in a row, tier {Record.levelofthedayTierRewards}",
        $"doors {Record.calendarEventRewardClaimed.Count(c => c)} can open {CalendarEventManager.Instance.CanClaim}",
        $"login days {Record.totalLoginDays} card {DailyBonus.IsDue}");

    /// <param name="hours">By which the clock is ahead.</param>
    /// <param name="whileClosed">It is set between two runs of the program.</param>
    /// <param name="hasServer">A server tells the time soon after; else somebody sets the clock right.</param>
    [Theory]
    [InlineData(5, false, false)]
    [InlineData(-5, false, false)]
    [InlineData(5, true, false)]
    [InlineData(-5, true, false)]
    [InlineData(3 * 365 * 24, false, false)]
    [InlineData(-3 * 365 * 24, false, false)]
    [InlineData(3 * 365 * 24, true, false)]
    [InlineData(-3 * 365 * 24, true, false)]
    [InlineData(5, true, true)]
    [InlineData(-5, true, true)]
    [InlineData(3 * 365 * 24, true, true)]
    [InlineData(-3 * 365 * 24, true, true)]
    public void What_the_player_has_is_there_again_when_the_clock_is_right(int hours, bool whileClosed, bool hasServer)
    {
        // Ten hours after 15:00 on Saturday it is 01:00 on Sunday: a new day, but still the same
        // weekend.
        using var game = Enter();
        // What the player has was won after a night.
        game.Clock.Advance(TimeSpan.FromHours(10));
        game.Restart();
        game.Click("play");
        game.ComeHome();
        if (hasServer) TimeManager.Instance.SetServerTime(game.Clock.GetUtcNow().UtcDateTime);
        Collect();
        game.Seconds(1.5);
        var owned = Owned();
        // The second round finds harm that shows only when the clock goes wrong again after a
        // recovery.
        for (var round = 0; round < 2; round++)
        {
            Set(hours);
            game.Seconds(2);
            // The clock's time includes the shift, so the shift is taken off for the server. With
            // 5 hours ahead the device says about 06:00 and the server about 01:00; the device
            // itself stays wrong.
            if (hasServer) TimeManager.Instance.SetServerTime(game.Clock.GetUtcNow().UtcDateTime.AddHours(-hours));
            else Set(0);
            game.Seconds(2);
            Assert.Equal(owned, Owned());
        }

        void Set(int ahead)
        {
            // Assigned, not added: a second Set(5) is still 5 hours ahead, and Set(0) is the right
            // time.
            game.Clock.SetAhead = TimeSpan.FromHours(ahead);
            // Without a restart the running program sees the jump itself. Otherwise it starts up
            // under the new time and meets the player's return to the room there.
            if (!whileClosed) return;
            game.Restart();
            game.Click("play");
            game.ComeHome();
        }
    }

    /// <summary>Through a weekend, the clock is anywhere but right half of the time; each level and chest counts once, and the days go on.</summary>
    [Fact]
    public void A_weekend_under_a_jumping_clock_ends_as_it_would_have()
    {
        using var game = Enter();
        // A fixed seed makes the jumps the same in each run, so a failure can be repeated.
        var random = new Random(4);
        int chests = 0, loginDays = Record.totalLoginDays;
        for (var won = 0; won < 7; won++)
        {
            // Half of the rounds keep the right time; the others go up to 30,000 hours, more than
            // three years, either way.
            game.Clock.SetAhead = random.Next(2) == 0 ? default : TimeSpan.FromHours(random.Next(-30_000, 30_000));
            // The restart happens while the shift is in force, so loading under a wrong clock is
            // covered too.
            if (random.Next(2) == 0) game.Restart();
            game.Seconds(2);
            game.Clock.SetAhead = default;
            game.Seconds(2);
            if (game.Scene != "decor") game.Click("play");
            game.ComeHome();
            // Checked before the next win: in the first round the level is 0, in the last 6, and
            // the five tokens must be untouched by jumps and wins alike.
            Assert.Equal((won, 5), (WeekendEvent.Instance.Level, EventTokens.Count));
            game.Play("weekend", wins: true);
            chests = WeekendEvent.Progress.rewardClaimed!.Count(c => c);
        }
        Assert.Equal((7, 2), (WeekendEvent.Instance.Level, chests));
        // The test never moves the right time on by a day, so at most one login day may be added,
        // however many dates the clock has shown.
        Assert.InRange(Record.totalLoginDays, loginDays, loginDays + 1);
    }

    /// <summary>The player comes each day of a month; now and then the clock is somewhere else for a while.</summary>
    [Fact]
    public void A_season_and_a_months_pass_under_a_jumping_clock_end_as_they_would_have()
    {
        using var game = Enter();
        EventBus.Instance.TriggerEvent("buy_monthly_pass", new EventBusData.DailyRewardData("monthly_pass", "monthly_pass", 30, "20 gem"));
        // From zero, one coupon a day makes the total equal to the day's number at the check
        // below.
        Record.totalSeasonalCurrency = 0;
        var random = new Random(7);
        for (var day = 0; day < 30; day++)
        {
            if (random.Next(3) == 0)
            {
                game.Clock.SetAhead = TimeSpan.FromHours(random.Next(-30_000, 30_000));
                game.Seconds(2);
                game.Clock.SetAhead = default;
                game.Seconds(2);
            }
            Assert.Equal((true, day), (SeasonalManager.isActive, Record.totalSeasonalCurrency));
            SeasonalCurrencyManager.Instance.Add(1);
            DailyReward.Take(Record.dailyRewards["monthly_pass"]);
            // The first reward leaves 29, the last leaves none. The entry may be gone by then,
            // which counts as 0.
            Assert.Equal(29 - day, Record.dailyRewards.GetValueOrDefault("monthly_pass")?.count ?? 0);
            game.Clock.Advance(TimeSpan.FromDays(1));
            game.Seconds(1.5);
        }
        // Thirty days after 12 December is 11 January. The season was still active in the last
        // round, on 10 January, and must be over now.
        Assert.False(SeasonalManager.isActive);
    }

    /// <summary>After many days, one is missed; then the clock goes back to that one for a while.</summary>
    [Fact]
    public void Days_won_in_a_row_and_todays_losses_stay_when_the_clock_was_at_a_missed_day()
    {
        using var game = Enter();
        for (var day = 0; day < 12; day++)
        {
            // The first win is on 12 December, so the twelfth is on the 23rd.
            if (day > 0) game.Pass(TimeSpan.FromDays(1));
            game.Play("day", wins: true);
        }
        // From 15:00 on the 23rd this leads to 01:00 on the 25th, so the 24th passes without a
        // win.
        game.Clock.Advance(TimeSpan.FromHours(34));
        game.Restart();
        game.Click("play");
        game.ComeHome();
        game.Play("day", wins: false);
        // Neither the missed day nor today's defeat breaks the row of twelve.
        Assert.Equal((12, 1), (Record.levelOfTheDayConsecutiveWin, DailyLevel.Instance.Lost));
        // Five hours back is 20:00 on the 24th, the missed day, on which nothing was lost. Today's
        // defeat must come back with the right date.
        game.Clock.SetAhead = TimeSpan.FromHours(-5);
        game.Seconds(2);
        Assert.Equal(0, DailyLevel.Instance.Lost);
        game.Clock.SetAhead = default;
        game.Seconds(2);
        Assert.Equal((12, 1), (Record.levelOfTheDayConsecutiveWin, DailyLevel.Instance.Lost));
    }

    [Fact]
    public void A_computer_that_begins_each_day_in_2021_costs_no_row_of_days()
    {
        using var game = Enter();
        for (var day = 1; day <= 4; day++)
        {
            game.Play("day", wins: true);
            // Each win after the first follows a start in 2021, so the row grows only if the
            // server's day is the one that counts.
            Assert.Equal(day, Record.levelOfTheDayConsecutiveWin);
            game.Clock.Advance(TimeSpan.FromDays(1));
            game.Clock.Set(new(2021, 1, 1, 0, 1, 0, TimeSpan.Zero));
            game.Restart();
            game.Click("play");
            // The shown time less SetAhead is the right time, which has moved on by one day in
            // this round.
            game.ComeHome();
            // The server answers a little later.
            TimeManager.Instance.SetServerTime((game.Clock.GetUtcNow() - game.Clock.SetAhead).UtcDateTime);
            game.Seconds(2);
        }
    }

    /// <summary>A computer with an empty battery: before the server has told the day, no chest opens without the season's coupons.</summary>
    [Fact]
    public void What_is_owed_waits_a_moment_for_the_right_day()
    {
        using var game = TestGame.Start(new()
        {
            Now = new(2021, 5, 4, 0, 0, 0, TimeSpan.Zero),
            Platform = () => new WebClientTests.FakeNet(null),
            Addresses = new() { Time = "http://parlour.test/" },
            Save = Players.Ada(a =>
            {
                a.publicData.currentLevelPlayed = 60;
                (a.privateData.lastSavedDate, a.isClockKnown) = (Saturday.UtcDateTime, true);
                a.privateData.weeklyEventProgress = new() { unopened = [0] };
            }),
        });
        game.Click("play");
        // ComeHome would not do here, as it presses away the very window this test waits for.
        game.Until(() => DecorSceneController.Current is { isUIAnimatingIn: false } && !Core.isLoadingScene);
        game.Seconds(1);
        // The room is ready and a second has passed, yet the owed box must hold back until the day
        // is known.
        Assert.Null(Core.windowManager.currentActiveWindow);
        // The server says Sunday, 13 December; only then may the box open, with extra prizes for
        // the weekend in place.
        TimeManager.Instance.SetServerTime(Saturday.UtcDateTime.AddDays(1));
        game.Until(() => game.Shows("WOpenEventBox"));
        Assert.NotEmpty(PrizeExtras.Of("weekend"));
    }

    /// <summary>The clock is a month ahead overnight, and the player looks in before and after it is put right.</summary>
    [Fact]
    public void What_was_had_on_a_wrong_day_leaves_the_right_ones()
    {
        using var game = Enter();
        game.Clock.SetAhead = TimeSpan.FromDays(30);
        // The shown time is now 01:00 on 12 January, while the right one is 01:00 on 13 December.
        game.Pass(TimeSpan.FromHours(10));
        new DailyBonus().Turn();
        Assert.False(DailyBonus.IsDue);
        LoginBonus.Instance.Take();
        LoginBonus.Instance.CountDay();
        // Read after the wrong day was counted, so the right day must add one of its own.
        var loginDays = Record.totalLoginDays;
        game.Clock.SetAhead = default;
        game.Seconds(2);
        LoginBonus.Instance.Take();
        LoginBonus.Instance.CountDay();
        Assert.Equal((true, loginDays + 1), (DailyBonus.IsDue, Record.totalLoginDays));
    }

    [Fact]
    public void A_pass_that_was_bought_before_the_clock_went_back_begins_with_its_first_day()
    {
        using var game = Enter();
        EventBus.Instance.TriggerEvent("buy_monthly_pass", new EventBusData.DailyRewardData("monthly_pass", "monthly_pass", 30, "20 gem"));
        // Now lies before the moment of purchase, but the pass must still show its first day and
        // not an earlier one.
        game.Clock.SetAhead = TimeSpan.FromMinutes(-5);
        game.Seconds(2);
        Assert.Equal("1 / 30", DailyReward.GetDayString(Record.dailyRewards["monthly_pass"]));
    }

    [Fact]
    public void Lives_come_back_while_the_device_sleeps()
    {
        using var game = Enter();
        // The server's time is known before the jump and is given again after it, so the hour
        // counts as time that has really passed and brings lives back.
        TimeManager.Instance.SetServerTime(game.Clock.GetUtcNow().UtcDateTime);
        LifeManager.Instance.ReducesLives(3);
        game.Clock.SetAhead = TimeSpan.FromHours(1);
        TimeManager.Instance.SetServerTime(game.Clock.GetUtcNow().UtcDateTime);
        game.Seconds(1.5);
        Assert.Equal(4, LifeManager.Instance.CurrentLives);
    }
}
