/*
 * Draws a reward's picture and, further down, its amount, both sized from one number: at size 100
 * the text sits 62 lower, 130 wide.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>A reward's picture with its amount.</summary>
static class RewardView
{
    public static void Add(Ui ui, RegularData reward, float x, float y, float size)
    {
        var icon = ui.Picture(reward.texture, x, y, size, size);
        icon.KeepAspect = true;
        ui.Text(reward.amountString, x, y + size * .62f, new(size * .34f, Theme.Cocoa), width: size * 1.3f).MinSize = 12;
    }
}
