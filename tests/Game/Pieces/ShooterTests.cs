/*
 * Checks pieces that throw others onto the board when they are hit. The number thrown is bound to
 * what the goals still want, and a throw needs a chip to land on, in a place where it can be of
 * use. Tests hit the shooter directly or by a group beside it, wait for the flight and count what
 * has landed.
 */
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

public class ShooterTests
{
    const string Rows = """
        r r y b c
        # g p c y
        g g b y p
        y b p c b
        """;

    [Theory]
    [InlineData("SantaClausBag", "GiftBoxGoal", "GiftBox")]
    [InlineData("SantaClausBag CanMultiColored=1", "ColorGiftBoxGoal", "ColorGiftBox")]
    [InlineData("BubbleShooter", "BubbleShooterGoal", "Bubble")]
    public void It_throws_as_many_as_the_goals_want(string shooter, string goal, string thrown)
    {
        // The same pieces count for both goals.
        using var board = new BoardTest(Rows, ('#', shooter)).Goal(goal, "count=1").Goal(goal, "count=3");
        var told = 0;
        board.Level.Project.onSlotContentPrepareToDestroy.Add(_ => told++);
        // Two of its chips touch the bag.
        board.Tap(0, 1);
        // One match throws one piece although two chips touch the shooter. The three told are the
        // green chips of the group; a chip that a thrown piece replaces isn't announced.
        Assert.Equal((1, 3), (OnBoard(), told));
        for (var i = 0; i < 4; i++) board[0, 2].Hit(HitReason.BombExplosion);
        board.Seconds(1);
        // The goals of 1 and 3 share their pieces, so 3 are wanted and not 4. Four more hits
        // therefore add only two.
        Assert.Equal((3, 3), (OnBoard(), told));
        // One that goes isn't made up for: it was counted.
        var one = board.Level.Contents.GetAll<ISlotContent>(c => c.Name == thrown)[0];
        one.slot!.Hit(HitReason.BombExplosion);
        board[0, 2].Hit(HitReason.BombExplosion);
        board.Seconds(1);
        Assert.Equal(2, OnBoard());

        // Counts by the content a piece was made from, so one function serves gift boxes and
        // bubbles.
        int OnBoard() => board.Level.Contents.Count<ISlotContent>(original: board.Content.Need(thrown));
    }

    [Fact]
    public void Without_a_place_to_land_nothing_is_thrown_and_the_next_hit_throws()
    {
        using var board = new BoardTest("r r # / B . .", ('#', "SantaClausBag"), ('B', "Bomb")).Goal("GiftBoxGoal", "count=1");
        // The pair was all that could be landed on: the bomb that remains is no target. The hit
        // mustn't use up the gift, as the next one has to throw it.
        board.Tap(0, 1);
        Assert.Equal(0, board.Level.Contents.Count<GiftBox>());
        board.Level.Field.Add(board.Content.Need("SimpleChip"), board[1, 1]);
        board[2, 1].Hit(HitReason.BombExplosion);
        board.Seconds(1);
        Assert.Equal("GiftBox", board[1, 1].chip?.Name);
    }

    // In the first board new chips come only at the right; in the second one only there a chip has others beside it.
    [Theory]
    [InlineData("T T # # y b / g b y c p g / c p b g r c", 2, 2, 4, 4)]
    [InlineData("# . g . b . r . y y p", 0, 0, 3, 8)]
    public void Nothing_lands_where_no_chips_ever_come_or_none_can_be_matched(string rows, int x, int y, int count, int from)
    {
        using var board = new BoardTest(rows, ('#', "SantaClausBag"), ('T', "Toaster")).Refill().Goal("GiftBoxGoal", $"count={count}");
        for (var i = 0; i < count; i++) board[x, y].Hit(HitReason.BombExplosion);
        board.Seconds(1);
        // All gifts must lie at x from or beyond. In the second row those are just the three cells
        // 8 to 10, one for each hit.
        Assert.Equal(count, board.Level.Contents.Count<GiftBox>(g => g.slot!.x >= from));
    }

    [Fact]
    public void A_gift_that_lands_on_the_last_pair_ends_the_level()
    {
        using var board = new BoardTest("# r r . p p", ('#', "SantaClausBag")).Goal("GiftBoxGoal", "count=1");
        // The gift replaces one of the two p, so no pair is left to tap and the level is lost.
        board.Tap(1, 0);
        Assert.Equal(LevelOutcome.Lost, board.Level.Outcome);
    }
}
