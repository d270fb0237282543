/*
 * Opens the shop as a player does and checks which cards it shows, what a press costs and how it
 * behaves while it opens, changes size or passes midnight. ShopRoom brings the player into the
 * room, and March sets the day on which the choice of products depends. Cards sums up the visible
 * cards, and Owned shows what the save holds after a purchase. The last test reaches the shop from
 * a lost level.
 */
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Shop;
using Parlour.Tests.Support;
using static Parlour.Tests.Game.Shop.ShopRoom;

namespace Parlour.Tests.Game.Shop;

/// <summary>The shop from the player's side.</summary>
public class ShopTests
{
    /// <summary>
    /// Counts the active cards by category, in the order in which the categories first appear, for
    /// example "Bundles 5, GemsPack 6". The order of the sections is thus checked too.
    /// </summary>
    static string Cards(TestGame game)
        => string.Join(", ", game.App.Root.GetAllBelow<ShopCard>(inactive: false).GroupBy(c => c.Row._Category).Select(g => $"{g.Key} {g.Count()}"));

    static DateTimeOffset March(int day, int hour = 10, int minute = 0, int second = 0) => new(2027, 3, day, hour, minute, second, TimeSpan.Zero);

    [Theory]
    [InlineData(25, true, "Bundles 5, GemsPack 6, Point 7")]
    [InlineData(5, true, "Bundles 8, GemsPack 6, Point 7")]
    [InlineData(15, true, "Special 1, Bundles 5, GemsPack 6, Point 7")]
    // Nobody pays to be spared advertisements where there are none.
    [InlineData(15, false, "Bundles 5, GemsPack 6, Point 7")]
    public void It_has_what_the_day_of_the_month_brings(int day, bool hasAds, string cards)
    {
        using var game = Start(now: March(day));
        // Set after the start but before the shop opens, which is when its cards are chosen.
        Advertisements.Instance.disableAllAds = !hasAds;
        game.Click("shop");
        game.Until(() => game.CanClick("GemsPack"));
        Assert.Equal(cards, Cards(game));
    }

    [Fact]
    public void Products_that_are_over_leave_while_the_player_looks_on()
    {
        // Thirty seconds before midnight, while the bundle of the 10th is still sold.
        using var game = Start(a => a.privateData.totalCoins = 50000, March(10, 23, 59, 30));
        game.Click("shop");
        game.Until(() => game.CanClick("life_booster_bundle_1"));
        game.Clock.Set(March(11));
        game.Seconds(1.5);
        // The shop stays open, and its cards are now those of the 11th.
        Assert.Equal(("WShop", "Special 1, Bundles 5, GemsPack 6, Point 7"), (TopWindow, Cards(game)));
    }

    [Theory]
    [InlineData("m_gems_2", "GemsPack")]
    [InlineData("life_booster_bundle_1", "Bundles")]
    [InlineData("redeem_pack_1", "Point")]
    public void Ten_quick_presses_on_a_price_buy_one(string product, string section)
    {
        // Enough of both currencies for several purchases, so a second one would go through and
        // show in the sums.
        using var game = Start(a => (a.privateData.totalCoins, a.privateData.totalPoints, a.privateData.hasReceivedDefaultValuePoints) = (50000, 5000, true), March(5));
        game.Click("shop");
        game.Click(section);
        game.Seconds(1);
        // Found once, so that all ten presses hit the same place, even when a window has come up
        // over it.
        var at = game.App.Root.FindDeep(product)!.ScreenPoint;
        for (var i = 0; i < 10; i++)
        {
            game.App.Input.PointerDown(at);
            game.Frames(3);
            game.App.Input.PointerUp(at);
            game.Frames(5);
        }
        // This one costs money and asks for a payment; the other two are paid from what the player
        // owns.
        if (product == "m_gems_2")
        {
            game.Click("pay");
            game.Click("claim");
        }
        game.Seconds(3);
        // One purchase each: 5000 + 30 points and 3 + 350 gems, or 5000 - 450 points, or 50000 -
        // 10000 coins. Two bundles would have left 30000.
        Assert.Equal(product switch { "m_gems_2" => (50000, 5030, 353), "redeem_pack_1" => (50000, 4550, 3), _ => (40000, 5000, 3) }, ((int)Owned.totalCoins, Owned.totalPoints, Owned.totalGems));
        Assert.True(game.CanClick("close"));
    }

