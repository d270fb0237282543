/*
 * Checks the furniture a player owns and the windows through which it is bought, sold, stored,
 * filtered and offered. Some tests call FreeDecorInventory, MysterySale or PieceFilter directly.
 * Others start in the room through FreeRoomTests.InLoft or Furnished and press buttons, with game
 * time in between for windows to open and close. What counts in the end is the saved record, which
 * both ways change, and which window is on top.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.FreeDecor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.FreeDecor;

public class FreeInventoryTests
{
    /// <summary>
    /// Looked up afresh at each use, so it gives the current record even after a restart.
    /// </summary>
    static PrivateData Record => SaveManager.playerData.privateData;
    static FreeDecorDataRow Row(string key) => FreeDecorData.Instance.allData[key];

    [Fact]
    public void The_first_chair_is_free_once_and_names_are_never_used_twice()
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.privateData.totalCoins = 200) });
        Assert.Equal("1-1_0", FreeDecorInventory.Buy(Row("1-1"))!.uniqueId);
        Assert.Equal(200, Record.totalCoins);
        // The second chair costs 90: 200 becomes 110.
        Assert.Equal("1-1_1", FreeDecorInventory.Buy(Row("1-1"))!.uniqueId);
        Assert.Equal(110, Record.totalCoins);
        Assert.True(FreeDecorInventory.Sell(FreeDecorInventory.Find("1-1_0")!, ""));
        // The number goes on to 2 although 0 is free again. The sale brought 45 and this chair
        // costs 90, so 110 becomes 65.
        Assert.Equal("1-1_2", FreeDecorInventory.Buy(Row("1-1"))!.uniqueId);
        Assert.Equal(65, Record.totalCoins);
        // 65 coins don't pay for another chair; a refused purchase gives null and leaves coins and
        // pieces as they were.
        Assert.Null(FreeDecorInventory.Buy(Row("1-1")));
        Assert.Null(FreeDecorInventory.Buy(Row("1-4")));
        Assert.Equal((65, 2, 1), ((int)Record.totalCoins, FreeDecorInventory.Items.Count, Record.achievementCounter![1]));
    }

    [Fact]
    public void A_full_inventory_refuses_more_until_places_are_bought()
    {
        using var game = FreeRoomTests.InLoft(a =>
        {
            (a.privateData.totalCoins, a.privateData.totalGems) = (500, 25);
            a.privateData.freeDecorSaveDatas = Stored(25);
        });
        game.Click("shop_inventory");
        game.Seconds(1);
        game.Click("buy");
        game.Seconds(.6);
        game.Click("pos");
        game.Seconds(.6);
        // The purchase was confirmed with coins to spare, so the full inventory alone stops it.
        Assert.Contains("25/25", game.Text("Capacity"));
        game.Click("add_slot");
        game.Seconds(.6);
        game.Click("pos");
        game.Seconds(.6);
        // 20 gems buy 15 more places, and the piece refused before is not added afterwards.
        Assert.Equal((40, 5, 25), (FreeDecorInventory.Capacity, Record.totalGems, FreeDecorInventory.Items.Count));
        Assert.Contains("25/40", game.Text("Capacity"));
        game.Restart();
        Assert.Equal((40, 5), (FreeDecorInventory.Capacity, Record.totalGems));
    }

    [Fact]
    public void A_full_inventory_gives_back_what_is_in_it()
    {
        // All 25 places are taken, but placing a stored piece needs no new place and must still
        // work.
        using var game = FreeRoomTests.InLoft(a => a.privateData.freeDecorSaveDatas = Stored(25));
        game.Click("shop_inventory");
        game.Seconds(1);
        game.Click("inventory");
        game.Seconds(.5);
        game.Click("place");
        game.Until(() => FreeDecorSceneController.Current!.DecorItemSelected != null);
    }

    /// <summary>
    /// Pieces that are owned but stand in no room, each with a name of its own.
    /// </summary>
    static List<FreeDecorSaveData> Stored(int pieces)
        => [.. Enumerable.Range(0, pieces).Select(i => new FreeDecorSaveData { uniqueId = $"5-5_{i}", categoryIdx = 5, variantIdx = 5, position = "0,0", scale = "1,1" })];

    /// <summary>
    /// A reward reads as free_decor:amount key. A huge or unreadable amount, an unknown or missing
    /// key, or another kind of reward gives nothing; a huge amount is not cut down to what fits.
    /// </summary>
    [Theory]
    [InlineData("free_decor:3 4-1", 3)]
    [InlineData("free_decor:999999 4-1", 0)]
    [InlineData("free_decor:x 4-1", 0)]
    [InlineData("free_decor:1 77-1", 0)]
    [InlineData("free_decor:1", 0)]
    [InlineData("coins:3 4-1", 0)]
    public void Rewards_give_what_can_be_read(string reward, int pieces)
    {
        using var game = TestGame.Start();
        // The second reward can always be read, so a bad first one must not keep it from coming;
        // hence pieces + 1 below.
        FreeDecorInventory.AddFreeDecorItem([reward, "free_decor:1 9-1"], useRewardWindow: true);
        game.Seconds(1);
        Assert.Equal(pieces + 1, FreeDecorInventory.Items.Count);
        game.Click("ok");
    }

    [Fact]
    public void The_press_that_asks_for_a_piece_is_no_answer_to_the_question()
    {
        using var game = FreeRoomTests.InLoft(a => a.privateData.totalCoins = 500);
        game.Click("shop_inventory");
        game.Seconds(1);
        Core.windowManager.GetWindowController<WFreeDecorShop>()!.AskToBuy(Row("5-5"));
        // Comes straight after the question opens, with no time let pass, like the rest of the
        // press that asked for the piece. It must buy nothing, while the later click on pos does.
        game.TapOn(1100, 756);
        Assert.Empty(FreeDecorInventory.Items);
        game.Click("pos");
        Assert.Single(FreeDecorInventory.Items);
    }

    [Fact]
    public void A_covered_piece_is_shown_for_an_advertisement_and_sold_at_the_price_it_names()
    {
        // 13 gems limit what can be offered, and level 40 is high enough for offers to be made at
        // all; at level 0 there are none.
        using var game = FreeRoomTests.InLoft(a => (a.privateData.totalGems, a.privateData.noAdsStatus, a.publicData.currentLevelPlayed) = (13, true, 40));
        // Only what costs gems, and no more than there are.
        Assert.Equal(["6-6", "9-5"], MysterySale.Offers().Select(r => r.Key));
        SaveManager.playerData.publicData.currentLevelPlayed = 0;
        Assert.Empty(MysterySale.Offers());
        SaveManager.playerData.publicData.currentLevelPlayed = 40;
        var row = MysterySale.Offers()[1];
        Core.windowManager.ShowWindow("Decor/WFreeDecorShop/WFreeDecorPromo", row);
        game.Seconds(1);
        // The first press of buy only uncovers the piece. The second half of a double click must
        // not already pay for it, so nothing is owned until the separate click below.
        game.DoubleClick("buy");
        game.Seconds(2);
        Assert.Empty(FreeDecorInventory.Items);
        game.Click("buy");
        game.Seconds(1);
        // The piece costs 8 gems, as its offer said.
        Assert.Equal((13 - 8, "9-5_0"), (Record.totalGems, Assert.Single(FreeDecorInventory.Items).uniqueId));
        // The next offer is put off by more than 29 minutes.
        Assert.True(Record.timeToShowFreeDecorPromo > TimeManager.Now.AddMinutes(29));
    }

    /// <summary>
    /// The first case is not due yet. In the second the due time lies a year off, which only a
    /// clock set back can explain, so the offer comes. In the third it is due, but the one stored
    /// piece fills the only place.
    /// </summary>
    [Theory]
    [InlineData("2026-03-14T10:20:00", 25, false)]
    [InlineData("2027-03-14T10:20:00", 25, true)]
    [InlineData("2026-03-14T09:00:00", 1, false)]
    public void A_covered_offer_needs_room_and_waits_no_longer_because_the_clock_was_set_back(string next, int places, bool comes)
    {
        using var game = FreeRoomTests.InLoft(a =>
        {
            (a.privateData.totalGems, a.publicData.currentLevelPlayed, a.privateData.totalAvailableFreeDecorInventory) = (13, 40, places);
            a.privateData.freeDecorSaveDatas = Stored(1);
            (a.privateData.lastDailyBonusShowed, a.privateData.timeToShowFreeDecorPromo) = (new(2026, 3, 14), DateTime.Parse(next));
        });
        // Others greet the player first.
        for (var i = 0; i < 6 && !Core.windowManager.IsWindowCurrentlyActive("WFreeDecorPromo"); i++)
        {
            if (Core.windowManager.currentActiveWindow != null) game.Press(Key.Escape);
            game.Seconds(1);
        }
        Assert.Equal(comes, Core.windowManager.IsWindowCurrentlyActive("WFreeDecorPromo"));
    }

    [Theory]
    [InlineData("coins"), InlineData("gems")]
    public void The_counters_over_the_catalogue_lead_to_more(string counter)
    {
        using var game = FreeRoomTests.InLoft(_ => { });
        game.Click("shop_inventory");
        game.Seconds(1);
        game.Click(counter);
        game.Seconds(1);
        Assert.True(Core.windowManager.IsWindowCurrentlyActive("WShop"));
        // The shop opened over the catalogue, so Escape has to lead back to it and not to the
        // room.
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.True(Core.windowManager.IsWindowCurrentlyActive("WFreeDecorShop"));
    }

    [Fact]
    public void Prices_in_the_catalogue_turn_green_when_coins_have_come()
    {
        using var game = FreeRoomTests.InLoft(a => a.privateData.totalCoins = 0);
        // Finds the button anew each time and skips free pieces, whose look doesn't depend on
        // coins.
        string Look() => game.App.Root.FindDeep("Things")!.GetAllBelow<FreeDecorCatalogItem>(inactive: false).First(c => !FreeDecorInventory.IsFree(c.Item)).Object.FindDeep("buy")!.Get<Button>()!.Look;
        game.Click("shop_inventory");
        game.Seconds(1);
        var before = Look();
        // Nobody is asked about what can't be paid.
        Core.windowManager.GetWindowController<WFreeDecorShop>()!.AskToBuy(Row("5-5"));
        // With no coins the request opens no question, so the catalogue is still on top.
        Assert.True(Core.windowManager.IsWindowCurrentlyActive("WFreeDecorShop"));
        Core.windowManager.ShowInfo(new("", "A window above"));
        game.Seconds(1);
        // The coins come while another window covers the catalogue; its prices must be right once
        // that window is closed.
        CoinsManager.Instance.Add(1000);
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.NotEqual(before, Look());
    }

    [Fact]
    public void The_inventory_stays_where_the_player_stores_and_sells()
    {
        using var game = FreeRoomTests.Furnished(1);
        game.Click("shop_inventory");
        game.Seconds(1);
        game.Click("inventory");
        game.Seconds(.5);
        // Dragging up by 500 scrolls the list down, far enough that a jump back to the top would
        // be seen.
        game.Drag(960, 800, 960, 300);
        game.Seconds(1);
        var view = game.App.Root.FindDeep("Places")!.Get<ScrollArea>()!;
        var (at, stored) = (view.Offset.Y, FreeDecorInventory.Items.Count(i => !i.hasPlaced));
        Assert.True(at > 300);
        // Here the button belongs to a piece that stands in the room, so pressing it stores the
        // piece: one more is unplaced, and the list keeps its position.
        game.Click("place");
        game.Seconds(.5);
        Assert.Equal((at, stored + 1), (view.Offset.Y, FreeDecorInventory.Items.Count(i => !i.hasPlaced)));
        var owned = FreeDecorInventory.Items.Count;
        game.Click("sell");
        game.Seconds(.5);
        game.Click("pos");
        game.Seconds(1);
        // Selling takes one piece away for good, again without moving the list.
        Assert.Equal((at, owned - 1), (view.Offset.Y, FreeDecorInventory.Items.Count));
    }

    [Fact]
    public void What_is_offered_while_the_shop_closes_can_be_sold()
    {
        using var game = FreeRoomTests.Furnished(1);
        game.Click("shop_inventory");
        game.Seconds(1);
        game.Click("inventory");
        game.Seconds(1);
        var owned = FreeDecorInventory.Items.Count;
        game.Press(Key.Escape);
        // Pressed right after Escape, while the shop is still closing. The question must outlive
        // the shop and its answer must count, and no window may be left behind.
        game.Click("sell");
        game.Seconds(1);
        game.Click("pos");
        game.Seconds(1);
        Assert.Equal((owned - 1, null), (FreeDecorInventory.Items.Count, Core.windowManager.currentActiveWindow));
    }

    [Fact]
    public void Any_number_of_filters_leaves_room_for_the_capacity()
    {
        using var game = FreeRoomTests.Furnished(1);
        game.Click("shop_inventory");
        game.Seconds(1);
        game.Click("inventory");
        game.Click("filter");
        game.Click("Material");
        foreach (var material in (string[])["Fabric", "Wicker", "Wood", "Velvet", "Metal", "Wool", "China", "Leather", "Glass"])
        {
            game.Click(material);
            game.Seconds(.3);
        }
        game.Press(Key.Escape);
        game.Seconds(.5);
        // Nine chips are too many for the row, so it shows the newest, Glass, and Fabric is out of
        // reach, while the buttons beside it stay free.
        Assert.True(game.CanClick("add_slot") && game.CanClick("more_filters") && game.CanClick("chip Glass") && !game.CanClick("chip Fabric"));
        // Dragging right brings the first chips back into view; clicking one removes its filter
        // and the chip with it.
        game.Drag(700, 212, 1300, 212);
        game.Seconds(1);
        game.Click("chip Fabric");
        Assert.Null(game.App.Root.FindDeep("chip Fabric"));
    }

    [Fact]
    public void Dearer_pieces_are_offered_more_often()
    {
        using var game = TestGame.Start();
        var rows = new[] { "1-1", "1-2", "1-3" }.Select(Row).ToList();
        // The fixed seed makes the counts the same in each run.
        var random = new Random(3);
        var counts = Enumerable.Range(0, 6000).CountBy(_ => MysterySale.Pick(rows, random)!.VariantIdx).ToDictionary();
        // The three share 6000 draws as 1 to 2 to 3, so about 1000, 2000 and 3000, with 150
        // allowed either way.
        Assert.InRange(counts[1], 850, 1150);
        Assert.InRange(counts[2], 1850, 2150);
        Assert.InRange(counts[3], 2850, 3150);
    }

    [Fact]
    public void Filters_narrow_the_catalogue_and_kinds_with_them()
    {
        using var game = TestGame.Start();
        var filter = new PieceFilter();
        // A piece has to satisfy both filters, so the second narrows what the first let through.
        filter.Add("Wood");
        filter.Add("Cottage");
        var found = FreeDecorData.Instance.allData.Values.Where(filter.Passes).Select(r => r.Key).ToList();
        Assert.Contains("1-3", found);
        Assert.DoesNotContain("2-5", found);
        // The category comes on top of the two filters, and no rug meets them all, so nothing is
        // left.
        filter.Category = "Rug";
        Assert.DoesNotContain(FreeDecorData.Instance.allData.Values, filter.Passes);
    }
}
