/*
 * Splits the rows at line breaks or slashes and draws them with the legend into a LevelDesign,
 * once, when Design is first read.
 */
using Parlour.Game.Board;

namespace Parlour.Tests.Support;

// From characters to a design.
public sealed partial class BoardTest
{
    LevelDesign Draw()
    {
        var drawn = new LevelDesign { number = 1, colorCount = 6, movesCount = 30, type = Content.Need("MatchClickRule") };
        new BoardDrawing(Content, legend).Draw(drawn, rows.Split(['\n', '/'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));
        return drawn;
    }
}
