/*
 * Checks pieces that count hits towards a goal and stay on the board until the goal has enough.
 * Hits come from a tapped group or straight on the cell, and the count is read from the session's
 * first goal.
 */
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

/// <summary>Pieces that are not broken by hits but give something out.</summary>
public class CollectorTests
{
    [Theory]
    [InlineData("Toaster")]
    [InlineData("ConcreteMixer")]
    public void A_match_beside_it_counts_once_and_each_blast_again(string piece)
    {
        using var board = new BoardTest("""
            y r r r p
            b r # r c
            y r r r p
            """, ('#', piece)).Goal(piece + "Goal", "count=9");
        // Four of the eight red chips touch the piece, yet the goal goes only from 9 to 8. The
        // three blasts count singly and bring it to 5.
        board.Tap(1, 0);
        Assert.Equal(8, Left(board));
        foreach (var reason in new[] { HitReason.BombExplosion, HitReason.BombExplosion, HitReason.Vacuum }) board[2, 1].HitAndScore(reason);
        board.Seconds(.1);
        Assert.Equal(5, Left(board));
        Assert.Equal(piece, board[2, 1].chip?.Name);
    }

    [Fact]
    public void The_last_hit_that_is_wanted_takes_all_mixers_away()
    {
        // The colour goal of 20 keeps the level open, so the mixers go because their own goal is
        // met and not because the level ends. One hit on each is enough for both to vanish
        // together.
        using var board = new BoardTest("r r y b / # # c p / g b g p", ('#', "ConcreteMixer")).Goal("ConcreteMixerGoal", "count=2").Goal("ColorGoal", "count=1 count_0=20");
        board[0, 1].Hit(HitReason.BombExplosion);
        board.Seconds(.1);
        Assert.Equal(2, board.Level.Contents.Count<ConcreteMixer>());
        board[1, 1].Hit(HitReason.BombExplosion);
        board.Seconds(.1);
        Assert.Equal(0, board.Level.Contents.Count<ConcreteMixer>());
    }

    /// <summary>
    /// Reads the first goal only, so the goal to be watched must be added first.
    /// </summary>
    static int Left(BoardTest board) => board.Session.goals[0].GetCurrentTargetLeft();
}
