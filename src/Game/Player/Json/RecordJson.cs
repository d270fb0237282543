using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

/// <summary>The JSON form of the record: compact, in the order of the fields, dates as milliseconds where nothing else is said.</summary>
[JsonSourceGenerationOptions(
    IncludeFields = true,
    NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
    Converters = [typeof(MicrosecondEpochConverter)])]
[JsonSerializable(typeof(PlayerData))]
public sealed partial class RecordJson : JsonSerializerContext
{
    static readonly JsonWriterOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static ReadOnlySpan<byte> Write(PlayerData record)
    {
        var bytes = new ArrayBufferWriter<byte>();
        Write(record, bytes);
        return bytes.WrittenSpan;
    }

    public static void Write(PlayerData record, IBufferWriter<byte> into)
    {
        using var json = new Utf8JsonWriter(into, Plain);
        JsonSerializer.Serialize(json, record, Default.PlayerData);
    }

    /// <summary>Throws <see cref="JsonException"/> when the text is no record.</summary>
    public static PlayerData Read(ReadOnlySpan<byte> json) => JsonSerializer.Deserialize(json, Default.PlayerData) ?? throw new JsonException("The text holds no record");
}
