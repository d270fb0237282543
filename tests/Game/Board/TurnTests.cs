/*
 * Follows a turn from the search for a possible move to the end of the level: shuffling, goals,
 * and winning or losing. Make gives each board a legend for boxes and covered or bare pieces, and
 * WithTestPieces adds those names to the contents, which must happen before the level is built.
 */
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board;

public class TurnTests
{
    static BoardTest Make(string rows) => new BoardTest(rows, ('#', "Box layer=1"), ('X', "Cover + SimpleChip color=Red"), ('*', "Charge"), ('@', "Cover + Charge")).WithTestPieces();

    [Fact]
    public void A_board_without_a_move_is_shuffled_until_there_is_one()
    {
        // No two equal chips are side by side. The sorted letters below show that the shuffle
        // keeps the same six chips.
        using var board = Make("""
            r g b
            b r g
            """);
        Assert.True(board.Level.Rule.IsThereAnyMoves());
        Assert.Equal("bbggrr", string.Concat(board.Read().Where(char.IsLetter).Order()));
    }

    [Fact]
    public void A_bomb_that_can_not_be_tapped_is_no_move()
    {
        // The cover over the charge takes the taps, and no two chips match, so the board has to be
        // shuffled although a bomb is on it.
        using var board = Make("""
            r g @
            b r g
            """);
        board.Start();
        board.Seconds(.1);
        Assert.NotEqual("r g @ / b r g", board.Read());
        Assert.True(board.Level.Rule.IsThereAnyMoves());
    }

    [Fact]
    public void Only_two_chips_that_can_meet_are_brought_together()
    {
        // Red is the only colour that is there twice. Boxes shut in both cells of the left column,
        // so the red chips can meet only in one of the two pairs on the right.
        using var board = Make("r # # b g / # # # # # / y # # p r");
        Assert.Contains(board.Level.Field.all, s => s.color == ItemColor.Red && s[Parlour.Game.Foundation.Side.Right]?.color == ItemColor.Red);
    }

    [Fact]
    public void A_level_on_which_nothing_can_ever_match_is_lost_and_not_stuck()
    {
        using var board = Make("r # b");
        board.Start();
        board.Until(() => board.Level.Outcome == LevelOutcome.Lost);
    }

    [Fact]
    public void The_last_move_loses_the_level_unless_it_reaches_the_goal()
    {
        // The only move takes two chips, which is just enough for a goal of two and one short of
        // three.
        foreach (var (wanted, outcome) in new[] { (2, LevelOutcome.Won), (3, LevelOutcome.Lost) })
        {
            using var board = Make("r r b b");
            board.Goal("ColorGoal", $"count=1 count_0={wanted}").Design.movesCount = 1;
            board.Tap(0, 0);
            Assert.Equal(outcome, board.Level.Outcome);
        }
    }

    [Fact]
    public void All_pieces_of_a_kind_are_wanted_and_counted()
    {
        using var board = Make("""
            # r r #
            b g b #
            b g b r
            """);
        board.Goal("AllBoxesGoal").Goal("BoxGoal", "count=2");
        var goals = board.Session.goals;
        Assert.Equal([3, 2], goals.Select(g => g.GetItems()[0].Left));
        // The red pair touches the upper two boxes but not the one at (3, 1). So one of all three
        // is left, while the goal of two is complete.
        board.Tap(1, 2);
        Assert.Equal([1, 0], goals.Select(g => g.GetItems()[0].Left));
        Assert.Equal([false, true], goals.Select(g => g.IsComplete()));
    }

    sealed class Counters : LevelHost
    {
        public override Func<Vector2>? CounterOf(ILevelGoal goal, ItemColor color) => () => new Vector2(5, 5);
    }

    [Fact]
    public void A_counter_drops_as_each_icon_lands_and_the_turn_waits_for_all()
    {
        using var board = Make("r r b b");
        board.Options = board.Options with { Host = new Counters() };
        board.Goal("ColorGoal", "count=1 count_0=3");
        var goal = board.Session.goals[0];
        board.Press(0, 0);
        board.Seconds(.2);
        // The goal has already counted both chips, but the number shown stays at 3 until their
        // icons reach the counter.
        Assert.Equal((1, 3), (goal.GetCurrentTargetLeft(), goal.GetItems()[0].Left));
        Assert.NotEqual(PlayingMode.Wait, board.Level.Rule.GetMode());
        board.Settle();
        Assert.Equal(1, goal.GetItems()[0].Left);
    }
}
