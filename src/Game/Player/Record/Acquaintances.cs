/*
 * Holds the data of letters and friends, stored in JSON under single letters. The letters are the
 * stored format: a field can be renamed freely, but a changed letter no longer finds older data.
 * The values are public fields, which System.Text.Json includes only when told to, as RecordJson
 * does with IncludeFields.
 */
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

/// <summary>A letter from a friend or from the game's makers. Dates are milliseconds since 1970.</summary>
public sealed class Mail
{
    /// <summary>
    /// Neither this nor mailLocation is in the JSON, so whoever reads a letter must set both
    /// afterwards.
    /// </summary>
    [JsonIgnore] public string? id;
    [JsonIgnore] public MailLocation mailLocation;
    [JsonPropertyName("a")] public string? senderID;
    [JsonPropertyName("b")] public string? facebookID;
    [JsonPropertyName("c")] public string? sender;
    [JsonPropertyName("d")] public List<string>? items;
    [JsonPropertyName("e")] public MailType type;
    [JsonPropertyName("f")] public string? title;
    [JsonPropertyName("g")] public string? message;
    /// <summary>
    /// Being a long, it bypasses the DateTime converters; MicrosecondEpochConverter.ToDate makes a
    /// date of such a number.
    /// </summary>
    [JsonPropertyName("h")] public long date;
    [JsonPropertyName("i")] public bool readStatus;
    [JsonPropertyName("j")] public string? titleLocalizeKey;
    [JsonPropertyName("k")] public string? messageLocalizeKey;
}

/// <summary>Dates are milliseconds since 1970.</summary>
public sealed class Friend
{
    [JsonIgnore] public string? id;
    [JsonPropertyName("a")] public string? name;
    [JsonPropertyName("b")] public long lastAskLives;
    [JsonPropertyName("c")] public long lastSendLives;
    [JsonPropertyName("d")] public long friendSince;
    /// <summary>
    /// Text, unlike User.level; a bare JSON number here makes reading fail.
    /// </summary>
    [JsonPropertyName("f")] public string? level;
    [JsonPropertyName("g")] public string? facebookId;
    [JsonPropertyName("h")] public long lastUpdateProfile;
    [JsonPropertyName("i")] public string? challengeLevel;
    [JsonPropertyName("j")] public string? currentVersion;
    [JsonPropertyName("k")] public bool hasClaimedReferralReward;
    [JsonPropertyName("l")] public bool isInvited;
    [JsonPropertyName("m")] public bool isInviter;
}
