/*
 * Opens the window before a level and checks the booster packs beside it: when they appear and
 * turn, where they stand, what they cost and when new ones come. BeforeLevel starts a saved player
 * on a fixed day and clicks through to that window; the event and quest tests start from a room
 * instead. Record and Window look up the present state at each use, so they stay right after a
 * restart.
 */
using Parlour.Engine;
using Parlour.Game.Boosters;
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Boosters;

/// <summary>The packs beside the window before a level.</summary>
public class BoosterShopTests
{
    // Nothing else greets the player on such a day.
    static readonly DateTimeOffset Tuesday = new(2026, 3, 10, 10, 0, 0, TimeSpan.Zero);

    static PrivateData Record => SaveManager.playerData.privateData;
    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    static TestGame BeforeLevel(int gems, int level = 27, params string[] packs)
    {
        var game = TestGame.Start(new()
        {
            Now = Tuesday,
            Save = Players.Ada(a =>
            {
                // The daily bonus counts as shown today, so that its window doesn't come between.
                a.privateData.lastDailyBonusShowed = Tuesday.UtcDateTime;
                (a.publicData.currentLevelPlayed, a.privateData.totalGems) = (level, gems);
                // Named packs make prices and places certain; they run out two hours after the
                // start. Without names the shop picks its own.
                if (packs.Length > 0) a.privateData.boosterShopProgress = new() { IdList = [.. packs], canBuy = [true, true, true], resetDate = Tuesday.UtcDateTime.AddHours(2) };
            }),
        });
        game.Click("play");
        game.ComeHome();
        game.Click("play");
        game.Until(() => Window == "WHeadStartBooster");
        // The window is already active while it comes in, so the packs get a second to arrive.
        game.Seconds(1);
        return game;
    }

    [Fact]
    public void Three_different_packs_come_in_beside_the_window_and_go_before_it()
    {
        using var game = BeforeLevel(gems: 0);
        var offers = BoosterShop.Instance.Offers;
        Assert.Equal(3, offers.Select(o => o.Pair).Distinct().Count());
        Assert.DoesNotContain(offers, o => o.IsSeasonal);
        // One pack is in front at a time, and within three more seconds the next has taken its
        // place.
        Assert.True(game.CanClick("buy 1") && !game.CanClick("buy 2"));
        game.Seconds(3);
        Assert.True(game.CanClick("buy 2"));
        game.Press(Key.Escape);
        game.Until(() => Window == null);
        game.Until(() => game.CanClick("play"));
    }

    [Fact]
    public void They_dont_turn_under_the_pointer_which_would_pay_for_the_next_one()
    {
        using var game = BeforeLevel(gems: 0);
        game.App.Input.PointerMoved(game.App.Root.FindDeep("buy 1")!.ScreenPoint);
        // Seven seconds are more than enough for a turn, as the test above shows. Once the pointer
        // is elsewhere, turning goes on.
        game.Seconds(7);
        Assert.True(game.CanClick("buy 1"));
        game.App.Input.PointerMoved(game.App.Root.FindDeep("play")!.ScreenPoint);
        game.Until(() => game.CanClick("buy 2"), limit: 4);
    }

    [Theory]
    [InlineData("weekend"), InlineData("day")]
    public void They_stand_there_before_the_levels_of_events_too_where_no_quest_helps(string kind)
    {
        using var game = Week.InRoom(5);
        DecorSceneController.Current!.Prepare(game.App.Single<LevelKinds>().Find(kind));
        game.Until(() => game.CanClick("buy 1"));
        // The quest would stand at this place, so the packs have to come without it.
        Assert.Null(Core.windowManager.currentActiveWindow!.FindDeep("Right"));
        game.Click("play");
        game.AwaitBoard();
    }

