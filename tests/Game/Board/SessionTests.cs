/*
 * Checks what a session works out from a level's design and options: its colours, goals, colour
 * weights, open cells and stars. SessionInfo answers for colours and goals without a board, and
 * the tests hold its answers against those of a running session. Design and options are filled in
 * before the session or the level is used, because both are built from them.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board;

public class SessionTests
{
    [Fact]
    public void A_level_keeps_its_colours_during_a_run_and_the_tournaments_colour_comes_first()
    {
        var design = new LevelDesign { number = 7, colorCount = 4 };
        var options = new LevelOptions { RunSeed = 123 };
        var colors = SessionInfo.ColorsOf(design, options);
        Assert.Equal(4, colors.Distinct().Count());
        Assert.Equal(colors, SessionInfo.ColorsOf(design, options));
        // One differing level among numbers 8 to 12 is enough, since two levels may get the same
        // order by chance.
        Assert.Contains(Enumerable.Range(8, 5), n => !colors.SequenceEqual(SessionInfo.ColorsOf(new LevelDesign { number = n, colorCount = 4 }, options)));
        // The wanted colour must come first even if it is not among the four that the level would
        // get otherwise.
        foreach (var wanted in ItemColorUtils.physicalColors) Assert.Equal(wanted, SessionInfo.ColorsOf(design, options with { TournamentColor = wanted })[0]);
    }

    [Fact]
    public void Goals_are_the_same_before_a_level_and_in_it()
    {
        using var board = new BoardTest("r r g b / y c p #", ('#', "Crate layer=2")).Goal("ColorGoal", "count=3 count_0=4 count_1=5 count_2=6").Goal("CrateGoal").Goal("StarsGoal");
        board.Design.colorCount = 6;
        board.Options = new LevelOptions { RunSeed = 123 };
        Assert.Equal(SessionInfo.GoalsOf(board.Design, board.Options), board.Session.goals.SelectMany(g => g.GetItems()));
    }

    [Theory]
    [InlineData("ColorCrate", "")]
    [InlineData("ColorGiftBox", "count=5")]
    public void A_goal_of_several_colours_counts_each_of_them(string piece, string count)
    {
        using var board = new BoardTest("1 r b 2 / 1 r b 2 / 1 r b g", ('1', piece + " color=Red"), ('2', piece + " color=Blue")).Goal(piece + "Goal", count);
        string Left() => string.Join(' ', board.Session.goals.SelectMany(g => g.GetItems()).Select(i => $"{i.Color}:{i.Left}"));
        Assert.Equal("Red:3 Blue:2", string.Join(' ', SessionInfo.GoalsOf(board.Design, board.Options).Select(i => $"{i.Color}:{i.Left}")));
        Assert.Equal("Red:3 Blue:2", Left());
        // The blue column touches the two blue pieces in column 3 and none of the red ones, so
        // only blue falls, from 2 to 0. The red column then does the same for the three red pieces
        // in column 0.
        board.Tap(2, 1);
        Assert.Equal("Red:3 Blue:0", Left());
        board.Tap(1, 1);
        Assert.Equal("Red:0 Blue:0", Left());
    }

    /// <summary>
    /// Without a goal the first colours are still favoured. If one colour is wanted, it alone gets
    /// more weight; if all four are, none can be preferred and the weights stay even, whatever the
    /// helper level.
    /// </summary>
    [Theory]
    [InlineData("", 4, "1.4 1.2 1.2 1")]
    [InlineData("count=1 count_0=9", 2, "1.4 1 1 1")]
    [InlineData("count=4 count_0=1 count_1=1 count_2=1 count_3=1", 9, "1 1 1 1")]
    public void Wanted_colours_come_more_often_after_failures(string goal, int helperLevel, string weights)
    {
        using var board = new BoardTest("r r b b");
        if (goal.Length > 0) board.Goal("ColorGoal", goal);
        board.Design.colorCount = 4;
        board.Options = board.Options with { HelperLevel = helperLevel };
        Assert.Equal(weights, string.Join(' ', board.Session.colorWeight.Select(w => FormattableString.Invariant($"{w:0.#}"))));
    }

    [Fact]
    public void Open_colours_never_make_a_group_with_their_given_neighbours()
    {
        // The middle cell has red, yellow, green and blue around it, so just one of five colours
        // fits there. The yellow pair on the right is a move, which keeps the board from being
        // shuffled; being a given group, it is left out by x < 3.
        using var board = new BoardTest("""
            ? r ? . y
            g ? b . y
            ? y ? . .
            """);
        board.Design.colorCount = 5;
        foreach (var slot in board.Level.Field.all.Where(s => s.x < 3)) Assert.DoesNotContain(Parlour.Game.Foundation.Utils.straightSides, side => slot[side]?.color == slot.color);
    }

    [Fact]
    public void Stars_are_announced_when_their_number_changes()
    {
        // Three red chips bring 3 points and the first star; two blue ones raise that to 5, past
        // the 4 for the second but short of the 9 for the third.
        using var board = new BoardTest("r r r b b");
        (board.Design.firstStarScore, board.Design.secondStarScore, board.Design.thirdStarScore) = (3, 4, 9);
        var stars = new List<int>();
        board.Level.Project.onReachedTheStar.Add(() => stars.Add(board.Session.starCount));
        board.Tap(0, 0);
        board.Tap(3, 0);
        Assert.Equal([1, 2], stars);
    }
}
