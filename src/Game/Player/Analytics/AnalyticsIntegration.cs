using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.Player;

/// <summary>
/// A service that counts what happens in the game; <see cref="KitAnalytics"/> passes each event on. One that knows nothing of sums or
/// further details gets the bare name.
/// </summary>
public abstract class AnalyticsIntegration
{
    /// <summary>An integration's settings, as they are stored.</summary>
    public sealed record Parameters(string typeName, string json);

    /// <summary>How its own settings are written.</summary>
    protected abstract JsonTypeInfo Form { get; }

    public abstract string GetName();

    public virtual void Initialize() { }

    public abstract void Event(string eventName);

    public virtual void Event(string eventName, float sum) => Event(eventName);

    public virtual void Event(string eventName, IReadOnlyDictionary<string, string>? segmentation) => Event(eventName);

    public virtual void Event(string eventName, IReadOnlyList<string> keys) => Event(eventName, KeysToSegmentation(keys));

    public virtual void Event(string eventName, float sum, IReadOnlyList<string> keys) => Event(eventName, KeysToSegmentation(keys));

    /// <summary>"level:5" and "mode:hard" become a map; null if a text has no ":" or a key comes twice.</summary>
    public static IReadOnlyDictionary<string, string>? KeysToSegmentation(IReadOnlyList<string> keys)
    {
        var map = new Dictionary<string, string>();
        foreach (var text in keys)
            if (text.IndexOf(':') is var at && (at < 0 || !map.TryAdd(text[..at], text[(at + 1)..]))) return null;
        return map;
    }

    public Parameters Serialize() => new(GetType().FullName!, JsonSerializer.Serialize(this, Form));

    /// <summary>One of these kinds with its stored settings; null if there is no such kind or they can't be read.</summary>
    public static AnalyticsIntegration? Deserialize(Parameters stored, IEnumerable<JsonTypeInfo> kinds)
    {
        try { return kinds.FirstOrDefault(k => k.Type.FullName == stored.typeName) is { } kind ? JsonSerializer.Deserialize(stored.json, kind) as AnalyticsIntegration : null; }
        catch (JsonException) { return null; }
    }
}
