/*
 * Holds the part of the record that PlayerData writes under "social", mostly dictionaries that are
 * null until completion has run. RecordTimes visits none of its dates, so the lastUpdate times
 * stay as they were when the game clock is corrected.
 */
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

#pragma warning disable CS8618 // Completion fills what has no question mark before anybody reads the record.

/// <summary>Mail, friends and invitations. Written in this order.</summary>
public sealed class SocialData
{
    [JsonPropertyName("a")] public DateTime lastUpdateUserMails;
    [JsonPropertyName("b")] public DateTime lastUpdateAdminMails;
    [JsonPropertyName("c")] public Dictionary<string, Mail> adminMails;
    [JsonPropertyName("d")] public Dictionary<string, int> receivedAdminMails;
    [JsonPropertyName("e")] public Dictionary<string, Friend> friends;
    [JsonPropertyName("f")] public DateTime lastUpdateFriendList;
    [JsonPropertyName("g")] public Dictionary<string, Mail> userMails;
    [JsonPropertyName("h")] public Dictionary<string, string> invitedFriends;
}
