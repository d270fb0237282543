using System.Text;

namespace Parlour.Bake;

/// <summary>Writes files only where something changed, and whole or not at all.</summary>
static class Output
{
    public static void Copy(string from, string to)
    {
        if (Same(from, to)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        var part = to + ".part";
        File.Copy(from, part, true);
        File.SetLastWriteTimeUtc(part, DateTime.UtcNow);
        File.Move(part, to, true);
    }

    public static void Write(string to, string text) => Write(to, Encoding.UTF8.GetBytes(text));

    public static void Write(string to, byte[] bytes)
    {
        if (File.Exists(to) && File.ReadAllBytes(to).AsSpan().SequenceEqual(bytes)) return;
        // What is a file now may have been a folder.
        if (Directory.Exists(to)) Directory.Delete(to, recursive: true);
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        Cache.WriteWhole(to, bytes);
    }

    static bool Same(string a, string b)
        => new FileInfo(b) is { Exists: true } info && info.Length == new FileInfo(a).Length && File.ReadAllBytes(a).AsSpan().SequenceEqual(File.ReadAllBytes(b));

    /// <summary>Removes what an earlier bake left and no longer belongs there.</summary>
    public static void KeepOnly(string folder, IEnumerable<string> files)
    {
        var wanted = files.Select(Path.GetFullPath).ToHashSet();
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            if (!wanted.Contains(Path.GetFullPath(file))) File.Delete(file);
    }
}
