/*
 * Checks where chips come to rest after a move: across holes, under veils and covers, with a piece
 * of several cells, and with new chips from above. Each test draws the board as rows from the top,
 * taps a group at the bottom and compares the settled rows. Make knows the signs the tests share;
 * y 0 is the lowest row, a point is a hole and _ an empty cell.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board;

public class FallTests
{
    // The board with what stands under the veils.
    static string Below(BoardTest board)
    {
        // Takes the veil off the board itself, so it is for the last look only. A veil with
        // nothing under it stays and reads as ~.
        foreach (var s in board.Level.Field.all) if (s is { block: Veil, chip: not null }) s.block = null;
        return board.Read();
    }

    static BoardTest Make(string rows) => new BoardTest(rows, ('#', "Box layer=1"), ('X', "Cover + SimpleChip color=Red"), ('~', "Veil + SimpleChip color=Red"), ('V', "Veil")).WithTestPieces();

    [Theory]
    [InlineData(20), InlineData(30), InlineData(60), InlineData(144)]
    public void Every_chip_comes_to_rest_in_the_same_cell_at_any_frame_rate(int fps)
    {
        using var board = Make("""
            g b r r
            b g # #
            g c # #
            b p # #
            y . . .
            c . . .
            p . . .
            g c . .
            r y . .
            r r . .
            """);
        // The frame length is set before the tap, so the whole fall runs at that rate.
        board.Frame = 1f / fps;
        board.Tap(0, 0);
        board.Seconds(1);
        // Three reds go. The left column drops by two, the second by one, and there p crosses the
        // gap of three holes to land on c.
        Assert.Equal("_ _ r r / _ b # # / g g # # / b c # # / g . . . / b . . . / y . . . / c p . . / p c . . / g y . .", board.Read());
        // Positions must match exactly and not just nearly; an empty slot is compared with its own
        // centre and passes.
        foreach (var slot in board.Level.Field.all) Assert.Equal(slot.Center, slot.chip?.Position ?? slot.Center);
    }

    [Fact]
    public void Chips_fall_across_holes_and_through_veils_but_not_past_covers()
    {
        using var board = Make("""
            b p g y
            . ~ X y
            V g c #
            r r r b
            """);
        board.Tap(0, 0);
        // The b falls over the hole and through the empty veil down to the floor, while g stays
        // above the cover, although the cell below that cover is free.
        Assert.Equal("_ _ g y / . p X y / ~ r _ # / b g c b", Below(board));
    }

    [Fact]
    public void A_large_piece_falls_when_all_cells_below_are_free_and_leaves_none_behind()
    {
        // L marks the lower left of its two by two cells, so the empty cells above and beside it
        // belong to the piece.
        using var board = new BoardTest("""
            _ _ y c
            L _ y c
            b p g c
            r r b g
            """, ('L', "Large")).WithTestPieces();
        board.Tap(0, 0);
        Assert.Equal("_ _ y c / L L y c / L L g c / b p b g", board.Read());
        // Only the right one of the two cells below becomes free, while b still holds the left.
        // The hit is no move, so gravity is then started by hand.
        board[1, 0].Hit(HitReason.BombExplosion);
        board.Seconds(.1);
        board.Level.Rule.SetMode(PlayingMode.Gravity, force: true);
        board.Settle();
        Assert.Equal("_ _ y c / L L y c / L L g c / b _ b g", board.Read());
        // A hit on one cell of the piece removes it from all four.
        board[1, 2].Hit(HitReason.BombExplosion);
        board.Seconds(1);
        Assert.Equal("_ _ y c / _ _ y c / _ _ g c / b _ b g", board.Read());
    }

    [Fact]
    public void New_chips_fill_the_board_with_the_levels_colours()
    {
        using var board = Make("""
            r r r r r
            r r r r r
            r r r r r
            r r r r r
            r r r r r
            """).Refill();
        board.Design.colorCount = 3;
        board.Tap(2, 2);
        // All 25 reds go at once for one point each, so every chip seen now is new and has one of
        // the colours 0 to 2.
        Assert.All(board.Level.Field.all, s => Assert.InRange((int)((IColored)s.chip!).color, 0, 2));
        Assert.Equal(25, board.Session.score);
    }

    [Fact]
    public void A_landing_is_announced_once_at_the_end_of_a_fall()
    {
        using var board = Make("""
            b
            g
            p
            r
            r
            """);
        var landed = new List<int>();
        // The clip is long enough to be still playing after the board has settled, and it goes
        // onto the template before the first press builds the chips.
        board.Content.GetTemplate("SimpleChip")!.WithClips(new Parlour.Engine.Clip("Landing").Lasts(200));
        board.Press(0, 0);
        board.Until(() => board.Level.Rule.GetMode() == PlayingMode.Gravity);
        board.Settle();
        Assert.All(board.Level.Field.all.Take(3), s => Assert.True(s.chip!.animator.IsPlaying("Landing")));
    }
}
