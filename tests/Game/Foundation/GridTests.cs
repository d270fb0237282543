/*
 * Checks the value types for cells, areas, ranges and sides: their text forms, distances, borders
 * and turns. The tests work on plain values without a running app and share no state. Text forms
 * are checked under several cultures, because decimal and minus signs differ between them.
 */
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public class GridTests
{
    [Fact]
    public void Text_forms_read_and_write_alike_in_every_culture() => Cultures.Each(() =>
    {
        Assert.Equal("(3, -4)", new int2(3, -4).ToString());
        Assert.Equal(new int2(3, -4), int2.Parse("(3, -4)"));
        // The form is found inside other text, and the blank after the comma may be missing.
        Assert.Equal(new int2(3, 4), int2.Parse("cell (3,4) here"));
        Assert.Equal(new int3(1, -2, 3), int3.Parse(new int3(1, -2, 3).ToString()));
        Assert.Equal(new IntRange(2, 5), IntRange.Parse(new IntRange(2, 5).ToString()));
        Assert.Equal(new FloatRange(0.5f, 2), FloatRange.Parse("(.5,2)"));
        Assert.Equal("(0.5,2)", new FloatRange(0.5f, 2).ToString());
        Assert.Equal("position:(0, -1) size:(9, 9)", new area(new int2(0, -1), new int2(9, 9)).ToString());
    });

    [Theory]
    [InlineData("3,4")]
    [InlineData("(3,99999999999)")]
    [InlineData("(٣,٤)")]
    public void Unreadable_text_is_named(string text)
    {
        // Missing brackets, a number beyond int and digits other than 0 to 9 all end in the same
        // FormatException, not in an overflow error.
        var error = Assert.Throws<FormatException>(() => int2.Parse(text));
        Assert.Equal($"Cannot read \"{text}\" as int2. Expected form: (int,int)", error.Message);
    }

    [Fact]
    public void Ranges_allow_no_blank() => Assert.Throws<FormatException>(() => IntRange.Parse("(2, 5)"));

    [Fact]
    public void Distances_count_steps()
    {
        // Four-side steps add up, 2 + 3 = 5; with diagonals the longer way decides, so 3.
        Assert.Equal(5, int2.zero.FourSideDistanceTo(new int2(2, -3)));
        Assert.Equal(3, int2.zero.EightSideDistanceTo(new int2(2, -3)));
    }

    [Fact]
    public void Edges_belong_to_an_area()
    {
        // Position and size: the far border is outside, so 9 by 9 from zero holds 0 to 8 on each
        // axis.
        var board = new area(int2.zero, new int2(9, 9));
        Assert.True(board.IsItInclude(new int2(8, 8)));
        Assert.False(board.IsItInclude(new int2(9, 0)));
        Assert.True(board.IsItInclude(new area(new int2(7, 7), new int2(2, 2))));
        Assert.True(board.IsItIntersect(new area(new int2(8, 8), new int2(2, 2))));
        Assert.False(board.IsItIntersect(new area(new int2(9, 0), new int2(9, 9))));
        var cells = board.GetPoints().ToList();
        Assert.Equal(81, cells.Count);
        // The second coordinate runs fastest, so the tenth cell is the first with x = 1.
        Assert.Equal([new int2(0, 0), new int2(0, 1)], cells[..2]);
        Assert.Equal(new int2(1, 0), cells[9]);
    }

    [Fact]
    public void Sides_turn_counter_clockwise_and_wrap()
    {
        // One step is an eighth of a turn, positive steps going counter-clockwise; two steps lead
        // from Top to Left.
        Assert.Equal(Side.BottomRight, Side.Right.RotateSide(-1));
        Assert.Equal(Side.Right, Side.BottomRight.RotateSide(1));
        Assert.Equal(Side.Left, Side.Top.RotateSide(2));
        foreach (var side in Utils.allSides)
        {
            Assert.Equal(int2.zero, side.ToInt2() + side.MirrorSide().ToInt2());
            var radians = side.ToAngle() * MathF.PI / 180;
            Assert.Equal(MathF.Cos(radians), side.Cos(), 3);
            Assert.Equal(MathF.Sin(radians), side.Sin(), 3);
        }
    }

    [Fact]
    public void The_missing_side_leads_nowhere()
    {
        Assert.Equal(int2.one, int2.one + Side.Null);
        Assert.False(Side.Null.IsStraight());
        Assert.Equal((0f, 0f, 0f), (Side.Null.Cos(), Side.Null.Sin(), Side.Null.ToAngle()));
    }

    [Fact]
    public void Ranges_work_from_either_end()
    {
        // The ends are given the wrong way round; the range still counts upwards and includes
        // both.
        var range = new IntRange(5, 2);
        Assert.Equal([2, 3, 4, 5], range);
        Assert.Equal(4, range.count);
        // Halves go to the even number: 1.5 becomes 2, and so does 2.5.
        Assert.Equal(2, new IntRange(0, 3).Lerp(0.5f));
        Assert.Equal(2, new IntRange(0, 5).Lerp(0.5f));
        // Shares beyond 0 to 1 stop at the ends of the range.
        Assert.Equal((3f, 1f), (new FloatRange(1, 3).Lerp(2), new FloatRange(1, 3).Lerp(-1)));
        Assert.True(new FloatRange(3, 1).IsInRange(2));
    }
}
