/*
 * Offers the weekend's boosters in one of two boxes that lie in the same place: Show turns on the
 * offer while there are levels to play, else a few words about the weekend. Buy only asks the
 * store; the count in the saved weekend progress goes up in CountDelivered, which WeekendParts
 * hooks to deliveries. Texts and button change only in Show, so it has to run again after a
 * purchase or when the weekend ends.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Events;

/// <summary>Boosters for the weekend, once a week; when there is nothing to use them for, a few words on the weekend.</summary>
sealed class WeekendDeal : Component
{
    const string Product = "weekend_deal_599";
    const int MostAWeek = 1;

    SceneObject offer = null!, info = null!;
    Label left = null!;
    Button buy = null!;

    /// <summary>
    /// Null when the shop has no such product; Build then lays out no items and Show keeps the
    /// offer hidden.
    /// </summary>
    static ShopDataRow? Row => ShopData.Instance.Find(Product);

    static bool IsBought => WeekendEvent.Progress.iapPurchaseCount >= MostAWeek;

    public static WeekendDeal Create(Ui panel)
    {
        var ui = panel.Panel("Deal", 186, 512, 830, 500, "window_gold");
        return ui.Object.Add<WeekendDeal>(d => d.Build(ui));
    }

    /// <summary>Counts it as it is handed over, in the same save.</summary>
    public static void CountDelivered(ShopDataRow row)
    {
        // Other products must not use up the deal of the week.
        if (row._Id != Product) return;
        WeekendEvent.Progress.iapPurchaseCount++;
        SaveManager.SaveGame();
        WrapperClass.LogEvent("buy_weekend_deal", ("Id", row._Id));
    }

    void Build(Ui ui)
    {
        var words = ui.Box("Info", 186, 512, 830, 500);
        words.Rays(601, 690, 420);
        words.Picture("large_chest_open", 601, 680, 290);
        words.TextBox(Phrases.Of("ui_weekend_info", "Win levels, open chests. The way begins anew each Friday."), 261, 846, 680, 110, Theme.Strong with { Size = 32 });
        info = words.Object;
        var deal = ui.Box("Offer", 186, 512, 830, 500);
        offer = deal.Object;
        deal.Text(Phrases.Of("ui_weekend_deal", "Weekend deal"), 601, 566, Theme.OnColor(42, Theme.Yellow.Lip), width: 700).MinSize = 20;
        deal.Rays(398, 744, 400);
        deal.Picture(Product, 398, 734, 330);
        left = deal.Text("", 398, 932, Theme.Strong with { Size = 27 }, width: 340);
        left.MinSize = 14;
        buy = deal.Button("buy", "", 774, 930, 330, size: 42);
        if (Row is { } row) AddItems(deal, row.Rewards);
    }

    static void AddItems(Ui ui, List<RegularData> items)
    {
        for (var i = 0; i < items.Count; i++)
        {
            // Three to a row by whole division: item 4 has column 1 and row 1, so x is 776 and top
            // is 738.
            float x = 648 + i % 3 * 128, top = 604 + i / 3 * 134;
            var card = ui.Card("Item", x - 62, top, 124, 130);
            card.Picture(items[i].texture, x, top + 51, 74, 74).KeepAspect = true;
            card.Text(items[i].HowMuch, x, top + 104, Theme.Strong with { Size = 25 }, width: 100);
        }
    }

    public void Show()
    {
        offer.Active = WeekendEvent.Instance.HasLevel && Row != null;
        info.Active = !offer.Active;
        left.Text = Phrases.Pair(Phrases.Of("purchase_available", "Deals left"), $"{(IsBought ? 0 : MostAWeek)} / {MostAWeek}");
        buy.Caption!.Text = IsBought ? Phrases.Of("purchased", "Bought") : IAPManager.Instance.GetProductLocalizedPrice(Product);
        buy.Usable = !IsBought;
    }

    public static void Buy()
    {
        // Checked once more, as the weekend can run out after the last Show.
        if (!IsBought && WeekendEvent.Instance.HasLevel) IAPManager.Instance.BuyIAP(Product);
    }
}
