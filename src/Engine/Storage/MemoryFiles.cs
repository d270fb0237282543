using System.Collections.Concurrent;

namespace Parlour.Engine;

/// <summary>A folder that lives in memory: for runs without a window, where nothing may touch the player's files.</summary>
public sealed class MemoryFiles : IFiles
{
    readonly ConcurrentDictionary<string, byte[]> _files = new();

    public bool FlushIsSlow => false;

    public bool Exists(string name) => _files.ContainsKey(name);

    public byte[] Read(string name) => _files.TryGetValue(name, out var bytes) ? [.. bytes] : throw Missing(name);

    public void Write(string name, ReadOnlySpan<byte> bytes) => _files[name] = bytes.ToArray();

    public void Flush(string name)
    {
        if (!Exists(name))
            throw Missing(name);
    }

    public void Replace(string from, string to) =>
        _files[to] = _files.TryRemove(from, out var bytes) ? bytes : throw Missing(from);

    public void Delete(string name) => _files.TryRemove(name, out _);

    public IReadOnlyList<string> List() => [.. _files.Keys];

    static FileNotFoundException Missing(string name) => new($"there is no file '{name}'", name);
}
