using System.Text.Json;
using System.Text.Json.Serialization;
using Parlour.Game.Shell;

namespace Parlour.Game.Schedule;

/// <summary>
/// Which of the timed events may run, and what isn't built into the program about them. For each event, by its code, there is a switch such as
/// "tWE" and for each store the lowest version of the program, such as "mVWEG".
/// </summary>
public sealed class RemoteEventData
{
    public int version;

    /// <summary>The chests of the weekend: small, medium, large.</summary>
    public List<ChestReward> WERewards = [];

    /// <summary>What the level of the day pays, by days in a row.</summary>
    public List<string> LOTDRewards = [];
    public int MCTarget;
    public string MCReward = "";

    /// <summary>The level from which on first attempts are rewarded.</summary>
    public int OSELevel;

    /// <summary>In cheat mode: the code of an event that runs whatever the rest says.</summary>
    public string debug = "";
    public string weeklySet = "";

    [JsonExtensionData] public Dictionary<string, JsonElement> Switches { get; set; } = [];

    readonly Dictionary<string, bool> forced = [];

    /// <summary>Whether an event is on, and this program new enough for it.</summary>
    public bool CanRun(string code)
        => IsForced(code) || IsOn(code) && MinVersion(code) is { } version && Version.TryParse(version, out _) && Utilities.IsCurrentVersionEnough(version);

    /// <summary>In cheat mode one event runs whatever the day.</summary>
    public bool IsForced(string code) => Settings.cheatActivate && code != "" && debug == code;

    public bool IsOn(string code) => forced.TryGetValue(code, out var on) ? on : Switches.TryGetValue("t" + code, out var value) && value.ValueKind == JsonValueKind.True;

    /// <summary>Switches an event on or off for this run; for makers.</summary>
    public void Force(string code, bool on) => forced[code] = on;

    string? MinVersion(string code)
    {
        var store = Settings.targetPlatform switch { TargetPlatform.Amazon => "A", TargetPlatform.GooglePlay => "G", _ => "H" };
        return Switches.TryGetValue($"mV{code}{store}", out var value) && value.ValueKind == JsonValueKind.String ? value.GetString() : null;
    }
}

/// <summary>A chest that opens with so many won levels. Its text has groups between "|", each with the prizes to draw from between ",".</summary>
public sealed record ChestReward(int target, string rewardString);

[JsonSourceGenerationOptions(IncludeFields = true, ReadCommentHandling = JsonCommentHandling.Skip)]
[JsonSerializable(typeof(RemoteEventData))]
public sealed partial class RemoteEventJson : JsonSerializerContext;
