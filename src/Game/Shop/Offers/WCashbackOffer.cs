/*
 * Shows the old and the new price of a product that a purchase has made cheaper, and takes the
 * player to it in the shop. Register's callback builds only the frame and keeps it in panel;
 * InitWithData fills it once the row is known, and OnButton closes it and leads to the special
 * category.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>Tells that a purchase has made something else cheaper for a day, and leads there.</summary>
public sealed class WCashbackOffer : WindowBase
{
    // From this saving on it is called a lot.
    const int Little = 2;

    Ui panel;

    public static void Register(GameApp app) => Register<WCashbackOffer>(app, "Decor/WCashbackOffer", (w, ui) =>
    {
        w.panel = ui.Panel("Panel", 610, 170, 700, 740, "window_gold");
        w.panel.Ribbon(Phrases.Of("special", "Special"), Theme.Purple, 500, 50);
        w.panel.CloseButton();
    });

    public override void InitWithData(object data)
    {
        var row = (ShopDataRow)data;
        panel.Rays(960, 410, 500);
        panel.Picture(row.Picture, 960, 400, 300).KeepAspect = true;
        panel.OldPrice(IAPManager.Instance.GetProductLocalizedPrice(row._ValueReference), 872, 566, 170);
        panel.Text(IAPManager.Instance.GetProductLocalizedPrice(row._Id), 1056, 564, Theme.OnColor(54, Theme.Green.Lip), width: 220).Object.Name = "price";
        // The cast drops the fraction, so a saving of 2.99 still counts as little and 3 is the
        // first called a lot.
        var isLittle = (int)(row._Value - row._Price) <= Little;
        var text = isLittle ? Phrases.Of("cashback_voucher_info", "You bought {0}. For one day, that takes a little off {2}.") : Phrases.Of("cashback_voucher_info_2", "You bought {0}. For one day, that takes a lot off {2}.");
        // The row must name a known product in _CashbackFrom, as its name is read without a check.
        panel.TextBox(text.Replace("{0}", ShopData.Instance.Find(row._CashbackFrom)!.NameInText).Replace("{2}", row.NameInText), 670, 616, 580, 120, Theme.Strong with { Size = 32 });
        panel.Button("ok", Phrases.Of("ok", "OK"), 960, 816, 300, size: 40, height: 104);
        WrapperClass.LogEvent("Show CashbackOffer", ("Offer", row._Id));
    }

    protected override void OnButton(string name) => Close(() =>
    {
        // A shop that is open already only jumps to the category; if it is closing, WShop.Open is
        // called instead.
        if (Core.windowManager.GetWindowController<WShop>() is { WindowController.isClosing: false } shop)
        {
            shop.JumpTo(ShopCategories.Special);
            WrapperClass.LogEvent("Show Window Shop");
        }
        else WShop.Open(ShopCategories.Special);
    });
}
