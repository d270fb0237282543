/*
 * Covers what depends on the date or adds up over a year: the advent calendar, news, awards and
 * periods that return each year. InRoom starts a game at a given UTC time and goes into the room,
 * leaving open whatever greets the player. Press clears those windows and then hands a button's
 * name to the room's controller. Results are read from the static save and managers, so they
 * belong to the game that is running at that moment.
 */
using System.Globalization;
using System.Text.Json;
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Economy;
using Parlour.Game.Events;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Events;

public class YearTests
{
    static PrivateData Record => SaveManager.playerData.privateData;

    static TestGame InRoom(DateTime day, Action<PlayerData>? change = null)
    {
        var game = TestGame.Start(new()
        {
            Now = new(day, TimeSpan.Zero),
            Save = Players.Ada(a =>
            {
                a.publicData.currentLevelPlayed = 60;
                // Runs after the sixty levels are set, so a test can override them, as the one
                // about coins does with 100.
                change?.Invoke(a);
            }),
        });
        game.Click("play");
        game.Until(() => DecorSceneController.Current != null && !Core.isLoadingScene);
        game.Seconds(2);
        return game;
    }

    static void Press(TestGame game, string button)
    {
        // One window at a time, with a second between, as closing one may bring up the next.
        while (Core.windowManager.currentActiveWindow != null)
        {
            game.Press(Key.Escape);
            game.Seconds(1);
        }
        DecorSceneController.Current!.OnButtonClicked(button);
        game.Seconds(1);
    }

    [Fact]
    public void The_calendar_opens_one_door_a_day_and_pays_it_once()
    {
        using var game = InRoom(new(2026, 12, 4, 22, 0, 0));
        var gems = Record.totalGems;
        Press(game, "advent");
        // Opening the calendar pays today's door without a further click, so waiting for the gems
        // is enough.
        game.Until(() => Record.totalGems == gems + 3);
        Press(game, "advent");
        game.Seconds(5);
        // The record has an entry for each day up to today: on 4 December four of them, with
        // today's at index 3.
        Assert.Equal((gems + 3, 4), (Record.totalGems, Record.calendarEventRewardClaimed.Count));
        // The missed days stay closed, and a year later all doors are.
        Assert.Equal([false, false, false, true], Record.calendarEventRewardClaimed);
        // It is 4 December again, a year later. The same door must count as closed although the
        // record has held its claim.
        game.Clock.Advance(TimeSpan.FromDays(365));
        game.Seconds(2);
        Assert.True(CalendarEventManager.Instance.CanClaim && !CalendarEventManager.Instance.IsClaimed(3));
    }

    [Fact]
    public void The_calendar_stays_open_for_whoever_wants_a_present_once_more()
    {
        using var game = InRoom(new(2026, 12, 4, 12, 0, 0));
        Press(game, "advent");
        game.Until(() => game.CanClick("again"));
        // Read when the offer appears, so the 3 gems checked below are those that come after it.
        var gems = Record.totalGems;
        game.Click("again");
        game.Seconds(6);
        game.Click("collect");
        game.Seconds(2);
        Assert.Equal((gems + 3, true), (Record.totalGems, game.Shows("WCalendarEvent")));
    }

    [Fact]
    public void A_door_whose_day_begins_before_the_players_eyes_opens_at_a_tap()
    {
        using var game = InRoom(new(2026, 12, 3, 23, 59, 0));
        Press(game, "advent");
        // Today's own door, the third, has time to pay before the gems are read.
        game.Seconds(5);
        var gems = Record.totalGems;
        // At 23:59 tomorrow's door gives nothing. A minute later it opens at a tap, and the two
        // further taps must add nothing.
        game.Click("Reward_4");
        Assert.Equal(gems, Record.totalGems);
        game.Clock.Advance(TimeSpan.FromMinutes(1));
        game.Seconds(1);
        for (var i = 0; i < 3; i++) game.Click("Reward_4");
        Assert.Equal(gems + 3, Record.totalGems);
    }

