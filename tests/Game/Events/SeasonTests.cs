/*
 * Follows one season, its room, its coupons and its news, from the announcement to after its end.
 * A test starts a saved or a new player at a chosen time, goes home, moves the clock past the end
 * and looks at the room, the coupons and the windows. The game takes notice of a new time while it
 * runs, so a step of the clock is followed by going home or by letting seconds pass before
 * anything is checked.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Events;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Events;

public class SeasonTests
{
    /// <summary>
    /// Also an index into roomUnlocked, so the saves below hold 13 entries: the first room, eleven
    /// locked ones and this.
    /// </summary>
    const int Marquee = 12;

    static PrivateData Record => SaveManager.playerData.privateData;
    static readonly DateTimeOffset June = new(2026, 6, 10, 12, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Level 60 is past 31, from which the room of the season is open.
    /// </summary>
    static TestGame Start(DateTimeOffset now) => TestGame.Start(new() { Now = now, Save = Players.Ada(a => a.publicData.currentLevelPlayed = 60) });

    /// <summary>
    /// False also when nothing has that name, as null isn't true; it doesn't show that the object
    /// is there.
    /// </summary>
    static bool Wears(TestGame game, string name, string sign) => game.App.Root.FindDeep(name)?.GetAllBelow<Image>(inactive: false).Any(i => i.SpriteName == sign) == true;

    /// <summary>
    /// Loads the home scene even if the player is there already, which makes the game choose the
    /// room anew. A controller can exist while a scene still loads, hence both conditions.
    /// </summary>
    static void GoHome(TestGame game)
    {
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => DecorSceneController.Current != null && !Core.isLoadingScene);
        game.Seconds(2);
    }

    [Fact]
    public void The_room_of_the_season_is_entered_furnished_with_coupons_and_left_when_it_is_gone()
    {
        using var game = Start(June);
        GoHome(game);
        Assert.True(SeasonalManager.isActive && Season.Instance.HasNews);
        Assert.Equal([false, false, true, false], Enum.GetValues<SeasonalType>().Select(type => Utilities.CheckRequirements(0, $"seasonaltype:{(int)type}")));
        Assert.True(RoomAccess.Enter(ClientRoomData.Instance.Find(Marquee)!));
        // CurrentRoom is asked for as well, since the home left behind can meet the other two
        // conditions.
        game.Until(() => DecorSceneController.Current != null && !Core.isLoadingScene && DecorManager.CurrentRoom == Marquee);
        game.Seconds(3);
        // Its owner says four things, and the fourth tap sends him off; those of a double click count once.
        for (var i = 0; i < 4; i++)
        {
            // Were both taps of a round to count, the window would be gone after two rounds and
            // this would fail in the third.
            Assert.True(Core.windowManager.IsWindowCurrentlyActive("WSeasonalInfo"));
            game.ClickAt(960, 300);
            game.Seconds(.25);
            game.ClickAt(960, 300);
            game.Seconds(.4);
        }
        Assert.False(Core.windowManager.IsWindowCurrentlyActive("WSeasonalInfo") || Season.Instance.HasNews);

        // Clears away what opens at home. A moment without a window isn't enough to stop, as the
        // next may still come until the check for pop-ups is through.
        for (var i = 0; i < 20 && !(DecorSceneController.Current!.HasCompleteCheckPopup && Core.windowManager.currentActiveWindow == null); i++)
        {
            if (game.CanClick("claim")) game.Click("claim");
            else if (Core.windowManager.currentActiveWindow != null) game.Press(Key.Escape);
            game.Seconds(1);
        }
        SeasonalCurrencyManager.Instance.Add(5000);
        // The piece must cost something, or the sums below would hold without a purchase.
        var row = DecorData.Instance[Marquee].First(r => r.VariantIdx > 0 && r.Price > 0 && DecorManager.Instance.IsCategoryUnlocked(Marquee, r.CategoryIdx));
        var coins = Record.totalCoins;
        DecorSceneController.Current!.decorShopManager!.OnDecorShopItemClick(row.CategoryIdx);
        game.Seconds(1);
        game.Click("confirm");
        game.Seconds(1);
        Assert.Equal((5000 - row.Price, coins), (Record.totalSeasonalCurrency, Record.totalCoins));

        // One piece doesn't keep the room: after the season, coming home leads to another.
        game.Clock.Advance(TimeSpan.FromDays(60));
        GoHome(game);
        Assert.NotEqual(Marquee, DecorManager.CurrentRoom);
    }

    [Fact]
    public void Taps_that_come_before_Felix_do_not_cost_his_first_words()
    {
        using var game = Start(June);
        GoHome(game);
        DecorSceneController.Current!.OpenAlone("Decor/WSeasonalInfo");
        // These taps fall before the speech begins and must be swallowed, so that the first
        // sentence still stands there afterwards and a single tap brings the second.
        for (var i = 0; i < 5; i++)
        {
            game.ClickAt(960, 300);
            game.Frames(3);
        }
        game.Seconds(1.5);
        Assert.Contains("You came!", game.Text("Speech"));
        game.ClickAt(960, 300);
        game.Seconds(.5);
        Assert.Contains("only here for a few weeks", game.Text("Speech"));
    }

    [Fact]
    public void Who_stands_in_the_room_of_the_season_as_it_ends_is_told_and_comes_home()
    {
        // Two minutes before the season ends, with the player saved in its room.
        using var game = TestGame.Start(new()
        {
            Now = new(2026, 7, 15, 23, 58, 0, TimeSpan.Zero),
            Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.publicData.currentRoom, a.publicData.roomUnlocked) = (60, Marquee, [true, .. new bool[11], true])),
        });
        game.Click("play");
        game.ComeHome();
        Assert.Equal(Marquee, DecorManager.CurrentRoom);
        game.Pass(TimeSpan.FromMinutes(2));
        game.Until(() => game.Shows("WSeasonalAnnouncement"));
        game.Click("ok");
        game.Until(() => DecorManager.CurrentRoom != Marquee && DecorSceneController.Current != null && !Core.isLoadingScene);
        game.Seconds(3);
        Assert.False(game.Shows("WSeasonalAnnouncement"));
    }

    [Fact]
    public void Whoever_has_bought_the_last_piece_is_not_asked_to_buy_and_sees_coupons_and_a_deadline_only_in_a_season()
    {
        using var game = Start(June);
        GoHome(game);
        RoomAccess.MoveTo(Marquee);
        // Building directly skips the price. With the room complete, the player stays in it even
        // 60 days later, when the season is over.
        foreach (var row in DecorData.Instance[Marquee].Where(r => r.VariantIdx > 0)) DecorManager.Instance.Build(row.CategoryIdx, row.VariantIdx);
        foreach (var (days, isSeason) in (ReadOnlySpan<(int, bool)>)[(0, true), (60, false)])
        {
            game.Clock.Advance(TimeSpan.FromDays(days));
            GoHome(game);
            for (var i = 0; i < 20 && !(DecorSceneController.Current!.HasCompleteCheckPopup && Core.windowManager.currentActiveWindow == null); i++)
            {
                // Asked before each window is closed, so that neither of the season's own slips by
                // among the others.
                Assert.False(game.Shows("WSeasonalInfo") || game.Shows("WSeasonalAnnouncement"));
                if (game.CanClick("claim")) game.Click("claim");
                else game.Press(Key.Escape);
                game.Seconds(1);
            }
            Assert.Equal((Marquee, isSeason), (DecorManager.CurrentRoom, game.CanClick("coupons")));
            game.Click("prestige");
            game.Seconds(1);
            Assert.Equal(isSeason, game.Text("All furniture").Contains("before the season ends", StringComparison.Ordinal));
            game.Press(Key.Escape);
            game.Seconds(1);
        }
    }

    /// <summary>
    /// Both players are found in room 0 after the season. The one saved in the season's room is
    /// told why; the one in the loft, isFreeDecorRoom, did not stand in it and hears nothing.
    /// </summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Who_comes_back_after_the_season_hears_at_once_why_this_is_another_room(bool wasInLoft, bool isTold)
    {
        using var game = TestGame.Start(new()
        {
            Now = June,
            Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.publicData.currentRoom, a.publicData.roomUnlocked, a.privateData.isFreeDecorRoom) = (60, Marquee, [true, .. new bool[11], true], wasInLoft)),
        });
        game.Click("play");
        game.ComeHome();
        game.Clock.Advance(TimeSpan.FromDays(60));
        game.Restart();
        game.Click("play");
        // The finished check ends the wait, too, because in the loft's case no announcement comes.
        game.Until(() => Core.windowManager.currentActiveWindow != null || DecorSceneController.Current is { HasCompleteCheckPopup: true });
        Assert.Equal((0, isTold), (DecorManager.CurrentRoom, game.Shows("WSeasonalAnnouncement")));
        if (!isTold) return;
        game.Click("ok");
        game.ComeHome();
        Assert.False(Season.Instance.HasNews);
    }

    [Fact]
    public void The_same_season_next_year_begins_with_no_coupons_but_a_restart_keeps_them()
    {
        using var game = Start(June);
        GoHome(game);
        SeasonalCurrencyManager.Instance.Add(40);
        game.Restart();
        GoHome(game);
        Assert.Equal(40, Record.totalSeasonalCurrency);
        // The same day a year on lies in the next run of the season, for which the 40 are cleared.
        game.Clock.Advance(TimeSpan.FromDays(365));
        GoHome(game);
        Assert.Equal(0, Record.totalSeasonalCurrency);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(5, true)]
    public void Each_thing_about_a_season_is_told_once_and_its_end_only_to_who_took_part(int coupons, bool hearsOfEnd)
    {
        using var game = Start(new(2026, 5, 30, 12, 0, 0, TimeSpan.Zero));
        GoHome(game);
        var told = new List<bool>();
        // The looks fall on days 0, 0, 3, 43, 63 and 63. The first is before the season and brings
        // the announcement, the fifth is after it and brings the end; the repeated days show that
        // neither is told twice.
        foreach (var days in (int[])[0, 0, 3, 40, 20, 0])
        {
            game.Clock.Advance(TimeSpan.FromDays(days));
            game.Seconds(2);
            told.Add(Season.Instance.HasNews);
            if (told[^1]) Season.Instance.SetTold();
            // Holding coupons is what counts as taking part: with 5 the end is news, with 0 it
            // isn't.
            if (SeasonalManager.isActive) Record.totalSeasonalCurrency = coupons;
        }
        // Announced before it begins, and once more when it is over.
        Assert.Equal([true, false, false, false, hearsOfEnd, false], told);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(40, false)]
    public void The_star_box_wears_a_coupon_while_a_season_runs(int days, bool wears)
    {
        using var game = Start(June.AddDays(days));
        game.Click("play");
        game.ComeHome();
        Assert.Equal(wears, Wears(game, "star_box", "seasonal_coupon"));
    }

    [Fact]
    public void In_a_season_coupons_count_in_every_room_and_lead_to_the_room_of_the_season()
    {
        using var game = Start(new(2026, 7, 15, 23, 50, 0, TimeSpan.Zero));
        game.Click("play");
        game.ComeHome();
        game.Click("coupons");
        game.Seconds(2.5);
        game.Click("go");
        game.Seconds(1);
        Assert.Contains("Enter", game.Text("Client Item 12"));
        game.Press(Key.Escape);
        game.Seconds(1);
        game.Click("changeroom");
        game.Seconds(1);
        // Carries the clock over the season's end while the list of rooms is open, so its season
        // tab is tapped when there is no season left.
        game.Pass(TimeSpan.FromMinutes(12));
        // The season's tab leads to rooms that are there.
        game.Click("seasonal");
        game.Seconds(.5);
        Assert.True(game.CanClick("Client Item 0"));
        game.Press(Key.Escape);
        game.Seconds(1);
        // With the season coupons go, and the other counters close up.
        Assert.False(game.CanClick("coupons"));
        Assert.True(game.CanClick("prestige"));
        // The way to more of them leads to rooms that are there, too.
        DecorSceneController.Current!.Open("Decor/WSeasonLoop");
        game.Seconds(2.5);
        game.Click("go");
        game.Seconds(1);
        Assert.True(game.CanClick("Client Item 0"));
    }

    [Fact]
    public void The_way_to_the_season_leads_there_also_from_the_loft_behind_whose_door_its_room_lies_and_its_end_takes_nobody_home()
    {
        // In the loft currentRoom still names the season's room. The button must not take that for
        // having arrived, but open the list of rooms.
        using var game = TestGame.Start(new()
        {
            Now = June,
            Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.publicData.currentRoom, a.publicData.roomUnlocked, a.privateData.isFreeDecorRoom) = (60, Marquee, [true, .. new bool[11], true], true)),
        });
        game.Click("play");
        game.ComeHome();
        DecorSceneController.Current!.OpenAlone("Decor/WSeasonalAnnouncement");
        game.Seconds(1);
        game.Click("go");
        game.Until(() => game.Shows("WChangeRoom"));
        game.Press(Key.Escape);
        game.Seconds(1);
        // Kept to show at the end that tapping ok loaded no new scene: the controller must be the
        // same object.
        var loft = DecorSceneController.Current!;
        loft.OpenAlone("Decor/WSeasonalAnnouncement");
        game.Pass(TimeSpan.FromDays(60));
        game.Click("ok");
        game.Seconds(1);
        Assert.Same(loft, DecorSceneController.Current);
    }

    [Fact]
    public void New_players_see_the_room_of_the_season_and_from_which_level_it_is_theirs()
    {
        // Without a save the player is new and below level 31, so there are no coupons, but the
        // room is listed and tells its level.
        using var game = TestGame.Start(new() { Now = June });
        game.Click("play");
        game.ComeHome();
        Assert.False(game.CanClick("coupons"));
        game.Click("changeroom");
        game.Seconds(1);
        game.Click("seasonal");
        game.Seconds(.5);
        game.Click("Client Item 12");
        Assert.Equal("Unlocks at level 31", game.Text("Tooltip"));
    }

    [Fact]
    public void The_room_of_the_season_counts_as_new_until_its_tab_is_opened_and_the_other_rooms_are_found_where_they_were_left()
    {
        using var game = Start(June);
        game.Click("play");
        game.ComeHome();
        game.Click("changeroom");
        game.Seconds(1);
        // Each round drags the list on by one room. The sign is there in the first and gone once
        // the tab was opened.
        for (var room = 1; room <= 2; room++)
        {
            game.Drag(1500, 900, 1000, 900);
            game.Seconds(1);
            Assert.Equal(room == 1, RoomAccess.HasNews && Wears(game, "seasonal", "notif_exclaim"));
            foreach (var tab in (string[])["seasonal", "regular"])
            {
                game.Click(tab);
                game.Seconds(.5);
                Assert.False(RoomAccess.HasNews || Wears(game, "seasonal", "notif_exclaim"));
            }
            // Item 1, then item 2, stands in the middle at 960: changing tabs keeps the place.
            Assert.Equal(960, game.App.Root.FindDeep($"Client Item {room}")!.ScreenPoint.X, 2f);
        }
    }

    [Fact]
    public void Events_bring_coupons_while_a_season_runs()
    {
        using var game = Start(June);
        // The time is in the season, yet there are no extras until the player has been home, so
        // the order matters.
        Assert.Empty(PrizeExtras.Of("weekend", 2));
        GoHome(game);
        // Single shows as well that an event adds one extra and no more.
        Assert.Equal(30, Assert.Single(PrizeExtras.Of("weekend", 2)).amount);
        Assert.Equal(30, Assert.Single(PrizeExtras.Of("first_tries")).amount);
        Assert.Equal(30, Assert.Single(PrizeExtras.Of("monday_quest")).amount);
    }
}
