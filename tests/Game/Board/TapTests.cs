/*
 * Covers taps under the rule that a board has when none is set: equal neighbours burst together,
 * and what lies above them falls. Tap also waits until the board is at rest, while Press returns
 * at once and lets a test act in between.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board;

public class TapTests
{
    [Fact]
    public void A_group_of_two_bursts_for_one_move_and_two_points()
    {
        using var board = new BoardTest("""
            b g y
            g r r
            """);
        var shown = new List<ShownScore>();
        board.Level.Project.onScoreShown.Add(shown.Add);
        board.Tap(1, 0);
        Assert.Equal("b _ _ / g g y", board.Read());
        Assert.Equal((29, 2), (board.Session.GetMovesCount(), board.Session.score));
        Assert.Equal((2, ItemColor.Red), (shown.Single().Score, shown.Single().Color));
    }

    [Fact]
    public void A_chip_without_an_equal_neighbour_stays_and_costs_nothing()
    {
        // The other blue chips touch the middle one only at its corners, which does not make a
        // group.
        using var board = new BoardTest("""
            b g y
            g b r
            r r b
            """);
        board.Tap(1, 1);
        Assert.Equal("b g y / g b r / r r b", board.Read());
        Assert.Equal(30, board.Session.GetMovesCount());
    }

    [Fact]
    public void A_tap_while_chips_fall_is_ignored()
    {
        using var board = new BoardTest("""
            y y c
            b b c
            r r g
            """);
        board.Press(0, 0);
        board.Seconds(.1);
        // By now the blue pair is falling towards the pressed cell. If this press counted, the
        // pair would burst too and 28 moves would be left.
        board.Press(0, 0);
        board.Settle();
        Assert.Equal("_ _ c / y y c / b b g", board.Read());
        Assert.Equal(29, board.Session.GetMovesCount());
    }
}
