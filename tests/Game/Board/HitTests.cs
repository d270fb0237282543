/*
 * Checks what a hit does to layered boxes, covered chips and charges, and that the board can fall
 * again afterwards. Hits come either from a tap or straight from Hit on a slot, which returns the
 * score. Destruction takes time, so tests let a moment pass before they ask what is left. Several
 * watch gravityLockers, which hold back the fall while something goes off and have to be empty in
 * the end.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board;

public class HitTests
{
    static BoardTest Make(string rows) => new BoardTest(rows, ('#', "Box layer=3"), ('X', "Cover + SimpleChip color=Red"), ('*', "Charge")).WithTestPieces();

    [Fact]
    public void Matches_on_all_sides_take_one_layer_and_explosions_one_each()
    {
        using var board = Make("""
            r r r b b
            r # r p #
            r r r g y
            """);
        board.Tap(0, 0);
        // Eight reds go, four of them right beside the box, yet it loses one layer of three.
        Assert.Equal(2, ((Box)board[1, 1].chip!).layer);
        var box = (Box)board[4, 1].chip!;
        board[4, 1].Hit(HitReason.BombExplosion);
        board[4, 1].Hit(HitReason.BombExplosion);
        // Two explosions count one by one, from 3 to 2 to 1, and both steps were shown.
        Assert.Equal((1, "2 1"), (box.layer, string.Join(' ', box.Shown)));
    }

    /// <summary>
    /// Each case starts with three layers. Matching on the box's own slot destroys it although
    /// layer still reads 3; the vacuum takes all layers, and an explosion just one, so that only
    /// this box lives on.
    /// </summary>
    [Theory]
    [InlineData(HitReason.Matching, 3, 3)]
    [InlineData(HitReason.Vacuum, 9, 0)]
    [InlineData(HitReason.BombExplosion, 1, 2)]
    public void A_hit_takes_layers_and_scores_by_its_reason(HitReason reason, int score, int layersLeft)
    {
        using var board = Make("# r r");
        var box = (Box)board[0, 0].chip!;
        Assert.Equal(score, board[0, 0].Hit(reason));
        Assert.Equal(layersLeft, box.layer);
        board.Seconds(.1);
        Assert.Equal(reason == HitReason.BombExplosion, box.IsAlive);
    }

    [Fact]
    public void What_can_not_be_destroyed_yields_to_the_vacuum_only()
    {
        using var board = Make("# r r");
        var box = (Box)board[0, 0].chip!;
        box.canDestroy = false;
        // The tuple runs from left to right: the explosion scores nothing and leaves the box for
        // the vacuum.
        Assert.Equal((0, 3), (board[0, 0].Hit(HitReason.BombExplosion), board[0, 0].Hit(HitReason.Vacuum)));
        board.Seconds(.1);
        Assert.False(box.IsAlive);
    }

    [Fact]
    public void A_block_shields_its_chip_from_all_but_the_vacuum()
    {
        using var board = Make("X X g");
        board[0, 0].Hit(HitReason.Matching);
        board[1, 0].Hit(HitReason.Vacuum);
        board.Seconds(.1);
        // Matching took the first cover and left its red chip; the vacuum took the second together
        // with its chip.
        Assert.Equal("r _ g", board.Read());
    }

    [Fact]
    public void A_chip_is_seen_once_nothing_covers_it()
    {
        using var board = new BoardTest("O r r", ('O', "Lid + SimpleChip color=Blue")).WithTestPieces();
        // The stage has to be set before the board is first read, or the chip would be built
        // without a view to look at.
        board.Options = board.Options with { Stage = board.App.Scenes.Root.AddChild("Stage") };
        var chip = board[0, 0].chip!.View!;
        Assert.False(chip.Active);
        board[0, 0].Hit(HitReason.BombExplosion);
        board.Seconds(.1);
        Assert.True(chip.Active);
    }

    [Fact]
    public void Nothing_falls_while_a_bomb_goes_off_and_no_lock_stays()
    {
        using var board = Make("""
            g b c
            * y c
            r p g
            """);
        board.Press(0, 1);
        board.Seconds(.4);
        Assert.Equal("g b c / * y c / r p g", board.Read());
        board.Settle();
        // The charge takes itself and its neighbours g, r and y. Corner pieces b and p survive,
        // and b then drops by one.
        Assert.Equal("_ _ c / _ b c / _ p g", board.Read());
        Assert.True(board.Level.gravityLockers.IsEmpty);
    }

    [Fact]
    public void A_piece_replaced_while_it_is_destroyed_releases_the_board()
    {
        using var board = Make("""
            r b
            * y
            """);
        board.Press(0, 0);
        board.Seconds(.1);
        // Puts a new chip in the charge's slot while the charge is still going off, so its lock
        // has to be released although the piece has left the slot.
        board.Level.Field.Add(board.Content.Need("SimpleChip"), board[0, 0], ItemColor.Green);
        board.Settle(3);
        Assert.True(board.Level.gravityLockers.IsEmpty);
    }

    [Fact]
    public void A_fault_in_a_neighbour_leaves_no_slot_blocked()
    {
        using var board = Make("""
            b g y
            r r y
            """);
        board[0, 1].modifiers.Add(new Faulty());
        Assert.Throws<GameFailure>(() => board.Tap(0, 0));
        board.Settle();
        // The fault reaches the caller, but the two reds are gone all the same and b and g have
        // fallen into their cells.
        Assert.Equal("_ _ y / b g y", board.Read());
    }
}
