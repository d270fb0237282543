using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>The treasure chest in the shop: how full it is, and a price that waits until it is half full.</summary>
public sealed class ChestCard : ShopCard
{
    protected override void Build(Ui ui)
    {
        var chest = IAPChest.Instance;
        var target = chest.Current?.Target ?? 1;
        ui.Picture("sparkling_bg_" + Look.Background, Width / 2, Height / 2, Width);
        ui.Text(Phrases.Of("treasure_chest", "Treasure Chest"), Width / 2, 42, Theme.OnColor(29, Look.Lip), width: Width - 50).MinSize = 16;
        Picture(ui, Width / 2, 158, 290, 178);
        ui.Bar(35, 250, Width - 70, "gold", FormattableString.Invariant($"{chest.Progress} / {target}")).Value = chest.Progress / (float)target;
        ui.TextBox(chest.Explanation, 26, 314, Width - 52, 72, Theme.OnColor(21, Look.Lip) with { OutlineWidth = 2.5f });
        Price(ui, Width / 2, 433, 236, 38, 92).Usable = chest.CanBuy;
        Points(ui, 288, 98, 74);
        if (Row._NoAds) ui.Picture("no_ads", 288, 212, 56);
    }
}
