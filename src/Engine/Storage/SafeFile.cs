using System.Globalization;

namespace Parlour.Engine;

/// <summary>
/// One file that cannot be lost: at every moment the newest whole version, or the one before it, can be read,
/// whether the program is killed or the power fails. Writing never throws: a disk that refuses is reported once,
/// and the game goes on in memory. Reports may come from another thread.
/// </summary>
/// <remarks>
/// A version moves through the names "part" (being written), "new" (whole), "next" (being flushed), the plain name
/// and "previous". Flushing takes many frames on some disks and holds up other writing, so it happens in the background there,
/// a moment later. A killed program loses nothing by that, a power failure no more than that moment.
/// </remarks>
public sealed class SafeFile(IFiles files, string name, Action<string>? report = null)
{
    static readonly TimeSpan Calm = TimeSpan.FromSeconds(.5);

    readonly string part = name + ".part", newest = name + ".new", next = name + ".next", previous = name + ".previous";
    readonly Lock names = new(), settling = new();
    readonly HashSet<string> unreadable = [];
    int queued;
    bool failing;

    string[] NewestFirst => [newest, next, name, previous];

    /// <summary>Whether any version exists that was not set aside.</summary>
    public bool Exists => NewestFirst.Any(files.Exists);

    /// <summary>Whether <see cref="Read"/> met a version that it could not read.</summary>
    public bool WasDamaged { get; private set; }

    /// <summary>Whether <see cref="Read"/> found only a version that had been set aside earlier. It is back in its place.</summary>
    public bool WasSetAside { get; private set; }

    /// <summary>
    /// The newest version that <paramref name="parse"/> accepts, or null when there is none. Parse refuses by throwing;
    /// a refused version is renamed and reported, never deleted. It gets another chance when no other one can be read.
    /// </summary>
    public T? Read<T>(Func<byte[], T> parse) where T : class
    {
        lock (names)
        {
            WasSetAside = false;
            T? found = null;
            foreach (var version in NewestFirst.Where(files.Exists))
            {
                try
                {
                    found = parse(files.Read(version));
                    break;
                }
                catch (Exception problem)
                {
                    unreadable.Add(version);
                    WasDamaged = true;
                    report?.Invoke($"{version} cannot be read: {problem.Message}");
                }
            }

            Try(SetUnreadableAside);
            return found ?? ReadSetAside(parse);
        }
    }

    T? ReadSetAside<T>(Func<byte[], T> parse) where T : class
    {
        foreach (var version in Aside().OrderDescending().Select(AsideName))
        {
            try
            {
                var found = parse(files.Read(version));
                WasSetAside = true;
                report?.Invoke($"{version} can be read again");
                if (!files.Exists(name)) Try(() => files.Replace(version, name));
                return found;
            }
            catch (Exception)
            {
                // That was reported when it was set aside.
            }
        }

        return null;
    }

    string AsideName(int number) => $"{name}.damaged-{number}";

    /// <summary>The numbers of the versions that were set aside; a later one has a higher number.</summary>
    List<int> Aside()
    {
        var numbers = new List<int>();
        Try(() => numbers.AddRange(files.List().Where(f => f.StartsWith(AsideName(0)[..^1], StringComparison.Ordinal))
            .Select(f => int.TryParse(f.AsSpan(AsideName(0).Length - 1), NumberStyles.None, CultureInfo.InvariantCulture, out var n) ? n : 0).Where(n => n > 0)));
        return numbers;
    }

    /// <summary>Stores a new version. False when the disk refused; the older versions are untouched then.</summary>
    public bool Write(ReadOnlyMemory<byte> bytes)
    {
        lock (names)
        {
            var written = Try(() =>
            {
                SetUnreadableAside();
                files.Write(part, bytes.Span);
                files.Replace(part, newest);
            });
            if (!written) return false;
        }

        if (!files.FlushIsSlow) return Settle();
        if (Interlocked.Exchange(ref queued, 1) == 0) Task.Delay(Calm).ContinueWith(_ => Settle(), TaskScheduler.Default);
        return true;
    }

    /// <summary>Returns when the last version is on the disk and in its place. Call it before the program ends.</summary>
    public bool Settle()
    {
        lock (settling)
        {
            Volatile.Write(ref queued, 0);
            return Try(() =>
            {
                lock (names)
                {
                    SetUnreadableAside();
                    if (files.Exists(newest)) files.Replace(newest, next);
                    if (!files.Exists(next)) return;
                }

                files.Flush(next);
                lock (names)
                {
                    if (files.Exists(name)) files.Replace(name, previous);
                    files.Replace(next, name);
                }
            });
        }
    }

    /// <summary>Deletes all versions, the oldest first, so that no older one can come back.</summary>
    public bool Delete()
    {
        lock (settling)
        {
            lock (names) return Try(() => Array.ForEach([.. Aside().Order().Select(AsideName), part, .. NewestFirst.Reverse()], files.Delete));
        }
    }

    // The oldest first, so that the newest gets the highest number.
    void SetUnreadableAside()
    {
        foreach (var version in NewestFirst.Reverse().Where(unreadable.Contains).ToArray())
        {
            if (files.Exists(version))
            {
                var aside = AsideName(Aside().DefaultIfEmpty().Max() + 1);
                files.Replace(version, aside);
                report?.Invoke($"{version} was kept as {aside}");
            }

            unreadable.Remove(version);
        }
    }

    bool Try(Action work)
    {
        try
        {
            work();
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
        if (!failing) report?.Invoke($"{name} cannot be stored, the game goes on without: {problem.Message}");
        failing = true;
        return false;
    }

    static bool IsDiskProblem(Exception problem) => problem is IOException or UnauthorizedAccessException;
}
