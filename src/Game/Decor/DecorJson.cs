using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.Decor;

/// <summary>How the tables of rooms are read. Fields of rows need plain setters: one that is missing would else lose its default.</summary>
[JsonSourceGenerationOptions(UseStringEnumConverter = true, Converters = [typeof(PlaceConverter)])]
[JsonSerializable(typeof(List<DecorDataRow>))]
[JsonSerializable(typeof(List<ClientRoomDataRow>))]
[JsonSerializable(typeof(List<PrestigeRewardDataRow>))]
sealed partial class DecorJson : JsonSerializerContext
{
    /// <summary>Reads a table that ships with the program.</summary>
    public static List<T> ReadFile<T>(string name, JsonTypeInfo<List<T>> type)
        => Read(File.ReadAllText(Path.Combine(GameApp.Current.Options.ContentFolder, "rooms", name + ".json")), type);

    public static List<T> Read<T>(string text, JsonTypeInfo<List<T>> type) => JsonSerializer.Deserialize(text, type) ?? [];
}

/// <summary>Places are written "x,y".</summary>
sealed class PlaceConverter : JsonConverter<Vector2>
{
    public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Utilities.ToVector2(reader.GetString());

    public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) => writer.WriteStringValue(Utilities.Vector2ToString(value));
}
