using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

/// <summary>
/// A date as whole milliseconds since 1970 (the name says otherwise), whatever its time zone. 0 stands for no date.
/// </summary>
public sealed class MicrosecondEpochConverter : JsonConverter<DateTime>
{
    static readonly long First = Utilities.ToUnixTimeStamp(DateTime.MinValue), Last = Utilities.ToUnixTimeStamp(DateTime.MaxValue);

    public override bool HandleNull => true;

    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.Null) return Utilities.TimeStampMinValue;
        if (reader.TokenType != JsonTokenType.Number) throw new JsonException("A date must be a number of milliseconds");
        return ToDate(reader.TryGetInt64(out var milliseconds) ? milliseconds : (long)reader.GetDouble());
    }

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options)
        => writer.WriteNumberValue(value == DateTime.MinValue ? 0 : Utilities.ToUnixTimeStamp(value));

    /// <summary>Numbers beyond the first or last possible date give that date.</summary>
    public static DateTime ToDate(long milliseconds) => Utilities.UnixTimeStampToDateTime(Math.Clamp(milliseconds, First, Last));
}