    [Fact]
    public void In_a_high_screen_they_stand_below_the_window_which_is_larger()
    {
        using var game = BeforeLevel(gems: 0);
        SceneObject window = Core.windowManager.currentActiveWindow!, packs = window.FindDeep("Packs")!;
        var beside = packs.ScreenPoint;
        game.App.Screen.Resize(900, 1800);
        game.Frames(1);
        Assert.InRange(window.LocalScale.X, 1.3f, 1.7f);
        Assert.True(game.CanClick("play") && game.CanClick("buy 1"));
        // The screen is 900 wide, so the packs must be near its middle instead of at one side.
        Assert.InRange(packs.ScreenPoint.X, 200, 700);
        game.App.Screen.Resize(1920, 1080);
        game.Frames(1);
        Assert.Equal(1, window.LocalScale.X);
        Assert.Equal(beside.X, packs.ScreenPoint.X, 1f);
    }

    [Fact]
    public void In_a_wide_screen_the_quest_stays_beside_the_window()
    {
        using var game = Week.InRoom(1);
        DecorSceneController.Current!.OpenAlone("Decor/WHeadStartBooster");
        game.Seconds(1.5);
        float Apart() => game.App.Root.FindDeep("Quest")!.ScreenPoint.X - game.App.Root.FindDeep("play")!.ScreenPoint.X;
        var usual = Apart();
        game.App.Screen.Resize(2800, 1080);
        game.Frames(2);
        // Only the width has grown. A quest tied to the edge of the screen would now be further
        // from the button.
        Assert.Equal(usual, Apart(), 1f);
    }

    [Fact]
    public void Whoever_has_won_fewer_levels_sees_the_window_alone()
    {
        // One level less than in the other tests, where the packs are shown at 27.
        using var game = BeforeLevel(gems: 0, level: 26);
        Assert.False(game.CanClick("buy 1"));
        game.Click("play");
        game.Until(() => game.Scene == "level");
    }

    [Fact]
    public void A_pack_is_sold_once_for_its_gems()
    {
        using var game = BeforeLevel(40, 27, "hammer_3", "saw_3", "shuffle_3");
        var hammers = Record.ownedBoosters[0];
        // Clicks go to a fixed point, because the button can't be used any more once the pack is
        // sold. Only one sale may come of the ten: 40 gems less 34 leave 6, and three hammers are
        // added.
        for (var i = 0; i < 10; i++) game.ClickAt(296, 664);
        Assert.Equal((6, hammers + 3), (Record.totalGems, Record.ownedBoosters[0]));
        Assert.Contains("Bought", game.Text("Packs"));
        game.Restart();
        // What was sold must be known from the save, or a restart would offer it again.
        Assert.Equal([false, true, true], Record.boosterShopProgress.canBuy);
    }

    [Fact]
    public void Too_few_gems_lead_to_where_there_are_some_and_back()
    {
        // The pack costs 34 gems, so 30 are too few and the click opens the gem shop instead.
        using var game = BeforeLevel(30, 27, "hammer_3", "saw_3", "shuffle_3");
        game.Click("buy 1");
        game.Until(() => game.CanClick("xs_gems_2"));
        game.Click("close");
        game.Until(() => Window == "WHeadStartBooster" && game.CanClick("buy 1"));
        Assert.Equal(30, Record.totalGems);
    }

    [Fact]
    public void At_their_hour_others_come_under_the_players_eyes_at_the_same_hours_for_ever()
    {
        using var game = BeforeLevel(40, 27, "hammer_3", "saw_3", "shuffle_3");
        game.Click("buy 1");
        var reset = Record.boosterShopProgress.resetDate;
        var clock = game.Clock;
        clock.Advance(TimeSpan.FromHours(30));
        game.Seconds(1.5);
        // The packs ran out at 12:00 and it is now shortly after 16:00 on the next day. The new
        // end is midnight, 36 hours after the old one: it is counted from the old end and not from
        // the moment of the change.
        Assert.Equal(reset.AddHours(36), Record.boosterShopProgress.resetDate);
        Assert.DoesNotContain(false, Record.boosterShopProgress.canBuy);
        Assert.DoesNotContain("Bought", game.Text("Packs"));
        // A clock that was set back makes nothing last longer.
        var left = BoosterShop.Instance.TimeLeft;
        clock.Set(Tuesday.AddYears(-1));
        game.Seconds(1.5);
        // The minute allows for the time that passes in between. Reckoned from the clock alone,
        // more than a year would be left.
        Assert.InRange(BoosterShop.Instance.TimeLeft, left - TimeSpan.FromMinutes(1), left);
    }
}
