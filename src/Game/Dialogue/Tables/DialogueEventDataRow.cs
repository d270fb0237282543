using System.Text.Json.Serialization;

namespace Parlour.Game.Dialogue;

/// <summary>A conversation or tutorial: rows that follow each other, and when it is due.</summary>
public sealed class DialogueEventDataRow
{
    /// <summary>Its place in the table and in the player's record.</summary>
    [JsonPropertyName("_Id")] public int Id { get; set; }

    /// <summary>The name it is reported by.</summary>
    [JsonPropertyName("_Events")] public string Events { get; set; } = "";

    /// <summary>All must pass; "CHECK_FROM_CODE" among them leaves the start to whoever asks for it by its number.</summary>
    [JsonPropertyName("_Requirement")] public IReadOnlyList<string> Requirement { get; set; } = [];

    /// <summary>Numbers of the first and the last row, counted from 1.</summary>
    [JsonPropertyName("_DialogueStart")] public int DialogueStart { get; set; }
    [JsonPropertyName("_DialogueEnd")] public int DialogueEnd { get; set; }
}
