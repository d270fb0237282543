using Microsoft.Win32.SafeHandles;

namespace Parlour.Engine;

/// <summary>The files of a real folder, which is made when it is first asked for one.</summary>
public sealed class DiskFiles(string folder) : IFiles
{
    const FileAttributes Missing = (FileAttributes)(-1);

    public string Folder { get; } = Path.GetFullPath(folder);

    public bool IsDisk => true;

    public bool Exists(string name)
    {
        // A folder that can't be made may be somewhere else just now, with all that is in it.
        Directory.CreateDirectory(Folder);
        return new FileInfo(PathOf(name)).Attributes != Missing;
    }

    public byte[] Read(string name) => File.ReadAllBytes(PathOf(name));

    public void Write(string name, ReadOnlySpan<byte> bytes)
    {
        using var file = Create(name);
        RandomAccess.Write(file, bytes, 0);
    }

    public void Write(string name, string newName, ReadOnlySpan<byte> bytes)
    {
        using var file = Create(name);
        RandomAccess.Write(file, bytes, 0);
        Replace(name, newName);
    }

    // What has the name already may be a link, in a folder that came from somebody else, and lead to any file.
    SafeFileHandle Create(string name)
    {
        Directory.CreateDirectory(Folder);
        File.Delete(PathOf(name));
        return File.OpenHandle(PathOf(name), FileMode.CreateNew, FileAccess.Write, FileShare.Delete);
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
