using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>Signs that the shop and the windows of its offers share.</summary>
static class ShopSigns
{
    /// <summary>A price that doesn't count now.</summary>
    public static Ui OldPrice(this Ui ui, string price, float x, float y, float width = 110)
    {
        var height = width * .4f;
        var pill = ui.BoxAround("old price", x, y, width, height);
        pill.Object.Add<Image>(i => i.SpriteName = Theme.RedPill.Sprite);
        pill.Text(price, x, y - 2, new(height * .56f, Color.White), width: width * .82f).MinSize = 10;
        pill.Picture("white", x, y, width * .76f, 3).Color = Theme.Coral.Lip;
        return pill;
    }
}
