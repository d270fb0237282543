/*
 * Reads a set of flags from an object, an array or a text that holds either, and writes it back as
 * an object of booleans. The private Read unwraps text by calling itself on what is inside, and
 * Members brings both shapes to pairs of key and value for one loop. Any other shape, or a value
 * that is no flag, ends in a JsonException instead of a partial set.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

/// <summary>
/// Flags by number, written as an object. The cloud database hands them back as a sparse array when the numbers are small,
/// and some older records hold the object as text.
/// </summary>
public sealed class JSONArrayToDictionaryConverter : JsonConverter<Dictionary<string, bool>>
{
    public override Dictionary<string, bool> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var json = JsonDocument.ParseValue(ref reader);
        return Read(json.RootElement);
    }

    public override void Write(Utf8JsonWriter writer, Dictionary<string, bool> value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        foreach (var (key, flag) in value) writer.WriteBoolean(key, flag);
        writer.WriteEndObject();
    }

    static Dictionary<string, bool> Read(JsonElement json)
    {
        if (json.ValueKind == JsonValueKind.String)
        {
            using var inner = JsonDocument.Parse(json.GetString()!);
            return Read(inner.RootElement);
        }

        var flags = new Dictionary<string, bool>();
        foreach (var (key, value) in Members(json))
        {
            // Null marks a gap in an array and gets no key: [null, true, null, false] gives 1 =
            // true and 3 = false. ToString lets true and the text "true" pass alike; a number such
            // as 1 throws.
            if (value.ValueKind != JsonValueKind.Null) flags[key] = bool.TryParse(value.ToString(), out var flag) ? flag : throw new JsonException($"'{value}' is no flag");
        }

        return flags;
    }

    static IEnumerable<(string Key, JsonElement Value)> Members(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.Array => json.EnumerateArray().Select((value, index) => (index.ToString(), value)),
        JsonValueKind.Object => json.EnumerateObject().Select(member => (string.Concat(member.Name.Where(char.IsAsciiDigit)), member.Value)),
        _ => throw new JsonException("Flags must be an object or an array"),
    };
}
