/*
 * Drags chips and bombs against each other under the swap rule and checks what bursts, what is
 * left and what it costs. Board appends two spare rows to the tested ones, so Swap adds 2 to each
 * y and Read cuts the last two rows off again; tests that use board[x, y] directly must add the 2
 * themselves. The two tests on layouts and on the bonus build their boards without the spare rows.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board.Rules;

public class SwapTests
{
    // Two batteries below a gap: as long as they stand there is a move, and nothing is shuffled.
    const string Spare = " / . / E E";

    static BoardTest Board(string rows, params (char, string)[] legend)
    {
        var board = new BoardTest(rows + Spare, [.. legend, ('E', "BatteryBomb color=Purple")]);
        board.Design.type = board.Content.Need("MatchThreeSwapRule");
        return board;
    }

    static string Read(BoardTest board) => string.Join(" / ", board.Read().Split(" / ")[..^2]);

    static void Swap(BoardTest board, int x, int y, int toX, int toY) => board.Level.Rule.Play(new Move([board[x, y + 2], board[toX, toY + 2]], []));

    [Fact]
    public void A_swap_that_makes_no_line_is_taken_back_and_costs_nothing()
    {
        const string rows = "r g b y / g r y b / r b g g";
        using var board = Board(rows);
        // The yellow and the blue chip change places, which makes only pairs: blue in column 2,
        // yellow in column 3.
        Swap(board, 2, 1, 3, 1);
        Assert.Equal(PlayingMode.Matching, board.Level.Rule.GetMode());         // no booster and no pause comes between
        board.Seconds(.1);
        // After a tenth of a second the chip is still under way, which proves that the swap was
        // really shown and not just refused.
        Assert.NotEqual(board[2, 3].Center, board[2, 3].chip!.Position);
        board.Settle();
        Assert.Equal((rows, 30, 0), (Read(board), board.Session.GetMovesCount(), board.Level.Rule.matchDate));
    }

    /// <summary>
    /// A line of three leaves nothing, and two lines made by one swap still cost one move. Four in
    /// a row leave V, four in a column H, five in a row E, a corner of two lines F and a square V.
    /// What is left starts in the line and then falls: the column of four is closed at (0, 1), but
    /// its H ends in the lowest row, since the chip below it burst too.
    /// </summary>
    [Theory]
    [InlineData("r r g y / p b r c", 2, 0, 2, 1, "_ _ _ y / p b g c")]
    [InlineData("r r g / g g r", 2, 0, 2, 1, "_ _ _ / _ _ _")]
    [InlineData("r r g r / p b r c", 2, 0, 2, 1, "_ _ V _ / p b g c")]
    [InlineData("r p / r y / g r / r b", 1, 1, 0, 1, "_ p / _ y / _ g / H b")]
    [InlineData("r r g r r / p b r c y", 2, 0, 2, 1, "_ _ E _ _ / p b g c y")]
    [InlineData("r g r r / c r p y / b r y p", 0, 2, 1, 2, "g _ _ _ / c _ p y / b F y p")]
    [InlineData("r r p / r g r", 2, 0, 1, 0, "_ _ p / _ V g")]
    public void Lines_and_squares_burst_and_leave_what_their_shape_is_worth(string rows, int x, int y, int toX, int toY, string left)
    {
        using var board = Board(rows);
        var points = 0;
        board.Level.Project.onScoreShown.Add(shown => points += shown.Score);
        Swap(board, x, y, toX, toY);
        board.Settle();
        Assert.Equal((left, 29), (Read(board), board.Session.GetMovesCount()));
        // The scores shown on the way must add up to the number of tiles that the level has
        // counted as destroyed.
        Assert.Equal(board.Level.Tally[Status.destroy_tile_any], points);
    }

    /// <summary>Either cell may lie outside of it.</summary>
    [Theory]
    [InlineData(0), InlineData(1)]
    public void In_a_tutorial_only_the_move_that_it_shows_can_be_made(int outside)
    {
        using var board = Board("r r g y / p b r c");
        var cells = new[] { board[2, 2].position, board[2, 3].position };
        // Only one of the two cells is open here, so the swap is refused although it would make a
        // line of red. With both open, the same swap counts.
        board.Level.Field.interactive = [cells[1 - outside]];
        Swap(board, 2, 0, 2, 1);
        board.Settle();
        Assert.Equal(("r r g y / p b r c", 30), (Read(board), board.Session.GetMovesCount()));
        board.Level.Field.interactive = cells;
        Swap(board, 2, 0, 2, 1);
        board.Settle();
        Assert.Equal(29, board.Session.GetMovesCount());
    }

    [Fact]
    public void Grey_bombs_come_in_a_colour_and_go_off_with_a_line_of_it()
    {
        using var board = Board("y c g y / g y b c / c g r r / y r c b");
        board.Level.Field.Add(board.Content.Need("Bomb"), board[3, 3]);
        // The cell held a red chip, and the bomb put there is red too. That lets it be the third
        // of the line which the swap makes in that row.
        Assert.Equal(("FourWayCrossBomb", ItemColor.Red), (board[3, 3].chip!.Name, ((IColored)board[3, 3].chip!).color));
        Swap(board, 1, 0, 1, 1);
        board.Settle();
        // Its column and the rest of its row, which the line has left.
        Assert.Equal("_ _ _ _ / y c g _ / g y b _ / y g c _", Read(board));
    }

    [Theory]
    [InlineData("VerticalRocket", "HorizontalRocket"), InlineData("Bomb", "Bomb"), InlineData("Bomb", "VerticalRocket"), InlineData("BatteryBomb", "HorizontalRocket"), InlineData("BatteryBomb", "Bomb")]
    public void Any_two_bombs_mix_when_one_is_dragged_onto_the_other(string one, string two)
    {
        using var board = Board("r g b y c / g 1 2 b r / b y g r p", ('1', one), ('2', two));
        var mixes = 0;
        board.Level.Project.onBombsMixed.Add((_, _) => mixes++);
        Swap(board, 1, 1, 2, 1);
        board.Settle();
        Assert.Equal((1, 29), (mixes, board.Session.GetMovesCount()));
        // An empty cell shows that the mix had an effect; which cells it clears is left open, as
        // it differs from pair to pair.
        Assert.Contains('_', Read(board));
    }

    /// <summary>Of the first two, few layouts can be played.</summary>
    [Theory]
    [InlineData("r g r b r")]
    [InlineData("r g . / b r . / y p r")]
    [InlineData("r g b y p c r / g b y p c r g / b y p c r g b / y p c r g b y / p c r g b y p")]
    public void A_board_without_a_swap_is_laid_out_anew_and_nothing_goes_off_by_itself(string rows)
    {
        // The spare batteries would count as a move and keep the board from being shuffled, so
        // this one does without them.
        using var board = new BoardTest(rows);
        board.Design.type = board.Content.Need("MatchThreeSwapRule");
        var chips = rows.Count(char.IsLetter);
        Assert.True(board.Level.Rule.IsThereAnyMoves());
        Assert.False(board.Level.Rule.IsThereAnySolutions());
        // As many letters as before and all 30 moves mean that chips only changed places. A line
        // made by the shuffle would have burst and left gaps.
        Assert.Equal((chips, 30), (board.Read().Count(char.IsLetter), board.Session.GetMovesCount()));
    }

    [Fact]
    public void However_long_the_last_turn_was_lines_burst_again_in_the_bonus()
    {
        // With a single colour and cells that refill, new lines form again and again without a
        // player's move, so one turn becomes very long.
        using var board = new BoardTest("r r r / r r r / r r r").Refill().Goal("ColorGoal", "count=1 count_0=9");
        (board.Design.type, board.Design.colorCount, board.Design.movesCount) = (board.Content.Need("MatchThreeSwapRule"), 1, 9);
        board.Options = board.Options with { HasBonus = true };
        var level = board.Start();
        var (before, bonus) = (0, 0);
        level.Project.onGroupMatched.Add((_, _) => _ = level.Rule.bonus == null ? before++ : bonus++);
        board.Until(() => level.Outcome == LevelOutcome.Won, 120);
        // At least twelve matches before the bonus make sure that the turn was a long one; without
        // them the matches counted in the bonus would prove little.
        Assert.True(before >= 12 && bonus > 0, $"{before}, {bonus}");
    }
}
