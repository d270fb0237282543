using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Parlour.Bake;

/// <summary>
/// Content that comes on top of the program's own: the folders in assets/bundles, and all rooms behind the first ones. Each becomes an
/// archive of its name, listed in manifest.json with the hash of its version.
/// </summary>
static partial class Bundles
{
    /// <summary>Rooms that are part of the program's own content.</summary>
    const int OwnRooms = 3;

    /// <summary>The bundle that a group of sprites comes with, such as "decor_5" for "room_5" and "room_5_shell"; "" for the program's own.</summary>
    public static string OfSprites(string group) => IsLaterRoom(RoomGroup().Match(group), out var room) ? "decor_" + room : "";

    /// <summary>The bundle that a table or text comes with; "" for the program's own.</summary>
    public static string OfFile(string name)
    {
        if (name.Split('/') is ["bundles", var folder, _, ..]) return folder;
        return IsLaterRoom(RoomTable().Match(name), out var room) ? "decor_data_" + room : "";
    }

    /// <summary>Packs files, given with the name of their bundle, and answers what it wrote.</summary>
    public static List<string> Pack(IEnumerable<(string Bundle, string File)> files, string content)
    {
        var hashes = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var made = new List<string>();
        foreach (var bundle in files.GroupBy(f => f.Bundle, f => f.File))
        {
            var archive = Archive(bundle.Order(StringComparer.Ordinal));
            hashes[bundle.Key] = Convert.ToHexStringLower(SHA256.HashData(archive))[..32];
            made.Add(Path.Combine(content, "bundles", bundle.Key));
            Output.Write(made[^1], archive);
        }
        made.Add(Path.Combine(content, "bundles", "manifest.json"));
        Output.Write(made[^1], JsonSerializer.Serialize(hashes, new JsonSerializerOptions { WriteIndented = true }));
        return made;
    }

    // Nothing in it but names and content, so that the hash changes with them alone. Pages are compressed already.
    static byte[] Archive(IEnumerable<string> files)
    {
        using var to = new MemoryStream();
        using (var zip = new ZipArchive(to, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var file in files)
            {
                var entry = zip.CreateEntry(Path.GetFileName(file), CompressionLevel.NoCompression);
                entry.LastWriteTime = new DateTime(2000, 1, 1);
                using var into = entry.Open();
                into.Write(File.ReadAllBytes(file));
            }
        return to.ToArray();
    }

    static bool IsLaterRoom(Match name, out string room)
    {
        room = name.Groups[1].Value;
        return name.Success && int.Parse(room, CultureInfo.InvariantCulture) >= OwnRooms;
    }

    [GeneratedRegex(@"^room_(\d+)(_shell)?$")] private static partial Regex RoomGroup();
    [GeneratedRegex(@"^rooms/decor_data_(\d+)\.json$")] private static partial Regex RoomTable();
}
