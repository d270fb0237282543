/*
 * Shows the shop by category, single offers, and the thanks after a purchase. InRoom carries them
 * all: it starts the game with a chosen save and clock over a background picture, runs the script,
 * and waits 0.8 seconds. Rich prepares a save full of offers, and its dates are set to match the
 * February clock, so the two are mostly used together where offers matter.
 */
using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Game.Shop;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Shop;

/// <summary>The shop, its offers, and what follows a purchase.</summary>
static class ShopExhibits
{
    /// <summary>
    /// One hour after the moment that Rich counts from; move both together, or the offers change
    /// their age.
    /// </summary>
    static readonly DateTimeOffset February = new(2027, 2, 5, 10, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Entries without a date run at the default time of TestOptions, and those without Rich keep
    /// the plain save.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        InRoom("shop", _ => WShop.Open(ShopCategories.Special), Rich, February),
        InRoom("shop-bundles", _ => WShop.Open(ShopCategories.Bundles), Rich, February),
        InRoom("shop-gems", _ => WShop.Open(ShopCategories.GemsPack), Rich),
        InRoom("shop-rewards", _ => WShop.Open(ShopCategories.Point), Rich),
        InRoom("shop-points", game =>
        {
            WShop.Open(ShopCategories.Point);
            game.Click("points");
        }, Rich),
        InRoom("shop-season", _ =>
        {
            // The calendar is updated before the shop opens, under the October clock given below,
            // so that the Seasonal category is opened with the season already worked out.
            Calendar.Instance.Update();
            WShop.Open(ShopCategories.Seasonal);
        }, Rich, new(2027, 10, 29, 10, 0, 0, TimeSpan.Zero)),
        InRoom("offer-starter", _ => Core.windowManager.ShowWindow("Decor/WOfferIAP", ShopData.Instance.Find("starter_pack")!), Rich, February),
        InRoom("offer-pass", _ => Core.windowManager.ShowWindow("Decor/WMonthlyPassOffer"), Rich, February) with { Times = Exhibit.Every(15, 8) },
        InRoom("offer-cashback", _ => Core.windowManager.ShowWindow("Decor/WCashbackOffer", ShopData.Instance.Find("m_gems_off1_2")!)),
        InRoom("offer-no-ads", _ => Core.windowManager.ShowWindow("Decor/WAdsRemoveOffer")),
        InRoom("purchase-test", _ => IAPManager.Instance.BuyIAP("m_gems_2")),
        InRoom("purchase-thanks", _ => Delivery.Thank(ShopData.Instance.Find("xl_bundle")!, isLate: false)),
        InRoom("purchase-in-shop", game =>
        {
            // Goes the whole way by clicks, from the pack to paying, while the other purchase
            // exhibits call the purchase or the thanks directly.
            WShop.Open(ShopCategories.GemsPack);
            game.Click("xxl_gems_2");
            game.Click("pay");
            game.Seconds(1);
        }, Rich),
        InRoom("purchase-coupons", _ => Delivery.Thank(ShopData.Instance.Find("coupon_pack_6")!, isLate: false)),
        InRoom("purchase-late", _ => Delivery.Thank(ShopData.Instance.Find("xl_gems_2")!, isLate: true)),
    ];

    // Has come far, and all that can be offered is offered.
    static void Rich(PlayerData player)
    {
        // The offers below are dated from here. At the February clock of 10:00 the starter pack
        // was shown 1 hour ago, the monthly pass 19 hours ago (15:00 the day before), and the
        // cashback began 4 hours ago.
        var at = new DateTime(2027, 2, 5, 9, 0, 0, DateTimeKind.Utc);
        (player.publicData.currentLevelPlayed, player.privateData.hasReceivedDefaultValuePoints) = (48, true);
        (player.privateData.totalCoins, player.privateData.totalGems, player.privateData.totalPoints) = (12450, 85, 640);
        player.privateData.specialOffers.Add(new() { offerID = "starter_pack", lastShown = at });
        player.privateData.monthlyPassOffers.Add(new() { offerID = "monthly_pass", lastShown = at.AddHours(-18) });
        // Replaces the whole list, whereas the two offers above are added to what the save holds.
        player.privateData.cashbackPromoOffer = [new() { id = "m_gems_off1_2", startDate = at.AddHours(-3) }];
    }

    /// <summary>
    /// Whatever show does happens in the running game, but change works on the save before the
    /// start. Offers that must exist when the game loads therefore belong in change.
    /// </summary>
    static Exhibit InRoom(string name, Action<TestGame> show, Action<PlayerData>? change = null, DateTimeOffset? now = null) => new(name, game =>
    {
        show(game);
        game.Seconds(.8);
    })
    {
        Start = new()
        {
            Now = now ?? new TestOptions().Now,
            Save = Players.Ada(a => change?.Invoke(a)),
            Scene = scene =>
            {
                // The windows open over this picture, so no room has to be loaded.
                var canvas = scene.AddChild("Canvas");
                canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
                new Ui(canvas).Stretched("client_bg_0", 0, 0, 1920, 1080).Object.Add<CoverScreen>();
            },
        },
    };
}
