namespace Parlour.Game.Online;

/// <summary>A player's entry in a tournament.</summary>
public sealed class UserTournamentData
{
    public int rank;
    public string? userId;
    public string? room;
    public int progress;
    public string? facebookId;
    public string? playerName;
    public bool hasClaimed;
    public bool hasJoined;
    public bool hasFreeDecor;
    public string? currentLeague;
    public int progressClaimed;
}

/// <summary>The table of a league.</summary>
public sealed class LeaderboardData
{
    /// <summary>It is last month's.</summary>
    public bool previous;
    public List<UserLeaderboardData>? leaderboard;
    public UserLeaderboardData? currentPlayerData;
    public int currentPlayerRank;
}

/// <summary>A line of it.</summary>
public sealed class UserLeaderboardData
{
    public int rank;
    public string? _id;
    public int progress;
    public string? facebookId;
    public string? name;
    public bool hasFreeDecor;
    public int prevRank;
}
