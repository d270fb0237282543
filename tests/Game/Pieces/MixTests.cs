/*
 * Checks what happens when a tapped bomb has other bombs beside it. Boards come from Burst.Around,
 * which leaves no group of chips, so what is cleared is the work of the mix. Burst.Tap gives the
 * cleared cells as text; where timing or the placed bombs matter, the tests press, listen to
 * events and settle the board themselves.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

public class MixTests
{
    static readonly (char, string)[] Bombs = [('B', "Bomb"), ('V', "VerticalRocket"), ('H', "HorizontalRocket"), ('E', "BatteryBomb color=Red"), ('C', "ColoredNodeBomb color=Red")];

    /// <summary>
    /// Drawn around the tapped cell (3, 3). The two dashes in the middle row are the mixed bombs,
    /// which leave no mark of their own. Cross is one row and one column, Lanes three of each.
    /// </summary>
    const string Cross = "---x--- / ---x--- / ---x--- / xxx--xx / ---x--- / ---x--- / ---x---",
        Lanes = "--xxx-- / --xxx-- / xxxxxxx / xxx--xx / xxxxxxx / --xxx-- / --xxx--",
        All = "xxxxxxx / xxxxxxx / xxxxxxx / xxx--xx / xxxxxxx / xxxxxxx / xxxxxxx";

    [Theory]
    [InlineData("VV", Cross)]
    [InlineData("HH", Cross)]
    [InlineData("HV", Cross)]
    [InlineData("BV", Lanes)]
    [InlineData("HB", Lanes)]
    [InlineData("BB", All)]
    [InlineData("EE", All)]
    [InlineData("CE", All)]
    public void Two_bombs_clear_more_than_each_alone(string pair, string cleared)
    {
        using var board = new BoardTest(Burst.Around($"------- / ------- / ------- / ---{pair}-- / ------- / ------- / -------"), Bombs);
        Assert.Equal(cleared, Burst.Tap(board, 3, 3));
        // A mix costs one move, like a single bomb.
        Assert.Equal(29, board.Session.GetMovesCount());
    }

    [Theory]
    [InlineData("EB", "Bomb")]
    [InlineData("HE", "Rocket")]
    [InlineData("CB", "Bomb")]
    public void A_battery_turns_the_chips_of_its_colour_into_the_other_bomb(string pair, string bomb)
    {
        using var board = new BoardTest(Burst.Around($"r----r / ------ / --{pair}-- / ------ / r----r"), Bombs);
        var placed = new HashSet<Slot>();
        // Rockets may be placed lying or standing, so part of the name is compared. Slots go into
        // a set to count a cell once; 4 are the red chips in the corners.
        board.Level.Project.onSlotContentPrepareToDestroy.Add(c => { if (c.Name.Contains(bomb)) placed.Add(c.slot!); });
        board.Press(2, 2);
        board.Until(() => placed.Count == 4);
        board.Settle();
        Assert.Empty(board.Level.Contents.GetAll<IBomb>());
    }

    [Fact]
    public void Two_bombs_hold_their_breath_and_then_burst_in_rings()
    {
        using var board = new BoardTest(Burst.Around("------- / ------- / ------- / ---BB-- / ------- / ------- / -------"), Bombs);
        var bursts = new List<double>();
        board.Level.Project.onSlotContentPrepareToDestroy.Add(_ => bursts.Add(board.App.Time.Now));
        var scores = new List<ShownScore>();
        board.Level.Project.onScoreShown.Add(scores.Add);
        board.Press(3, 3);
        var start = board.App.Time.Now;
        board.Settle();
        // Rings around the tapped cell have 8, 16 and 24 cells. Rounding to a tenth of a second
        // puts the chips of one ring into one group.
        Assert.Equal([7, 16, 24], bursts.GroupBy(t => Math.Round(t - bursts[0], 1)).Select(g => g.Count()));   // one cell held the other bomb
        Assert.InRange(bursts[0] - start, .7, .8);          // after the two have slid together
        Assert.Contains(scores, s => s is { Score: 6, Scale: 2 });
    }

    [Fact]
    public void A_bomb_among_several_rockets_makes_the_great_cross()
    {
        using var board = new BoardTest(Burst.Around("------- / ------- / ------- / --HBV-- / ------- / ------- / -------"), Bombs);
        // Two rockets widen the lanes from three to five rows and columns, so only the four
        // corners are out of reach.
        Assert.Equal("-xxxxx- / xxxxxxx / xxxxxxx / xx---xx / xxxxxxx / xxxxxxx / -xxxxx-", Burst.Tap(board, 3, 3));
    }

    [Fact]
    public void A_mix_that_lacks_its_battery_costs_no_level()
    {
        using var board = new BoardTest(Burst.Around("------ / -BB--- / ------"), Bombs);
        // This rule sends two plain bombs to a mix that expects a battery. The result must be what
        // the two clear on their own, columns 0 to 3, and the rule must be ready for the next
        // move.
        board.Design.type = board.Content.Add("FaultyRule", () => new MatchClickRule { bombMixes = [new("Bomb", "Bomb", "BatteryBombMix")] });
        Assert.Equal("xxxx-- / x--x-- / xxxx--", Burst.Tap(board, 1, 1));
        Assert.Equal(PlayingMode.Wait, board.Level.Rule.GetMode());
    }
}
