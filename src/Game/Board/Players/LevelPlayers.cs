/*
 * Chooses among the moves that the rule finds, Random by a weighted draw and Greedy by the highest
 * worth. For Greedy, WorthOf adds up what the open goals give for the burst slots and the
 * neighbours they affect, with extra for bombs. Both draw on level.Random.
 */
namespace Parlour.Game.Board;

/// <summary>Players without eyes, of different skill.</summary>
public static class LevelPlayers
{
    /// <summary>Makes any move; large ones more often, as they are easier to hit.</summary>
    public static Move? Random(Level level)
    {
        var moves = level.Rule.FindMoves().ToList();
        // Each move weighs as much as its burst has slots: with bursts of 3 and 5, a draw of 0 to
        // 2 takes the first, 3 to 7 the second.
        var left = level.Random.Next(Math.Max(1, moves.Sum(m => m.Burst.Count)));
        return moves.Find(m => (left -= m.Burst.Count) < 0);
    }

    /// <summary>Does what serves the goals best now, and makes bombs; never plans ahead.</summary>
    public static Move? Greedy(Level level)
    {
        (Move? Move, double Worth) best = (null, double.MinValue);
        foreach (var move in level.Rule.FindMoves())
        {
            // Lower ones mix the board more.
            var worth = WorthOf(level, move) + level.Random.NextDouble() * .5 - move.Way[0].y * .05;
            if (worth > best.Worth) best = (move, worth);
        }
        return best.Move;
    }

    static double WorthOf(Level level, Move move)
    {
        var touched = new HashSet<Slot>();
        double worth = move.Burst.Count * .1;
        foreach (var slot in move.Burst)
        {
            if (slot.GetCurrentContent() is IBomb)
            {
                worth += WorthOfBomb(level, slot);
                continue;
            }
            worth += Worth(level, slot);
            // The touched check comes last, so a neighbour is marked only once it feels a chip,
            // and then counts a single time per move.
            foreach (var side in Utils.straightSides)
                if (slot[side] is { } near && near.GetCurrentContent() is INeighbour felt && slot.chip is { } chip && felt.Feels(chip) && touched.Add(near)) worth += Worth(level, near);
        }
        // A burst of 5 that makes a bomb gains 4 + 2.5 = 6.5.
        return move.Bomb != null ? worth + 4 + move.Burst.Count * .5 : worth;
    }

    static double WorthOfBomb(Level level, Slot slot)
    {
        var worth = 1.9;
        foreach (var side in Utils.allSides)
            if (slot[side] is { } near) worth += near.GetCurrentContent() is IBomb ? 8 : Worth(level, near);
        return worth;
    }

    static double Worth(Level level, Slot slot) => level.Session.goals.Sum(g => g.IsComplete() ? 0 : g.GetAssess(slot));
}
