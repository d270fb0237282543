/*
 * Reads the free room's JSON tables into lists of rows. ReadFile loads a table from the content
 * folder and passes its text to Read, which parses the whole and then converts each array entry
 * separately. An unreadable file gives an empty list and a log entry, so callers get no null.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.FreeDecor;

/// <summary>Where pieces may rest: a rectangle of the room, in world units.</summary>
public sealed record RestingArea
{
    [JsonPropertyName("name")] public string Name { get; set; } = "";
    [JsonPropertyName("offset")] public string Offset { get; set; } = "";
    [JsonPropertyName("size")] public string Extent { get; set; } = "";

    /// <summary>
    /// Parsed again at each access: "3,-1.5" gives (3, -1.5), and text without exactly two parts
    /// gives (0, 0).
    /// </summary>
    [JsonIgnore] public Vector2 Middle => Utilities.ToVector2(Offset);
    [JsonIgnore] public Vector2 Size => Utilities.ToVector2(Extent);
}

/// <summary>How the free room's tables are read: entry by entry, so that a damaged one doesn't take the others along.</summary>
[JsonSerializable(typeof(FreeDecorDataRow))]
[JsonSerializable(typeof(RestingArea))]
sealed partial class FreeDecorJson : JsonSerializerContext
{
    public static List<T> ReadFile<T>(string name, JsonTypeInfo<T> type) where T : class
    {
        var app = GameApp.Current;
        // Text that isn't JSON at all fails here as a whole; a bad entry is already dealt with in
        // Read.
        try { return Read(File.ReadAllText(Path.Combine(app.Options.ContentFolder, "rooms", "free", name + ".json")), type); }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            app.Log.Error($"{name} can't be read", e);
            return [];
        }
    }

    public static List<T> Read<T>(string text, JsonTypeInfo<T> type) where T : class
    {
        using var all = JsonDocument.Parse(text);
        var rows = new List<T>();
        // Of three entries with a mistyped second, two rows come back in file order; a null entry
        // is dropped without a warning.
        foreach (var entry in all.RootElement.EnumerateArray())
            try { if (entry.Deserialize(type) is { } row) rows.Add(row); }
            catch (JsonException e) { GameApp.Current.Log.Warn($"An entry for the free room can't be read: {e.Message}"); }
        return rows;
    }
}
