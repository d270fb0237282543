using System.Security.Cryptography;
using System.Text;

namespace Parlour.Bake;

/// <summary>Files kept by what they were made of, shared by all checkouts on the machine.</summary>
sealed class Cache
{
    static readonly TimeSpan Keep = TimeSpan.FromDays(21);
    readonly string folder;

    public Cache()
    {
        var own = Environment.GetEnvironmentVariable("PARLOUR_BAKE_CACHE");
        if (string.IsNullOrEmpty(own))
        {
            var home = Environment.GetEnvironmentVariable("XDG_CACHE_HOME");
            if (string.IsNullOrEmpty(home))
                home = OperatingSystem.IsWindows() ? Path.GetTempPath() : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");
            own = Path.Combine(home, "parlour", "bake");
        }
        try { folder = Directory.CreateDirectory(own).FullName; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { folder = Directory.CreateTempSubdirectory("parlour-bake-").FullName; }
    }

    public static string Key(params IEnumerable<string> madeOf) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', madeOf))))[..32];

    /// <summary>The file for a key, made first when it is missing. Written beside and renamed, so that others see all of it or nothing.</summary>
    public string Get(string key, Func<byte[]> make)
    {
        var file = Path.Combine(folder, key);
        if (Has(key)) return file;
        try { WriteWhole(file, make()); }
        catch (IOException) when (Has(key)) { /* another bake was quicker and is reading it */ }
        return file;
    }

    /// <summary>A power cut can leave files empty; those are made anew.</summary>
    public bool Has(string key) => new FileInfo(Path.Combine(folder, key)) is { Exists: true } file && file.Length > 0;

    /// <summary>What to throw over a file that a power cut has cut off.</summary>
    public static Fault Damaged(string file) => new(file, 1, "this cached picture is damaged; delete it");

    public static void WriteWhole(string file, byte[] content)
    {
        var part = $"{file}.{Guid.NewGuid():N}.part";
        File.WriteAllBytes(part, content);
        File.Move(part, file, true);
    }

    /// <summary>Notes that files are in use, and removes what nobody used for weeks.</summary>
    public void Tidy(IEnumerable<string> used)
    {
        var now = DateTime.UtcNow;
        foreach (var file in used) File.SetLastWriteTimeUtc(file, now);
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles().Where(f => now - f.LastWriteTimeUtc > Keep)) file.Delete();
    }
}
