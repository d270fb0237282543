using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Parlour.Game.Player;

namespace Parlour.Game.Online;

/// <summary>Things for the free room that are new since some date.</summary>
public sealed class LatestData
{
    public List<string>? latestData;

    /// <summary>The server's time of the list, in milliseconds since 1970.</summary>
    public long uTime;
}

/// <summary>The forms in which servers answer. Dates are milliseconds since 1970.</summary>
[JsonSourceGenerationOptions(IncludeFields = true, NumberHandling = JsonNumberHandling.AllowReadingFromString, Converters = [typeof(MicrosecondEpochConverter)])]
[JsonSerializable(typeof(JsonNode))]
[JsonSerializable(typeof(TeamInfo))]
[JsonSerializable(typeof(Dictionary<string, TeamChat>))]
[JsonSerializable(typeof(WClaimGiftData))]
[JsonSerializable(typeof(UserTournamentData))]
[JsonSerializable(typeof(LeaderboardData))]
[JsonSerializable(typeof(LatestData))]
[JsonSerializable(typeof(PublicData))]
[JsonSerializable(typeof(CustomReportingData))]
[JsonSerializable(typeof(Dictionary<string, string>))]
public sealed partial class OnlineJson : JsonSerializerContext;