    [Fact]
    public void A_clock_set_forward_and_back_opens_no_door_twice_and_closes_none_of_next_year()
    {
        using var game = InRoom(new(2026, 12, 4, 12, 0, 0));
        var clock = game.Clock;
        var doors = CalendarEventManager.Instance;
        Assert.True(doors.ClaimTodayReward());
        // From 4 December 2026 this leads to 5 December 2027, where a door is due.
        clock.Advance(TimeSpan.FromDays(366));
        game.Seconds(2);
        Assert.True(doors.CanClaim);
        // Back on the first day, an hour after its door was opened: that claim must have outlived
        // the jump.
        clock.Set(new(2026, 12, 4, 13, 0, 0, TimeSpan.Zero));
        game.Seconds(2);
        Assert.False(doors.CanClaim);
        clock.Advance(TimeSpan.FromDays(1));
        game.Seconds(2);
        Assert.True(doors.ClaimTodayReward());
        // The fifth door was opened in 2026 just now; on 5 December 2027 it has to be due again.
        clock.Advance(TimeSpan.FromDays(365));
        game.Seconds(2);
        Assert.True(doors.CanClaim);
    }

    [Fact]
    public void Progress_that_is_taken_to_another_machine_keeps_coupons_and_open_doors()
    {
        string copy;
        // The first game is closed before the second starts, as both use the same static save.
        // Only the serialized text passes between them.
        using (var game = InRoom(new(2026, 12, 4, 12, 0, 0)))
        {
            Record.totalSeasonalCurrency = 40;
            CalendarEventManager.Instance.ClaimTodayReward();
            copy = JsonSerializer.Serialize(Record, RecordJson.Default.PrivateData);
        }
        using var other = TestGame.Start(new() { Now = new(2026, 12, 4, 15, 0, 0, TimeSpan.Zero), Save = Players.Ada(a => a.publicData.currentLevelPlayed = 60) });
        // Taken in before play is pressed, so the room is entered with the copied progress.
        CloudCopy.TakeIn((copy, "", ""));
        other.Click("play");
        other.Until(() => DecorSceneController.Current != null && !Core.isLoadingScene);
        other.Seconds(2);
        // The second machine has opened no door itself, so a closed calendar three hours later
        // shows that the claim came with the copy.
        Assert.Equal((40, false), (Record.totalSeasonalCurrency, CalendarEventManager.Instance.CanClaim));
    }

    [Fact]
    public void News_bring_their_present_once_however_often_they_are_read()
    {
        using var game = InRoom(new(2027, 1, 12));
        var coins = Record.totalCoins;
        for (var i = 0; i < 3; i++)
        {
            Press(game, "news");
            game.Click("button");
            game.Seconds(2);
        }
        Assert.Equal(coins + 100, Record.totalCoins);
    }

    [Fact]
    public void The_open_door_on_Thursdays_is_news_only_to_who_has_heard_of_it()
    {
        // This is a Tuesday, so the news does not wait for a Thursday, only for the dialogue to
        // have been shown.
        using var game = InRoom(new(2026, 5, 12), a => a.privateData.dialogueShowed[(int)DialogueID.LivingRoom_Ending] = false);
        Assert.False(AnnouncementManager.Instance.IsOpen);
        Record.dialogueShowed[(int)DialogueID.LivingRoom_Ending] = true;
        game.Seconds(2);
        Assert.Equal("street", AnnouncementManager.Instance.announcementData?.id);
    }

    [Fact]
    public void Awards_are_claimed_star_by_star()
    {
        using var game = InRoom(new(2026, 3, 14), a => a.privateData.achievementCounter = [0, 0, 0, 12_000, 0, 0, 0]);
        var saws = Record.ownedBoosters[(int)BoosterID.Saw];
        Press(game, "achievement");
        Assert.Equal("board_cleaner", Achievements.Instance.Rows.First(Achievements.Instance.CanClaim).Name);
        for (var i = 0; i < 2; i++)
        {
            game.Click("claim");
            game.Seconds(1);
        }
        Assert.False(game.CanClick("claim"));
        // The 12,000 are worth two stars, paid one by one with 2 and then 4 saws; a third is out
        // of reach.
        Assert.Equal(saws + 2 + 4, Record.ownedBoosters[(int)BoosterID.Saw]);
    }

