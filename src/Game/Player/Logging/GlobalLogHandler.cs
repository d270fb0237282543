namespace Parlour.Game.Player;

/// <summary>Keeps the last log messages as marked-up text, for a panel that shows them to testers.</summary>
public sealed class GlobalLogHandler : Component
{
    const int Kept = 200;
    const int Longest = 2000;

    readonly Queue<string> messages = [];
    int showingThread;

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<string> Messages => messages;

    /// <summary>Raised in the frame after a message came, with its text and whether testers should see it at once.</summary>
    public Signal<string, bool> Appended { get; } = new();

    /// <summary>The messages themselves, in the frame after they came.</summary>
    public Signal<LogEntry> Heard { get; } = new();

    protected override void Enabled() => App.Log.Written += OnLog;

    protected override void Disabled() => App.Log.Written -= OnLog;

    void OnLog(LogEntry entry)
    {
        // A panel that fails to show an error must not be given its own error to show.
        if (showingThread == Environment.CurrentManagedThreadId) return;
        var stackTrace = entry.Level == LogLevel.Error ? entry.Exception?.StackTrace ?? Environment.StackTrace : "";
        App.Post(() => Append(entry, stackTrace));
    }

    void Append(LogEntry entry, string stackTrace)
    {
        var text = Plain(entry.Exception == null ? entry.Text : $"{entry.Text}: {entry.Exception.Message}");
        var message = entry switch
        {
            { Level: LogLevel.Info } => $"LOG: {text}",
            { Level: LogLevel.Warning } => $"<color=#FFE066>WARNING: {text}</color>",
            { Exception: null } => $"<color=#FF8080>ERROR!: {text}\nStack Trace: {Plain(stackTrace)}</color>",
            _ => $"<color=#FF8080>EXCEPTION!: {text}\nStack Trace: {Plain(stackTrace)}</color>",
        };
        messages.Enqueue(message);
        if (messages.Count > Kept) messages.Dequeue();

        showingThread = Environment.CurrentManagedThreadId;
        Appended.Raise(message, entry.Level == LogLevel.Error);
        Heard.Raise(entry);
        showingThread = 0;
    }

    // Messages may quote texts with markup, which would recolour all that follows.
    static string Plain(string text) => (text.Length > Longest ? text[..Longest] + "…" : text).Replace('<', '‹');
}
