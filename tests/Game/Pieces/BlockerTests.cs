/*
 * Tries how blockers lose layers, fall, burst or leave something behind, on small boards written
 * as text. Rows are written from the top, while board[x, y] counts y from the bottom, so the # in
 * the lower row of the first test is board[0, 0]. A test hits cells directly or taps a group
 * beside the piece, lets time run and reads what is left. The piece is fetched before it is hit,
 * since its cell may be empty or hold something else later.
 */
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

public class BlockerTests
{
    // Steps: m is a red match beside the piece, b an explosion that reaches it; then the layers that are left, or 1 for a piece without any.
    [Theory]
    [InlineData("PiggyBank", "m1 b0")]
    [InlineData("IronCrate", "m1 b0")]
    [InlineData("StoneChip", "m0")]
    [InlineData("GiftBox", "m0")]
    [InlineData("ColorGiftBox color=Red", "m0")]
    [InlineData("ColorGiftBox color=Blue", "m1 b0")]
    [InlineData("ColorCrate color=Red", "m0")]
    [InlineData("ColorCrate color=Blue", "m1 b0")]
    [InlineData("Sponge", "m0")]
    [InlineData("Crate layer=4", "m3 b2 m1 m0")]
    [InlineData("Crate", "b0")]
    [InlineData("Pineapple layer=3", "m2 b1 m0")]
    [InlineData("GoldbarCement layer=4", "m3 m2 b1 b0")]
    [InlineData("BoltNut", "m3 m2 b1 b0")]
    [InlineData("LightBulb", "m1 m0")]
    [InlineData("PaintBucket", "b1 m0")]
    [InlineData("TeaCup", "m1 b0")]
    [InlineData("SpikyFruit", "m2 b1 m0")]
    [InlineData("BoosterChest", "m2 b1 m0")]
    [InlineData("Vase", "m1 m0")]
    [InlineData("Vase", "b1 b0")]
    [InlineData("CuckooClock", "m1 m0")]
    [InlineData("JewelleryBox", "b1 b0")]
    [InlineData("Foam", "m0")]
    [InlineData("CoinSafe open=1", "m0")]
    [InlineData("CoinSafe", "b1 m1 b0")]
    [InlineData("PaperLantern color=Red", "m0")]
    [InlineData("PaperLantern color=Blue", "m1 b0")]
    public void A_piece_gives_way_to_its_own_kind_of_hit(string piece, string steps)
    {
        using var board = new BoardTest("_ _ . y / # _ . y", ('#', piece));
        var content = board[0, 0].chip!;
        // The steps of a row run on one board, so hits add up: "m3 b2 m1 m0" takes a crate from
        // four layers to none. A 1 may be the last layer or a piece without layers that the match
        // left as it was.
        foreach (var step in steps.Split(' '))
        {
            if (step[0] == 'b') board[0, 0].HitAndScore(HitReason.BombExplosion);
            else foreach (var y in new[] { 0, 1 }) board.Level.Field.Add(board.Content.Need("SimpleChip"), board[1, y])!.Repaint(ItemColor.Red);
            // Tapped only when both chips are in column 1, as one chip alone is no group. Only the
            // lower one touches the piece.
            if (step[0] == 'm') board.Tap(1, 0);
            board.Seconds(.1);
            Assert.Equal(step, $"{step[0]}{(content.IsAlive ? (content as ILayered)?.layer ?? 1 : 0)}");
        }
    }

    [Fact]
    public void One_match_takes_one_layer_and_each_explosion_another()
    {
        using var board = new BoardTest("""
            r r r
            r # r
            r r r
            g g .
            """, ('#', "Crate layer=4"));
        var crate = (ILayered)board[1, 2].chip!;
        // Eight red chips go at once and four of them touch the crate, yet 4 layers become 3. The
        // two explosions afterwards count one by one, from 3 to 1.
        board.Tap(0, 3);
        Assert.Equal(3, crate.layer);
        board[1, 2].Hit(HitReason.BombExplosion);
        board[1, 2].Hit(HitReason.BombExplosion);
        Assert.Equal(1, crate.layer);
    }

