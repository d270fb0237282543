/*
 * Follows a level from its winning tap through the bonus that uses up the moves left. Won prepares
 * a board whose goal is met by tapping the red pair; the tests then choose moves, refill and
 * bonus, and count events until the board rests.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

public class BonusTests
{
    /// <summary>
    /// The two r at the top left are the only pair, so the tap at (0, 3) is the one that wins.
    /// </summary>
    const string Board = "r r b g y / b y g b g / y g b y b / g b y g y";

    [Fact]
    public void Moves_left_become_bombs_eight_at_a_time_and_then_coins()
    {
        using var board = Won(Board, moves: 13).Refill();
        var (made, coins, explosions) = (new List<int>(), 0, new List<double>());
        board.Level.Project.onBonusCoin.Add(_ => coins++);
        board.Level.Project.onMovesChanged.Add(made.Add);
        board.Level.Project.onSlotContentPrepareToDestroy.Add(c => { if (c is IBomb) explosions.Add(board.App.Time.Now); });
        board.Tap(0, 3);
        Assert.Equal(LevelOutcome.Won, board.Level.Outcome);
        // The winning tap takes one of 13 moves; the other 12 give 12 bombs and 12 coins, in a
        // batch of eight and one of four. Hence the gap looked for between explosions 7 and 8,
        // counted from 0.
        Assert.Equal((0, 12, 12, 62), (board.Session.GetMovesCount(), coins, explosions.Count, board.Level.Rule.bonusCoins));
        Assert.True(explosions[8] - explosions[7] > .5);      // the board falls in between
    }

    [Theory]
    [InlineData("BombBonus", "r r . # / # # . #", 0)]      // no plain chip is left to become a bomb
    [InlineData("AirstrikeBonus", Board, 19)]
    public void A_won_level_ends_whatever_is_on_the_board(string bonus, string rows, int coins)
    {
        using var board = Won(rows, moves: 20);
        board.Design.bonus = board.Content.Need(bonus);
        // The expected number is counted down by each coin and must end at exactly 0: 19 for 20
        // moves less the tap.
        board.Level.Project.onBonusCoin.Add(_ => coins--);
        board.Tap(0, rows == Board ? 3 : 1);
        Assert.Equal((LevelOutcome.Won, 0, 0), (board.Level.Outcome, board.Session.GetMovesCount(), coins));
    }

    /// <summary>
    /// The level is still open when this returns; it is won by the first tap on the pair.
    /// </summary>
    static BoardTest Won(string rows, int moves)
    {
        var board = new BoardTest(rows, ('#', "IronCrate")).Goal("ColorGoal", "count=1 count_0=2");
        board.Options = board.Options with { HasBonus = true };
        board.Design.movesCount = moves;
        return board;
    }
}
