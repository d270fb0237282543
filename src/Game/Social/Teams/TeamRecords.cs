using System.Text.Json.Serialization;
using Parlour.Game.Online;

namespace Parlour.Game.Social;

/// <summary>A member of a team.</summary>
public sealed class TeamMember(string id)
{
    /// <summary>Who was helped with lives this week.</summary>
    public Dictionary<string, int> helps { get; init; } = [];
    public string id { get; } = id;
    public UserData userData { get; } = new(id);

    public int Level => userData.PlayerPublicData.currentLevelPlayed;
}

/// <summary>Where the player stands with teams.</summary>
public sealed record PlayerTeamStatus
{
    /// <summary>Empty for who is in none.</summary>
    public string teamId = "";

    /// <summary>Teams that the player has asked to join.</summary>
    public Dictionary<string, long> pendingTeams = [];

    /// <summary>How often the player has left a team.</summary>
    public int leaveCounter;
    [JsonPropertyName("ap")] public int activePoint;
    public DateTime lastAskedLives, lastLeave;
}
