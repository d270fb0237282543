/*
 * Checks what lies over or blocks a cell: cages, sand, bubbles and walls. A sign such as "Cage +
 * Crate layer=1" puts a cover and a chip into the same cell. Tests hit or tap and then read the
 * board as text, or look at a slot's block and chip separately.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

public class CoverTests
{
    [Theory]
    [InlineData("Cage")]
    [InlineData("Sand")]
    public void A_cover_takes_the_first_hit_for_the_chip_in_it(string cover)
    {
        using var board = new BoardTest("r r y / # # y", ('#', cover + " + Crate layer=1"));
        board.Tap(0, 1);
        // A covered crate would still read as #; C is the bare crate, which has kept its single
        // layer. The explosion after that takes it.
        Assert.Equal("_ _ y / C C y", board.Read());
        board[0, 0].Hit(HitReason.BombExplosion);
        board.Seconds(.1);
        Assert.Null(board[0, 0].chip);
    }

    [Theory]
    [InlineData("Cage")]
    [InlineData("Sand")]
    public void A_rocket_that_passes_beside_covers_opens_none(string cover)
    {
        using var board = new BoardTest("g H b p / # # y y", ('H', "HorizontalRocket"), ('#', cover + " + Crate layer=1"));
        board.Tap(1, 1);
        Assert.Equal("_ _ _ _ / # # y y", board.Read());
    }

    [Fact]
    public void Chips_fall_through_sand_but_not_into_cages_and_walls()
    {
        using var board = new BoardTest("r g b y / # q u y / _ _ _ p", ('#', "Sand"), ('q', "Cage"), ('u', "UndeadBlocker"));
        // Only r gets down, through the sand to the bottom row. The chips over the cage and the
        // wall stay where they are.
        Assert.Equal("_ g b y / # q u y / r _ _ p", board.Read());
        // Joined to text so that a failure names the slots in which a chip has stopped inside a
        // block.
        Assert.Equal("", string.Join(' ', board.Level.Field.all.Where(s => s.block != null && s.chip != null)));
    }

    [Fact]
    public void A_wall_stays_and_tells_of_each_hit()
    {
        using var board = new BoardTest("u y y", ('u', "UndeadBlocker"));
        var told = 0;
        board.Level.Project.onUndestroyableContentHit.Add(_ => told++);
        foreach (var reason in Enum.GetValues<HitReason>()) board[0, 0].HitAndScore(reason);
        board.Seconds(.1);
        // The 5 comes from one hit for each value of HitReason, so a new value may change it.
        Assert.Equal((5, "u y y"), (told, board.Read()));
    }

    [Fact]
    public void The_last_sand_wins_the_level()
    {
        using var board = new BoardTest("r r y y / s s b g / c c y b", ('s', "Sand + SimpleChip color=Blue")).Goal("SandGoal");
        var totals = new List<int>();
        board.Level.Project.onChipEndDestroy.Add((total, _) => totals.Add(total));
        board.Tap(0, 2);
        Assert.Equal(LevelOutcome.Won, board.Level.Outcome);
        // The pair touches both sands, and the totals told are what is left after each: 1, then 0.
        Assert.Equal([1, 0], totals);
    }

    [Fact]
    public void An_empty_bubble_bursts_only_where_no_chip_ever_comes()
    {
        using var board = new BoardTest("T I y / o o b", ('T', "Toaster"), ('I', "Crate layer=2"), ('o', "Bubble")).Refill();
        // The toaster outlasts its hit and closes its column for good, so the bubble below it
        // bursts. The crate has a layer left but can still be cleared, so a chip may yet come to
        // the other bubble.
        foreach (var x in new[] { 0, 1 }) board[x, 0].Hit(HitReason.BombExplosion);
        board.Seconds(.1);
        Assert.Equal((true, false), (board[0, 0].block == null, board[1, 0].block == null));
    }
}
