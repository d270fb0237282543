/*
 * Walks through the windows of the weekend levels, the level of the day, the day quests and the
 * moves collector, mostly around the hours when an event begins or ends. Week.InRoom starts on a
 * day counted from Monday as 0, at about ten in the morning, so 14 hours lead to midnight and 13.9
 * to shortly before it. Tests set progress in the record by hand, then click as a player would,
 * and Pass or Clock moves the time. What was paid, spent or counted is read from the record, as
 * windows can close, reopen or change under the player.
 */
using Parlour.Engine;
using Parlour.Game.Boosters;
using Parlour.Game.Decor;
using Parlour.Game.Events;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Tests.Game.Events;

/// <summary>The windows of the events, as the player uses them.</summary>
public class EventWindowTests
{
    static PrivateData Record => SaveManager.playerData.privateData;

    [Fact]
    public void Three_wins_open_the_small_chest_once()
    {
        using var game = Week.InRoom(5);
        // Two levels are won already, so the next win is the third, which opens the chest.
        WeekendEvent.Progress.currentLevel = 2;
        game.Click("weekend");
        game.Click("play");
        game.Until(() => game.Shows("WHeadStartBooster"));
        Assert.Contains("Level 3", game.Text("WHeadStartBooster"));
        game.Click("play");
        game.AwaitBoard();
        // The attempt costs one of the five tokens as soon as the level begins.
        Assert.Equal(4, EventTokens.Count);
        game.Win();
        game.Until(() => game.Shows("WOpenEventBox"));

        // The program ends before the player has seen what is in it.
        game.Restart();
        var coins = Record.totalCoins;
        game.Click("play");
        game.Until(() => game.CanClick("ok"));
        // Ten clicks on one spot: the chest may pay only once, between 80 and 120 coins, as the
        // sum below shows.
        for (var i = 0; i < 10; i++) game.ClickAt(960, 992);
        game.ComeHome();
        Assert.InRange(Record.totalCoins, coins + 80, coins + 120);
        Assert.Empty(WeekendEvent.Progress.unopened);
        game.Click("weekend");
        game.Until(() => game.Shows("WWeeklyEvent"));
        game.Seconds(2);
        // The two seconds give a chest that was wrongly kept the time to open over the window.
        Assert.True(game.Shows("WWeeklyEvent"));
    }

    [Fact]
    public void A_chest_says_what_is_in_it()
    {
        using var game = Week.InRoom(5);
        game.Click("weekend");
        game.Seconds(2);
        game.Click("chest 1");
        game.Seconds(1);
        Assert.Contains("Medium chest", game.Text("Tooltip"));
    }

    [Theory]
    [InlineData("day", "WLevelOfTheDay", "WWeeklyEvent"), InlineData("weekend", "WWeeklyEvent", "WLevelOfTheDay")]
    [InlineData("day", "WLevelOfTheDay", "WWeeklyEvent", 3)]
    public void Whom_a_lost_level_has_led_back_to_its_window_is_greeted_only_with_others_also_next_time(string kind, string home, string other, int before = 0)
    {
        using var game = Week.InRoom(5);
        Hub.Instance.PopUps.Clear();
        // After these the two have to wait for another visit.
        for (var i = 0; i < before; i++) Hub.Instance.PopUps.Add(HubPopUp.When(HubMoment.Prize, () => before > 0, "AllScene/WInfo", () => new WInfoData("Hello", "You")));
        Hub.Instance.PopUps.Add(HubPopUp.Once(HubMoment.LevelOfTheDay, DailyLevel.Instance, "Decor/WLevelOfTheDay"));
        Hub.Instance.PopUps.Add(HubPopUp.Once(HubMoment.WeeklyEvent, WeekendEvent.Instance, "AllScene/WWeeklyEvent"));
        game.Begin(kind);
        // Giving up loses the level and leads back to the room, where the window of that kind of
        // level opens.
        SessionController.main!.GiveUp();
        var greeted = new List<string>();
        Visit();
        // The lambda above reads this variable on each check, so zero switches the "Hello" windows
        // off for the second visit.
        before = 0;
        Core.LoadScene(SceneID.DecorScene);
        Visit();
        // Over both visits each window greets once: the one that the lost level led to counts as
        // seen, and only the other is still to come.
        Assert.Equal([home, other], greeted.Where(window => window != "WInfo"));

        // Closes each window that comes up with Escape and notes its name, until the pop-ups are
        // done and nothing is open. Both are needed, since a further window can follow the one
        // just closed.
        void Visit()
        {
            game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
            while (DecorSceneController.Current is not { HasCompleteCheckPopup: true } || Core.windowManager.currentActiveWindow != null)
            {
                if (Core.windowManager.currentActiveWindow is { } window)
                {
                    greeted.Add(window.Name);
                    game.Press(Key.Escape);
                }
                game.Seconds(1);
            }
        }
    }

