using System.Globalization;
using Parlour.Engine;

namespace Parlour;

/// <summary>Keeps what the program had to say in a file, for reports of faults. A disk that takes nothing is no reason to stop.</summary>
sealed class LogFile(string? folder) : IDisposable
{
    const long Largest = 4_000_000;

    StreamWriter? writer = Open(folder);

    static StreamWriter? Open(string? folder)
    {
        if (folder == null) return null;
        var file = Path.Combine(folder, "log.txt");
        try
        {
            Directory.CreateDirectory(folder);
            if (File.Exists(file)) File.Move(file, file + ".old", overwrite: true);
            return new StreamWriter(file) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>Any thread may call.</summary>
    public void Write(LogEntry entry)
    {
        if (entry.Level > LogLevel.Info) Console.Error.WriteLine(entry);
        lock (this)
            try
            {
                if (writer?.BaseStream.Length > Largest) Dispose();
                writer?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:HH:mm:ss.fff} {entry}"));
            }
            catch (IOException) { Dispose(); }
    }

    public void Dispose()
    {
        try { writer?.Dispose(); }
        catch (IOException) { }
        writer = null;
    }
}
