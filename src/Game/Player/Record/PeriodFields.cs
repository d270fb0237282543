using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.Player;

/// <summary>Fields of the record that count for a period only. An event names them one after the other, whether they are kept or brought back.</summary>
public sealed class PeriodFields(JsonObject? brought = null)
{
    public JsonObject Values { get; } = brought ?? [];

    /// <param name="field">A field of the record.</param>
    /// <param name="atFirst">Its value when a period begins.</param>
    /// <param name="name">Under which it is kept.</param>
    public void Add<T>(ref T field, T atFirst, [CallerArgumentExpression(nameof(field))] string name = "")
    {
        var type = (JsonTypeInfo<T>)RecordJson.Default.GetTypeInfo(typeof(T))!;
        name = name[(name.LastIndexOf('.') + 1)..];
        if (brought == null) Values[name] = JsonSerializer.SerializeToNode(field, type);
        else field = Values[name] is { } value ? value.Deserialize(type)! : atFirst;
    }
}
