/*
 * Holds the part of the record that PlayerData writes under "public", so anything added here is
 * meant for others to see. The keys are the saved format and must stay with their fields.
 * Collections are null until completion has run.
 */
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

#pragma warning disable CS8618 // Completion fills what has no question mark before anybody reads the record.

/// <summary>What other players may see. Written in this order.</summary>
public sealed class PublicData
{
    [JsonPropertyName("a")] public string? playerName;
    [JsonPropertyName("b")] public int currentLevelPlayed;
    [JsonPropertyName("c")] public List<bool> roomUnlocked;
    /// <summary>
    /// RecordTimes leaves this alone, so a clock correction doesn't move it.
    /// </summary>
    [JsonPropertyName("d")] public DateTime lastTimePlayed;
    [JsonPropertyName("e")] public int currentRoom;
    [JsonPropertyName("g")] public string? facebookId;
    [JsonPropertyName("h")] public Dictionary<string, int> tournamentParticipated; // what old versions paid, by tournament
    [JsonPropertyName("i")] public string? country;
    [JsonPropertyName("j")] public int currentRoomFreeDecor;
    [JsonPropertyName("fd")] public bool hasUploadedFreeDecor;
    [JsonPropertyName("t")] public string? teamId;
}
