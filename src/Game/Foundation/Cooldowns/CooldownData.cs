using System.Text.Json.Serialization;

namespace Parlour.Game.Foundation;

/// <summary>Names a timer. The numbers are given by the features that use one.</summary>
public enum CooldownID;

/// <summary>A saved timer.</summary>
public sealed class CooldownData
{
    [JsonPropertyName("a")] public CooldownID id;
    [JsonPropertyName("b")] public DateTime startDate;

    /// <summary>Minutes, or one of the calendar rules.</summary>
    [JsonPropertyName("c")] public float duration;
}
