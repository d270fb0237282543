namespace Parlour.Game.Foundation;

/// <summary>Where the game reports what players do. Nothing is sent anywhere; builds for makers write it into the log.</summary>
public static class WrapperClass
{
    public static void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        var app = GameApp.Current;
        if (app.SingleOrNone<GameOptions>() is not { IsDebugBuild: true }) return;
        var told = $"Event {name}";
        foreach (var (key, value) in parameters) told += $", {key}: {Text(value)}";
        app.Log.Info(told);
    }

    static string Text(object value)
        => value is IReadOnlyDictionary<string, int> counts ? $"{{{string.Join(", ", counts.Select(c => $"{c.Key}: {Text(c.Value)}"))}}}" : FormattableString.Invariant($"{value}");
}
