namespace Parlour.Game.Player;

/// <summary>Things that a profile counts.</summary>
public enum ItemID
{
    coin = 0, life = 1, lifeslot = 2,
    extramoves = 10, paint = 11, surprise = 12, pearl = 13, spin = 14,
    hammer = 100, firework = 101, shuffle = 102, saw = 103,
}

/// <summary>How a player has done in each level.</summary>
public class User
{
    /// <summary>All attempts at one level.</summary>
    public sealed class LevelStatistic
    {
        public int bestScore, totalCount, succeededCount, failedCount, escapedCount;
        public bool complete => bestScore > 0;
    }

    public Dictionary<int, LevelStatistic> sessions { get; } = [];
    public string facebookID { get; set; } = "";
    public string name { get; set; } = "";

    /// <summary>The one after the highest that was completed; 1 at first.</summary>
    public int level => 1 + sessions.Where(s => s.Value.complete).Select(s => s.Key).DefaultIfEmpty(0).Max();

    public int GetScore(int level) => sessions.GetValueOrDefault(level)?.bestScore ?? 0;
}
