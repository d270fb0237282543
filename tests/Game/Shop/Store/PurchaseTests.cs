/*
 * Follows a purchase from BuyIAP through the payment to the save, and breaks it off at different
 * points. Owned shows what the save holds, unconsumedIAP lists what is paid for but not yet handed
 * over, and a MemoryStore keeps the payments that the game hasn't confirmed. The tests fill the
 * disk, restart, or start again from what was saved, and then count the gems and points. What was
 * paid for has to arrive exactly once.
 */
using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Shop;
using Parlour.Tests.Support;
using static Parlour.Tests.Game.Shop.ShopRoom;

namespace Parlour.Tests.Game.Shop.Store;

/// <summary>What a purchase writes down and hands over, whatever the player and the machine do meanwhile.</summary>
public class PurchaseTests
{
    /// <summary>
    /// Stops at the thanks and doesn't claim, so a test can look at the save before they are
    /// closed.
    /// </summary>
    static void Buy(TestGame game, string product = "m_gems_2")
    {
        IAPManager.Instance.BuyIAP(product);
        game.Click("pay");
        game.Until(() => TopWindow == "WPurchaseSuccess");
    }

    [Fact]
    public void Points_and_goods_are_there_before_the_window_that_says_thank_you_closes()
    {
        using var game = Start();
        var points = Owned.totalPoints;
        Buy(game);
        game.Seconds(1);
        // 30 points and 350 gems on top of the 3 are booked while the thanks still stand there,
        // and the counter on the screen agrees.
        Assert.Equal((points + 30, 353, "353", 1), (Owned.totalPoints, Owned.totalGems, game.Text("gems"), Owned.daysPlayedFirstPurchase));
        game.Click("claim");
        game.Until(() => TopWindow == null);
        Assert.Equal((353, true), (Owned.totalGems, Owned.noAdsStatus));
        Assert.Empty(Owned.unconsumedIAP);
        Assert.Equal(9.99f, Owned.moneySpent);
    }

