/*
 * Keeps files in a MemoryFiles and passes the calls on to it, but while IsFull is set, Write
 * throws an IOException instead.
 */
using Parlour.Engine;

namespace Parlour.Tests.Support;

/// <summary>Files in memory, on a disk that can be full.</summary>
public sealed class TestDisk : IFiles
{
    readonly MemoryFiles files = new();

    public bool IsFull { get; set; }
    public bool IsDisk => false;
    public bool Exists(string name) => files.Exists(name);
    public byte[] Read(string name) => files.Read(name);
    public IReadOnlyList<string> List() => files.List();
    public void Flush(string name) => files.Flush(name);
    public void Replace(string from, string to) => files.Replace(from, to);
    public void Delete(string name) => files.Delete(name);

    public void Write(string name, ReadOnlySpan<byte> bytes)
    {
        // Throws before the files are touched, so what was stored under that name stays readable.
        if (IsFull) throw new IOException("No space left on device");
        files.Write(name, bytes);
    }
}
