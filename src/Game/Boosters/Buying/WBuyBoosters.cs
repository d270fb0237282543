/*
 * Sells boosters in one window that shows either a gem offer or an advertisement offer, as showAds
 * in its data tells. InitWithData stores that offer and builds the content and the buy button from
 * it, so it has to run before the members that read them. A purchase with gems and a watched
 * advertisement both end in Give, which fills the inventory, marks the sale as done and closes.
 * OnWindowClosed then reads the mark and may show the window again with the other offer.
 */
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Boosters;

/// <summary>What to sell: a pack for gems, or one hammer for an advertisement.</summary>
public sealed record BuyBoosterData(BoosterDataRow dataRow, bool showAds = false);

/// <summary>
/// Sells boosters of one kind, before a level and in it. Whoever doesn't buy a hammer in a level is offered one for an advertisement. Nothing
/// has to go on afterwards: a level waits under the window, and counts follow the inventory.
/// </summary>
public sealed class WBuyBoosters : WindowBase
{
    BuyBoosterData offer = null!;
    Ui panel;
    Button buy = null!;
    bool isDone;

    public static void Register(GameApp app) => Register<WBuyBoosters>(app, "Decor/WBuyBoosters", (w, ui) =>
    {
        w.panel = ui.Panel("Panel", 640, 220, 640, 650, "window_medium");
        ui.AroundWindow().CounterAbove(GlobalPanelType.Gem);
    });

    BoosterID ID => (BoosterID)offer.dataRow._Idx;
    /// <summary>
    /// Both the number on the picture and what Give adds come from here, so they agree; an
    /// advertisement brings one, whatever the row's amount.
    /// </summary>
    int Amount => offer.showAds ? 1 : offer.dataRow._Amount;

    public override void InitWithData(object data)
    {
        offer = (BuyBoosterData)data;
        var inventory = App.Single<BoosterInventory>();
        var name = inventory.GetName(ID);
        panel.Ribbon(name, offer.showAds ? Theme.Yellow : Theme.Teal, 500, 48);
        panel.CloseButton();
        var well = panel.Well("Light", 700, 310, 520, 290);
        well.Object.Add<ClipArea>();
        well.Rays(960, 455, 640, 30);
        var icon = well.Picture(offer.dataRow._Sprite, 960, 450, 210, 210);
        icon.KeepAspect = true;
        icon.Object.RotateTo(5, 1.2f).WithEase(Ease.InOutSine).Loop(backAndForth: true);
        well.Text(RegularData.Times(Amount), 1096, 546, Theme.OnButton(72, Theme.Teal), width: 150).Object.Name = "amount";
        panel.TextBox(offer.showAds && !Advertisements.NoAdsStatus ? Phrases.Of("watch_short_ad", "Watch a short ad for one {0}?").Replace("{0}", name) : inventory.GetDescription(ID), 700, 616, 520, 90, Theme.Strong with { Size = 32 });
        buy = offer.showAds ? panel.AdButton("buy", AdButtons.Watch, 960, 782, 330, 42, 108)
            : panel.Button("buy", $"{Phrases.Of("buy", "Buy")}  {Utilities.WithIcon("gem", offer.dataRow._Price)}", 960, 782, 360, size: 42, height: 108);
        UpdateView();
    }

    /// <summary>
    /// Gems don't matter to an advertisement offer. The other one follows each change of the gems
    /// while the window is enabled.
    /// </summary>
    void UpdateView() => buy.Usable = offer.showAds || GemsManager.Instance.HasAmount(offer.dataRow._Price);

    protected override void Enabled() => GemsManager.Instance.OnValueUpdated.Add(UpdateView);
    protected override void Disabled() => GemsManager.Instance.OnValueUpdated.Remove(UpdateView);

    protected override void OnButton(string name)
    {
        // TrySubtract decides and pays in one step: if it returns false, nothing is logged or
        // given. An advertisement gives its booster only from the callback.
        if (name == "gem") WShop.Open(ShopCategories.GemsPack);
        else if (offer.showAds) Advertisements.Instance.ShowAd(AdsTarget.HammerBooster, OnAdsWatched);
        else if (GemsManager.Instance.TrySubtract(offer.dataRow._Price, Spending, useAnimation: true, "trade_" + offer.dataRow._Sprite))
        {
            WrapperClass.LogEvent("Buy Boosters", ("Boosters", offer.dataRow._Name));
            Give();
        }
    }

    // Those for the start of a level have no kind of their own.
    GemSpending Spending => ID <= BoosterID.Shuffle ? GemSpending.BuyHammer + (int)ID : GemSpending.BuyHammer;

    void OnAdsWatched()
    {
        LevelData.Instance.AddLevelSpendingData(LevelSpendingType.HammerAds, 1);
        Give();
    }

    void Give()
    {
        App.Single<BoosterInventory>().IncreaseCurrentBoosterOwned(ID, Amount);
        App.Audio.Play("win_prize");
        // Has to be set before Close, or a finished sale could still be followed by the
        // advertisement offer.
        isDone = true;
        Close();
    }

    public override void OnWindowClosed()
    {
        // Only an unsold gem offer for hammers in a running session passes. The advertisement
        // offer stops here when it closes in turn, so the window can't reopen endlessly.
        if (isDone || offer.showAds || ID != BoosterID.Hammer || App.IsQuitting || Core.isLoadingScene || SessionController.main == null) return;
        if (Advertisements.Instance.IsAdReady(AdsTarget.HammerBooster)) Core.windowManager.ShowWindow("Decor/WBuyBoosters", offer with { showAds = true });
    }
}
