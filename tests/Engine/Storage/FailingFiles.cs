using Parlour.Engine;

namespace Parlour.Tests.Engine.Storage;

/// <summary>The moment at which the program or the machine stopped.</summary>
public sealed class Stopped : Exception;

/// <summary>Files that stop the world at a chosen step (each changed byte and each change of a name is one), refuse to change, or are held by others.</summary>
public sealed class FailingFiles : IFiles
{
    readonly MemoryFiles files = new();
    readonly HashSet<string> unflushed = [];

    public int StepsLeft { get; set; } = int.MaxValue;

    public bool Refuses { get; set; }

    /// <summary>What nobody can open or rename.</summary>
    public HashSet<string> Held { get; } = [];

    /// <summary>Nobody sees what is in the folder.</summary>
    public bool IsClosed { get; set; }

    public bool IsDisk { get; init; }

    public bool Exists(string name) => Open().Exists(name);

    public byte[] Read(string name) => Open(name).Read(name);

    public IReadOnlyList<string> List() => Open().List();

    public void Write(string name, ReadOnlySpan<byte> bytes)
    {
        Step(0, name);
        unflushed.Add(name);
        var written = Math.Min(bytes.Length, StepsLeft);
        files.Write(name, bytes[..written]);
        Step(bytes.Length);
    }

    public void Flush(string name)
    {
        Step(1, name);
        files.Flush(name);
        unflushed.Remove(name);
    }

    public void Replace(string from, string to)
    {
        Step(1, from, to);
        files.Replace(from, to);
        if (unflushed.Remove(from)) unflushed.Add(to);
        else unflushed.Remove(to);
    }

    public void Delete(string name)
    {
        Step(1, name);
        files.Delete(name);
    }

    /// <summary>What no power failure can take.</summary>
    public IEnumerable<byte[]> Flushed => files.List().Except(unflushed).Select(files.Read);

    /// <summary>What a power failure leaves: whatever was not flushed has the right length and no content.</summary>
    public void LosePower()
    {
        foreach (var name in unflushed) files.Write(name, new byte[files.Read(name).Length]);
    }

    MemoryFiles Open(params ReadOnlySpan<string> names)
    {
        if (IsClosed) throw new UnauthorizedAccessException("Access to the folder is denied");
        foreach (var name in names) if (Held.Contains(name)) throw new IOException($"{name} is being used by another process");
        return files;
    }

    void Step(int steps, params ReadOnlySpan<string> names)
    {
        Open(names);
        if (Refuses) throw new IOException("No space left on device");
        if (StepsLeft < steps) throw new Stopped();
        StepsLeft -= steps;
    }
}