    [Fact]
    public void A_section_chosen_while_the_shop_still_opens_is_shown()
    {
        using var game = Start(now: March(25));
        game.Click("shop");
        // Few enough frames that the shop is still opening when the section is chosen.
        game.Frames(8);
        game.Click("Point");
        game.Seconds(1);
        Assert.True(game.CanClick("redeem_pack_1"));
        game.Click("Bundles");
        game.Seconds(1);
        Assert.True(game.CanClick("xl_bundle"));
    }

    [Fact]
    public void In_a_high_screen_its_cards_are_larger_and_they_follow_the_screen()
    {
        using var game = Start(now: March(25));
        game.App.Screen.Resize(900, 1800);
        WShop.Open(ShopCategories.GemsPack);
        game.Seconds(.5);
        float Size() => game.App.Root.FindDeep("xs_gems_2")!.WorldScale.X;
        // WorldScale is measured anew at each call, so the second reading shows whether the cards
        // followed the new size.
        Assert.InRange(Size(), 2, 3);
        // Larger cards must not push the sections or the close button out of reach.
        Assert.True(game.CanClick("xs_gems_2") && game.CanClick("close") && game.CanClick("Bundles"));
        game.App.Screen.Resize(1920, 1080);
        game.Seconds(.5);
        Assert.InRange(Size(), 1, 1.3f);
        Assert.True(game.CanClick("xs_gems_2") && game.CanClick("close") && game.CanClick("Bundles"));
    }

    [Fact]
    public void Daily_presents_cost_points_and_wait_in_their_window()
    {
        using var game = Start(a =>
        {
            (a.privateData.totalPoints, a.privateData.hasReceivedDefaultValuePoints) = (200, true);
            // Two others stand above it.
            foreach (var id in (string[])["a", "b"]) a.privateData.dailyRewards[id] = new() { id = id, count = 3, max = 7, reward = ["1 gem"], lastClaim = March(25).UtcDateTime };
        }, March(25));
        game.Click("shop");
        game.Click("Point");
        game.Seconds(1);
        // The counter, not one of the seals.
        game.ClickAt(576, 118);
        Assert.Contains("reward points", game.Text("Tooltip"));
        // Too expensive: nothing happens.
        game.Click("redeem_pack_1");
        game.Seconds(1);
        // Costs 100 of the 200 points. The pack pressed before it costs 450, so those points are
        // still whole.
        game.Click("daily_gem");
        game.Until(() => TopWindow == "WBonus");
        // The purchase brings seven days of 20 gems, and the save has them before the first is
        // claimed.
        Assert.Equal((100, 7, "20 gem"), (Owned.totalPoints, Owned.dailyRewards["daily_gem"].count, Owned.dailyRewards["daily_gem"].reward![0]));
        game.Click("claim daily_gem");
        game.Click("close");
        // Bought again on the same day, nothing waits, but its days are more.
        game.Click("shop");
        game.Click("Point");
        game.Seconds(1);
        game.Click("daily_gem");
        game.Until(() => TopWindow == "WBonus");
        // A second purchase adds 7 days to the first 7, and the day already claimed stays counted.
        Assert.Contains("1 / 14", game.Text("Daily rewards"));
    }

    [Fact]
    public void Who_runs_out_of_moves_can_buy_gems_for_more()
    {
        using var game = TestGame.Start(new() { Level = 13 });
        Core.windowManager.ShowWindow("Game/WLevelFailed", Parlour.Game.Board.Level.Current!);
        game.Seconds(.5);
        game.Click("gems");
        game.Until(() => TopWindow == "WShop");
        Pay(game, "m_gems_2");
        game.Click("claim");
        // After the thanks the shop is on top again, and closing it leads back to the lost level.
        game.Until(() => TopWindow == "WShop");
        game.Click("close");
        game.Seconds(.5);
        game.Click("play");
        // Exactly one such window, in the state of playing on: the one from before the shop has
        // used the new gems.
        Assert.Equal(1, game.App.Root.GetAllBelow<WLevelFailed>().Count(w => w.isPlayingOn));
    }
}
