/*
 * Plays through the login calendar and the daily rewards that are bought, with a clock the tests
 * move by hand. Start makes a save whose login day is not yet counted, Enter loads the room, where
 * the day is counted and windows may show by themselves, and SetClock jumps in time and lets the
 * game react. Most checks read the player's record directly, since a present must be booked there
 * once, whatever the window shows. The default start time lies on 14 March 2026, and the dates
 * given to Pass are chosen against it.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Events;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Events;

/// <summary>Presents that come day by day, from the player's side.</summary>
public class BonusTests
{
    static PrivateData Record => SaveManager.playerData.privateData;
    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    /// <summary>
    /// Ten minutes before midnight, so AddMinutes(10) lands on the next day.
    /// </summary>
    static readonly DateTimeOffset Evening = new(2026, 3, 14, 23, 50, 0, TimeSpan.Zero);

    static TestGame Start(Action<PrivateData>? change = null, DateTimeOffset? now = null) => TestGame.Start(new()
    {
        Now = now ?? new TestOptions().Now,
        Save = Players.Ada(a =>
        {
            // Cleared before the test's own change runs, so a test can still set another value.
            a.privateData.lastLoginBonusIncrease = default;
            change?.Invoke(a.privateData);
        }),
    });

    static void Enter(TestGame game)
    {
        Core.LoadScene(SceneID.DecorScene);
        // A window that opens by itself holds up the check of the pop-ups, so either one open
        // window or a completed check ends the wait.
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene && (Window != null || DecorSceneController.Current is { HasCompleteCheckPopup: true }));
    }

    static void SetClock(TestGame game, DateTimeOffset time)
    {
        game.Clock.Set(time);
        // The game needs a moment of running time to notice the new date before a test looks at
        // the result.
        game.Seconds(1.2);
    }

    [Fact]
    public void The_first_day_is_counted_in_the_room_and_its_present_must_be_taken()
    {
        using var game = Start();
        Enter(game);
        Assert.Equal((1, null), (Record.totalLoginDays, Window));
        Assert.Equal("Day 1 1", game.Text("login bonus"));
        // Once the player has been away and back, it shows by itself.
        Enter(game);
        game.Until(() => game.CanClick("claim"));
        game.Press(Key.Escape);
        game.Seconds(.5);
        // Neither Escape nor the close button gets the player past a present that is due; "close"
        // works only after the claim.
        Assert.False(game.CanClick("close"));
        game.Click("claim");
        Assert.Equal((155, 1, 0), ((int)Record.totalCoins, Record.lastDayLoginBonusClaimed, Record.lastIndexLoginBonusClaimed));
        game.Click("close");
        game.Until(() => game.CanClick("login bonus"));
        Enter(game);
        // A third visit on the same day counts no further day and opens nothing.
        Assert.Equal((1, null), (Record.totalLoginDays, Window));
    }

    [Fact]
    public void Who_goes_from_one_weekend_level_into_the_next_is_offered_the_present_once_nothing_stands_in_front()
    {
        using var game = Week.InRoom(5, a => a.privateData.lastLoginBonusIncrease = default);
        // Only the login pop-up is left, so no other window can come up in its place.
        Hub.Instance.PopUps.RemoveAll(p => p.Moment != HubMoment.LoginBonus);
        game.Begin("weekend");
        for (var level = 0; level < 2; level++)
        {
            game.Win();
            game.Until(() => game.Shows("WWeeklyEvent"));
            // After the first win the player goes straight on to the next level; after the second
            // the window is closed, and only then may the present show.
            if (level > 0) break;
            game.Click("play");
            game.Until(() => game.Shows("WHeadStartBooster"));
            game.Click("play");
            game.AwaitBoard();
        }
        game.Click("close");
        game.Until(() => game.Shows("WBonus"));
    }

    [Fact]
    public void A_present_waits_for_the_player_who_stays_away()
    {
        // Day 3 is counted but day 2 was the last one claimed, so a present is open from the
        // start.
        using var game = Start(r => (r.totalLoginDays, r.lastDayLoginBonusClaimed, r.lastIndexLoginBonusClaimed) = (3, 2, 1));
        for (var day = 0; day < 7; day++)
        {
            Enter(game);
            if (Window != null) Core.windowManager.CloseAllWindow();
            game.Clock.Advance(TimeSpan.FromDays(1));
        }
        // The count stands still while a present is unclaimed: seven visits on seven days leave it
        // at 3, and the present is still there.
        Assert.Equal(3, Record.totalLoginDays);
        Assert.True(LoginBonus.Instance.IsDue);
    }

    /// <summary>
    /// The places run from 0 to 20, seven to a page. After the last one the third page is used
    /// again with 35 days added: place 14 is day 45, then 80, then 115. So with day 75 claimed at
    /// place 20, the next is day 80 at place 14.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, "1 2 3 4 5 6 7")]
    [InlineData(7, 6, 10, "10 15 20 25 30 35 40")]
    [InlineData(70, 19, 75, "45 50 55 60 65 70 75")]
    [InlineData(75, 20, 80, "80 85 90 95 100 105 110")]
    [InlineData(80, 14, 85, "80 85 90 95 100 105 110")]
    [InlineData(110, 20, 115, "115 120 125 130 135 140 145")]
    public void Presents_go_on_after_the_last_page(int claimed, int index, int next, string page)
    {
        using var game = Start(r => (r.totalLoginDays, r.lastDayLoginBonusClaimed, r.lastIndexLoginBonusClaimed) = (next, claimed, index));
        var bonus = LoginBonus.Instance;
        Assert.Equal((next, true), (bonus.NextDay, bonus.IsDue));
        // The integer division finds the first place of the page: for place 20 it is 20 / 7 * 7 =
        // 14, and places 14 to 20 give days 45 to 75.
        Assert.Equal(page, string.Join(' ', Enumerable.Range(bonus.Next / 7 * 7, 7).Select(bonus.DayOf)));
        Assert.Equal(next, bonus.DayOf(bonus.Next));
        Assert.Single(bonus.Take());
        // Taking again at once gives nothing, as the first call has already moved the claimed day
        // on.
        Assert.Empty(bonus.Take());
        Assert.Equal(next, Record.lastDayLoginBonusClaimed);
    }

    [Fact]
    public void A_clock_that_is_set_back_pays_nothing_twice_and_locks_nothing_for_more_than_a_day()
    {
        using var game = Start(r => Pass(r, 28, new(2026, 3, 14)));
        Enter(game);
        // Marks the first present as taken; otherwise the open present would hold the count at 1
        // in the year ahead.
        Record.lastDayLoginBonusClaimed = 1;
        SetClock(game, new TestOptions().Now.AddYears(1));
        Assert.Equal(2, Record.totalLoginDays);
        LoginBonus.Instance.Take();
        DailyReward.Take(Record.dailyRewards["monthly_pass"]);
        // The pass is set up anew with a claim date that lies a year ahead once the clock goes
        // back.
        Pass(Record, 28, new(2027, 3, 14));
        SetClock(game, new TestOptions().Now.AddHours(1));
        LoginBonus.Instance.CountDay();
        // Back on the first day, neither the calendar nor the pass gives anything, though both
        // were last used in the future.
        Assert.Equal((2, false), (Record.totalLoginDays, DailyReward.AnyRewardToClaim));
        SetClock(game, new TestOptions().Now.AddDays(1));
        // One day later both go on, so a date in the future holds them up only until the next day.
        Assert.Equal((3, true), (Record.totalLoginDays, DailyReward.AnyRewardToClaim));
    }

    /// <summary>
    /// Puts a pass of 30 days into the record, with the given number of days left and 20 gems for
    /// each day. The day of the last claim decides how many days are due.
    /// </summary>
    static void Pass(PrivateData record, int left, DateTime claimed) => record.dailyRewards["monthly_pass"] = new() { id = "monthly_pass", count = left, max = 30, reward = ["20 gem"], lastClaim = claimed };

    [Fact]
    public void A_bought_pass_pays_each_day_and_at_midnight_the_open_window_follows()
    {
        using var game = Start(now: Evening);
        Enter(game);
        EventBus.Instance.TriggerEvent("buy_monthly_pass", new EventBusData.DailyRewardData("monthly_pass", "monthly_pass", 30, "20 gem"));
        Core.windowManager.ShowWindow("Decor/WBonus");
        game.Until(() => game.CanClick("claim monthly_pass"));
        Assert.Contains("Day 1 / 30", game.Text("Daily rewards"));
        // Clicks the same spot five times, whatever is there after the first claim. Only one day
        // may be paid: 3 + 20 = 23 gems, and 29 days are left.
        for (var i = 0; i < 5; i++) game.ClickAt(1418, 350);
        Assert.Equal((23, 29), (Record.totalGems, Record.dailyRewards["monthly_pass"].count));
        Assert.False(game.CanClick("claim all"));
        SetClock(game, Evening.AddMinutes(10));
        Assert.Equal("WBonus", Window);
        game.Click("claim all");
        // Past midnight the second day is due: 23 + 20 = 43 gems, with 28 days left.
        Assert.Equal((43, 28), (Record.totalGems, Record.dailyRewards["monthly_pass"].count));
    }

    [Fact]
    public void When_the_last_day_was_taken_before_midnight_the_open_window_goes_back_to_the_calendar()
    {
        using var game = Start(r => Pass(r, 1, new(2026, 3, 13)), Evening);
        Enter(game);
        game.Click("claim monthly_pass");
        // The last day is taken, yet the page of the pass stays in view until the date changes.
        Assert.Contains("Monthly Pass", game.Text("WBonus"));
        SetClock(game, Evening.AddMinutes(10));
        Assert.Contains("Good to see you", game.Text("WBonus"));
        Assert.True(game.CanClick("claim"));
    }

    [Fact]
    public void Missed_days_are_paid_at_once_and_each_claim_is_saved()
    {
        using var game = Start(r =>
        {
            Pass(r, 28, new(2026, 3, 10));
            // As an incomplete record has it.
            r.dailyRewards["monthly_pass"].id = null;
        });
        Enter(game);
        game.Click("claim monthly_pass");
        game.Frames(2);
        var saved = SaveManager.LoadGame()!.privateData;
        // Four days have passed since 10 March: 3 + 4 * 20 = 83 gems, and 28 - 4 = 24 days left.
        // That makes it day 30 - 24 = 6 in the window.
        Assert.Equal((83, 24), (saved.totalGems, saved.dailyRewards["monthly_pass"].count));
        Assert.Contains("Day 6 / 30", game.Text("Daily rewards"));
    }

    /// <summary>
    /// Day 7 is claimed, and the next present is on day 10. With 8 days counted, tomorrow is only
    /// day 9 and no reminder is planned; with 9, tomorrow brings the present; with 10, it is
    /// already waiting.
    /// </summary>
    [Theory]
    [InlineData(8, false)]
    [InlineData(9, true)]
    [InlineData(10, true)]
    public void A_reminder_calls_on_the_morning_of_a_present_only(int days, bool calls)
    {
        using var game = Start(r => (r.totalLoginDays, r.lastDayLoginBonusClaimed, r.lastIndexLoginBonusClaimed) = (days, 7, 6));
        // Reminders are planned when the game is paused, so this has to come before the list is
        // read.
        game.App.SetPaused(true);
        Assert.Equal(calls, game.App.Platform.Reminders.Planned.Any(p => p.Id == (int)LocalNotificationID.LoginBonus));
    }

    /// <summary>
    /// One day is claimed and the others are added up at 15 minutes each: 2 days leave 15m, 8 leave
    /// 7 * 15 = 105 minutes or 1h 45m, 101 leave 1500 minutes or 1d 1h. After the last day there is
    /// no such line.
    /// </summary>
    [Theory]
    [InlineData(2, "Still to come: [infinite_life]\u00A015m")]
    [InlineData(8, "Still to come: [infinite_life]\u00A01h 45m")]
    [InlineData(101, "Still to come: [infinite_life]\u00A01d 1h")]
    [InlineData(1, "")]
    public void A_bought_reward_says_what_is_still_to_come(int days, string says)
    {
        using var game = Start(r => r.dailyRewards["daily_life"] = new() { id = "daily_life", count = days, max = days, reward = ["15 infinite_life"], lastClaim = new(2026, 3, 13) });
        Enter(game);
        game.Click("claim daily_life");
        // The text and the amount are two labels, one after the other, so the label that begins
        // with "Still" and its successor are joined. If there is none, the result is an empty
        // string.
        var line = game.App.Root.FindDeep("Daily rewards")!.GetAllBelow<Label>(inactive: false).Select(l => l.PlainText).SkipWhile(t => !t.StartsWith("Still", StringComparison.Ordinal)).Take(2);
        Assert.Equal(says, string.Join(' ', line));
    }

    [Fact]
    public void Another_purchase_adds_its_days_and_the_last_day_ends_it()
    {
        using var game = Start(r => Pass(r, 10, new(2026, 3, 14)));
        DailyReward.AddDailyReward(new("monthly_pass", "monthly_pass", 30, "20 gem"));
        var pass = Record.dailyRewards["monthly_pass"];
        // The days left and the length both grow by 30, from 10 to 40 and from 30 to 60. The last
        // claim stays on today, so buying more doesn't make another day due.
        Assert.Equal((40, 60, false), (pass.count, pass.max, DailyReward.AnyRewardToClaim));
        pass.lastClaim = new(2026, 1, 1);
        // 72 days have passed since 1 January, but only 40 are left to pay: 40 * 20 = 800. With
        // none left, the entry is removed.
        Assert.Equal(800, DailyReward.Take(pass)[0].amount);
        Assert.Empty(Record.dailyRewards);
    }
}
