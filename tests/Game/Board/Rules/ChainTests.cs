/*
 * Plays the chain rule on small boards: a first chip is pressed, others are entered one by one,
 * and a release bursts the chain. Board puts the rule and the moves into the design before a test
 * touches the level. Draw presses and enters but leaves the release to the test, which can look at
 * the chain or cancel it first. In coordinates row 0 is the lowest, while the text of a board
 * begins with the top row.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board.Rules;

public class ChainTests
{
    static BoardTest Board(string rows, int moves = 30)
    {
        var board = new BoardTest(rows);
        (board.Design.type, board.Design.movesCount) = (board.Content.Need("MatchChainRule"), moves);
        return board;
    }

    static void Draw(BoardTest board, params (int X, int Y)[] way)
    {
        board.Level.Rule.Press(board[way[0].X, way[0].Y]);
        foreach (var (x, y) in way.Skip(1)) board.Level.Rule.Enter(board[x, y]);
    }

    static readonly (int, int)[] Six = [(0, 0), (1, 0), (2, 0), (2, 1), (1, 1), (0, 1)];

    [Fact]
    public void Six_burst_one_after_the_other_from_the_end_before_anything_falls()
    {
        using var board = Board("g b b / r r r / r r r");
        var bursts = new List<(string At, double Time)>();
        Draw(board, Six);
        board.Level.Project.onSlotContentPrepareToDestroy.Add(c => bursts.Add(($"{c.slot!.x}{c.slot.y}", board.App.Time.Now)));
        board.Level.Rule.Release();
        board.Settle();
        // The way ends at (0, 1), so that chip goes first and the pressed one at (0, 0) last.
        Assert.Equal(["01", "11", "21", "20", "10", "00"], bursts.Select(b => b.At));
        Assert.All(bursts.Zip(bursts.Skip(1)), pair => Assert.InRange(pair.Second.Time - pair.First.Time, .045, .07));
        Assert.Equal(("_ _ _ / _ _ _ / g b b", 29), (board.Read(), board.Session.GetMovesCount()));
    }

    [Fact]
    public void Going_back_takes_the_last_one_off_and_a_single_one_costs_nothing()
    {
        using var board = Board("r r r / g b b");
        // Entering the chip before the last one shortens the chain, so this way ends with (0, 1)
        // alone; the green chip at (0, 0) can't join a red chain. One chip is no move, while the
        // two left by the second way are.
        Draw(board, (0, 1), (1, 1), (2, 1), (0, 1), (1, 1), (0, 1), (0, 0));
        board.Level.Rule.Release();
        board.Settle();
        Assert.Equal(("r r r / g b b", 30), (board.Read(), board.Session.GetMovesCount()));
        Draw(board, (0, 1), (1, 1), (2, 1), (1, 1));
        board.Level.Rule.Release();
        board.Settle();
        Assert.Equal(("_ _ r / g b b", 29), (board.Read(), board.Session.GetMovesCount()));
    }

    [Fact]
    public void Seven_take_all_of_their_colour_with_them_and_three_such_in_a_row_are_praised_more_and_more()
    {
        const string seven = "r . r r r r r r r . y / g b . . . . . . . . y / b b b b b b b g b . . / g g g g g g g . b . .";
        using var board = Board(seven);
        var (praise, lit) = (new List<string>(), new List<int>());
        board.Level.Project.onPraise.Add(praise.Add);
        board.Level.Project.onChainChanged.Add(chain => lit.Add(chain.Others.Count));
        Draw(board, [.. Enumerable.Range(2, 7).Select(x => (x, 3))]);
        // There is one entry for the press and one for each chip entered. Only the seventh lights
        // the remaining red chip, the one at (0, 3).
        Assert.Equal([0, 0, 0, 0, 0, 0, 1], lit);
        board.Level.Rule.Release();
        board.Settle();
        Assert.Equal("_ . _ _ _ _ _ _ _ . y / g b . . . . . . . . y / b b b b b b b g b . . / g g g g g g g . b . .", board.Read());
        Draw(board, [.. Enumerable.Range(0, 7).Select(x => (x, 1))]);
        board.Level.Rule.Release();
        board.Settle();
        Draw(board, [.. Enumerable.Range(0, 7).Select(x => (x, 0))]);
        board.Level.Rule.Release();
        board.Settle();
        Assert.Equal(["LongLine1", "LongLine2", "LongLine3"], praise);
    }

    [Fact]
    public void What_can_not_be_played_is_let_go()
    {
        using var board = Board("r r r / g b b");
        Draw(board, (0, 1), (1, 1));
        board.Level.Rule.Cancel();
        board.Level.Rule.Release();
        board.Session.AddMoves(-30);
        // It starts out empty, so the check below holds if no chain is announced at all, or if the
        // last one announced has no slots.
        var last = new Chain();
        board.Level.Project.onChainChanged.Add(chain => last = chain);
        Draw(board, (0, 1), (1, 1));
        board.Level.Rule.Release();
        Assert.Empty(last.Slots);
        Assert.Equal("r r r / g b b", board.Read());
    }
}
