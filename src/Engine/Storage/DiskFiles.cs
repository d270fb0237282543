namespace Parlour.Engine;

/// <summary>The files of a real folder, which is made when the first file is written.</summary>
public sealed class DiskFiles(string folder) : IFiles
{
    public string Folder { get; } = Path.GetFullPath(folder);

    public bool FlushIsSlow => true;

    public bool Exists(string name) => File.Exists(PathOf(name));

    public byte[] Read(string name) => File.ReadAllBytes(PathOf(name));

    public void Write(string name, ReadOnlySpan<byte> bytes)
    {
        var path = PathOf(name);
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(path, bytes);
    }

    public void Flush(string name)
    {
        using var file = File.OpenHandle(PathOf(name), FileMode.Open, FileAccess.ReadWrite, FileShare.Read);
        RandomAccess.FlushToDisk(file);
    }

    public void Replace(string from, string to) => File.Move(PathOf(from), PathOf(to), overwrite: true);

    public void Delete(string name)
    {
        if (Exists(name)) File.Delete(PathOf(name));
    }

    public IReadOnlyList<string> List() => Directory.Exists(Folder) ? [.. Directory.EnumerateFiles(Folder).Select(path => Path.GetFileName(path)!)] : [];

    string PathOf(string name) => name.Length > 0 && name == Path.GetFileName(name)
            ? Path.Combine(Folder, name)
            : throw new ArgumentException($"'{name}' is not a plain file name", nameof(name));
}
