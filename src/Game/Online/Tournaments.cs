namespace Parlour.Game.Online;

/// <summary>A player's entry in a tournament.</summary>
public sealed class UserTournamentData
{
    /// <summary>The final one; -1 until there is one.</summary>
    public int rank = -1;
    public string? userId;
    public string? room;
    public int progress;
    public string? facebookId;
    public string? playerName;
    public bool hasClaimed;
    public bool hasJoined;
    public bool hasFreeDecor;
    public string? currentLeague = "";
    public int progressClaimed;
}

/// <summary>The table of a league.</summary>
public sealed class LeaderboardData
{
    /// <summary>It is last month's.</summary>
    public bool previous;
    public List<UserLeaderboardData>? leaderboard;
    public UserLeaderboardData? currentPlayerData;
    public int currentPlayerRank = -1;
}

/// <summary>A line of it.</summary>
public sealed class UserLeaderboardData
{
    public int rank = -1;
    public string? _id;
    public int progress;
    public string? facebookId;
    public string? name;
    public bool hasFreeDecor;
    public int prevRank = -1;
}
