using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Signs that the shop and the windows of its offers share.</summary>
static class ShopSigns
{
    /// <summary>A price that doesn't count now.</summary>
    public static Ui OldPrice(this Ui ui, string price, float x, float y, float width = 110)
    {
        var pill = ui.BoxAround("old price", x, y, width, 44);
        pill.Object.Add<Image>(i => i.SpriteName = Theme.RedPill.Sprite);
        pill.Text(price, x, y - 2, new(22, Color.White), width: width - 20).MinSize = 10;
        var line = pill.Picture("white", x, y - 1, width - 24, 4);
        line.Color = Theme.Coral.Lip;
        line.Object.LocalRotation = 6;
        return pill;
    }
}
