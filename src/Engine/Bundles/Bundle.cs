using System.Collections;
using System.IO.Compression;
using System.Text;

namespace Parlour.Engine;

/// <summary>A loaded archive of content. Its files are known by their names, with or without folder and ending.</summary>
public sealed class Bundle
{
    /// <summary>Bytes that an archive may hold, unpacked: a small file can claim all memory.</summary>
    const long LargestContent = 400_000_000;

    readonly GameApp app;
    readonly Dictionary<string, byte[]> files;
    readonly Dictionary<string, Sprite> sprites = [];

    Bundle(GameApp app, string name, Dictionary<string, byte[]> files) => (this.app, Name, this.files) = (app, name, files);

    public string Name { get; }

    /// <summary>The files, with folders and endings.</summary>
    public IReadOnlyCollection<string> Files => files.Keys;

    /// <summary>Unpacks into memory, so nothing in an archive can reach a folder of this machine.</summary>
    internal static Bundle Open(GameApp app, string name, byte[] archive)
    {
        using var zip = new ZipArchive(new MemoryStream(archive));
        var room = LargestContent;
        var files = new Dictionary<string, byte[]>();
        foreach (var entry in zip.Entries)
        {
            if (entry.Name.Length == 0) continue;
            using var to = new MemoryStream();
            // The archive's own word for its size may be wrong.
            using (var from = entry.Open()) if (!CopyUpTo(room, from, to)) throw new InvalidDataException($"it holds more than {LargestContent} bytes");
            room -= to.Length;
            files[entry.FullName] = to.ToArray();
        }
        return new(app, name, files);
    }

    static bool CopyUpTo(long most, Stream from, MemoryStream to)
    {
        var part = new byte[81920];
        for (int n; (n = from.Read(part)) > 0;)
        {
            if (to.Length + n > most) return false;
            to.Write(part, 0, n);
        }
        return true;
    }

    public static string ShortName(string file) => Path.GetFileNameWithoutExtension(file);

    public byte[]? Read(string name)
    {
        if (files.TryGetValue(name, out var whole)) return whole;
        foreach (var (file, bytes) in files) if (ShortName(file) == name) return bytes;
        return null;
    }

    /// <summary>A text, or null if there is none of that name.</summary>
    public string? Text(string name) => Read(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>
    /// Adds every picture to the game's sprites: those that were baked like the program's own, by their table, and single ones under their
    /// short names, read one after the other beside the frames. Yield it to wait for the end.
    /// </summary>
    public FrameTask LoadSprites(Action<IReadOnlyList<Sprite>>? loaded = null)
    {
        return app.Tasks.Run(Steps());

        IEnumerator Steps()
        {
            LoadBaked();
            foreach (var (file, bytes) in files.ToArray())
            {
                if (!file.EndsWith(".png", StringComparison.OrdinalIgnoreCase) && !file.EndsWith(".jpg", StringComparison.OrdinalIgnoreCase)) continue;
                var reading = app.Work(() => app.Platform.ReadPicture(bytes));
                yield return reading;
                if (reading is { IsCompletedSuccessfully: true, Result: { } picture }) sprites[ShortName(file)] = app.Sprites.Add(ShortName(file), picture);
                else app.Log.Warn($"Bundle {Name}: {file} is no picture");
            }
            loaded?.Invoke([.. sprites.Values]);
        }
    }

    void LoadBaked()
    {
        if (Text("sprites.tsv") is not { } table) return;
        try
        {
            foreach (var sprite in app.Sprites.Add(Lines(table), Page)) sprites[sprite.Name] = sprite;
            app.Sprites.AddShapes(Lines(Text("touch.tsv") ?? ""));
        }
        // Whatever the table trips over: whoever waits for the pictures must hear of the end.
        catch (Exception e) { app.Log.Warn($"Sprites of bundle {Name} can't be read: {e.Message}"); }
    }

    static string[] Lines(string table) => table.Split('\n', StringSplitOptions.RemoveEmptyEntries);

    // It begins with width and height.
    TexturePage Page(string name)
    {
        if (files.GetValueOrDefault(name + ".page") is not { Length: > 8 } page) throw new InvalidDataException($"Page {name} is missing");
        return new(name, BitConverter.ToInt32(page, 0), BitConverter.ToInt32(page, 4)) { Packed = page };
    }

    /// <summary>Lets go of the archive. What was loaded from it stays in use, or goes too.</summary>
    public void Unload(bool keepLoaded = true)
    {
        files.Clear();
        if (!keepLoaded)
            foreach (var (name, sprite) in sprites) if (app.Sprites.Find(name) == sprite) app.Sprites.Remove(name);
        sprites.Clear();
    }
}
