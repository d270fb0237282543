using Parlour.Engine;

namespace Parlour.Tests.Support;

/// <summary>Keeps what the game logged, from any thread, and holds back errors that a test expects.</summary>
sealed class LogWatch
{
    // The player gets a plain picture or silence in place of what is missing; for us that is a fault.
    static readonly string[] Missing = ["No sprite ", "No sound ", "No music ", "No text ", "No sorting layer "];

    readonly List<LogEntry> entries = [];
    LogEntry? error;

    /// <summary>Part of the next error that is all right; null once it came.</summary>
    public string? Expected { get; set; }

    public void Take(LogEntry entry)
    {
        lock (entries)
        {
            entries.Add(entry);
            if (entry.Level != LogLevel.Error && !Missing.Any(entry.Text.StartsWith)) return;
            if (Expected != null && entry.ToString().Contains(Expected, StringComparison.Ordinal)) Expected = null;
            else error ??= entry;
        }
    }

    /// <summary>The first error since the last call.</summary>
    public LogEntry? TakeError()
    {
        lock (entries)
        {
            var found = error;
            error = null;
            return found;
        }
    }

    public string Last(int count)
    {
        lock (entries) return entries.Count == 0 ? "(nothing)" : string.Join('\n', entries.TakeLast(count).Select(e => $"{e.Level}: {e.Text}"));
    }
}
