/*
 * Describes one placed or stored item in PrivateData.freeDecorSaveDatas. The JSON keys are the
 * saved format and must stay with their fields. RecordTimes doesn't visit dateBought, so a clock
 * correction leaves it alone.
 */
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

/// <summary>A free-decor item that the player owns, and where it stands.</summary>
public sealed class FreeDecorSaveData
{
    [JsonPropertyName("a")] public string? uniqueId;
    [JsonPropertyName("b")] public int categoryIdx;
    [JsonPropertyName("c")] public int variantIdx;
    [JsonPropertyName("d")] public string? position;
    [JsonPropertyName("e")] public int sortingOrder;
    [JsonPropertyName("h")] public string? scale;
    [JsonPropertyName("i")] public bool flip;
    [JsonPropertyName("j")] public int freeDecorRoom;
    [JsonPropertyName("k")] public bool hasPlaced;
    [JsonPropertyName("l")] public DateTime dateBought;
}
