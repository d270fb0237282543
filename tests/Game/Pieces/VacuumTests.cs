/*
 * Checks how vacuum cleaners collect chips of their colour from matches and, once full, clear the
 * row ahead of them. The tests tap groups of chips and compare the fill, the chips still alive and
 * the level's outcome.
 */
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

public class VacuumTests
{
    [Fact]
    public void A_full_vacuum_clears_its_row_from_itself_on()
    {
        using var board = new BoardTest("""
            g b V _ g # C _
            y y r r b y _ _
            p c y y c g p b
            b p r r b p c y
            """, ('V', "VacuumCleaner color=Red fill=3 direction=Right"), ('#', "Crate layer=3"), ('C', "Cup")).Goal("VacuumCleanerGoal");
        var vacuum = (VacuumCleaner)board[2, 3].chip!;
        board.Tap(2, 2);
        Assert.Equal((2, false), (vacuum.CurrentFill, vacuum.canDestroy));
        // With 2 of 3 chips taken the vacuum is not full, so no kind of hit may destroy it.
        foreach (var reason in Enum.GetValues<HitReason>()) board[3, 3].Hit(reason);
        board.Seconds(.2);
        Assert.True(vacuum.IsAlive);
        // The chips are collected before the tap, since a cleared cell cannot be asked for what it
        // held.
        var row = Enumerable.Range(0, 8).Select(x => board[x, 3].chip!).ToArray();
        board.Tap(2, 0);
        Assert.Equal(LevelOutcome.Won, board.Level.Outcome);
        Assert.Equal([true, true, false, false, false, false, false, false], row.Select(c => c.IsAlive));
    }

    [Theory]
    [InlineData(1, 2, "2 0")]
    [InlineData(2, 1, "0 2")]
    [InlineData(1, 1, "0 2")]
    public void The_first_in_line_is_filled_first_and_of_equals_the_fuller_one(int one, int two, string fills)
    {
        // The lower priority number comes first in line.
        using var board = new BoardTest("V _ b / W _ b / r r y", ('V', $"VacuumCleaner color=Red fill=5 priority={one}"), ('W', $"VacuumCleaner color=Red fill=5 priority={two}"));
        var pair = new[] { board[0, 2], board[0, 1] }.Select(s => (VacuumCleaner)s.chip!).ToArray();
        // Fill is a coroutine whose first step already counts the chip. It puts the second vacuum
        // one ahead, which decides the tie; subtracting before keeps this chip out of the result.
        if (one == two) _ = pair[1].Fill(board[2, 0].chip!).MoveNext();
        var before = pair.Select(v => v.CurrentFill).ToArray();
        board.Tap(0, 0);
        Assert.Equal(fills, string.Join(' ', pair.Select((v, i) => v.CurrentFill - before[i])));
    }

    [Fact]
    public void Chips_that_no_vacuum_takes_burst_as_ever()
    {
        using var board = new BoardTest("V _ y / b b y / r r r", ('V', "VacuumCleaner color=Red fill=2"));
        var gone = board[0, 1].chip!;
        board.Tap(0, 1);
        Assert.Equal((false, 0), (gone.IsAlive, ((VacuumCleaner)board[0, 2].chip!).CurrentFill));
        // Three red chips meet a vacuum with room for two, and the third must not stay halfway
        // through its destruction.
        board.Tap(0, 0);
        Assert.Empty(board.Level.Contents.GetAll<IChip>(c => c.destroying));
    }
}
