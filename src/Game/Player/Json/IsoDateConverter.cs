using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

/// <summary>A date as ISO 8601 text with its time zone. Unreadable text means no date.</summary>
public sealed class IsoDateConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        => reader.TokenType == JsonTokenType.String && reader.TryGetDateTime(out var date) ? date : default;

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}