    [Fact]
    public void A_press_too_many_on_the_thanks_takes_nothing_from_the_shop_behind_them()
    {
        using var game = Start(a => (a.privateData.totalPoints, a.privateData.hasReceivedDefaultValuePoints) = (5000, true));
        WShop.Open(ShopCategories.Point);
        game.Seconds(1);
        Buy(game);
        game.Seconds(1);
        // Taps where the thanks have their button; further presses land on the shop behind them.
        // 5030 is 5000 and the bonus of 30, so nothing was spent there.
        game.TapOn(1095, 796);
        Assert.Equal(("WShop", 5030), (TopWindow, Owned.totalPoints));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_killed_program_hands_over_what_was_paid_for_after_the_next_start_and_only_once(bool hasThanked)
    {
        PlayerData saved;
        using (var game = Start())
        {
            if (hasThanked) Buy(game);
            else
            {
                IAPManager.Instance.BuyIAP("m_gems_2");
                game.Click("pay");
            }
            game.Frames(2);
            saved = SaveManager.LoadGame()!;
        }
        // Killed before the thanks, the save knows of the payment but still has the old 3 gems.
        Assert.Equal(hasThanked ? 353 : 3, saved.privateData.totalGems);
        using var next = Start(saved);
        // Read after the second start, so the last assertion shows that handing over late gives no
        // points again.
        var points = Owned.totalPoints;
        if (!hasThanked)
        {
            next.Until(() => TopWindow == "WPurchaseSuccess");
            next.Click("claim");
            next.Until(() => TopWindow == null);
        }
        next.Seconds(2);
        Assert.Equal((353, points, null), (Owned.totalGems, Owned.totalPoints, TopWindow));
        // Loads from the disk, since the sums in memory alone wouldn't show that the delivery was
        // saved.
        Assert.Equal(353, SaveManager.LoadGame()!.privateData.totalGems);
    }

    [Fact]
    public void Who_cancels_pays_nothing_and_can_buy_later()
    {
        using var game = Start();
        IAPManager.Instance.BuyIAP("m_gems_2");
        game.Click("cancel");
        game.Until(() => TopWindow == "WInfo");
        Assert.Contains("UserCancelled", game.Text("WInfo"));
        // A cancelled purchase leaves neither money spent nor a record, and the next attempt must
        // not be held up by it.
        Assert.Equal((0, 0), (Owned.moneySpent, Owned.purchasedIAPs.Count));
        game.Click("pos");
        game.Until(() => TopWindow == null);
        Buy(game);
    }

    [Fact]
    public void What_isnt_sold_any_more_when_the_question_is_answered_costs_nothing()
    {
        using var game = Start(now: new(2026, 7, 15, 23, 59, 0, TimeSpan.Zero));
        IAPManager.Instance.BuyIAP("coupon_pack_5");
        // From 23:59 to 00:01 on the next day, between question and answer. The product is
        // therefore checked again at the payment.
        game.Clock.Advance(TimeSpan.FromMinutes(2));
        game.Click("pay");
        game.Until(() => TopWindow == "WInfo");
        Assert.Contains("ProductUnavailable", game.Text("WInfo"));
        Assert.Equal((0, 0), (Owned.moneySpent, Owned.purchasedIAPs.Count));
    }

    [Fact]
    public void Without_a_store_nothing_is_sold_and_the_player_learns_why()
    {
        using var game = Start();
        // Swapped after the start, so that it is the purchase that meets the missing store.
        IAPManager.Instance.Store = new NoStore();
        IAPManager.Instance.BuyIAP("m_gems_2");
        game.Seconds(.5);
        Assert.Contains("PurchasingUnavailable", game.Text("WInfo"));
    }

    [Fact]
    public void The_store_keeps_what_this_program_doesnt_know()
    {
        using var game = Start();
        var store = new MemoryStore();
        IAPManager.Instance.Store = store;
        // An unknown product is neither recorded nor confirmed, so the payment stays with the
        // store.
        store.Pay("gems_of_next_year");
        Assert.Empty(Owned.purchasedIAPs);
        // Paid when the program ended: it waits for the player in the room.
        store.Pay("s_gems");
        game.Frames(2);
        Assert.Equal(["s_gems"], Owned.unconsumedIAP);
        // Single also proves that the payment for s_gems was confirmed and has left the store.
        Assert.Equal("gems_of_next_year", Assert.Single(store.Kept).ProductId);
    }

    [Fact]
    public void The_store_keeps_a_payment_until_the_purchase_is_saved()
    {
        using var game = Start();
        var store = new MemoryStore();
        IAPManager.Instance.Store = store;
        // Nothing can be saved from here on, so the payment must not be confirmed: a crash would
        // lose it on both sides.
        game.Disk.IsFull = true;
        store.Pay("s_gems");
        game.Seconds(5);
        Assert.Single(store.Kept);
        game.Disk.IsFull = false;
        // The save is tried again without any action of the player, and the store lets go after
        // it.
        game.Seconds(10);
        Assert.Empty(store.Kept);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_the_store_tells_of_twice_arrives_once(bool isDiskFull)
    {
        using var game = Start();
        // Two ways to leave a payment in the store: the purchase can't be saved, or the store
        // doesn't take in that it was.
        var store = new MemoryStore { IsDeaf = !isDiskFull };
        IAPManager.Instance.Store = store;
        var points = Owned.totalPoints;
        game.Disk.IsFull = isDiskFull;
        IAPManager.Instance.BuyIAP("m_gems_2");
        game.Until(() => TopWindow == "WPurchaseSuccess");
        game.Click("claim");
        game.Seconds(1);
        Assert.Equal((353, 1), (Owned.totalGems, store.Kept.Count));
        game.Restart();
        game.Disk.IsFull = store.IsDeaf = false;
        // Sets the same store again after the restart, so that it reports the payment it still
        // keeps.
        IAPManager.Instance.Store = store;
        Enter(game);
        // With a full disk the restart lost the purchase, so it is delivered anew, from 3 gems to
        // 353. Otherwise the save knows it, and nothing may greet the player.
        if (isDiskFull)
        {
            Assert.Equal((353, "WPurchaseSuccess"), (Owned.totalGems, TopWindow));
            game.Click("claim");
        }
        game.Seconds(2);
        Assert.Equal((353, points + 30, null), (Owned.totalGems, Owned.totalPoints, TopWindow));
        Assert.Empty(store.Kept);
    }

    [Fact]
    public void An_amount_stays_beside_its_icon_wherever_the_lines_end()
    {
        using var game = Start();
        Delivery.Thank(ShopData.Instance.Find("redeem_pack_3")!, isLate: false);
        var text = game.App.Root.FindDeep("description")!.Get<Label>()!;
        Assert.Contains("200", text.Text);
        text.MinSize = 0;
        for (var width = 200; width < 600; width += 7)
        {
            // One line high, so each page of the label is one line and PageEnd tells where that
            // line ends.
            text.Object.Rect!.Size = new(width, text.Style.Size * text.Style.LineSpacing);
            // A line that ends with '>' would leave an icon's tag behind and carry its amount to
            // the next line.
            for (var line = 0; line < text.PageCount; line++) Assert.False(text.Text[..text.PageEnd(line)].TrimEnd(' ').EndsWith('>'));
        }
    }

    [Theory]
    [InlineData("coupon_pack_6", "You’ve bought: a pack of coupons!")]
    [InlineData("m_gems_off1_2", "You’ve bought: a bag of gems!")]
    [InlineData("starter_pack", "You’ve bought: Starter Pack!")]
    public void The_thanks_name_what_was_bought(string product, string text)
    {
        using var game = Start();
        Delivery.Thank(ShopData.Instance.Find(product)!, isLate: false);
        Assert.Equal(text, game.Text("description"));
    }

    [Fact]
    public void A_pass_of_the_last_month_makes_points_more()
    {
        // Bought exactly 30 days ago, the last moment at which this test expects the pass to
        // count.
        using var game = Start(a => a.privateData.purchasedIAPs.Add(new() { id = "monthly_pass", purchaseDate = new TestOptions().Now.UtcDateTime.AddDays(-30) }));
        var points = Owned.totalPoints;
        Buy(game, "xs_gems_2");
        Assert.Equal(points + 20, Owned.totalPoints);
    }
}
