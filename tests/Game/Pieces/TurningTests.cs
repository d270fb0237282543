/*
 * Checks pieces whose state changes when a turn ends: layers that grow back, safes, lanterns and
 * foam. Each test writes a small board as text, top row first, and addresses its cells as [x, y]
 * from the lower left. A tap on a pair makes a move and ends the turn, while a direct Hit does
 * damage without one. The order of taps and hits therefore decides what a piece has had time to
 * do.
 */
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

/// <summary>Pieces that change at the end of each turn.</summary>
public class TurningTests
{
    // The piece stands at the lower right; there are pairs to tap beside it and far away.
    const string Rows = "g g y b / b p r r / p y p #";

    [Theory]
    [InlineData("CuckooClock")]
    [InlineData("JewelleryBox")]
    public void A_layer_comes_back_unless_the_other_goes_in_the_next_turn(string piece)
    {
        // The red pair from (2, 2) touches the piece at (3, 1) and takes it from 2 layers to 1.
        // The green pair at the top left is out of reach, so the layer comes back. The yellow pair
        // below takes it again, and the hit follows before another turn can end.
        using var board = new BoardTest(Rows + " / c c y y", ('#', piece));
        var hurt = (ILayered)board[3, 1].chip!;
        board.Tap(2, 2);
        Assert.Equal(1, hurt.layer);
        board.Tap(0, 3);
        Assert.Equal(2, hurt.layer);
        board.Tap(2, 0);
        Assert.Equal(1, hurt.layer);
        ((ISlotContent)hurt).Hit(HitReason.BombExplosion);
        Assert.Equal(0, hurt.layer);
    }

    [Fact]
    public void Under_a_cage_nothing_heals()
    {
        using var board = new BoardTest("r r y y / g g b # / c c p y", ('#', "JewelleryBox"));
        var box = (JewelleryBox)board[3, 1].chip!;
        box.Hit(HitReason.BombExplosion);
        board.Level.Field.Add(board.Content.Need("Cage"), board[3, 1]);
        // Rows go from the top down, so no pair has dropped before its own tap. None touches the
        // box.
        foreach (var y in new[] { 2, 1, 0 }) board.Tap(0, y);
        Assert.Equal(1, box.layer);
    }

    [Fact]
    public void Safes_open_and_shut_and_lanterns_take_the_next_colour_of_the_level()
    {
        using var board = new BoardTest("r r g g / b b y y / O o A A", ('O', "CoinSafe"), ('o', "CoinSafe open=1"), ('A', "PaperLantern color=Yellow"));
        // A design's colours count in the order of the level's, so the last one stands for yellow.
        board.Design.colorCount = 4;
        // The lantern's design colour maps to the fourth entry, Green, and the next step wraps
        // round to the first, Blue.
        board.Options = board.Options with { Colors = [ItemColor.Blue, ItemColor.Red, ItemColor.Yellow, ItemColor.Green] };
        var lantern = (PaperLantern)board[2, 0].chip!;
        var first = lantern.color;
        Assert.Equal((false, true), States());
        board.Tap(0, 2);
        Assert.Equal((true, false), States());
        Assert.Equal(ItemColor.Green, first);
        Assert.Equal(ItemColor.Blue, lantern.color);

        (bool, bool) States() => (((CoinSafe)board[0, 0].chip!).canDestroy, ((CoinSafe)board[1, 0].chip!).canDestroy);
    }

    [Fact]
    public void Foam_grows_by_one_beside_itself_after_a_move_that_broke_none()
    {
        using var board = new BoardTest("""
            r r y b
            g b p y
            b F g p
            g g r b
            """, ('F', "Foam"));
        var told = new List<ISlotContent>();
        board.Level.Project.onSlotContentPrepareToDestroy.Add(told.Add);
        board.Tap(0, 3);
        var grown = Assert.Single(board.Level.Contents.GetAll<Foam>(f => f.slot!.position != new Parlour.Game.Foundation.int2(1, 1)));
        Assert.Equal(1, grown.slot!.position.FourSideDistanceTo(new(1, 1)));
        // Two calls are the red pair; the chip that gives way to the foam is not announced.
        Assert.Equal(2, told.Count);
        // Both are beside the pair, or one of them is under it.
        board.Tap(0, 0);
        Assert.True(board.Level.Contents.Count<Foam>() < 2);
    }

    [Fact]
    public void Foam_keeps_out_of_blocked_cells_and_of_other_pieces()
    {
        // Foam at (1, 2) has the caged chip on its left, the crate on its right, the blocker above
        // and sand below, so two moves that break none find it no place to grow.
        using var board = new BoardTest("r r y y / g u b p / c F # p / p s y b / b b g g", ('F', "Foam"), ('u', "UndeadBlocker"), ('c', "Cage + SimpleChip color=Red"), ('s', "Sand"), ('#', "Crate layer=1"));
        foreach (var x in new[] { 0, 2 }) board.Tap(x, 4);
        Assert.Equal(1, board.Level.Contents.Count<Foam>());
    }

    [Fact]
    public void Foam_that_a_booster_broke_counts_for_the_next_move_but_not_for_the_next_level()
    {
        using var board = new BoardTest("r r y y / g b p g / F b F g / c c p b", ('F', "Foam"));
        board[0, 1].Hit(HitReason.Reaction);
        board.Seconds(.1);
        board.Tap(0, 3);
        Assert.Equal(1, board.Level.Contents.Count<Foam>());
        // This break comes after the last move of the level. Were it remembered, the first move of
        // the restarted level would leave 2 foams instead of 3.
        board[2, 1].Hit(HitReason.Reaction);
        board.Level.End();
        board.Start();
        board.Settle();
        board.Tap(0, 3);
        Assert.Equal(3, board.Level.Contents.Count<Foam>());
    }
}
