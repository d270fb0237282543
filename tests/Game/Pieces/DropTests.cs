/*
 * Checks pieces that count when they leave the board: cacti that drop out at the bottom, balloons
 * that rise one cell a turn, and ingredients that come down to a holder. DropSlot marks the way
 * out and shares its cell with an ordinary chip at the start. Most tests tap and look at the
 * settled board, while one stops in the middle of a swap.
 */
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

/// <summary>What the player brings out of the board.</summary>
public class DropTests
{
    [Theory]
    [InlineData("Cactus", "# _ . y / v r . y")]
    [InlineData("BigCactus", "# _ . y / _ _ . y / v r . y")]
    [InlineData("BigCactus", "# _ . y / _ _ . y / r v . y")]
    public void A_drop_item_survives_every_hit_and_leaves_where_it_can_drop_out(string piece, string rows)
    {
        using var board = new BoardTest(rows, ('#', piece), ('v', "DropSlot + SimpleChip color=Red")).Goal(piece + "Goal");
        var item = (IChip)board.Level.Contents.GetAll<IDropItem>().Single();
        // No kind of hit may remove the item or win the level. Only the tap below does, by
        // clearing the red pair under it.
        foreach (var reason in Enum.GetValues<HitReason>()) item.slot!.Hit(reason);
        board.Seconds(.2);
        Assert.Equal((true, LevelOutcome.Open), (item.IsAlive, board.Level.Outcome));
        // A big cactus covers two columns, and a drop slot under either one is enough, as the last
        // two rows of data show.
        board.Tap(0, 0);
        Assert.Equal(LevelOutcome.Won, board.Level.Outcome);
        Assert.DoesNotContain(board.Level.Field.all, s => s.chip == item);
    }

    // The balloon is O. It stands in the second row of the first column; turns are tapped far away.
    [Theory]
    [InlineData("g", true)]
    [InlineData("c", true)]
    [InlineData("O", false)]
    [InlineData("B", false)]
    [InlineData("q", false)]
    [InlineData("#", false)]
    [InlineData("u", false)]
    [InlineData("s", false)]
    [InlineData(".", false)]
    public void A_balloon_changes_places_only_with_what_gives_way(string above, bool rises)
    {
        using var board = new BoardTest($"{above} . y / O . y / b . g / p . g",
            ('O', "Balloon"), ('c', "Cactus"), ('B', "Bomb"), ('q', "Cage + SimpleChip color=Red"), ('#', "IronCrate"), ('u', "UndeadBlocker"), ('s', "Sand + SimpleChip color=Red"));
        board.Tap(2, 2);
        // With a second balloon above, the top cell holds a balloon anyway, so the cell below is
        // looked at instead. A hole has no slot, hence the null check.
        Assert.Equal(rises ? "Balloon" : "SimpleChip", board.Level.Field[0, above == "O" ? 1 : 3]?.chip is Balloon ? "Balloon" : "SimpleChip");
        Assert.Equal(!rises, board[0, 2].chip is Balloon);
    }

    [Fact]
    public void A_balloon_rises_until_it_is_let_out_but_not_in_a_turn_that_takes_something_from_below_it()
    {
        using var board = new BoardTest("^ . g g / b . r r / r . p p / O . g g / y y b b", ('O', "Balloon"), ('^', "DropSlot + SimpleChip color=Green")).Refill().Goal("BalloonGoal");
        var balloon = board.Level.Contents.GetAll<Balloon>().Single();
        // Takes the y below the balloon, so it falls from 1 to 0 and doesn't rise in this turn.
        board.Tap(0, 0);
        Assert.Equal(0, balloon.slot!.y);
        for (var y = 1; y < 4; y++)
        {
            // The pairs at the right come down one row a turn, so the same cell can be tapped
            // again. The balloon climbs to 1, 2 and 3, and the fourth turn brings it to the drop
            // slot at 4.
            board.Tap(2, 0);
            Assert.Equal(y, balloon.slot.y);
        }
        board.Tap(2, 0);
        Assert.Equal(LevelOutcome.Won, board.Level.Outcome);
    }

    [Fact]
    public void What_is_taken_while_a_balloon_rises_does_not_come_back()
    {
        using var board = new BoardTest("r . g g / O . y y / b . p p", ('O', "Balloon"));
        var chip = board[0, 2].chip!;
        board.Press(2, 2);
        // Stops while the two are changing places: the balloon already has the upper slot and the
        // chip is still on its way to the lower one, where the hit must find it.
        board.Until(() => board[0, 2].chip is Balloon);
        Assert.True(chip.falling);
        board[0, 1].Hit(HitReason.BombExplosion);
        board.Settle();
        Assert.False(chip.IsAlive);
        Assert.DoesNotContain(board.Level.Field.all, s => s.chip is { IsAlive: false });
    }

    [Fact]
    public void Ingredients_on_holders_go_together()
    {
        using var board = new BoardTest("I I g I p / y h h b p", ('I', "Ingredient"), ('h', "IngredientHolder + SimpleChip color=Red")).Goal("IngredientGoal", "target=3 active=3");
        var elsewhere = board[3, 1].chip!;
        Assert.Equal(0, board[3, 1].Hit(HitReason.BombExplosion));
        board.Tap(1, 0);
        var goal = board.Session.goals[0];
        // The ingredient over the left holder falls onto it and is taken, so 3 become 2. The one
        // at (0, 1) stands on y and stays, as does the one that was hit by the explosion.
        Assert.Equal((true, 2, 2, "I _ _ I p / y _ g b p"), (elsewhere.IsAlive, goal.GetCurrentTargetLeft(), goal.GetItems()[0].Left, board.Read()));
    }

    [Fact]
    public void The_refill_brings_ingredients_as_long_as_the_goal_wants_them()
    {
        using var board = new BoardTest(string.Join('/', Enumerable.Repeat("? ? ? ? ?", 4)) + "/ h h h h h", ('h', "IngredientHolder + SimpleChip")).Refill().Goal("IngredientGoal", "target=7 active=2");
        (board.Design.colorCount, board.Design.movesCount) = (3, 300);
        // Lets the generators bring ingredients whenever they may, so that the limit comes from
        // the goal: two at a time and seven in all.
        foreach (var slot in board.Design.slots)
            if (slot.GetSlotContent("Generator") is { } g) g["condition_Ingredient"].Float = 1;
        var (most, gone) = (0, 0);
        board.Level.Project.onSlotContentDestroyed.Add(c => gone += c is IngredientChip ? 1 : 0);
        while (board.Level.Outcome == LevelOutcome.Open)
        {
            // Counted between turns, when the board has settled.
            most = Math.Max(most, board.Level.Contents.Count<IngredientChip>());
            board.Level.Rule.Play(LevelPlayers.Greedy(board.Level)!);
            board.Settle();
        }
        Assert.Equal((LevelOutcome.Won, 2, 7, 0), (board.Level.Outcome, most, gone, board.Level.Contents.Count<IngredientChip>()));
    }
}
