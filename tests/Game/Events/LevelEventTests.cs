/*
 * Plays levels in a running game whose clock the tests move, and checks what a week's events make
 * of wins, losses, restarts and midnights. Week starts the game on a day counted from Monday as 0,
 * after a lambda has set up the saved player where a test needs it. The outcome is read from the
 * saved record, from the events' Instance objects or from the screen; these are global, so the
 * game has to be started first.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Decor;
using Parlour.Game.Events;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Tests.Game.Events;

/// <summary>What events count of levels, by the days of a week.</summary>
public class LevelEventTests
{
    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>
    /// Two wins, a loss and a level cut short by a restart take the step through 2, 1 and 0, and at
    /// 0 no source offers a jar.
    /// </summary>
    [Fact]
    public void On_Monday_each_win_climbs_a_step_whose_helpers_the_next_level_brings()
    {
        using var game = Week.InRoom(0);
        game.Play("normal", wins: true);
        game.Play("normal", wins: true);
        Assert.Equal(2, Record.mondayQuestStep);
        // OfType drops sources that answer null, so Single also shows that no second quest offers
        // a jar.
        Assert.Equal(["bomb:1", "drill:1"], Assert.Single(game.App.Single<QuestJars>().Sources.Select(s => s()).OfType<QuestJar>()).Rewards);
        game.Play("normal", wins: false);
        Assert.Equal(1, Record.mondayQuestStep);
        // So does a level that nobody ended.
        game.Begin("normal");
        game.Restart();
        game.Click("play");
        game.ComeHome();
        Assert.Equal(0, Record.mondayQuestStep);
        Assert.Empty(game.App.Single<QuestJars>().Sources.Select(s => s()).OfType<QuestJar>());
    }

    [Fact]
    public void On_Wednesday_a_loss_empties_the_jar_and_it_begins_anew_each_week()
    {
        // The stored reset date, Friday, is still ahead, so the step of 2 survives the start. A
        // week later that date has passed, and the step is 0 rather than 3.
        using var game = Week.InRoom(2, a => (a.privateData.wednesdayQuestStep, a.privateData.wednesdayQuestResetDate) = (2, Week.Monday.UtcDateTime.Date.AddDays(4)));
        Assert.Equal(2, Record.wednesdayQuestStep);
        game.Play("normal", wins: true);
        Assert.Equal(3, Record.wednesdayQuestStep);
        game.Pass(TimeSpan.FromDays(7));
        Assert.Equal(0, Record.wednesdayQuestStep);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(27)]
    public void At_midnight_Thursdays_jar_beside_the_levels_window_makes_way_for_Fridays(int level)
    {
        using var game = Week.InRoom(3, a => a.publicData.currentLevelPlayed = level);
        game.Click("play");
        game.Until(() => game.Shows("WHeadStartBooster") && game.CanClick("quest_help"));
        // This crosses midnight while the window stays open, so the panel at its side must change
        // without being opened anew.
        game.Pass(TimeSpan.FromHours(14));
        Assert.False(game.CanClick("quest_help"));
        Assert.Contains("Moves Collector", game.Text("Right"));
        game.Click("close");
        game.Until(() => Core.windowManager.currentActiveWindow == null);
    }

    /// <summary>
    /// Overrides are all it takes: from Name and Switch come the names the test below looks for.
    /// Thus saturday_quest gives the reminder saturday_quest_start_notif and the window
    /// WSaturdayQuest, and SQ the tester's switch and tSQ in the remote data.
    /// </summary>
    sealed class SaturdayQuest : DayQuest
    {
        public override string Name => "saturday_quest";
        protected override string Switch => "SQ";
        protected override DayOfWeek First => DayOfWeek.Saturday;
        public override int StepAfterLoss => 0;
        protected override string Icon => "icon_weekend";
        public override string Help => "Win, and a bomb comes along.";
        /// <summary>
        /// The first row belongs to step 1, so one win brings bomb:1; step 0 has no row.
        /// </summary>
        public override IReadOnlyList<IReadOnlyList<string>> Steps => [["bomb:1"], ["bomb:2"]];
    }

    [Fact]
    public void Another_quest_is_a_class_and_its_rows()
    {
        using var game = Week.InRoom(5);
        DayQuests.Instance.Add(new SaturdayQuest());
        game.Seconds(1.5);
        // Adding the quest isn't enough, even on a Saturday: Today stays null until remote data
        // turns its switch on.
        Assert.Null(DayQuests.Instance.Today);
        RemoteEventManager.Instance.AssignRemoteEventData("""{ "tSQ": true, "mVSQH": "0.1", "mVSQG": "0.1", "mVSQA": "0.1" }""");
        game.Seconds(1.5);
        var quest = DayQuests.Instance.Today!;
        Assert.Equal("saturday_quest", quest.Name);
        Assert.Contains(Reminders.Instance.All, r => r.Key == "saturday_quest_start_notif");
        Assert.Contains(game.App.Single<TesterSwitches>().All, s => s.Name == "SQ");
        Assert.Contains(game.App.Single<MakerTools>().Buttons, b => b.Text == "Saturday quest off");

        // It shows over the won level, greets at home and stands beside the next level, each time under its own name.
        Hub.Instance.PopUps.RemoveAll(p => p.Moment != HubMoment.Quest);
        game.Begin("normal");
        Level.Current!.Rule.Complete();
        game.Until(() => game.App.Root.FindDeep("Won Quest") != null);
        Assert.Contains("Saturday Quest", game.Text("Won Quest"));
        game.Until(() => game.CanClick("continue"), limit: 7);
        SessionController.main!.Quit();
        game.Until(() => game.Shows("WSaturdayQuest"));
        Assert.Contains("Saturday Quest", game.Text("WSaturdayQuest"));
        Assert.Contains(quest.Help, game.Text("WSaturdayQuest"));
        game.Click("play");
        game.Until(() => game.Shows("WHeadStartBooster"));
        Assert.Contains("Saturday Quest", game.Text("Right"));
        Assert.Equal(["bomb:1"], quest.Helpers);

        // No level has begun, so this restart is no loss. A new object finds step 1 because the
        // step lives in the save, not in the quest.
        game.Restart();
        Assert.Equal(1, new SaturdayQuest().Step);
    }

    [Fact]
    public void On_Friday_moves_fill_the_jar_and_its_prize_comes_once()
    {
        // The jar is full at 30, so a win that brings five moves is enough. Its reset date,
        // Saturday, is still ahead and keeps the 25.
        using var game = Week.InRoom(4, a => (a.privateData.movesCollectorCurrentMovesCount, a.privateData.movesCollectorResetDate) = (25, Week.Monday.UtcDateTime.Date.AddDays(5)));
        var gems = Record.totalGems;
        game.Begin("normal");
        game.Win();
        // The window that greets the player at home pays it.
        game.Until(() => game.Shows("WMovesCollector"));
        game.Seconds(1.5);
        game.Click("claim");
        var collector = MovesCollector.Instance;
        Assert.Equal((30, true), (collector.Count, collector.IsClaimed));
        // Each run of the callback would add a prize; 8 gems in all show that the claim in the
        // window was the one paid.
        for (var i = 0; i < 10; i++) collector.Claim(prize => Utilities.AddRegular(prize));
        Assert.Equal(gems + 8, Record.totalGems);
        game.Pass(TimeSpan.FromDays(7));
        Assert.Equal((0, false, gems + 8), (collector.Count, collector.IsClaimed, Record.totalGems));
        game.ComeHome();
        game.Click("play");
        game.Until(() => game.CanClick("collector_strip"));
        Assert.Matches("^Moves Collector 0 / 30 [0-9]+h", game.Text("collector_strip"));
    }

    [Fact]
    public void Over_a_won_level_a_full_jar_rocks_and_goes_once_its_prize_was_taken()
    {
        using var game = Week.InRoom(4, a => (a.privateData.movesCollectorCurrentMovesCount, a.privateData.movesCollectorResetDate) = (25, Week.Monday.UtcDateTime.Date.AddDays(5)));
        game.Begin("normal");
        Level.Current!.Rule.Complete();
        // The jar swings, so the wait catches it as it leans by more than 2. A strip or jar that
        // isn't there yet gives null, which doesn't match the pattern.
        game.Until(() => game.App.Root.FindDeep("collector_strip")?.FindDeep("Jar") is { LocalRotation: > 2 }, limit: 30);
        game.Click("collector_strip");
        game.Until(() => game.CanClick("claim"));
        game.Click("claim");
        game.Seconds(1);
        Assert.Null(game.App.Root.FindDeep("collector_strip"));
        // The player has seen the prize fly; at home only what the level has paid does.
        var paid = SessionController.main!.Result!.Pay.Coins;
        SessionController.main.Quit();
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        // Long enough for the counters to show, too short for the level's coins to land: coins
        // still lack what was paid, while gems stand at their total. Checking that paid is above 0
        // keeps the comparison from holding trivially.
        game.Seconds(.2);
        Assert.Equal((true, $"{Record.totalCoins - paid}", $"{Record.totalGems}"), (paid > 0, game.Text("coins"), game.Text("gems")));
    }

    [Fact]
    public void A_prize_for_first_tries_that_was_left_last_week_leaves_this_weeks_to_be_won()
    {
        // Two stored first tries are enough for the prize, so its window opens on entering. The
        // count then starts from 0 and this week's two wins bring it to 2, which opens the window
        // again.
        using var game = Week.Enter(6, a => a.privateData.oneShotCount = 2);
        game.Until(() => game.Shows("WClaimReward"));
        game.ComeHome();
        game.Play("normal", wins: true);
        game.Begin("normal");
        game.Win();
        Assert.Equal(2, Record.oneShotCount);
        game.Until(() => game.Shows("WClaimReward"));
    }

    /// <summary>
    /// A level counts if it is won at its first attempt. The one given up on Saturday is won at its
    /// second, so the count stays 0; the next makes it 1; the third was cut short by a restart, so
    /// winning it adds nothing.
    /// </summary>
    [Fact]
    public void Each_attempt_counts_as_a_try_however_it_ends()
    {
        using var game = Week.InRoom(5);
        // Given up on Saturday, which the new week doesn't make undone.
        game.Play("normal", wins: false);
        game.Pass(TimeSpan.FromDays(1));
        game.Play("normal", wins: true);
        Assert.Equal(0, Record.oneShotCount);
        game.Play("normal", wins: true);
        Assert.Equal(1, Record.oneShotCount);
        // Closed in the middle.
        game.Begin("normal");
        game.Restart();
        game.Click("play");
        game.ComeHome();
        game.Play("normal", wins: true);
        Assert.Equal(1, Record.oneShotCount);
    }

    [Fact]
    public void First_tries_pay_once_a_week_also_when_their_prize_was_handed_over_on_another_day()
    {
        using var game = Week.InRoom(6);
        game.Play("normal", wins: true);
        game.Begin("normal");
        game.Win();
        // The prize earned on Sunday is handed over with the clock on Wednesday. Back on Sunday,
        // two more first tries would make the count 2 if the week's prize were still open; it
        // stays 0.
        game.Clock.SetAhead = TimeSpan.FromDays(3);
        game.Until(() => game.Shows("WClaimReward"));
        game.ComeHome();
        game.Clock.SetAhead = default;
        game.Seconds(2);
        game.Play("normal", wins: true);
        game.Begin("normal");
        game.Win();
        Assert.Equal(0, Record.oneShotCount);
    }

    [Fact]
    public void The_win_that_opens_the_collector_puts_nothing_into_it_that_is_gone_at_home()
    {
        using var game = Week.InRoom(4, a => a.publicData.currentLevelPlayed = 49);
        game.Begin("normal");
        Level.Current!.Rule.Complete();
        game.Until(() => SessionController.main!.Result != null);
        // Asked while the won level is still up and again at home, when the collector has opened:
        // both must say 0, or moves shown here would vanish on the way.
        Assert.Equal(0, MovesCollector.Instance.Count);
        SessionController.main!.Quit();
        game.ComeHome();
        Assert.True(MovesCollector.Instance is { IsOpen: true, Count: 0 });
    }

    /// <summary>
    /// The flag is the nearest at or below the level: 2 falls to 0 and 6 to 3, while 7 keeps its
    /// place because a flag stands there.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(6, 3)]
    [InlineData(7, 7)]
    public void Who_loses_the_last_token_goes_back_to_the_flag(int level, int flag)
    {
        using var game = Week.InRoom(5);
        (WeekendEvent.Progress.currentLevel, WeekendEvent.Progress.currentBypass) = (level, 1);
        game.Play("weekend", wins: false);
        Assert.Equal((flag, 0), (WeekendEvent.Instance.Level, EventTokens.Count));
        // The tokens return together: none after 2.4 hours, all five after 2.6.
        game.Pass(TimeSpan.FromHours(2.4));
        Assert.Equal(0, EventTokens.Count);
        game.Pass(TimeSpan.FromHours(.2));
        Assert.Equal(5, EventTokens.Count);
    }

    /// <summary>
    /// Each event is set one loss before its end: one token left for the weekend, two of three
    /// tries gone for the level of the day. Refilling costs 50 of the 60 gems and lets the player
    /// in again.
    /// </summary>
    [Theory]
    [InlineData("weekend", "WWeeklyEvent", true), InlineData("day", "WLevelOfTheDay", false)]
    public void Who_loses_for_the_last_time_comes_home_to_the_window_with_new_tries(string kind, string home, bool isWarned)
    {
        using var game = Week.InRoom(5, a => a.privateData.totalGems = 60);
        (WeekendEvent.Progress.currentBypass, Record.levelofthedayLoseCounter) = (1, 2);
        game.Begin(kind);
        Level.Current!.Rule.Fail();
        game.Until(() => game.CanClick("giveup"));
        Assert.Equal(isWarned, game.Text("WLevelFailed").Contains("That was your last token.", StringComparison.Ordinal));
        game.Click("giveup");
        game.Until(() => game.Scene == "decor" && game.Shows(home));
        game.Click("refill");
        Assert.Equal((10, true), ((int)Record.totalGems, game.App.Single<LevelKinds>().Find(kind)!.CanEnter()));
    }

    [Fact]
    public void Losses_on_the_long_way_bring_no_offer_in_an_events_level()
    {
        using var game = Week.InRoom(5, a => a.privateData.ownedBoosters = [0, 0, 0, 0, 0, 0, 1]);
        LevelData.Instance.currentLevelFailCount = 3;
        game.Begin("weekend");
        Level.Current!.Rule.Fail();
        game.Click("giveup");
        // Takes whatever window comes next; waiting for WRetryLevel by name would let an offer
        // shown before it go unnoticed.
        game.Until(() => Core.windowManager.currentActiveWindow is { Name: not "WLevelFailed" });
        Assert.True(game.Shows("WRetryLevel"));
    }

    /// <summary>Out of moves, the offer to go on comes next; from the pause it is the way out.</summary>
    [Theory]
    [InlineData(false, "OK", "WLevelFailed"), InlineData(true, "Leave anyway", "WGiveUp")]
    public void What_is_at_stake_leads_on_to_what_its_button_says(bool isPaused, string words, string next)
    {
        using var game = Week.InRoom(5);
        (WeekendEvent.Progress.currentLevel, WeekendEvent.Progress.currentBypass) = (5, 1);
        // With the last token at level 5, a loss leads back to the flag at 3, so there is
        // something at stake on both ways.
        game.Begin("weekend");
        if (isPaused)
        {
            game.Press(Key.Escape);
            game.Click("map");
        }
        else Level.Current!.Rule.Fail();
        game.Until(() => game.CanClick("continue"));
        Assert.Equal(words, game.Text("continue"));
        // "Give up" comes in its place, and taps that go on don't answer that, too.
        game.TapOn(860, 685, 1);
        game.Until(() => game.Shows(next));
    }

    [Fact]
    public void On_Monday_the_helpers_of_both_steps_stand_below_what_is_at_stake()
    {
        using var game = Week.InRoom(0, a => (a.privateData.mondayQuestStep, a.privateData.mondayQuestResetDate) = (8, Week.Monday.UtcDateTime.Date.AddDays(2)));
        game.Begin("normal");
        Level.Current!.Rule.Fail();
        game.Until(() => game.CanClick("continue"));
        // The last eight pictures are compared, since others may stand before them: four for step
        // 8, then four for step 7, to which a loss on Monday leads. The two sets differ in the
        // moves they bring.
        var pictures = game.App.Root.FindDeep("Stake")!.GetAllBelow<Image>(inactive: false).Select(i => i.SpriteName).ToList();
        Assert.Equal("8 7", game.Text("Stake"));
        Assert.Equal(["bomb", "bomb", "rocket_v", "moves_2_icon", "bomb", "bomb", "rocket_v", "moves_1_icon"], pictures[^8..]);
    }

    [Fact]
    public void A_weekend_level_won_after_midnight_on_Sunday_still_counts()
    {
        using var game = Week.InRoom(6);
        WeekendEvent.Progress.currentLevel = 2;
        game.Begin("weekend");
        // It is Monday when the level is won. The win still takes the weekend from 2 to 3 and
        // costs no token.
        game.Pass(TimeSpan.FromHours(15));
        game.Win();
        game.Until(() => game.Shows("WOpenEventBox"));
        Assert.Equal((3, 5), (WeekendEvent.Instance.Level, EventTokens.Count));
    }

    [Fact]
    public void The_level_of_the_day_has_three_tries_and_pays_more_from_day_to_day()
    {
        using var game = Week.InRoom(0);
        var day = DailyLevel.Instance;
        for (var i = 0; i < 3; i++) game.Play("day", wins: false);
        Assert.False(day.HasTry);
        game.Pass(TimeSpan.FromDays(1));
        Assert.True(day.HasTry);
        var coins = Record.totalCoins;
        // The win also pays what the level itself is worth. Adding that to the expected coins
        // leaves the 100 below as the event's prize alone; it must be registered before the level
        // is played.
        LevelNews.Instance.Won.Add(result => coins += result.Pay.Coins);
        game.Play("day", wins: true);
        Assert.Equal((coins + 100, false), (Record.totalCoins, day.HasLevel));
        Assert.Equal(["money"], day.Prize.Select(p => p.texture));
        game.Pass(TimeSpan.FromDays(1));
        Assert.Equal((true, 0), (day.HasLevel, day.Lost));
        Assert.Equal(["money", "double_drill"], day.Prize.Select(p => p.texture));
    }
}
