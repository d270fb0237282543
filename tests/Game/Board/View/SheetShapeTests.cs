/*
 * Checks how a set of cells is cut into tiles and a border of strips, outer corners and inner
 * corners. Cut takes an inset, which draws the tiles back from the outline, and a thickness for
 * the border; Box turns a piece into its left, lower, right and upper edge for comparing.
 */
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Board.View;

public class SheetShapeTests
{
    static readonly int2[] Corner = [new(0, 0), new(1, 0), new(0, 1)], Touching = [new(0, 0), new(1, 1)];

    static List<SheetPiece> Cut(int2[] cells, float inset = 0, float thickness = .5f) => [.. SheetShape.Cut(cells, new SheetCut(inset, thickness))];

    static (float, float, float, float) Box(SheetPiece p) => (p.LowerLeft.X, p.LowerLeft.Y, p.UpperRight.X, p.UpperRight.Y);

    [Fact]
    public void One_cell_gets_a_tile_a_strip_on_each_side_and_the_corners_between_them()
    {
        var pieces = Cut([new(0, 0)]);
        // One tile, four strips and four outer corners. With no thickness only the tile remains.
        Assert.Equal(9, pieces.Count);
        Assert.Equal((0, 1, 1, 1.5f), Box(pieces.Single(p => p is { Part: SheetPart.Strip, Side: Side.Top })));
        Assert.Equal((-.5f, 1, 0, 1.5f), Box(pieces.Single(p => p is { Part: SheetPart.Outer, Side: Side.TopLeft })));
        Assert.Single(Cut([new(0, 0)], thickness: 0));
        Assert.Empty(Cut([]));
    }

    [Fact]
    public void Strips_leave_the_square_of_an_inner_corner_free()
    {
        var pieces = Cut(Corner);
        // The inner corner takes the square from (1, 1) to (1.5, 1.5). Both strips that meet there
        // would cover it too, so each begins half a cell later.
        Assert.Equal((1, 1, 1.5f, 1.5f), Box(pieces.Single(p => p.Part == SheetPart.Inner)));
        Assert.Contains((1.5f, 1, 2, 1.5f), pieces.Where(p => p is { Part: SheetPart.Strip, Side: Side.Top }).Select(Box));
        Assert.Contains((1, 1.5f, 1.5f, 2), pieces.Where(p => p is { Part: SheetPart.Strip, Side: Side.Right }).Select(Box));
    }

    // Whatever the shape: no gap and no overlap between tiles, and a border that closes around them.
    [Theory]
    [InlineData("## / ##", 4)]
    [InlineData("### / #.# / ###", 8)]
    [InlineData(".#. / ### / .#.", 5)]
    [InlineData("#. / .#", 2)]
    public void Tiles_cover_their_cells_less_the_inset_along_the_outline(string rows, int cells)
    {
        const float inset = .2f;
        var places = rows.Split(" / ").Reverse().SelectMany((row, y) => row.Select((c, x) => (c, x, y))).Where(p => p.c == '#').Select(p => new int2(p.x, p.y)).ToArray();
        Assert.Equal(cells, places.Length);
        var covered = Cut(places, inset).Where(p => p.Part == SheetPart.Tile).Sum(AreaOf);
        var sides = places.Sum(p => Utils.straightSides.Count(s => !places.Contains(p + s)));
        var outer = places.Sum(p => Utils.slantedSides.Count(s => !places.Contains(p + s.RotateSide(1)) && !places.Contains(p + s.RotateSide(-1))));
        var inner = places.Sum(p => Utils.slantedSides.Count(s => !places.Contains(p + s) && places.Contains(p + s.RotateSide(1)) && places.Contains(p + s.RotateSide(-1))));
        // Each free side takes off a strip as wide as the inset. At an outer corner two strips
        // overlap, so one square is added back; at an inner corner neither covers the square, so
        // one more goes. For two by two cells that is 4 - 8 * .2 + 4 * .04 = 2.56, a square of
        // 1.6.
        Assert.Equal(cells - sides * inset + (outer - inner) * inset * inset, covered, .001f);
    }

    static float AreaOf(SheetPiece p)
    {
        // Half the cross product of the diagonals is the area of a piece even if its edges are
        // slanted.
        Vector2 a = p.UpperRight - p.LowerLeft, b = p.UpperLeft - p.LowerRight;
        return MathF.Abs(a.X * b.Y - a.Y * b.X) / 2;
    }

    [Fact]
    public void Cells_that_touch_at_a_corner_part_when_there_is_an_inset_and_are_joined_when_there_is_none()
    {
        Assert.DoesNotContain(Cut(Touching, inset: .2f), p => p.Part == SheetPart.Inner);
        // The cells meet at (1, 1), and one inner corner lies on either side of that point, in the
        // two empty cells.
        Assert.Equal([(1, .5f, 1.5f, 1), (.5f, 1, 1, 1.5f)], Cut(Touching).Where(p => p.Part == SheetPart.Inner).Select(Box).OrderBy(b => b.Item2));
    }

    /// <summary>
    /// Within a row they go from left to right, whatever the order in which the cells were given.
    /// </summary>
    [Fact]
    public void Upper_rows_come_first()
        => Assert.Equal([(3, 2), (0, 1), (1, 1)], Cut([new(1, 1), new(0, 1), new(3, 2)], thickness: 0).Select(p => ((int)p.LowerLeft.X, (int)p.LowerLeft.Y)));
}
