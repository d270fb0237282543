using Parlour.Engine;

namespace Parlour.Tests.Engine.Storage;

/// <summary>The moment at which the program or the machine stopped.</summary>
public sealed class Stopped : Exception;

/// <summary>Files that stop the world at a chosen step (each changed byte and each change of a name is one), or refuse to change.</summary>
public sealed class FailingFiles : IFiles
{
    readonly MemoryFiles files = new();
    readonly HashSet<string> unflushed = [];

    public int StepsLeft { get; set; } = int.MaxValue;

    public bool Refuses { get; set; }

    public bool FlushIsSlow => false;

    public bool Exists(string name) => files.Exists(name);

    public byte[] Read(string name) => files.Read(name);

    public IReadOnlyList<string> List() => files.List();

    public void Write(string name, ReadOnlySpan<byte> bytes)
    {
        Step(0);
        unflushed.Add(name);
        var written = Math.Min(bytes.Length, StepsLeft);
        files.Write(name, bytes[..written]);
        Step(bytes.Length);
    }

    public void Flush(string name)
    {
        Step(1);
        files.Flush(name);
        unflushed.Remove(name);
    }

    public void Replace(string from, string to)
    {
        Step(1);
        files.Replace(from, to);
        if (unflushed.Remove(from)) unflushed.Add(to);
        else unflushed.Remove(to);
    }

    public void Delete(string name)
    {
        Step(1);
        files.Delete(name);
    }

    /// <summary>What a power failure leaves: whatever was not flushed has the right length and no content.</summary>
    public void LosePower()
    {
        foreach (var name in unflushed) files.Write(name, new byte[files.Read(name).Length]);
    }

    void Step(int steps)
    {
        if (Refuses) throw new IOException("No space left on device");
        if (StepsLeft < steps) throw new Stopped();
        StepsLeft -= steps;
    }
}
