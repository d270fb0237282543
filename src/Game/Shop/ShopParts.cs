/*
 * Joins the shop to the running game through a single call to Register. It adds the managers,
 * gives the shelf a card and a rule for holding products back, registers the windows, and then
 * hangs steps, pop-ups and buttons on the hub. What the hub receives is mostly lambdas that fetch
 * the managers when they run, so they see the state of that moment and not that of registration.
 */
using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>How the shop and its offers join the room and its windows.</summary>
static class ShopParts
{
    /// <summary>
    /// GameApp.Current must be set by now, because ShopShelf.Instance looks itself up through it.
    /// </summary>
    public static void Register(GameApp app)
    {
        var managers = app.Single<Managers>();
        managers.Add<IAPManager>();
        managers.Add<SpecialOfferManager>();
        managers.Add<MonthlyPassOffer>();
        managers.Add<CashbackOffer>();
        // The key has to equal _SpecialPrefab in the product table: the shelf hides a Unique
        // product whose name has no entry here.
        ShopShelf.Instance.UniqueCards["MonthlyPass"] = ShopCard.Create<PassCard>;
        // Where there are no advertisements, nobody pays to be spared them alone.
        ShopShelf.Instance.KeepsBack.Add(row => Advertisements.Instance.disableAllAds && row.Rewards.TrueForAll(reward => reward.type == RegularType.NoAds));
        WShop.Register(app);
        WTestPurchase.Register(app);
        WPurchaseSuccess.Register(app);
        WOfferIAP.Register(app);
        WMonthlyPassOffer.Register(app);
        WCashbackOffer.Register(app);
        WAdsRemoveOffer.Register(app);
        AddSteps(Hub.Instance);
        AddButtons(Hub.Instance);
        ChestParts.Register(app);
    }

    static void AddSteps(Hub hub)
    {
        hub.StartSteps.Add(_ => SpecialOfferManager.Instance.ActivateAvailableOffer());
        hub.StartSteps.Add(_ => MonthlyPassOffer.Instance.RefreshOffers());
        hub.PopUps.Add(new(HubMoment.Offer, OfferNoAds));
        hub.PopUps.Add(new(HubMoment.Prize, _ => IAPManager.Instance.Owed.Count > 0 ? HandOver() : null));
        hub.PopUps.Add(new(HubMoment.Offer, Greet));
    }

    // What was paid for when the program ended.
    static IEnumerator HandOver()
    {
        // Owed builds a new list on each read, so a delivery may strike a product off the record
        // while this loop runs. A product owed twice is thanked for twice.
        foreach (var row in IAPManager.Instance.Owed)
        {
            Delivery.Thank(row, isLate: true);
            // Holds back the next thanks until no window is active.
            yield return Wait.Until(() => Core.windowManager.currentActiveWindow == null);
        }
    }

    // A special offer shows itself once each time that it begins.
    static IEnumerator? Greet(DecorSceneController room)
    {
        if (SpecialOfferManager.Instance.currentActiveOffer is not { IsNew: true } offer) return null;
        offer.Greet();
        room.OpenAlone("Decor/WOfferIAP", offer.Row);
        return null;
    }

    // Once, when somebody has watched many.
    static IEnumerator? OfferNoAds(DecorSceneController room)
    {
        const int many = 10;
        var player = SaveManager.playerData;
        // Nine viewed advertisements are too few, the tenth is enough.
        if (player.noAdsOffered || player.privateData.adsViewed < many || Advertisements.NoAdsStatus || Advertisements.Instance.disableAllAds) return null;
        // Noted and saved before the window opens, so the offer doesn't return if the program ends
        // while it is up.
        player.noAdsOffered = true;
        SaveManager.SaveGame();
        room.OpenAlone("Decor/WAdsRemoveOffer");
        return null;
    }

    static void AddButtons(Hub hub)
    {
        hub.Buttons.Add(new("shop", HubSide.Right, 3, "teal", "icon_shop")
        {
            Caption = () => Phrases.Of("ui_shop", "Shop"),
            Window = WShop.Path,
            ClearsScreen = true,
        });
        // The offer is asked for anew with each caption and each check of visibility, so the
        // button follows a change of offer and goes when there is none.
        hub.Buttons.Add(ForOffer("special_offer", HubSide.Left, 2, "coral", "icon_offer", () => SpecialOfferManager.Instance.currentActiveOffer));
        hub.Buttons.Add(ForOffer("cashback", HubSide.Bottom, 9, "purple", "icon_cashback", () => CashbackOffer.Instance.Next));
        // An inactive pass counts as no offer, which hides the button. Only the press differs from
        // the other offers: it opens the pass's own window instead of the shop.
        hub.Buttons.Add(ForOffer("monthly_pass", HubSide.Left, 3, "purple", "icon_pass", () => MonthlyPassOffer.Instance is { IsActive: true, Offer: var pass } ? pass : null) with
        {
            Pressed = room => room.OpenAlone("Decor/WMonthlyPassOffer"),
        });
    }

    // There while something is offered, with the time that is left. It leads to the shop's special offers.
    static HubButton ForOffer(string name, HubSide side, int place, string color, string icon, Func<ShopOffer?> offer) => new(name, side, place, color, icon)
    {
        Caption = () => CooldownManager.GetCooldownTextFromTimeLeft(offer()?.Left ?? default, shortened: true),
        IsShown = () => offer() != null,
        Beats = true,
        Pressed = room => room.OpenAlone(WShop.Path, ShopCategories.Special),
    };
}
