/*
 * Tests the level extension that gives slots their own fall directions, and the teleport that
 * passes chips on to another slot. WithFalls adds the directions to the design before anything
 * builds the level from it. The tests then settle or read the board and compare it with rows
 * written from the top, y counting from the bottom.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board.Extensions;

public class ExtensionTests
{
    /// <summary>
    /// Each fall names a slot and its ways, parted by blanks, and every way becomes a flag on that
    /// slot. Slots that aren't named get no way at all, so chips there stay put.
    /// </summary>
    static BoardTest WithFalls(string rows, params (int X, int Y, string Ways)[] falls)
    {
        var board = new BoardTest(rows);
        var info = new LevelExtensionInfo(board.Content.Need("AntiGravitation"));
        foreach (var (x, y, ways) in falls)
        {
            var slot = new SlotExtension(new(x, y));
            foreach (var way in ways.Split(' ')) slot[way].Bool = true;
            info.slotParameters.Add(slot);
        }
        board.Design.extensions.Add(info);
        // As it comes from a file.
        board.Design.extensions = DesignReader.Read(board.Content, DesignWriter.Write(board.Design)).extensions;
        return board;
    }

    [Fact]
    public void Chips_fall_the_ways_of_their_slots_and_stay_where_there_are_none()
    {
        // The r rises to the free top cell. The b moves right and stops there, since g fills the
        // cell above. The y keeps its place over an empty cell because its slot has no way.
        using var board = WithFalls("_ _ g c / r b _ c / _ y _ p / _ _ p g", (0, 2, "Top"), (1, 2, "Right"), (2, 2, "Top"));
        Assert.Equal("r _ g c / _ _ b c / _ y _ p / _ _ p g", board.Read());
    }

    [Theory]
    [InlineData("Right", "Left")]
    [InlineData("Right", "Bottom")]
    public void A_board_on_which_chips_would_never_rest_is_refused(string first, string second)
    {
        // Left sends a chip back and forth between the two upper cells; Bottom leads it round all
        // four. The fault comes when Level is first read, as that builds the board.
        using var board = WithFalls("r _ / _ y", (0, 1, first), (1, 1, second), (1, 0, "Left"), (0, 0, "Top"));
        var fault = Assert.Throws<GameFailure>(() => board.Level);
        Assert.Contains("in circles", fault.Message);
    }

    [Fact]
    public void A_teleport_takes_one_chip_after_the_other_until_its_target_is_full()
    {
        using var board = new BoardTest("r . _ / g . _ / b . # / T . .", ('T', "Teleport target=(2,3) + SimpleChip color=Yellow"), ('#', "IronCrate"));
        var times = new List<double>();
        board.Start().Project.onPassedOn.Add((_, _) => times.Add(board.App.Time.Now));
        board.Settle();
        // The yellow chip goes first and drops onto the crate. The b falls into the teleport and
        // follows, filling the target, so g stays on the teleport. The times show that the second
        // waited its turn.
        Assert.Equal("_ . b / _ . y / r . # / g . .", board.Read());
        Assert.InRange(times[1] - times[0], .15, .5);
    }

    [Fact]
    public void A_teleport_that_leads_nowhere_goes()
    {
        using var board = new BoardTest("T r / r y", ('T', "Teleport target=(7,7) + SimpleChip color=Red"));
        Assert.Empty(board.Level.Contents.GetAll<Teleport>());
    }
}
