using System.Text;

namespace Parlour.Bake;

/// <summary>Remembers names, sizes and times of all that went in and came out, to see at once that nothing changed.</summary>
sealed class Stamp(string file, params string[] folders)
{
    public bool Fits() => File.Exists(file) && File.ReadAllText(file) == Now();

    public void Write() => File.WriteAllText(file, Now());

    string Now()
    {
        var text = new StringBuilder(typeof(Stamp).Module.ModuleVersionId.ToString()).Append('\n');
        foreach (var folder in folders)
        {
            var root = new DirectoryInfo(folder);
            if (!root.Exists) continue;
            foreach (var f in root.EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(f => f.FullName, StringComparer.Ordinal))
                text.Append(f.FullName.AsSpan(folder.Length)).Append(' ').Append(f.Length).Append(' ').Append(f.LastWriteTimeUtc.Ticks).Append('\n');
        }
        return text.ToString();
    }
}
