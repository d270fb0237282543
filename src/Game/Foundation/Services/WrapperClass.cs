namespace Parlour.Game.Foundation;

/// <summary>Where the game reports what players do. Nothing is sent anywhere; builds for makers write it into the log.</summary>
public static class WrapperClass
{
    public static void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters = null)
    {
        var app = GameApp.Current;
        if (app.SingleOrNone<GameOptions>() is not { IsDebugBuild: true }) return;
        app.Log.Info($"Event {name}{string.Concat((parameters ?? new Dictionary<string, object>()).Select(p => FormattableString.Invariant($", {p.Key}: {p.Value}")))}");
    }
}
