/*
 * Checks what surrounds the room: the greetings on entry, the buttons at the side, the counters,
 * and the way into a level and back. Tests add to Hub.Instance after TestGame.Start and before
 * Enter, so that the hub finds their entries when the room appears. A greeting is a function that
 * gets the room and may open a window, return a routine to run, or return null; the hub goes on
 * once that is done and the window is closed. HasCompleteCheckPopup tells that the round is over.
 * InRoom waits for it, while Enter returns early for tests that watch the round itself.
 */
using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public class HubTests
{
    static PlayerData Record => SaveManager.playerData;
    static DecorSceneController Room => DecorSceneController.Current!;

    [Fact]
    public void What_awaits_the_player_shows_one_after_the_other_and_a_fault_skips_only_itself()
    {
        using var game = TestGame.Start();
        var shown = new List<string>();
        var hub = Hub.Instance;
        hub.Later.Enqueue(() => shown.Add("later"));
        // The order of adding doesn't count: the hub goes by the moment, so the bonus comes first
        // and the quest after the failing and the empty entry.
        hub.PopUps.Add(new(HubMoment.Quest, _ => Note("quest")));
        hub.PopUps.Add(new(HubMoment.DailyBonus, room => { room.OpenAlone("AllScene/WInfo", new WInfoData("Bonus", "Yours")); return Note("bonus"); }));
        hub.PopUps.Add(new(HubMoment.WeeklyEvent, _ => null));
        hub.PopUps.Add(new(HubMoment.LoginBonus, _ => throw new InvalidOperationException("on purpose")));
        Enter(game);
        game.Seconds(3);
        Assert.Equal(["bonus"], shown);
        // While the bonus window is open, the room must not be free and the round not finished.
        Assert.False(game.CanClick("play") || Room.HasCompleteCheckPopup);

        // The error is expected in this stretch alone, where closing the window lets the hub go on
        // to the entry that throws.
        game.ExpectError("on purpose", () =>
        {
            game.Press(Key.Escape);
            game.Until(() => Room.HasCompleteCheckPopup);
        });
        Assert.Equal(["bonus", "quest", "later"], shown);
        game.Until(() => game.CanClick("play"));

        // An iterator runs nothing until it is stepped, so a name in the list proves that the hub
        // ran the routine and didn't merely ask for it.
        IEnumerator Note(string what)
        {
            shown.Add(what);
            yield return null;
        }
    }

    [Fact]
    public void Four_windows_greet_the_player_and_what_is_left_comes_next_time()
    {
        using var game = TestGame.Start();
        var shown = new List<HubMoment>();
        foreach (var moment in (HubMoment[])[HubMoment.Offer, HubMoment.Quest, HubMoment.WeeklyEvent, HubMoment.Season, HubMoment.News, HubMoment.Calendar, HubMoment.LoginBonus, HubMoment.DailyBonus, HubMoment.Prize])
            Hub.Instance.PopUps.Add(new(moment, room =>
            {
                // On the second visit the four moments already seen return null. They open nothing
                // and so use up none of the four places.
                if (shown.Contains(moment)) return null;
                shown.Add(moment);
                room.OpenAlone("AllScene/WInfo", new WInfoData("Hello", "You"));
                return null;
            }));
        Visit();
        Assert.Equal([HubMoment.Prize, HubMoment.DailyBonus, HubMoment.LoginBonus, HubMoment.WeeklyEvent], shown);
        Visit();
        // A calendar's door doesn't take the place of the season, but the season that of the news.
        Assert.Equal([HubMoment.Calendar, HubMoment.Season, HubMoment.Quest, HubMoment.Offer], shown[4..]);

        void Visit()
        {
            Enter(game);
            // An open window holds up the round, so Escape is pressed again and again until the
            // hub reports the end.
            while (!Room.HasCompleteCheckPopup)
            {
                if (Core.windowManager.currentActiveWindow != null) game.Press(Key.Escape);
                game.Seconds(.5);
            }
        }
    }

    [Fact]
    public void The_next_greeting_waits_for_the_coins_of_the_last()
    {
        using var game = TestGame.Start();
        // Null until the second greeting is asked for, which ends the wait below; from then on it
        // tells whether money was still in the air.
        bool? isFlying = null;
        Hub.Instance.PopUps.Add(new(HubMoment.Prize, room => { room.OpenAlone("AllScene/WClaimReward", new WClaimRewardData("", Utilities.ParseRegular(["100 money"]))); return null; }));
        Hub.Instance.PopUps.Add(new(HubMoment.DailyBonus, _ => { isFlying = game.App.Root.FindDeep("Flying money") != null; return null; }));
        Enter(game);
        game.Click("claim");
        game.Until(() => isFlying != null);
        Assert.False(isFlying);
    }

    [Theory]
    [InlineData("observe"), InlineData("sketch")]
    public void The_next_greeting_waits_until_the_player_has_looked_at_the_room(string view)
    {
        using var game = TestGame.Start();
        var isGreeted = false;
        Hub.Instance.PopUps.Add(new(HubMoment.Prize, room => { room.OpenAlone("AllScene/WClaimReward", new WClaimRewardData("", Utilities.ParseRegular(["100 money"]))); return null; }));
        Hub.Instance.PopUps.Add(new(HubMoment.DailyBonus, _ => { isGreeted = true; return null; }));
        Enter(game);
        game.Click("claim");
        // The claim would let the next greeting come. The view opened right after it must hold
        // that back for the whole three seconds.
        game.Click(view);
        game.Seconds(3);
        Assert.False(isGreeted);
        game.ClickAt(960, 540);
        game.Frames(2);
        // Only both together are wrong: the greeting may not come while the plan is still there.
        Assert.False(isGreeted && game.App.Root.FindDeep("Sketch") != null);
        game.Until(() => isGreeted, limit: 3);
        Assert.Null(game.App.Root.FindDeep("Sketch"));
    }

    [Fact]
    public void A_locked_button_says_why_also_where_it_has_no_room()
    {
        using var game = TestGame.Start();
        // Nine more buttons don't fit on the left, so the one with the highest order ends up
        // behind more_left.
        for (var i = 0; i < 9; i++) Hub.Instance.Buttons.Add(new($"locked {i}", HubSide.Left, 100 + i, "teal", "icon_shop") { Locked = () => "Not before Thursday" });
        Enter(game);
        game.Until(() => Room.HasCompleteCheckPopup);
        game.Click("more_left");
        game.Click("locked 8");
        game.Until(() => TooltipManager.Instance.IsShowing, limit: 1);
        Assert.Equal("Not before Thursday", game.Text("Tooltip"));
    }

    [Fact]
    public void Whatever_is_locked_at_first_has_a_picture_without_colours()
    {
        using var game = TestGame.Start(new TestOptions { FirstStart = true });
        // An empty reason means that a button is open, so those are passed over. The boosters'
        // pictures are checked whatever their state.
        var pictures = Hub.Instance.Buttons.Where(b => b.Locked().Length > 0).Select(b => b.Icon).Concat(BoosterData.Instance.Rows.Select(b => b._Sprite));
        // Gathers the missing names as messages, so that a failure lists them together and doesn't
        // stop at the first.
        var missing = pictures.Where(name => !game.App.Sprites.Has(name + "#grey")).Select(name => $"art/grey.tsv: no {name}");
        Assert.Empty(missing);
    }

    [Fact]
    public void Buttons_that_have_no_room_follow_the_clock_and_go_with_what_is_behind_them()
    {
        using var game = TestGame.Start();
        var left = 9;
        // Caption and IsShown both read the local variable, so setting it below changes the
        // buttons without touching them.
        for (var i = 0; i < 9; i++) Hub.Instance.Buttons.Add(new($"timed {i}", HubSide.Left, 100 + i, "teal", "icon_shop") { Caption = () => $"{left}s", IsShown = () => left > 0 });
        Hub.Instance.Buttons.Add(new("stays", HubSide.Left, 200, "teal", "icon_shop"));
        Enter(game);
        game.Until(() => Room.HasCompleteCheckPopup);
        game.Click("more_left");
        game.Seconds(1);
        Assert.Equal("9s", game.Text("timed 8"));
        left = 4;
        // The words need not change at once; a little over a second is what the open list gets to
        // follow the clock.
        game.Seconds(1.1);
        Assert.Equal("4s", game.Text("timed 8"));
        left = 0;
        game.Seconds(1.1);
        // The timed button is gone but its neighbour can still be pressed, so the list must get
        // shorter without closing.
        Assert.Equal((false, true), (game.CanClick("timed 8"), game.CanClick("stays")));
    }

    [Fact]
    public void A_star_is_counted_when_it_has_landed_and_a_full_box_says_so()
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(ada => ada.privateData.starBoxProgress = 1) });
        LevelStar.Instance.IncreaseCounter(1);
        Enter(game);
        game.Until(() => game.App.Root.FindDeep("Earned star") != null);
        game.Seconds(1.5);
        // The star is still on its way, so the old count stands. It becomes 2 when the star has
        // landed, before the round ends, and the third star turns the number into Open.
        Assert.Equal("1 / 3", game.Text("Pill"));
        game.Until(() => Room.HasCompleteCheckPopup);
        Assert.Equal("2 / 3", game.Text("Pill"));
        LevelStar.Instance.IncreaseCounter(1);
        Enter(game);
        game.Until(() => Room.HasCompleteCheckPopup);
        Assert.Equal("Open", game.Text("Pill"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void What_a_level_has_paid_flies_to_its_counter_and_what_was_bought_in_it_is_there(bool isWon)
    {
        using var game = InRoom(5);
        Room.PlayM3();
        game.AwaitBoard();
        // Stands for a purchase during the level: 3 + 345 = 348. On return the gems must show that
        // at once, while the coins stay at 55 until the pay has flown over.
        GemsManager.Instance.Add(345);
        if (isWon) game.Win();
        else SessionController.main!.GiveUp();
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(.2);
        Assert.Equal(("55", "348"), (game.Text("coins"), game.Text("gems")));
        game.Until(() => Room.HasCompleteCheckPopup);
        var paid = (int)Record.privateData.totalCoins;
        // Comparing paid > 55 with isWon covers both cases: a win must have brought coins, and
        // giving up must have left them at 55.
        Assert.Equal((isWon, $"{paid}", "348"), (paid > 55, game.Text("coins"), game.Text("gems")));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(5, 4)]
    public void A_level_costs_a_life_once_it_is_on_its_way(int lives, int left)
    {
        using var game = InRoom(lives);
        Room.PlayM3();
        game.Seconds(.3);
        // The launch is running but the level isn't there yet, so the life must not be gone
        // already.
        Assert.Equal(lives, Record.privateData.lives);
        game.Until(() => game.Scene == "level" && !Core.isLoadingScene && !Core.blockInput);
        Assert.Equal(left, Record.privateData.lives);
        Assert.Null(game.App.Root.FindDeep("Level launch"));
    }

    [Fact]
    public void The_plan_goes_as_soon_as_the_player_has_seen_enough()
    {
        using var game = InRoom(lives: 5);
        // The same round with each way of ending it. The last check shows that Escape closes only
        // the plan and doesn't open a window as well.
        foreach (var enough in (Action[])[() => game.ClickAt(960, 540), () => game.Press(Key.Escape)])
        {
            game.Click("sketch");
            game.Seconds(1.5);
            Assert.False(game.CanClick("sketch"));
            enough();
            game.Until(() => game.CanClick("sketch"), limit: .2);
            Assert.Null(Core.windowManager.currentActiveWindow);
        }
    }

    [Fact]
    public void All_of_a_counter_with_a_plus_leads_to_more()
    {
        using var game = InRoom(lives: 5);
        foreach (var counter in (string[])["lives", "coins", "gems"])
        {
            game.Click(counter);
            game.Until(() => Core.windowManager.currentActiveWindow != null, limit: 1);
            game.Seconds(1);
            game.Press(Key.Escape);
            // The window has to be gone before the next round, or it would lie over the next
            // counter.
            game.Until(() => Core.windowManager.currentActiveWindow == null);
        }
    }

    [Fact]
    public void The_gems_over_a_window_stay_where_the_room_has_them_whatever_shape_it_takes()
    {
        using var game = InRoom(lives: 2);
        game.Click("lives");
        game.Seconds(.5);
        var (below, above) = (Gems(game.App.Scenes.Root), Gems(Core.overlayCanvas));
        // The window brings a second gem counter on the overlay. If both searches found the same
        // object, comparing the positions would prove nothing.
        Assert.NotSame(below, above);
        foreach (var (width, height) in ((int, int)[])[(900, 1600), (1600, 600), (1920, 1080)])
        {
            game.App.Screen.Resize(width, height);
            game.Frames(3);
            Assert.Equal(below.ScreenPoint, above.ScreenPoint, (a, b) => (a - b).Length() < 1);
        }

        static SceneObject Gems(SceneObject root) => root.GetAllBelow<GlobalPanelController>().Find(c => c.type == GlobalPanelType.Gem)!.Object;
    }

    [Fact]
    public void From_play_to_the_first_tap_it_takes_no_longer_than_two_and_a_half_seconds()
    {
        using var game = InRoom(lives: 5);
        game.Click("play");
        // The first play opens a window with a button of the same name. Waiting for both
        // conditions makes the second click hit that one and not the room's.
        game.Until(() => game.CanClick("play") && Core.windowManager.currentActiveWindow != null);
        game.Seconds(.5);
        game.Click("play");
        var start = game.App.Time.RealNow;
        game.Until(() => game.Scene == "level" && Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.blockInput);
        // Measured from the second play. The flying goal in the next check shows that the board
        // takes taps before the goals have landed.
        Assert.InRange(game.App.Time.RealNow - start, 1, 2.5);
        Assert.True(game.App.Root.FindDeep("Flying goal") != null);
    }

    [Fact]
    public void A_level_that_does_not_load_costs_nothing_and_the_room_comes_back()
    {
        using var game = InRoom(lives: 3);
        Room.PlayM3();
        // Another change of scenes is under way.
        var mayAppear = false;
        game.Seconds(.2);
        // Takes over the loading and, while the condition is false, keeps the title from
        // appearing. The launch has to give up, free the input and bring the room back, with the
        // three lives untouched.
        Core.LoadScene(SceneID.TitleScene, () => mayAppear);
        game.Until(() => !Core.blockInput);
        game.Until(() => game.CanClick("play"));
        mayAppear = true;
        game.Until(() => !Core.isLoadingScene);
        Assert.Equal(("title", 3), (game.Scene, Record.privateData.lives));
    }

    [Fact]
    public void Without_a_life_play_offers_new_ones()
    {
        using var game = InRoom(lives: 0);
        game.Click("play");
        game.Until(() => Core.windowManager.currentActiveWindow?.Name == "WMoreLives");
        game.Seconds(.5);
        game.Press(Key.Escape);
        game.Until(() => game.CanClick("play"));
        // So does the counter, wherever it is pressed.
        game.ClickAt(320, 36);
        game.Until(() => Core.windowManager.currentActiveWindow?.Name == "WMoreLives");
    }

    [Fact]
    public void A_long_press_on_a_button_counts_though_its_words_change_meanwhile()
    {
        using var game = InRoom(lives: 5);
        game.Until(() => game.CanClick("shop"));
        game.App.Input.PointerDown(game.App.Root.FindDeep("shop")!.ScreenPoint);
        // Long enough for a caption that counts seconds to change under the finger; the press must
        // still count on release.
        game.Seconds(1.1);
        game.App.Input.PointerUp(game.App.Root.FindDeep("shop")!.ScreenPoint);
        game.Frames(2);
        Assert.Equal("WShop", Core.windowManager.currentActiveWindow?.Name);
    }

    static TestGame InRoom(int lives)
    {
        var game = TestGame.Start(new() { Save = Players.Ada(ada => (ada.privateData.lives, ada.privateData.lastTimeLivesChanged) = (lives, new DateTime(2026, 3, 14, 10, 0, 0, DateTimeKind.Utc))) });
        Enter(game);
        game.Until(() => Room.HasCompleteCheckPopup);
        return game;
    }

    /// <summary>
    /// Returns while greetings or flying stars may still be under way. Whoever needs a quiet room
    /// waits for HasCompleteCheckPopup as well.
    /// </summary>
    static void Enter(TestGame game)
    {
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(.2);
    }
}