    /// <summary>
    /// An empty cell at (0, 1) is read as a fall: whole is for the untouched piece over a free
    /// cell, opened for one that a match has touched while clearing the cell below it.
    /// </summary>
    [Theory]
    [InlineData("PaintBucket", true, false)]
    [InlineData("TeaCup", false, true)]
    [InlineData("Crate layer=2", false, false)]
    [InlineData("Pineapple layer=2", true, true)]
    public void A_piece_falls_or_stays_by_its_layers(string piece, bool whole, bool opened)
    {
        using var board = new BoardTest("# . y / _ . y", ('#', piece));
        Assert.Equal(whole, board[0, 1].chip == null);
        using var other = new BoardTest("# . y / r r y", ('#', piece));
        other.Tap(0, 0);
        Assert.Equal(opened, other[0, 1].chip == null);
    }

    [Fact]
    public void A_vase_takes_the_colour_that_bursts_beside_it_and_then_wants_that_colour()
    {
        using var board = new BoardTest("""
            b b r r
            # r r y
            b b g y
            """, ('#', "Vase"));
        var vase = (Vase)board[0, 1].chip!;
        // The blue pair above takes the first of two layers and gives the vase its colour. The red
        // group then touches it at (1, 1) without effect, and the blue pair below ends it.
        board.Tap(0, 2);
        Assert.Equal((1, ItemColor.Blue), (vase.layer, vase.color));
        board.Tap(1, 1);
        Assert.True(vase.IsAlive);
        board.Tap(0, 0);
        Assert.False(vase.IsAlive);
    }

    [Fact]
    public void A_treasure_chest_counts_once_and_leaves_its_bomb()
    {
        using var board = new BoardTest("r r y / # . y", ('#', "BoosterChest booster=HorizontalRocket"));
        var told = 0;
        board.Level.Project.onSlotContentPrepareToDestroy.Add(c => told += c is BoosterChest ? 1 : 0);
        // Three hits for three layers, but told must stay 1: the event comes for the end of the
        // chest, not for each layer.
        for (var i = 0; i < 3; i++) board[0, 0].Hit(HitReason.Reaction);
        board.Seconds(.2);
        Assert.Equal(("HorizontalRocket", 1), (board[0, 0].chip?.Name, told));
    }

    [Theory]
    [InlineData("Crate layer=1")]
    [InlineData("GiftBox")]
    [InlineData("SimpleChip color=Red")]
    public void The_end_of_a_piece_is_seen_after_it_has_gone(string piece)
    {
        using var game = TestGame.Show(scene => scene.App!.SetSingle(BoardTest.On(scene.AddChild("Board"), "# . y / . . y", ('#', piece)).Start()));
        var level = Level.Current!;
        game.Until(() => level.Rule.GetMode() == PlayingMode.Wait);
        var content = level.Field[0, 1]!.chip!;
        level.Field[0, 1]!.Hit(HitReason.BombExplosion);
        // The piece is dead within .1 second, while its picture effect must still be there .3
        // later and be gone within another second.
        game.Until(() => !content.IsAlive, limit: .1);
        game.Seconds(.3);
        Assert.True(level.Contents.Contains<IPictureEffect>());
        game.Until(() => !level.Contents.Contains<IPictureEffect>(), limit: 1);
    }

    [Fact]
    public void A_sponge_leaves_bubbles_where_there_is_room_for_one()
    {
        using var board = new BoardTest("""
            g b y .
            b # . p
            r r c p
            """, ('#', "Sponge"));
        board[1, 1].Hit(HitReason.BombExplosion);
        board.Seconds(.2);
        // Seven neighbours that aren't holes and the sponge's own cell make 8; the two p are out
        // of reach.
        Assert.Equal(8, board.Level.Field.all.Count(s => s.block is Bubble));
        // A chip goes with its bubble; taps and matches reach it.
        board.Tap(0, 0);
        Assert.Equal(6, board.Level.Field.all.Count(s => s.block is Bubble));
    }

    [Fact]
    public void The_refill_brings_no_more_gift_boxes_than_the_goal_wants()
    {
        using var board = new BoardTest("r r b b / g g r r / b b g g").Refill().Goal("GiftBoxGoal", "count=2");
        // With probability and condition at 1 the generators keep offering gift boxes, so it is
        // the goal's count of 2 that holds them back at the second refill.
        foreach (var slot in board.Design.slots)
            if (slot.GetSlotContent("Generator") is { } g) (g["probability_GiftBox"].Float, g["condition_GiftBox"].Float) = (1, 1);
        board.Tap(0, 2);
        Assert.Equal(2, board.Level.Contents.Count<GiftBox>());
        board.Tap(2, 0);
        Assert.Equal(2, board.Level.Contents.Count<GiftBox>());
    }
}
