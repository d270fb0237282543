using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Parlour.Game.Board;
using Parlour.Game.Player;

namespace Parlour.Game.Tournaments;

/// <summary>The leagues, the lowest first. Their names stand in the player's record.</summary>
public enum TournamentLeague { Wooden, Bronze, Silver, Gold, Emerald, Sapphire }

/// <summary>A tournament as its service describes it.</summary>
public sealed class TournamentSetting
{
    public DateTime countdownStartDate;
    public DateTime startDate;

    /// <summary>Nobody enters after this; the end if anybody may until then.</summary>
    public DateTime closeDate;
    public DateTime endDate;

    /// <summary>The key under which it arrived.</summary>
    [JsonIgnore] public string id = "";
    public string? androidVersion;
    public string? iosVersion;

    /// <summary>What earns progress in a level. The first condition of the first one gives the tournament its sign.</summary>
    public List<TournamentTarget>? targets;
    public TournamentRequirements? tournamentRequirements;
    public int progressRequiredToJoin;

    /// <summary>-1 for any number.</summary>
    public int maxParticipant = -1;

    /// <summary>"designer" for a points cup, which pays along the way.</summary>
    public string? type;
    public List<TournamentProgressPrize>? tournamentProgressPrizes;
    public List<TournamentPrize>? tournamentPrizes;

    /// <summary>What a league receives of each prize, in percent.</summary>
    public Dictionary<string, int>? rewardReduceRate;
    public string? name;
    public string? badgeUrl;
    public bool saveToPlayerData;
    public bool requiredFBLogin;

    /// <summary>Reads tournaments by their ids and leaves out those that can't be read. Throws <see cref="JsonException"/> for anything else.</summary>
    public static IReadOnlyDictionary<string, TournamentSetting> Read(string json)
    {
        var all = new Dictionary<string, TournamentSetting>();
        foreach (var (id, text) in JsonSerializer.Deserialize(json, TournamentJson.Default.DictionaryStringJsonElement) ?? [])
            try
            {
                all[id] = text.Deserialize(TournamentJson.Default.TournamentSetting) ?? throw new JsonException("It is empty");
                all[id].id = id;
            }
            catch (JsonException e) { GameApp.Current.Log.Once($"Tournament '{id}' can't be read: {e.Message}"); }
        return all;
    }
}

[JsonSourceGenerationOptions(IncludeFields = true, NumberHandling = JsonNumberHandling.AllowReadingFromString, Converters = [typeof(MicrosecondEpochConverter)])]
[JsonSerializable(typeof(Dictionary<string, JsonElement>)), JsonSerializable(typeof(TournamentSetting))]
sealed partial class TournamentJson : JsonSerializerContext;

public sealed class TournamentTarget
{
    /// <summary>All must hold.</summary>
    public List<TournamentGameCondition>? conditions;

    /// <summary>"value", "target" or a number.</summary>
    public string? progressGain;

    public static TournamentGameCondition? FirstOf(List<TournamentTarget>? targets) => targets?.FirstOrDefault()?.conditions?.FirstOrDefault();
}

/// <summary>Such as "destroy_tile_red >= 40", in the last level and so many before it.</summary>
public sealed class TournamentGameCondition
{
    static readonly string[] Signs =
        ["drill", "bomb", "battery", "red_tile", "green_tile", "blue_tile", "yellow_tile", "purple_tile", "cyan_tile", "gold_trophy", "next_checkpoint", "key_icon", "moves_icon"];

    public string? target;
    public int consecutive;

    /// <summary>"0" asks for nothing.</summary>
    public bool IsNull => target == "0";

    /// <summary>Null if nobody can read it, which is logged once.</summary>
    public (Status Status, string Operator, int Value)? Parts
    {
        get
        {
            if (target?.Split(' ') is [var name, var sign, var number] && Enum.TryParse<Status>(name, out var status) && (int)status >= 0 && (int)status < Signs.Length
                && int.TryParse(number, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)) return (status, sign, value);
            if (!IsNull) GameApp.Current.Log.Once($"'{target}' is no condition of a tournament");
            return null;
        }
    }

    public Status? Status => Parts?.Status;

    /// <summary>The picture of what it counts.</summary>
    public string Sign => Status is { } status ? Signs[(int)status] : "gold_trophy";
}

public sealed class TournamentRequirements
{
    public List<TournamentTarget>? tournamentTargetRequirements;
    public List<string>? tournamentCostRequirements;

    /// <summary>What entering costs; nothing if it is free.</summary>
    public IReadOnlyList<RegularData> Cost => PrizeTexts.Read(tournamentCostRequirements);
}

/// <summary>A prize on the way.</summary>
public sealed class TournamentProgressPrize
{
    public string? target;
    public List<string>? prizes;

    public int Target => int.TryParse(target, NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : 0;
}
