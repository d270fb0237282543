/*
 * Keeps each file as a byte array in one dictionary, copied on the way in and out, so no caller
 * can change what is stored.
 */
using System.Collections.Concurrent;

namespace Parlour.Engine;

/// <summary>A folder that lives in memory: for runs without a window, where nothing may touch the player's files.</summary>
public sealed class MemoryFiles : IFiles
{
    readonly ConcurrentDictionary<string, byte[]> files = new();

    public bool IsDisk => false;

    public bool Exists(string name) => files.ContainsKey(name);

    public byte[] Read(string name) => files.TryGetValue(name, out var bytes) ? [.. bytes] : throw Missing(name);

    public void Write(string name, ReadOnlySpan<byte> bytes) => files[name] = bytes.ToArray();

    public void Flush(string name)
    {
        if (!Exists(name)) throw Missing(name);
    }

    /// <summary>
    /// The source is taken out first, so a missing one throws before the target is touched.
    /// </summary>
    public void Replace(string from, string to) => files[to] = files.TryRemove(from, out var bytes) ? bytes : throw Missing(from);

    public void Delete(string name) => files.TryRemove(name, out _);

    public IReadOnlyList<string> List() => [.. files.Keys];

    /// <summary>
    /// This type derives from IOException, so SafeFile handles it like a disk's refusal.
    /// </summary>
    static FileNotFoundException Missing(string name) => new($"there is no file '{name}'", name);
}
