using System.Globalization;

namespace Parlour.Engine;

// Which version counts, and what becomes of those that can't be read.
public sealed partial class SafeFile
{
    readonly HashSet<string> unreadable = [];

    /// <summary>Whether <see cref="Read"/> met a version that it could not read.</summary>
    public bool WasDamaged { get; private set; }

    /// <summary>Whether <see cref="Read"/> found only a version that had been set aside earlier. It is back in its place.</summary>
    public bool WasSetAside { get; private set; }

    /// <summary>
    /// The newest version that <paramref name="parse"/> accepts, or null when there is none. Parse refuses by throwing;
    /// a refused version is renamed and reported, never deleted. It gets another chance when no other one can be read.
    /// </summary>
    /// <exception cref="IOException">One can't be opened for some seconds, so nobody knows what is in it.</exception>
    public T? Read<T>(Func<byte[], T> parse) where T : class
    {
        lock (names)
        {
            WasSetAside = false;
            T? found = null;
            foreach (var version in NewestFirst)
            {
                if (Open(version) is not { } bytes) continue;
                try
                {
                    found = parse(bytes);
                    break;
                }
                catch (Exception problem)
                {
                    unreadable.Add(version);
                    WasDamaged = true;
                    report?.Invoke($"{version} cannot be read: {problem.Message}");
                }
            }

            Try(Glance, ClearNames);
            return found ?? ReadSetAside(parse);
        }
    }

    T? ReadSetAside<T>(Func<byte[], T> parse) where T : class
    {
        foreach (var version in Opened(Aside).OrderDescending().Select(AsideName))
        {
            if (Open(version) is not { } bytes) continue;
            try
            {
                var found = parse(bytes);
                WasSetAside = true;
                report?.Invoke($"{version} can be read again");
                Try(Glance, () =>
                {
                    if (!files.Exists(name)) files.Replace(version, name);
                });
                return found;
            }
            catch (Exception)
            {
                // That was reported when it was set aside.
            }
        }

        return null;
    }

    /// <summary>The content, or null when there is no such file.</summary>
    byte[]? Open(string version) => Opened(() => files.Exists(version) ? files.Read(version) : null);

    T Opened<T>(Func<T> work)
    {
        var result = default(T)!;
        try { Insist(StartPatience, () => result = work()); }
        catch (Exception problem) when (IsDiskProblem(problem)) { throw new IOException($"{name} can't be opened just now, and stays as it is. {problem.Message}", problem); }
        return result;
    }

    string AsideName(int number) => $"{name}.damaged-{number}";

    /// <summary>The numbers of the versions that were set aside; a later one has a higher number.</summary>
    List<int> Aside() => [.. files.List().Where(f => f.StartsWith(AsideName(0)[..^1], StringComparison.Ordinal))
        .Select(f => int.TryParse(f.AsSpan(AsideName(0).Length - 1), NumberStyles.None, CultureInfo.InvariantCulture, out var n) ? n : 0).Where(n => n > 0)];

    // Before anything new is written: what can't be read is set aside, the oldest first, so that the newest gets the highest number.
    void ClearNames()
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

        if (files.Exists(oldFlushing)) files.Replace(oldFlushing, flushing);
    }
}
