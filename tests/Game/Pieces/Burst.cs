using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

static class Burst
{
    /// <summary>A board of chips without any group, with some cells replaced; "...B" in a row of the pattern puts a B there.</summary>
    public static string Around(string pattern)
        => string.Join(" / ", pattern.Split('/', StringSplitOptions.TrimEntries).Select((row, y) => string.Join(' ', row.Select((c, x) => c == '-' ? "gbyp"[(x + 2 * y) % 4] : c))));

    /// <summary>Taps a cell and marks what is destroyed until the board rests again: x for a chip, the piece's sign for anything else.</summary>
    public static string Tap(BoardTest board, int x, int y)
    {
        var area = board.Level.Design.area;
        var marks = Enumerable.Range(0, area.height).Select(_ => new string('-', area.width).ToCharArray()).ToArray();
        var open = true;
        board.Level.Project.onSlotContentPrepareToDestroy.Add(c =>
        {
            if (open && c.slot is { } s) marks[s.y][s.x] = c is SimpleChip ? 'x' : c.Name[0];
        });
        board.Tap(x, y);
        open = false;
        return string.Join(" / ", marks.Reverse().Select(m => new string(m)));
    }
}
