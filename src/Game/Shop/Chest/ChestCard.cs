using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>The treasure chest in the shop: how full it is, and a price that waits until it is half full.</summary>
public sealed class ChestCard : ShopCard
{
    const float BarLeft = 33;

    protected override void Build(Ui ui)
    {
        var chest = IAPChest.Instance;
        var target = chest.Current?.Target ?? 1;
        ui.Picture("sparkling_bg_" + Look.Background, Width / 2, Height / 2, Width);
        ui.Text(Phrases.Of("treasure_chest", "Treasure Chest"), Width / 2, 42, Theme.OnColor(29, Look.Lip), width: Width - 50).MinSize = 16;
        Picture(ui, Width / 2, 136, 290, 160);
        ui.Pill(Theme.GoldPill, Utilities.WithIcon("gem", chest.Progress), Width / 2 - 60, 192);
        ui.Bar(BarLeft, 250, Width - 2 * BarLeft, "gold").Value = chest.Progress / (float)target;
        Mark(ui, target / 2, Width / 2, chest.CanBuy);
        Mark(ui, target, Width - BarLeft - 42, chest.IsFull);
        ui.TextBox(chest.Explanation, 26, 314, Width - 52, 72, Theme.OnColor(21, Look.Lip) with { OutlineWidth = 2.5f });
        Price(ui, Width / 2, 433, 236, 38, 92).Usable = chest.CanBuy;
        Points(ui, 288, 98, 74);
        if (Row._NoAds) ui.Picture("no_ads", 288, 212, 56);
    }

    // So many gems open it, and so many fill it.
    void Mark(Ui ui, int gems, float x, bool isReached)
    {
        const float y = 280;
        if (isReached) ui.Picture("notif_check", x, y, 40);
        else ui.Text(Utilities.AddCommas(gems), x, y, Theme.OnColor(27, Look.Lip), width: 80);
    }
}
