/*
 * Buys products in a running game and checks the player's record at each stage: points and the
 * purchase are booked on payment, the goods follow when the success window is claimed. InRoom
 * brings the game into the room and Buy stops with the success window open, so a test can look
 * between the two stages. Other tests put a different store into IAPManager after InRoom, as the
 * purchase goes through whichever store is set there.
 */
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Economy.Store;

/// <summary>What a purchase writes down and hands over, whatever the player and the machine do meanwhile.</summary>
public class PurchaseTests
{
    static PrivateData Record => SaveManager.playerData.privateData;
    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    static TestGame InRoom(PlayerData? save = null)
    {
        var game = TestGame.Start(new() { Save = save ?? Players.Ada() });
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(2);
        return game;
    }

    /// <summary>
    /// Returns while the success window is still open; the goods are not yet handed over then, and
    /// the caller has to click "claim".
    /// </summary>
    static void Buy(TestGame game, string product = "m_gems_2")
    {
        IAPManager.Instance.BuyIAP(product);
        game.Click("pay");
        game.Until(() => Window == "WPurchaseSuccess");
    }

    [Fact]
    public void Points_come_at_once_and_the_goods_when_the_window_closes()
    {
        using var game = InRoom();
        var points = Record.totalPoints;
        Buy(game);
        // The 3 gems are what the player had before; the product's 350 come with the claim below
        // and make 353.
        Assert.Equal((points + 30, 3, 1), (Record.totalPoints, Record.totalGems, Record.daysPlayedFirstPurchase));
        game.Click("claim");
        game.Until(() => Window == null);
        Assert.Equal((353, true), (Record.totalGems, Record.noAdsStatus));
        Assert.Empty(Record.unconsumedIAP);
        Assert.Equal(9.99f, Record.moneySpent);
    }

    [Fact]
    public void A_killed_program_hands_over_what_was_paid_for_after_the_next_start_and_only_once()
    {
        PlayerData saved;
        using (var game = InRoom())
        {
            Buy(game);
            // Two frames pass before the save is read, so that what the purchase changed can get
            // into it.
            game.Frames(2);
            saved = SaveManager.LoadGame()!;
        }
        using var next = InRoom(saved);
        // Read after the second start, so the comparison below shows that points booked before the
        // end don't come again with the goods.
        var points = Record.totalPoints;
        next.Until(() => Window == "WPurchaseSuccess");
        Assert.Equal(3, Record.totalGems);
        next.Click("claim");
        next.Until(() => Window == null);
        next.Seconds(2);
        Assert.Equal((353, points, null), (Record.totalGems, Record.totalPoints, Window));
        // The saved record has to agree with the one in memory, or another start could hand out
        // the goods again.
        Assert.Equal(353, SaveManager.LoadGame()!.privateData.totalGems);
    }

    [Fact]
    public void Who_cancels_pays_nothing_and_can_buy_later()
    {
        using var game = InRoom();
        IAPManager.Instance.BuyIAP("m_gems_2");
        game.Click("cancel");
        game.Until(() => Window == "WInfo");
        Assert.Contains("UserCancelled", game.Text("WInfo"));
        Assert.Equal((0, 0), (Record.moneySpent, Record.purchasedIAPs.Count));
        game.Click("pos");
        game.Until(() => Window == null);
        // A full purchase after the cancelled one shows that nothing of the first attempt blocks
        // the same product.
        Buy(game);
    }

    [Fact]
    public void Without_a_store_nothing_is_sold_and_the_player_learns_why()
    {
        using var game = InRoom();
        IAPManager.Instance.Store = new NoStore();
        IAPManager.Instance.BuyIAP("m_gems_2");
        game.Seconds(.5);
        Assert.Contains("PurchasingUnavailable", game.Text("WInfo"));
    }

    [Fact]
    public void The_store_keeps_what_this_program_doesnt_know()
    {
        using var game = InRoom();
        var store = new MemoryStore();
        IAPManager.Instance.Store = store;
        // False tells the store that the purchase was not accepted; the record stays as it was.
        Assert.False(store.Report("gems_of_next_year"));
        Assert.Empty(Record.purchasedIAPs);
        // Paid when the program ended: it waits for the player in the room.
        Assert.True(store.Report("s_gems"));
        Assert.Equal(["s_gems"], Record.unconsumedIAP);
    }

    [Fact]
    public void A_pass_of_the_last_month_makes_points_more()
    {
        // The pass was bought exactly 30 days before the default start time of the tests, which
        // still counts as within its month.
        using var game = InRoom(Players.Ada(a => a.privateData.purchasedIAPs.Add(new() { id = "monthly_pass", purchaseDate = new TestOptions().Now.UtcDateTime.AddDays(-30) })));
        var points = Record.totalPoints;
        Buy(game, "xs_gems_2");
        Assert.Equal(points + 20, Record.totalPoints);
    }
}
