using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

static class SmallRibbons
{
    /// <summary>The ribbon over a panel beside the board, and the words on it.</summary>
    public static Label SmallRibbon(this Ui panel, string color, float x, float y, float size, ButtonKind kind)
    {
        panel.Picture("reward_ribbon_" + color, x, y, 344, GameApp.Current.Sprites.Get("reward_ribbon_" + color).Size.Y);
        var label = panel.Text("", x, y - 12, Theme.OnColor(size, kind.Lip), width: 230);
        label.MinSize = 16;
        return label;
    }
}