    [Fact]
    public void New_tokens_and_new_tries_cost_fifty_gems()
    {
        // Enough for two refills at 50: 110, then 60, then 10. A third would be too dear, and the
        // first check also shows that hurried taps bought only one.
        using var game = Week.InRoom(5, a => a.privateData.totalGems = 110);
        WeekendEvent.Progress.currentBypass = 0;
        game.Click("weekend");
        game.Until(() => game.CanClick("refill"));
        game.TapOn(1240, 918, .8);
        Assert.Equal((60, 5, true), (Record.totalGems, EventTokens.Count, game.Shows("WWeeklyEvent")));
        game.ComeHome();
        for (var i = 0; i < 3; i++) game.Play("day", wins: false);
        game.Click("daily_level");
        // The second click of the pair must not cost another 50 gems.
        game.DoubleClick("refill");
        Assert.Equal((10, 0, true), (Record.totalGems, DailyLevel.Instance.Lost, game.Shows("WLevelOfTheDay")));
        game.Until(() => game.CanClick("play"));
        // Another "Play" comes in the place of this one.
        game.TapOn(1060, 786, .8);
        Assert.True(game.Shows("WHeadStartBooster"));
    }

    [Fact]
    public void The_collector_pays_a_full_jar_once_and_leads_back_to_the_level_with_all_that_was_chosen_for_it()
    {
        // One booster each in places 4 and 6, so that there is something to choose before the
        // level.
        using var game = Week.InRoom(4, a => a.privateData.ownedBoosters = [0, 0, 0, 0, 1, 0, 1]);
        Record.movesCollectorCurrentMovesCount = 30;
        var gems = Record.totalGems;
        game.Click("play");
        game.Click("Booster Double Battery");
        game.Click("collector_strip");
        game.Until(() => game.CanClick("claim"));
        game.Press(Key.Escape);
        // The jar with its 30 moves is worth 8 gems; Escape and ten clicks together must pay that
        // amount once.
        for (var i = 0; i < 10; i++) game.ClickAt(960, 698);
        Assert.Equal(gems + 8, Record.totalGems);
        game.Click("close");
        game.Until(() => game.Shows("WHeadStartBooster"));
        // The choice made before the detour has to survive it, or the player would begin the level
        // without the booster.
        Assert.Equal(["Double_Battery"], Core.windowManager.currentActiveWindow!.GetBelow<HeadStartPicker>()!.selectedBoosters.Select(b => b._Name));
        // The jar is empty now, so the strip that leads to the collector goes away within a
        // second.
        game.Until(() => game.App.Root.FindDeep("collector_strip") == null, limit: 1);
    }

    /// <summary>
    /// Cases 0 and 6 both start on Sunday, case 4 on Friday. At midnight the weekend and the
    /// collector are over, while the level of the day begins a new day with nearly 24 hours.
    /// </summary>
    [Theory]
    [InlineData(0, "AllScene/WWeeklyEvent", "Over, until next time")]
    [InlineData(6, "Decor/WLevelOfTheDay", "Time left: 23h 59m")]
    [InlineData(4, "Decor/WMovesCollector", "Over, until next time")]
    public void An_open_window_lives_through_midnight(int day, string window, string says)
    {
        using var game = Week.InRoom(day == 0 ? 6 : day);
        game.Pass(TimeSpan.FromHours(13.9));
        DecorSceneController.Current!.OpenAlone(window);
        game.Pass(TimeSpan.FromHours(.1));
        game.Seconds(2);
        Assert.Equal(says, game.Text("time"));
        game.ComeHome();
    }

