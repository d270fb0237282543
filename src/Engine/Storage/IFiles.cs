namespace Parlour.Engine;

/// <summary>
/// What storage does with files, over one folder. Names are plain file names without folders.
/// Every operation may throw <see cref="IOException"/> or <see cref="UnauthorizedAccessException"/>;
/// <see cref="SafeFile"/> is the place that handles them.
/// </summary>
public interface IFiles
{
    /// <summary>Throws when nobody can tell, because the folder is closed or away.</summary>
    bool Exists(string name);

    byte[] Read(string name);

    /// <summary>Writes the whole file. It outlives the program at once, a power failure only after <see cref="Flush"/>.</summary>
    void Write(string name, ReadOnlySpan<byte> bytes);

    /// <summary>
    /// Writes the whole file under one name and gives it another, replacing any file of that name. In between nobody else can open it,
    /// such as a scanner that looks at each new file: on Windows that would keep it from being renamed.
    /// </summary>
    void Write(string name, string newName, ReadOnlySpan<byte> bytes)
    {
        Write(name, bytes);
        Replace(name, newName);
    }

    /// <summary>Returns when the file's content is on the disk itself.</summary>
    void Flush(string name);

    /// <summary>Renames a file in one step, replacing any file of the new name.</summary>
    void Replace(string from, string to);

    /// <summary>Deletes the file if it exists.</summary>
    void Delete(string name);

    IReadOnlyList<string> List();

    /// <summary>Whether flushing can take so long that a player would notice it within a frame, and other programs may hold a file for a while.</summary>
    bool IsDisk { get; }
}
