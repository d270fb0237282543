using System.Diagnostics;

namespace Parlour;

/// <summary>Keeps two programs from playing on the same saved game, where each would undo what the other saves.</summary>
sealed class FolderLock(string? folder) : IDisposable
{
    const int TakenOnLinux = 11, TakenOnMac = 35, TakenOnWindows = unchecked((int)0x80070020);

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    FileStream? file;

    /// <summary>False if another program has it, and not just for a moment. A folder that can't be written needs none, as long as it can't.</summary>
    public bool Take()
    {
        var start = Stopwatch.GetTimestamp();
        while (!TryTake())
        {
            if (Stopwatch.GetElapsedTime(start) > Patience) return false;
            Thread.Sleep(50);
        }
        return true;
    }

    // To read the file is enough where it can't be written, because it is protected or belongs to somebody else.
    bool TryTake() => folder == null || file != null || (TryOpen(folder, FileAccess.ReadWrite) ?? TryOpen(folder, FileAccess.Read) ?? true);

    // Null if it can't be opened so, whoever has it.
    bool? TryOpen(string folder, FileAccess access)
    {
        try
        {
            Directory.CreateDirectory(folder);
            file = new FileStream(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, access, FileShare.None);
            return true;
        }
        catch (IOException e) when (e.HResult is TakenOnLinux or TakenOnMac or TakenOnWindows) { return false; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }

    public void Dispose() => file?.Dispose();
}