    [Fact]
    public void A_level_whose_event_ends_before_Play_is_pressed_costs_nothing()
    {
        using var game = Week.InRoom(6);
        game.Pass(TimeSpan.FromHours(13.9));
        game.Click("weekend");
        game.Click("play");
        game.Until(() => game.Shows("WHeadStartBooster"));
        // Six minutes before midnight the event was still open; now it is twelve minutes... past
        // its end by about six, with the window before the level still showing.
        game.Pass(TimeSpan.FromHours(.2));
        for (var i = 0; i < 10; i++) game.ClickAt(960, 810);
        game.Until(() => game.Shows("WWeeklyEvent"));
        // No level was begun and all five tokens are left; the player stands before the weekend's
        // window again.
        Assert.Equal(("decor", 5), (game.Scene, EventTokens.Count));
    }

    /// <summary>
    /// Numbers of frames after the click on "play", so that "close" comes at different points of
    /// the window's entrance.
    /// </summary>
    [Theory]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(14)]
    [InlineData(25)]
    public void The_window_before_a_level_closes_also_while_it_comes_in(int frames)
    {
        using var game = Week.InRoom(2);
        game.Click("play");
        game.Frames(frames);
        game.Click("close");
        game.Until(() => game.CanClick("play") && Core.windowManager.currentActiveWindow == null, 3);
    }

    [Fact]
    public void A_week_brings_each_event_on_its_days()
    {
        using var game = Week.InRoom(0);
        // One entry for each day from Monday to Sunday. On Thursday the weekend's button is there
        // already, though its levels begin on Friday.
        string[] expected = ["monday", "monday", "wednesday", "wednesday weekend", "weekend collector", "weekend", "weekend"];
        foreach (var day in expected)
        {
            game.Until(() => game.CanClick("daily_level"));
            var all = new List<string>();
            // Names such as "monday_quest" are cut at the underscore, which leaves the day as it
            // stands in the list above.
            all.AddRange(DayQuests.Instance.All.Where(q => q.IsOpen).Select(q => q.Name.Split('_')[0]));
            if (game.CanClick("weekend")) all.Add("weekend");
            if (game.CanClick("moves_collector")) all.Add("collector");
            Assert.Equal(day, string.Join(' ', all));
            game.Pass(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void On_Thursday_the_way_of_the_weekend_lies_ahead_again()
    {
        // The progress comes from an earlier round: ten levels won and all three chests opened,
        // with a reset date on this week's Monday.
        using var game = Week.InRoom(3, a => a.privateData.weeklyEventProgress = new() { currentLevel = 10, rewardClaimed = [true, true, true], resetDate = Week.Monday.UtcDateTime.Date });
        game.Click("weekend");
        game.Seconds(2);
        Assert.Equal("Starts in: 13h 59m", game.Text("time"));
        // The first chest shows its content of 80 to 120 coins again, although the old record says
        // it was claimed.
        Assert.Contains("80–120", game.Text("WWeeklyEvent"));
        game.Pass(TimeSpan.FromHours(14));
        // With Friday the old progress is gone: level 0 and a full set of five tokens.
        Assert.Equal((0, 5), (WeekendEvent.Instance.Level, EventTokens.Count));
        game.Until(() => game.CanClick("play"));
    }

    [Fact]
    public void The_level_of_the_day_is_told_by_who_lives_in_the_room()
    {
        // The second room, counted from 0, is the current one, and both are unlocked.
        using var game = Week.InRoom(0, a => (a.publicData.currentRoom, a.publicData.roomUnlocked) = (1, [true, true]));
        game.Click("daily_level");
        Assert.Contains(Core.windowManager.currentActiveWindow!.GetAllBelow<Image>(), i => i.SpriteName == "clara_smile_pose");
    }

    [Fact]
    public void The_deal_can_be_bought_once_a_week()
    {
        using var game = Week.InRoom(5);
        // The test's own store takes the place of the one in use before anything is bought.
        IAPManager.Instance.Store = new TestStore();
        var hammers = Record.ownedBoosters[(int)BoosterID.Hammer];
        game.Click("weekend");
        game.Click("buy");
        game.Click("pay");
        game.Click("claim");
        game.Until(() => game.Shows("WWeeklyEvent"));
        game.Seconds(1);
        Assert.Equal((hammers + 4, 1), (Record.ownedBoosters[(int)BoosterID.Hammer], WeekendEvent.Progress.iapPurchaseCount));
        Assert.Contains("0 / 1", game.Text("Offer"));
        // This spot is clicked after the only deal is sold; no further purchase may take the
        // player away from the window.
        game.ClickAt(774, 930);
        game.Seconds(1);
        Assert.True(game.Shows("WWeeklyEvent"));
    }

    [Fact]
    public void Testers_start_an_event_on_any_day()
    {
        using var game = Week.InRoom(0);
        Settings.cheatActivate = true;
        DecorSceneController.Current!.Open("AllScene/WCredits");
        game.Seconds(1);
        game.Click("MC");
        Assert.Equal("MC", RemoteEventManager.Instance.remoteEventData!.debug);
        game.ComeHome();
        // The event chosen by hand runs alone: on this Monday the day's own quest is off.
        Assert.Equal((true, false), (MovesCollector.Instance.IsOpen, DayQuests.Instance.Today != null));
        game.Pass(TimeSpan.FromHours(1));
        // At about eleven in the morning just under 13 hours are left, so the event ends at
        // midnight like a regular one.
        Assert.Equal("12h 59m", MovesCollector.Instance.TimeLeftText);
    }

    [Fact]
    public void Testers_go_to_the_ends_of_the_ladder_and_to_the_level_of_any_day()
    {
        using var game = Week.InRoom(0);
        Settings.cheatActivate = true;
        game.Click("play");
        game.Seconds(2);
        game.Click("max");
        Assert.Equal(10, DayQuests.Instance.Today!.Step);
        game.Click("min");
        Assert.Equal(0, DayQuests.Instance.Today!.Step);
        game.Press(Key.Escape);
        game.Seconds(1);
        DecorSceneController.Current!.Open("Decor/WLevelOfTheDay");
        game.Seconds(1);
        Assert.Equal(20, DailyLevel.Instance.LevelDay);
        // From day 20 sixteen steps lead to 36, and the count begins again after 31: 36 - 31 = 5.
        for (var i = 0; i < 16; i++) game.Click("cheatPlus");
        game.Begin("day");
        Assert.Equal(("MatchThreeSwapRule", 5), (Parlour.Game.Board.Level.Current!.Rule.GetType().Name, DailyLevel.Instance.LevelDay));
    }

    [Fact]
    public void For_testers_the_switchboard_names_the_levels_of_a_weekend()
    {
        using var game = Week.InRoom(0);
        Settings.cheatActivate = true;
        RemoteEventManager.Instance.remoteEventData!.weeklySet = "weeklyevent_level_3";
        RemoteEventManager.Instance.RunToday("WE");
        // The number at the end of the name becomes the set, and the weekend is open although it
        // is Monday.
        Assert.Equal((true, 3), (WeekendEvent.Instance.IsOpen, WeekendEvent.Instance.Set));
    }

    [Fact]
    public void Tokens_given_after_the_last_level_of_a_weekend_wait_for_the_next_one()
    {
        using var game = Week.InRoom(5);
        WeekendEvent.Progress.currentLevel = WeekendEvent.Instance.LevelCount;
        Utilities.AddRegular(Utilities.ParseRegular("2 event_bypass"));
        game.Pass(TimeSpan.FromDays(7));
        // Five tokens and the two given make 7. The new weekend fills up to five but takes nothing
        // away from those who have more.
        Assert.Equal(7, EventTokens.Count);
    }

    /// <summary>
    /// A token takes about two and a half hours. After 11 hours it is nine in the evening and the
    /// token comes at half past eleven; after 12 it would come at half past midnight, when the
    /// weekend is over.
    /// </summary>
    [Theory]
    [InlineData(11, true)]
    [InlineData(12, false)]
    public void Tokens_are_promised_and_call_back_if_they_come_before_the_weekend_ends(int hours, bool calls)
    {
        using var game = Week.InRoom(6);
        game.Pass(TimeSpan.FromHours(hours));
        while (EventTokens.Count > 0) EventTokens.Take();
        game.Click("weekend");
        game.Click("tokens");
        game.Seconds(.5);
        Assert.Equal(calls, game.Text("Tooltip").Contains("on their way", StringComparison.Ordinal));
        Assert.Equal(calls, game.Text("tokens").Contains("2h 29m", StringComparison.Ordinal));
        // Pausing plans the reminders, which have to follow the same rule as the two texts in the
        // window.
        game.App.SetPaused(true);
        Assert.Equal(calls, game.App.Platform.Reminders.Planned.Any(p => p.Id == (int)LocalNotificationID.EventToken));
    }

    /// <summary>
    /// Friday and Saturday of the weekend itself, and the Wednesday after it. In the last case the
    /// next weekend is already in the current week, and the calls are for the same two days.
    /// </summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 0)]
    [InlineData(5, 4)]
    public void Who_has_won_all_levels_of_a_weekend_is_called_to_the_next_one(int day, int later)
    {
        using var game = Week.InRoom(day);
        WeekendEvent.Progress.currentLevel = WeekendEvent.Instance.LevelCount;
        game.Pass(TimeSpan.FromDays(later));
        game.App.SetPaused(true);
        var calls = game.App.Platform.Reminders.Planned.Where(p => p.Id is (int)LocalNotificationID.WeeklyEvent2 or (int)LocalNotificationID.WeeklyEvent3);
        // Saturday and Sunday of the week after.
        Assert.Equal([12, 13], calls.Select(p => (int)Math.Round((p.Due - Week.Monday.Date).TotalDays)));
    }

    [Theory]
    [InlineData(5, "weekend", "WWeeklyEvent")]
    [InlineData(4, "moves_collector", "WMovesCollector")]
    public void After_a_start_what_was_reached_is_there_at_once(int day, string button, string window)
    {
        using var game = Week.InRoom(day);
        (WeekendEvent.Progress.currentLevel, Record.movesCollectorCurrentMovesCount) = (4, 12);
        // The progress was set by hand above, so it is saved explicitly before the restart reads
        // it back.
        SaveManager.SaveGame();
        game.Restart();
        // Without pop-ups nothing stands in front of the button when the room appears.
        Hub.Instance.PopUps.Clear();
        game.Click("play");
        game.Click(button);
        game.Until(() => game.Shows(window));
        var bar = game.App.Root.FindDeep(window)!.GetAllBelow<ProgressBar>(inactive: false).First();
        var begins = bar.Value;
        // The bar must begin at its real value, for instance 12 of 30 moves, and not fill up from
        // zero; the check two seconds later shows that it doesn't move.
        Assert.True(begins > .3f);
        game.Seconds(2);
        Assert.Equal(begins, bar.Value);
    }

    [Fact]
    public void A_try_for_an_advertisement_that_ends_after_midnight_takes_none_of_the_new_days()
    {
        using var game = Week.InRoom(0, a => a.publicData.roomUnlocked = [true, true]);
        // Three losses use up the tries of the day, so the window offers one for an advertisement.
        for (var i = 0; i < 3; i++) game.Play("day", wins: false);
        game.Pass(TimeSpan.FromHours(13.9));
        game.Click("daily_level");
        game.Click("ads");
        game.Click("yes");
        game.Pass(TimeSpan.FromHours(.1));
        game.Seconds(5);
        game.Click("collect");
        game.Seconds(1);
        // The new day starts with no losses. The try earned for the old day must not be taken off
        // again, which would bring the number below zero.
        Assert.Equal(0, DailyLevel.Instance.Lost);
    }

    [Fact]
    public void A_full_jar_can_be_claimed_when_its_day_ends_under_the_open_window()
    {
        using var game = Week.InRoom(4);
        game.Pass(TimeSpan.FromHours(13.9));
        Record.movesCollectorCurrentMovesCount = 30;
        var gems = Record.totalGems;
        game.Click("moves_collector");
        game.Pass(TimeSpan.FromHours(.1));
        // It is past midnight and the collector's day is over, but a jar that was full in time can
        // still be claimed.
        game.Click("claim");
        game.Click("close");
        game.Until(() => game.CanClick("play"));
        Assert.Equal(gems + 8, Record.totalGems);
    }

    /// <summary>
    /// After one day the event is over; after seven it is Friday again and the collector is open
    /// anew. The old jar must be handed over in both cases.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    public void A_full_jar_that_was_left_behind_is_handed_over_at_the_next_visit(int days)
    {
        using var game = Week.InRoom(4);
        Record.movesCollectorCurrentMovesCount = 30;
        SaveManager.SaveGame();
        var gems = Record.totalGems;
        // The clock moves before the restart, so the new run finds the jar of a day that is gone.
        game.Clock.Advance(TimeSpan.FromDays(days));
        game.Restart();
        game.Click("play");
        game.Until(() => game.Shows("WClaimReward"));
        Assert.Contains("Moves Collector", game.Text("WClaimReward"));
        game.ComeHome();
        // The 8 gems have come, and nothing is left to claim a second time.
        Assert.Equal((gems + 8, false), (Record.totalGems, MovesCollector.Instance.CanClaim));
    }

    [Fact]
    public void A_clock_set_forward_and_back_pays_nothing_twice_and_locks_nothing_for_long()
    {
        using var game = Week.InRoom(5);
        game.Play("day", wins: true);
        WeekendEvent.Progress.currentLevel = 2;
        game.Play("weekend", wins: true);
        // 364 days are 52 whole weeks, so it is a Saturday again, with a new level of the day and
        // the first chest closed.
        game.Pass(TimeSpan.FromDays(364));
        Assert.True(DailyLevel.Instance.HasLevel);
        Assert.False(WeekendEvent.Progress.rewardClaimed![0]);
        WeekendEvent.Progress.currentBypass = 0;
        // Back on the first Saturday, where the level is already won and the chest already opened;
        // both must be remembered.
        game.Clock.Set(Week.Monday.AddDays(5).AddHours(1));
        game.Seconds(1.5);
        Assert.False(DailyLevel.Instance.HasLevel);
        Assert.True(WeekendEvent.Progress.rewardClaimed![0]);
        game.Pass(TimeSpan.FromDays(1));
        // One day on, the level and the tries are there again and the five tokens are back, though
        // they were used up in the future.
        Assert.True(DailyLevel.Instance is { HasLevel: true, HasTry: true });
        Assert.Equal(5, EventTokens.Count);
    }

    [Fact]
    public void The_top_of_the_ladder_brings_its_extra_once_a_day_whatever_the_clock_does()
    {
        using var game = Week.InRoom(0);
        // Adds a source that gives 5 gems for the Monday quest only, so the number of extras is
        // either 0 or 1.
        game.App.Single<PrizeExtras>().Sources.Add((name, _) => name == "monday_quest" ? Utilities.ParseRegular("5 gem")[0] : null);
        var clock = game.Clock;
        Assert.Equal(1, Top());
        Assert.Equal(0, Top());
        game.Pass(TimeSpan.FromDays(7));
        Assert.Equal(1, Top());
        // Back to the first Monday, whose extra was paid before the clock went forward, so nothing
        // comes.
        clock.Set(Week.Monday.AddHours(1));
        game.Seconds(1.5);
        Assert.Equal(0, Top());
        // Tuesday belongs to the same quest, and a new day brings the extra again.
        game.Pass(TimeSpan.FromDays(1));
        Assert.Equal(1, Top());

        // Wins the last step of the ladder and returns how many extras were promised for it.
        // Setting the step to 9 puts the player just below the top at 10, so it can be called
        // again and again.
        int Top()
        {
            var quest = DayQuests.Instance.Today!;
            Record.mondayQuestStep = 9;
            // The ladder promises no more than comes.
            var promised = quest.ExtrasAhead.Count;
            game.Play("normal", wins: true);
            Assert.Equal(promised, quest.Extras.Count);
            return promised;
        }
    }
}
