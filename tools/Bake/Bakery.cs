/*
 * Bake turns the assets into the program's content, unless the stamp shows that nothing needs
 * doing. Sprites are drawn through the cache, split by bundle and laid on atlas pages; plain files
 * follow, and the bundles are packed last, since they take files from both steps. Look is a
 * separate way in that only writes chosen sprites as pictures.
 */
using System.Diagnostics;

namespace Parlour.Bake;

/// <summary>From assets to out/content.</summary>
sealed class Bakery(string root)
{
    readonly string assets = Path.Combine(root, "assets"), art = Path.Combine(root, "assets", "art"), target = Path.Combine(root, "out");

    public void Bake(bool mayUseTerminal)
    {
        // Creates the out folder as well, which the lock file needs.
        var content = Directory.CreateDirectory(Path.Combine(target, "content")).FullName;
        // Taken before the stamp is read, so that a build that had to wait sees the stamp of the
        // one before it. The lock is held until Bake returns.
        using var turn = WaitForTurn();
        var stamp = new Stamp(Path.Combine(target, "bake.stamp"), assets, content, Path.Combine(root, "tools", "Bake"));
        if (stamp.Fits()) return;

        var clock = Stopwatch.StartNew();
        using var progress = new Progress(mayUseTerminal);
        var cache = new Cache();
        var sprites = SpriteList.Read(art);
        var drawn = new Drawer(art, cache).Draw(sprites, progress);
        var made = new List<string>();
        var bundled = new List<(string Bundle, string File)>();
        var apart = Directory.CreateDirectory(Path.Combine(target, "bundles")).FullName;
        // The key is "" for the program's own content: room_2 stays there, while room_5 and
        // room_5_shell both go to decor_5.
        foreach (var part in sprites.Zip(drawn).GroupBy(s => Bundles.OfSprites(s.First.Group)))
        {
            var files = Art([.. part], part.Key == "" ? Path.Combine(content, "art") : Path.Combine(apart, part.Key));
            if (part.Key == "") made.AddRange(files);
            else bundled.AddRange(files.Select(f => (part.Key, f)));
        }
        Output.KeepOnly(apart, bundled.Select(b => b.File));
        made.AddRange(PlainFiles.Copy(assets, Path.Combine(AppContext.BaseDirectory, "fonts"), content, bundled));
        made.AddRange(Bundles.Pack(bundled, content));
        // Each step that writes into content must have added its files to made by now.
        Output.KeepOnly(content, made);
        cache.Tidy(drawn);
        // Written last, so that a bake that throws is not taken for a finished one.
        stamp.Write();
        Console.WriteLine($"Baked {sprites.Count} sprites and {made.Count} files in {clock.Elapsed.TotalSeconds:0.0} s");

        List<string> Art((Sprite Sprite, string File)[] part, string folder)
        {
            // Both arrays keep the same order, because Atlas pairs them by position.
            Sprite[] sprites = [.. part.Select(p => p.Sprite)];
            string[] files = [.. part.Select(p => p.File)];
            return [.. new Atlas(cache, progress).Write(sprites, files, folder), TouchShapes.Write(sprites, files, folder)];
        }
    }

    /// <summary>Draws sprites as PNG files, for people.</summary>
    public void Look(string[] words)
    {
        var folder = Directory.CreateDirectory(Path.Combine(target, "look")).FullName;
        var drawer = new Drawer(art, new Cache());
        // A sprite is drawn when its name contains any of the words, in the same case; without
        // words none is.
        foreach (var sprite in SpriteList.Read(art).Where(s => words.Any(s.Name.Contains)))
        {
            File.WriteAllBytes(Path.Combine(folder, sprite.Name + ".png"), drawer.Png(sprite));
            Console.WriteLine(Path.Combine(folder, sprite.Name + ".png"));
        }
    }

    // Two builds of one checkout take turns.
    FileStream WaitForTurn()
    {
        // Tries every 100 ms while another process holds the file. After five minutes the filter
        // no longer applies, and the IOException reaches the caller.
        for (var clock = Stopwatch.StartNew(); ; Thread.Sleep(100))
        {
            try { return new FileStream(Path.Combine(target, "bake.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (clock.Elapsed.TotalMinutes < 5) { }
        }
    }
}
