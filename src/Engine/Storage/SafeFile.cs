using System.Diagnostics;

namespace Parlour.Engine;

/// <summary>
/// One file that cannot be lost: at every moment the newest whole version, or the one before it, can be read,
/// whether the program is killed or the power fails. Writing never throws: a disk that refuses is reported once and asked again,
/// and the game goes on in memory. Reports may come from another thread.
/// </summary>
/// <remarks>
/// A version moves through the names "writing", "new" (whole), "part" (being flushed), "next" (flushed), the plain name
/// and "previous". Flushing takes many frames on some disks and holds up other writing, so it happens in the background there,
/// a moment later. A killed program loses nothing by that, a power failure no more than that moment.
/// Scanners and backups may hold any of the files for a while. As long as they hold one of the last two, the newest waits in "next".
/// Older programs don't look into "part", but write there first: what is left in it never comes back over what was played in them.
/// </remarks>
public sealed partial class SafeFile(IFiles files, string name, Action<string>? report = null)
{
    static readonly TimeSpan Calm = TimeSpan.FromSeconds(.5);

    // How long a held file is asked for again: by a frame, by whoever has time, and before there is a game.
    static readonly TimeSpan Glance = TimeSpan.FromMilliseconds(15), Patience = TimeSpan.FromSeconds(1), StartPatience = TimeSpan.FromSeconds(3);

    readonly string writing = name + ".writing", newest = name + ".new", flushing = name + ".part", next = name + ".next", previous = name + ".previous";

    // Some older programs flushed here. All others let it lie, so it goes to "part" at once.
    readonly string oldFlushing = name + ".flushing";

    readonly Lock names = new(), settling = new();
    ReadOnlyMemory<byte>? unwritten;
    int queued;
    bool failing, isClosed;

    string[] NewestFirst => [newest, oldFlushing, flushing, next, name, previous];

    /// <summary>Whether any version exists that was not set aside.</summary>
    public bool Exists => NewestFirst.Any(files.Exists);

    /// <summary>Whether the disk still refuses what came last.</summary>
    public bool IsBehind => unwritten != null;

    /// <summary>
    /// Stores a new version. False when the disk refused; the older versions are untouched then, and this one is tried again in the
    /// background and by <see cref="Settle"/>. The bytes must stay as they are.
    /// </summary>
    public bool Write(ReadOnlyMemory<byte> bytes)
    {
        lock (names) unwritten = bytes;
        var isWritten = Try(Glance, () => WriteNewest());
        if (!files.IsDisk) return isWritten && Settle();
        SettleLater();
        return isWritten;
    }

    // False when there is nothing to write.
    bool WriteNewest()
    {
        lock (names)
        {
            if (unwritten is not { } bytes) return false;
            ClearNames();
            files.Write(writing, newest, bytes.Span);
            unwritten = null;
            return true;
        }
    }

    void SettleLater()
    {
        if (Interlocked.Exchange(ref queued, 1) != 0) return;
        Task.Delay(Calm).ContinueWith(_ =>
        {
            if (Volatile.Read(ref queued) != 0 && !Settle()) SettleLater();
        }, TaskScheduler.Default);
    }

    /// <summary>Returns when the last version is on the disk and in its place.</summary>
    public bool Settle()
    {
        lock (settling)
        {
            Volatile.Write(ref queued, 0);
            return isClosed || Try(Patience, () =>
            {
                // What is written meanwhile has its own turn later.
                while (MoveOn() && Volatile.Read(ref queued) == 0) { }
            });
        }
    }

    // One version is flushed or, when all are, comes into its place; false when nothing is left to do.
    bool MoveOn()
    {
        lock (names)
        {
            ClearNames();
            // One that was stopped on its way goes first, since it may be the newest that is flushed.
            if (!files.Exists(flushing))
            {
                if (!files.Exists(newest) && !WriteNewest()) return Place();
                files.Replace(newest, flushing);
            }
        }

        files.Flush(flushing);
        lock (names) files.Replace(flushing, next);
        return true;
    }

    bool Place()
    {
        if (!files.Exists(next)) return false;
        if (files.Exists(name)) files.Replace(name, previous);
        files.Replace(next, name);
        return true;
    }

    /// <summary>Settles for the last time. Afterwards nobody tries again what the disk refused: another program may have the file by then.</summary>
    public void Close()
    {
        lock (settling)
        {
            Settle();
            isClosed = true;
        }
    }

    /// <summary>Deletes all versions, the oldest first, so that no older one can come back.</summary>
    public bool Delete()
    {
        lock (settling)
        {
            return Try(Glance, () =>
            {
                lock (names)
                {
                    Array.ForEach([.. Aside().Order().Select(AsideName), writing, .. NewestFirst.Reverse()], files.Delete);
                    unwritten = null;
                }
            });
        }
    }

    bool Try(TimeSpan patience, Action work)
    {
        try
        {
            Insist(patience, work);
            failing = false;
            return true;
        }
        catch (Exception problem) when (IsDiskProblem(problem))
        {
            return Failed(problem);
        }
    }

    bool Failed(Exception problem)
    {
        if (!failing) report?.Invoke($"{name} cannot be stored yet, the game goes on meanwhile: {problem.Message}");
        failing = true;
        return false;
    }

    /// <summary>Tries again for a while: whoever looks at a file soon lets go of it.</summary>
    void Insist(TimeSpan patience, Action work)
    {
        var start = Stopwatch.GetTimestamp();
        for (var pause = 1; ; pause = Math.Min(pause * 2, 100))
        {
            try
            {
                work();
                return;
            }
#pragma warning disable RS0030 // What a frame waits here is too short to see, and saves asking the player.
            catch (Exception problem) when (files.IsDisk && IsDiskProblem(problem) && Stopwatch.GetElapsedTime(start) < patience) { Thread.Sleep(pause); }
#pragma warning restore RS0030
        }
    }

    static bool IsDiskProblem(Exception problem) => problem is IOException or UnauthorizedAccessException;
}
