/*
 * Delivers a paid product and thanks the player for it. InitWithData does the real work: it asks
 * the cashback offer whether this product starts a promotion, keeps the answer in opened, hands
 * the goods over through IAPManager and then draws the picture and the text. The button only
 * closes the window, and OnWindowClosed goes on to the promotion if there is one.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>A paid product; late if it was paid for earlier and never arrived.</summary>
public sealed record WPurchaseSuccessData(ShopDataRow shopData, bool alreadyPurchased);

/// <summary>Says thank you for a purchase, and hands it over: counters that show beside it have counted it already.</summary>
public sealed class WPurchaseSuccess : WindowBase
{
    Ui panel;
    WPurchaseSuccessData data = null!;
    CashbackPromo? opened;

    public static void Register(GameApp app) => Register<WPurchaseSuccess>(app, "Decor/WPurchaseSuccess", (w, ui) =>
    {
        w.panel = ui.Panel("Panel", 610, 200, 700, 680, "window_gold");
        w.panel.Ribbon(Phrases.Of("ui_thank_you", "Thank you!"), Theme.Yellow, 520);
    });

    /// <summary>
    /// The goods are handed over here and not on the button, so they don't depend on a tap. Each
    /// call delivers again, so it must run once per payment.
    /// </summary>
    public override void InitWithData(object data)
    {
        this.data = (WPurchaseSuccessData)data;
        var row = this.data.shopData;
        opened = CashbackOffer.Instance.CheckToActivateOffer(row._Id);
        IAPManager.Instance.Deliver(row);
        panel.Rays(960, 460, 480);
        var image = panel.Picture(row.Picture, 960, 450, 290, 290);
        image.KeepAspect = true;
        if (row._NoAds) panel.Picture("no_ads", 1160, 540, 100);
        var text = this.data.alreadyPurchased ? Phrases.Of("already_bought", "You paid for this earlier, but it never arrived. Here it is!")
            : string.Format(CultureInfo.InvariantCulture, Phrases.Of("successfully_purchased", "You’ve bought: {0}!"), row.NameInText);
        panel.TextBox(text, 680, 622, 560, 100, Theme.Strong with { Size = 34 }).Object.Name = "description";
        panel.Button("claim", Phrases.Of("ok", "OK"), 960, 796, 300, size: 40, height: 104);
    }

    public override void OnWindowActivated() => StartTask(Calm.DropStrayTaps());

    protected override void OnButton(string name) => Close();

    public override void OnWindowClosed()
    {
        // Null means that the product started no promotion. While the app quits or a scene loads,
        // no further window is opened.
        if (opened != null && !App.IsQuitting && !Core.isLoadingScene) Core.windowManager.ShowWindow("Decor/WCashbackOffer", opened.Row);
    }
}
