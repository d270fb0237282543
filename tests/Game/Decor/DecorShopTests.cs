/*
 * Plays the furnishing of a room through its user interface and compares what is drawn, what is
 * recorded and how many points it brings. InRoom starts a game with a given number of coins and
 * lets Enter load the room; a test then clicks a kind's marker, a variant and confirm, or calls
 * the shop directly where no marker is left. Record and Shop read static state of the running
 * game, so they are of use only while a TestGame is alive. In the normal list, Variant n stands
 * for level n + 1, since level 0 is the kind before anything is bought.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public class DecorShopTests
{
    const int Window = 0, Wall = 1, Floor = 2, Rug = 5;

    /// <summary>
    /// Looked up anew on each use, so after Restart it gives the record read back from the save and
    /// not the one from before.
    /// </summary>
    static PrivateData Record => SaveManager.playerData.privateData;
    static DecorShopManager Shop => DecorSceneController.Current!.decorShopManager!;

    [Fact]
    public void Buying_the_first_of_a_kind_takes_the_price_shows_it_and_counts_for_the_room()
    {
        using var game = InRoom(coins: 130);
        var told = new List<string>();
        DialogueEvent.Heard.Add(told.Add);
        Assert.Equal("0 / 3", game.Text("prestige"));

        game.Click("Window Marker");
        game.Click("Variant 1");
        Assert.Equal(["decor_0-window_2"], Shown(game, Window));
        game.Click("confirm");
        game.Until(() => !game.App.Input.IsBlocked);
        game.Seconds(1.5);

        Assert.Equal(["decor_0-window_2"], Shown(game, Window));
        Assert.Equal("1 / 3", game.Text("prestige"));
        Assert.Equal([Window], Record.decorBoughtOrder[0]);
        Assert.False(game.CanClick("Window Marker"));
        // The order is part of the check: the points are reported after the purchase. Events
        // without these words are filtered out and may come and go freely.
        Assert.Equal(["decor_shop_selection_showed", "decor_bought", "prestige_filled"], told.Where(t => t.Contains("decor_") || t.Contains("prestige")));

        game.Restart();
        // Variant 1 is level 2, but the points count the kind once, hence 2 and 1.
        Assert.Equal((2, 1), (Record.decorItemLevel[0][Window], PrestigeManager.Instance.GetValue(0)));
    }

    [Fact]
    public void A_double_click_on_a_bubble_opens_the_variants_and_a_later_press_closes_them()
    {
        using var game = InRoom(coins: 130);
        var bubble = game.App.Root.FindDeep("Window Marker")!.ScreenPoint;
        // The presses come a quarter of a second apart. The second must not close what the first
        // has opened; the third, half a second after the first, must.
        foreach (var isOpen in (bool[])[true, true, false])
        {
            game.ClickAt(bubble.X, bubble.Y);
            Assert.Equal(isOpen, Shop.IsOpen);
            game.Seconds(.25);
        }
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(12)]
    public void No_bubble_hides_behind_another_or_behind_the_boxes(int room)
    {
        const float apart = 70;
        using var game = TestGame.Start(new() { Save = Players.Ada(ada => (ada.publicData.currentLevelPlayed, ada.publicData.currentRoom) = (60, room)), Now = new(2026, 6, 10, 12, 0, 0, TimeSpan.Zero) });
        Settings.unlockAllFeatures = true;
        // Has to be empty before Enter, or greetings could open over the room.
        Hub.Instance.PopUps.Clear();
        Enter(game);
        var bubbles = game.App.Root.GetAllBelow<DecorShopItemController>(inactive: false).ConvertAll(b => b.Object);
        // Nothing is owned yet, so there must be a bubble for each kind. Without this check an
        // empty list would pass the loop below.
        Assert.Equal(DecorManager.Instance.GetTotalCategoryInRoom(room), bubbles.Count);
        foreach (var bubble in bubbles)
        {
            Assert.DoesNotContain(bubbles, other => other != bubble && (other.ScreenPoint - bubble.ScreenPoint).Length() < apart);
            foreach (var box in (string[])["star_box place", "treasure_chest place"])
                Assert.False(game.App.Root.FindDeep(box) is { } place && (place.ScreenPoint - bubble.ScreenPoint).Length() < 2 * apart, $"{bubble.Name} lies under the {box}");
        }
    }

    [Theory]
    [InlineData(49, false)]
    [InlineData(50, true)]
    public void A_price_can_be_paid_to_the_last_coin_but_not_beyond(int coins, bool isBought)
    {
        using var game = InRoom(coins);
        game.Click("Window Marker");
        // The variant chosen on opening costs 50. With 49 coins its price has the warning colour,
        // and the confirm below must change nothing.
        Assert.Equal(isBought ? Theme.Cocoa : Theme.Warning, game.App.Root.FindDeep("price")!.Get<Label>()!.Color);
        game.Click("confirm");
        Assert.Equal((isBought ? 0 : coins, isBought ? 1 : 0), ((int)Record.totalCoins, Record.decorItemLevel[0][Window]));
    }

    [Fact]
    public void Trying_out_and_going_back_leaves_the_room_as_it_was()
    {
        using var game = InRoom(coins: 1000);
        game.Click("Window Marker");
        game.Click("Variant 2");
        game.Click("back");
        game.Seconds(1);
        Assert.Equal(["decor_0-window_0"], Shown(game, Window));
        Assert.Equal((1000, 0), ((int)Record.totalCoins, Record.decorItemLevel[0][Window]));
        Assert.True(game.CanClick("play"));

        // What never stood there goes away again, and Escape closes the bar, too.
        Own(Window, Wall, Floor);
        // Opening the shop already puts the first variant on trial. Unlike the window, the rug
        // shows nothing at level 0, so closing must leave no picture at all.
        Shop.ShowDecorShopSelection(Rug);
        game.Seconds(1);
        Assert.Equal(["decor_0-rug_1"], Shown(game, Rug));
        game.Press(Key.Escape);
        Assert.Empty(Shown(game, Rug));
    }

    [Fact]
    public void Price_and_piece_are_saved_together()
    {
        using var game = InRoom(coins: 50);
        var saves = new List<(double Coins, int Owned)>();
        // Takes both values at the moment of each save, so a save with the coins gone but bit 1
        // not yet set, or the other way round, is caught.
        game.App.Single<SavedGame>().SavePerformed += _ => saves.Add((Record.totalCoins, Record.decorItemBought[0][Window]));
        game.Click("Window Marker");
        game.Click("confirm");
        game.Seconds(3);
        Assert.All(saves, s => Assert.Equal((0, 0b11), s));
        // Assert.All accepts an empty list, so this is what fails when nothing was saved.
        Assert.NotEmpty(saves);
    }

    [Fact]
    public void Open_variants_follow_the_window()
    {
        using var game = InRoom(coins: 5000);
        game.Click("Window Marker");
        game.Seconds(1);
        var bar = game.App.Root.FindDeep("Decor shop panel")!;
        game.App.Screen.Resize(700, 1200);
        game.Frames(2);
        Assert.Equal(1.4f, bar.LocalScale.X, .01f);
        game.App.Screen.Resize(1920, 1080);
        game.Frames(2);
        Assert.Equal(1, bar.LocalScale.X, .01f);
    }

    [Fact]
    public void A_kind_with_fewer_variants_shows_none_of_the_kind_before()
    {
        using var game = InRoom(coins: 5000);
        // The wall goes first because it fills a fourth button, which the window with its three
        // variants must not inherit.
        game.Click("Wall Marker");
        Assert.True(game.CanClick("Variant 3"));
        game.Click("back");
        game.Seconds(1);
        game.Click("Window Marker");
        Assert.True(game.CanClick("Variant 2"));
        Assert.False(game.CanClick("Variant 3"));
    }

    [Fact]
    public void Owned_variants_change_without_a_price_and_count_once()
    {
        using var game = InRoom(coins: 300);
        foreach (var variant in new[] { "Variant 0", "Variant 1" })
        {
            game.Until(() => !Shop.IsOpen && !DecorSceneController.Current!.isUIAnimatingIn && !game.App.Input.IsBlocked);
            // The marker is gone once the kind is owned, so the second round can't click it and
            // calls the shop itself.
            Shop.OnDecorShopItemClick(Window);
            game.Seconds(.6);
            game.Click(variant);
            game.Click("confirm");
        }
        game.Until(() => !DecorSceneController.Current!.isUIAnimatingIn);
        var coins = Record.totalCoins;
        Shop.OnDecorShopItemClick(Window);
        game.Seconds(.6);
        Assert.Contains("In use", game.Text("Variant 1"));
        game.Click("Variant 0");
        game.Click("confirm");
        game.Seconds(1);

        // Level 1 is in use again while bits 0 to 2 stay set, for the start and the two bought
        // variants. Coins, points and order must not move.
        Assert.Equal((coins, 1, 0b111, 1), (Record.totalCoins, Record.decorItemLevel[0][Window], Record.decorItemBought[0][Window], PrestigeManager.Instance.GetValue(0)));
        Assert.Equal([Window], Record.decorBoughtOrder[0]);
    }

    [Fact]
    public void The_room_of_a_season_takes_coupons_and_sells_nothing_when_that_is_over()
    {
        using var game = InRoom(coins: 100);
        var room = ClientRoomData.Instance.Find(0)!;
        room.Type = RoomType.SEASONAL;
        Record.totalSeasonalCurrency = 1000;
        // InRoom has entered the room already; loading it again lets the shop start out with the
        // changed type.
        Enter(game);
        game.Click("Window Marker");
        Assert.NotNull(Purse());
        game.Click("confirm");
        game.Until(() => !game.App.Input.IsBlocked);
        game.Seconds(1.5);
        Assert.Equal((950, "100"), (Record.totalSeasonalCurrency, game.Text("coins")));

        room.Requirement = ["ALWAYS_LOCKED"];
        Own(Wall);
        // The wall now owns levels 1 and 3, the window only level 1. In the closed room a kind
        // with a single owned variant offers no choice and doesn't open. The wall numbers its two
        // owned ones as Variant 0 and Variant 1, so there is no Variant 2.
        DecorManager.Instance.Build(Wall, 3);

        Shop.ShowDecorShopSelection(Window);
        Assert.False(Shop.IsOpen);
        Shop.ShowDecorShopSelection(Wall);
        game.Seconds(.5);
        Assert.True(game.CanClick("Variant 1"));
        Assert.False(game.CanClick("Variant 2"));
        Assert.Null(Purse());

        GlobalPanelController? Purse() => game.App.Root.FindDeep("Shop top")!.GetBelow<GlobalPanelController>(inactive: false);
    }

    static void Own(params int[] kinds)
    {
        foreach (var kind in kinds) DecorManager.Instance.Build(kind, 1);
    }

    /// <summary>
    /// Hidden things are left out, so a kind that isn't drawn gives an empty array.
    /// </summary>
    static string[] Shown(TestGame game, int kind)
        => [.. DecorSceneController.Current!.decorController!.Find(kind)!.Things.Where(t => t.Object.Active).Select(t => t.SpriteName)];

    static TestGame InRoom(int coins)
    {
        var game = TestGame.Start(new() { Save = Players.Ada(ada => ada.privateData.totalCoins = coins) });
        Enter(game);
        return game;
    }

    static void Enter(TestGame game)
    {
        Core.LoadScene(SceneID.DecorScene);
        // On a second visit the scene is called decor before loading has even begun, so the name
        // alone would end the wait too early.
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
    }
}
