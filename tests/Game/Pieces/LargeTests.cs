/*
 * Checks pieces that cover two by two cells, where one match or blast can touch several cells at
 * once. In the board text # is the upper left cell and the _ around it belong to the piece, so a
 * hit on any of the four reaches the same object. Tests compare its layers with what the goal
 * shows, also while an icon is still flying to the counter.
 */
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

/// <summary>Blockers over two by two cells.</summary>
public class LargeTests
{
    // The group of red chips touches the piece in three places; then an explosion reaches two of its cells.
    [Theory]
    [InlineData("Cup", 9, 6, 4)]
    [InlineData("GiantPiggyBank", 3, 3, 2)]
    [InlineData("LavaLamp layer=4 color=Red", 4, 3, 2)]
    [InlineData("LavaLamp layer=4 color=Blue", 4, 4, 3)]
    public void A_large_piece_counts_hits_in_its_own_way(string piece, int whole, int matched, int blown)
    {
        using var board = new BoardTest("# _ r y / _ _ r y / g r r y / b b g g", ('#', piece));
        var large = (LargeBlocker)board[0, 3].chip!;
        Assert.Equal(whole, large.layer);
        // The cup loses a layer for each of the three touches, 9 to 6. The red lamp loses one for
        // the whole match, and the blue lamp and the piggy bank lose none.
        board.Tap(2, 3);
        Assert.Equal(matched, large.layer);
        board.Level.Field.Add(board.Content.Need("Bomb"), board[2, 2]);
        // The bomb reaches (1, 2) and (1, 3), both cells of the piece: two layers for the cup, one
        // for the others. It is hit before time runs, so it can't fall first.
        board[2, 2].Hit(HitReason.Reaction);
        board.Seconds(1);
        Assert.Equal(blown, large.layer);
        Assert.Equal(large is IHoldsMany ? blown : 0, board.Level.GetTotal(large.Name));
    }

    [Theory]
    [InlineData("Cup", 18, 9)]
    [InlineData("LavaLamp layer=3", 6, 3)]
    public void The_counter_shows_what_is_left_also_when_a_whole_piece_goes(string piece, int all, int half)
    {
        using var board = new BoardTest("# _ . # _ . y / _ _ . _ _ . y", ('#', piece)).Goal(piece.Split(' ')[0] + "Goal");
        var goal = board.Session.goals[0];
        // The preview is worked out from the design and must agree with the running goal: two cups
        // of 9 make 18, two lamps of 3 make 6.
        Assert.Equal(all, goal.GetPreview(board.Design, board.Design.goals[0], [])[0].Left);
        Assert.Equal(all, goal.GetItems()[0].Left);
        // This is the lower right cell of the first piece. A vacuum takes all its layers at once,
        // so half of the total goes.
        board[1, 0].Hit(HitReason.Vacuum);
        board.Seconds(.1);
        Assert.Equal(half, goal.GetItems()[0].Left);
        board[3, 1].Hit(HitReason.Vacuum);
        board.Seconds(.1);
        Assert.Equal((0, true), (goal.GetItems()[0].Left, goal.IsComplete()));
    }

    [Fact]
    public void A_match_breaks_the_lamp_of_its_colour()
    {
        using var board = new BoardTest("b b y / # _ y / _ _ r / r r g / g g g", ('#', "LavaLamp layer=3"));
        board.Design.colorCount = 3;
        board.Options = board.Options with { Colors = [ItemColor.Red, ItemColor.Green, ItemColor.Blue] };
        var lamps = (LavaLamp)board[0, 3].chip!;
        // The lamps take the colours of the options in their order, one for each layer. The
        // matches then remove blue and red by colour, while the explosion breaks the green one
        // that is left.
        Assert.Equal([ItemColor.Red, ItemColor.Green, ItemColor.Blue], lamps.Lamps);
        board.Tap(0, 4);
        Assert.Equal([ItemColor.Red, ItemColor.Green], lamps.Lamps);
        board.Tap(0, 1);
        Assert.Equal([ItemColor.Green], lamps.Lamps);
        lamps.slot!.Hit(HitReason.BombExplosion);
        board.Seconds(.1);
        Assert.False(lamps.IsAlive);
    }

    [Theory]
    [InlineData("Cup")]
    [InlineData("LavaLamp layer=1")]
    [InlineData("WoodConveyor")]
    public void The_last_one_counts_until_its_icon_has_landed(string piece)
    {
        using var board = new BoardTest("# _ . y / _ _ . y", ('#', piece)).Goal(piece.Split(' ')[0] + "Goal");
        board.Options = board.Options with { Host = new WithCounters() };
        var (goal, shown) = (board.Session.goals[0], new List<int>());
        // Notes what the counter shows each time a layer goes. It must be 1 throughout, since 0
        // may only appear when the icon has landed.
        board.Level.Project.onChipDestroyLayer.Add((_, _) => shown.Add(goal.GetItems()[0].Left));
        board.Level.Contents.GetAll<LayeredBlocker>().Single().Hit(HitReason.Vacuum);
        board.Until(() => board.Level.Contents.Contains<CollectionEffect>());
        Assert.Equal([1], shown.Distinct());
        board.Until(() => goal.GetItems()[0].IsComplete);
        Assert.True(board.Level.targetCollectionLockers.IsEmpty);
    }

    sealed class WithCounters : LevelHost
    {
        /// <summary>
        /// Gives each goal a counter to fly to; the tests don't look at the place, so zero will do.
        /// </summary>
        public override Func<System.Numerics.Vector2> CounterOf(ILevelGoal goal, ItemColor color) => () => default;
    }
}
