using System.Diagnostics;

namespace Parlour;

/// <summary>Keeps two programs from playing on the same saved game, where each would undo what the other saves.</summary>
sealed class FolderLock : IDisposable
{
    const int TakenOnLinux = 11, TakenOnMac = 35, TakenOnWindows = unchecked((int)0x80070020);

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    FileStream? file;

    /// <summary>Null if another program has it, and not just for a moment. A folder that can't be written needs none.</summary>
    public static FolderLock? Take(string? folder)
    {
        var start = Stopwatch.GetTimestamp();
        var taken = TryTake(folder);
        for (; taken == null && Stopwatch.GetElapsedTime(start) < Patience; taken = TryTake(folder)) Thread.Sleep(50);
        return taken;
    }

    static FolderLock? TryTake(string? folder)
    {
        if (folder == null) return new FolderLock();
        try
        {
            Directory.CreateDirectory(folder);
            return new FolderLock { file = new FileStream(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None) };
        }
        catch (IOException e) when (e.HResult is TakenOnLinux or TakenOnMac or TakenOnWindows) { return null; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return new FolderLock(); }
    }

    public void Dispose() => file?.Dispose();
}
