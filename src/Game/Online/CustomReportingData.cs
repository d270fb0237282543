/*
 * Holds one report as plain public fields, which reach the JSON only because OnlineJson lists the
 * type and includes fields; the attributes, not the C# names, set the keys.
 */
using System.Text.Json.Serialization;

namespace Parlour.Game.Online;

/// <summary>One report on a player, as the server's tables name its parts.</summary>
public struct CustomReportingData
{
    [JsonPropertyName("DateTime")] public DateTime dateTime;
    /// <summary>
    /// A string left unset is null and is still written, as the JSON options leave nothing out.
    /// </summary>
    [JsonPropertyName("PlayerID")] public string? userID;
    [JsonPropertyName("Market")] public string? market;
    [JsonPropertyName("Geo")] public string? location;
    [JsonPropertyName("Source")] public string? source;
    [JsonPropertyName("AFStatus")] public string? afStatus;
    /// <summary>
    /// Zero is also what an unset number holds, so a reader can't tell the two apart. When read,
    /// "12" in quotes counts as 12.
    /// </summary>
    [JsonPropertyName("CurrentLevel")] public int level;
    [JsonPropertyName("EventName")] public string? eventName;
    [JsonPropertyName("GemChange")] public int gemChange;

    /// <summary>In US dollars.</summary>
    [JsonPropertyName("MoneySpentUSD")] public float moneySpent;
    [JsonPropertyName("CurrentScene")] public string? currentScene;
    [JsonPropertyName("CurrentRoom")] public int currentRoom;
    [JsonPropertyName("GemOwned")] public int gemOwned;
    [JsonPropertyName("TournamentID")] public string? tournamentID;
    [JsonPropertyName("TournamentScore")] public int tournamentScore;
    [JsonPropertyName("GameMode")] public string? gameMode;
    /// <summary>
    /// Unset flags go out as false.
    /// </summary>
    [JsonPropertyName("FinishSeasonalDecor")] public bool finishSeasonalDecor;
    [JsonPropertyName("FinishAllSeasonalDecor")] public bool finishAllSeasonalDecor;
    [JsonPropertyName("ClaimedAllSeasonalDecor")] public bool claimAllSeasonalDecor;
    [JsonPropertyName("FBConnected")] public bool fbConnected;
}
