using System.Text;

namespace Parlour.Bake;

/// <summary>Remembers names, sizes and times of all files in some folders, to see at once that nothing changed.</summary>
sealed class Stamp(string file, params string[] folders)
{
    public bool Fits() => File.Exists(file) && File.ReadAllText(file) == Now();

    public void Write() => File.WriteAllText(file, Now());

    string Now()
    {
        var text = new StringBuilder();
        foreach (var folder in folders.Select(f => new DirectoryInfo(f)).Where(f => f.Exists))
            foreach (var f in Files(folder).OrderBy(f => f.FullName, StringComparer.Ordinal))
                text.Append(f.FullName).Append(' ').Append(f.Length).Append(' ').Append(f.LastWriteTimeUtc.Ticks).Append('\n');
        return text.ToString();
    }

    // What a build puts beside the sources is no reason to bake.
    static IEnumerable<FileInfo> Files(DirectoryInfo folder)
        => folder.EnumerateFiles().Concat(folder.EnumerateDirectories().Where(d => d.Name is not ("bin" or "obj")).SelectMany(Files));
}