    [Fact]
    public void Levels_of_events_that_are_won_count_for_their_award_too()
    {
        using var game = Week.InRoom(5);
        var award = Achievements.Instance.Rows.Single(row => row.Id == AchievementID.LevelChampion);
        var before = Achievements.Instance.CountOf(award);
        // The number is the total expected so far, not the gain of that row: a defeat repeats the
        // one before it.
        foreach (var (kind, wins, count) in (ReadOnlySpan<(string, bool, int)>)[("normal", true, 1), ("normal", false, 1), ("weekend", false, 1), ("weekend", true, 2), ("day", false, 2), ("day", true, 3)])
        {
            game.Play(kind, wins);
            // Kind and outcome stand on both sides only so that a failure names its row.
            Assert.Equal((kind, wins, before + count), (kind, wins, Achievements.Instance.CountOf(award)));
        }
    }

    [Fact]
    public void Who_owns_all_furniture_has_all_stars_of_its_award()
    {
        using var game = InRoom(new(2026, 3, 14));
        // Sets the low eight bits for each kind in each room, which has to count as everything
        // bought.
        foreach (var room in Record.decorItemBought) for (var kind = 0; kind < room.Count; kind++) room[kind] = 0xFF;
        var award = Achievements.Instance.Rows.Single(row => row.Id == AchievementID.DecorCollector);
        Assert.Equal(award.Target.Count, Achievements.Instance.StarsOf(award));
    }

    [Fact]
    public void Coins_of_an_award_bring_the_next_one_before_the_player_s_eyes()
    {
        using var game = InRoom(new(2026, 3, 14), a => (a.publicData.currentLevelPlayed, a.privateData.achievementCounter) = (100, [0, 0, 9_700, 0, 0, 0, 0]));
        var hammers = Record.ownedBoosters[(int)BoosterID.Hammer];
        Press(game, "achievement");
        // The window stays open between the claims, so the second award must become claimable
        // there, through the coins of the first.
        for (var i = 0; i < 2; i++)
        {
            game.Click("claim");
            game.Seconds(1);
        }
        Assert.Equal(hammers + 2, Record.ownedBoosters[(int)BoosterID.Hammer]);
    }

    [Fact]
    public void Coins_that_come_from_another_machine_are_not_earned_anew()
    {
        using var game = InRoom(new(2026, 3, 14));
        // Written past CoinsManager, as a copied save would be. Loading the room again must not
        // take the 50,000 for earnings.
        Record.totalCoins = 50_000;
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => DecorSceneController.Current != null && !Core.isLoadingScene);
        game.Seconds(1);
        var before = Record.achievementCounter?[(int)AchievementID.BigEarner] ?? 0;
        CoinsManager.Instance.Add(10);
        // The counter may be missing before, which counts as 0, but Add must have created it by
        // now.
        Assert.Equal(before + 10, Record.achievementCounter![(int)AchievementID.BigEarner]);
    }

    /// <summary>
    /// The end is the day after the last one, so 10 January gives 11 January. In January the period
    /// is the one begun the year before. 2027 has no 29 February, and that period ends on 1 March.
    /// 16 July is one day too late and finds no period.
    /// </summary>
    [Theory]
    [InlineData("12-01", "01-10", "2027-01-05", "2026-12-01", "2027-01-11")]
    [InlineData("12-01", "01-10", "2026-12-31", "2026-12-01", "2027-01-11")]
    [InlineData("02-20", "02-29", "2027-02-28", "2027-02-20", "2027-03-01")]
    [InlineData("06-01", "07-15", "2026-07-16", null, null)]
    public void Days_of_the_year_come_round_each_year(string first, string last, string now, string? start, string? end)
    {
        var period = DaysOfYear.Parse(first, last).At(DateTime.Parse(now, CultureInfo.InvariantCulture));
        Assert.Equal((start, end), (Day(period?.Start), Day(period?.End)));
        static string? Day(DateTime? date) => date?.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
    }
}
