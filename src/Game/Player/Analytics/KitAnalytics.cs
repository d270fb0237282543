using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.Player;

/// <summary>The analytics services that a build has. There is none so far; one joins by its name in <see cref="Kinds"/>.</summary>
public sealed class KitAnalytics : Singleton<KitAnalytics>
{
    /// <summary>Every integration that exists, by the form of its settings.</summary>
    public static readonly IReadOnlyList<JsonTypeInfo> Kinds = [];

    /// <summary>Events are passed on.</summary>
    public bool log { get; set; } = true;

    public List<AnalyticsIntegration> integrations { get; } = [];

    protected override void Created() => Build(Kinds, []);

    /// <summary>Makes one of each kind, with its stored settings where there are some.</summary>
    public void Build(IReadOnlyList<JsonTypeInfo> kinds, IReadOnlyList<AnalyticsIntegration.Parameters> parameters)
    {
        foreach (var kind in kinds)
        {
            var stored = parameters.FirstOrDefault(p => p.typeName == kind.Type.FullName);
            if ((stored == null ? kind.CreateObject?.Invoke() as AnalyticsIntegration : AnalyticsIntegration.Deserialize(stored, kinds)) is not { } made) continue;
            integrations.Add(made);
            Tell(made, i => i.Initialize());
        }
    }

    public static void Event(string eventName) => Instance.TellAll(i => i.Event(eventName));
    public static void Event(string eventName, float sum) => Instance.TellAll(i => i.Event(eventName, sum));
    public static void Event(string eventName, IReadOnlyDictionary<string, string> segmentation) => Instance.TellAll(i => i.Event(eventName, segmentation));
    public static void Event(string eventName, IReadOnlyList<string> keys) => Instance.TellAll(i => i.Event(eventName, keys));
    public static void Event(string eventName, float sum, IReadOnlyList<string> keys) => Instance.TellAll(i => i.Event(eventName, sum, keys));

    void TellAll(Action<AnalyticsIntegration> what)
    {
        if (!log) return;
        foreach (var integration in integrations) Tell(integration, what);
    }

    // A service's fault is no reason to keep the event from the others, or to disturb the game.
    void Tell(AnalyticsIntegration integration, Action<AnalyticsIntegration> what)
    {
        try { what(integration); }
        catch (Exception e) { App.Log.Error($"Analytics {integration.GetName()}", e); }
    }
}
