using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>What a level wants, side by side: a picture with its number below.</summary>
static class GoalRow
{
    public const float ItemWidth = 190;

    /// <summary>Stands around a middle and is no wider than asked. The pictures are the result.</summary>
    public static List<Image> GoalItems(this Ui ui, IReadOnlyList<GoalItem> items, float middle, float y, float width, float size = 1)
    {
        var apart = Math.Min(ItemWidth * size, width / items.Count);
        var pictures = new List<Image>();
        for (var i = 0; i < items.Count; i++)
        {
            var x = middle + (i - (items.Count - 1) / 2f) * apart;
            pictures.Add(ui.Picture(GoalIcons.Of(items[i].Piece, items[i].Color), x, y, 112 * size, 112 * size));
            pictures[i].KeepAspect = true;
            ui.Text(items[i].Number, x, y + 82 * size, new(46 * size, Theme.Cocoa), width: apart - 20);
        }
        return pictures;
    }
}
