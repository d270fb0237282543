using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

/// <summary>Names of timers; they come as numbers.</summary>
public enum CooldownID;

public sealed class CooldownData
{
    [JsonPropertyName("a")] public CooldownID id;
    [JsonPropertyName("b")] public DateTime startDate;
    [JsonPropertyName("c")] public float duration;
}
