namespace Parlour.Engine;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogEntry(LogLevel Level, string Text, Exception? Exception)
{
    public override string ToString() => Exception == null ? $"{Level}: {Text}" : $"{Level}: {Text}: {Exception}";
}

/// <summary>What the program has to say to its makers. Any thread may write.</summary>
public sealed class Log
{
    readonly HashSet<string> said = [];

    /// <summary>Called on the thread that wrote.</summary>
    public event Action<LogEntry>? Written;

    public void Info(string text) => Write(new(LogLevel.Info, text, null));
    public void Warn(string text) => Write(new(LogLevel.Warning, text, null));
    public void Error(string text, Exception? exception = null) => Write(new(LogLevel.Error, text, exception));

    /// <summary>Says a thing the first time only; for what would otherwise be repeated each frame.</summary>
    public void Once(string text, LogLevel level = LogLevel.Warning)
    {
        lock (said) if (!said.Add(text)) return;
        Write(new(level, text, null));
    }

    void Write(LogEntry entry) => Written?.Invoke(entry);
}
