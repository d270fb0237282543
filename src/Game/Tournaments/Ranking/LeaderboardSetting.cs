namespace Parlour.Game.Tournaments;

/// <summary>A month's ranking: when it runs, and what its best receive.</summary>
public sealed class LeaderboardSetting
{
    public DateTime startDate;
    public DateTime endDate;

    /// <summary>Such as "january_2027"; whoever makes the settings gives it.</summary>
    public string id = "";
    public string? androidVersion;
    public string? iosVersion;
    public string? name;
    public bool internalTesting;
    public List<TournamentPrize>? leaderboardPrizes;

    public bool IsRunning(DateTime now) => startDate <= now && now <= endDate;
}
