using System.Globalization;
using System.Runtime.InteropServices;
using Parlour.Engine.Desktop;

namespace Parlour.Bake;

/// <summary>Puts the drawn sprites on pages, a set of pages for each group, and writes the table that finds them.</summary>
sealed class Atlas(Cache cache, Progress progress)
{
    const string Version = "3";
    const int PageSize = 2048, White = 4;

    /// <summary>Pixels around each sprite that repeat its edge. Sprites also stand on multiples of it, so that pages can be halved twice before neighbours mix.</summary>
    const int Padding = 4;

    const string Heading = "name\tpage\tx\ty\twidth\theight\tsourceWidth\tsourceHeight\toffsetX\toffsetY\tscale\tpivotX\tpivotY\tsliceLeft\tsliceTop\tsliceRight\tsliceBottom\n";

    sealed record Entry(Sprite Sprite, string Name, string File, Pixels Size)
    {
        /// <summary>Makes a copy's pixels of those in the file; the name of the copy says which.</summary>
        public Func<Pixels, Pixels>? Change { get; init; }
    }

    readonly record struct Place(Entry Entry, int X, int Y);

    sealed class Page(string name, int width, int height)
    {
        public string Name => name;
        public Packer Packer { get; } = new(width, height);
        public List<Place> Places { get; } = [];

        public bool TryAdd(Entry e)
        {
            if (!Packer.TryPlace(Cell(e.Size.Width), Cell(e.Size.Height), out var x, out var y)) return false;
            Places.Add(new(e, x + Padding, y + Padding));
            return true;
        }
    }

    /// <summary>Writes pages and table into a folder and answers the files it wrote.</summary>
    public List<string> Write(IReadOnlyList<Sprite> sprites, string[] files, string folder)
    {
        var entries = sprites.Zip(files, (s, f) => new Entry(s, s.Name, f, Pixels.Read(f, false))).ToList();
        var greys = entries.Where(e => e.Sprite.Grey).Select(e => e with { Sprite = e.Sprite with { Group = "grey" }, Name = e.Name + "#grey", Change = p => p.ToGrey() });
        entries = [.. entries, .. greys, .. entries.Where(e => e.Sprite.Soft > 0).Select(Soften)];
        var pages = entries.GroupBy(e => e.Sprite.Group).OrderBy(g => g.Key, StringComparer.Ordinal).SelectMany(Arrange).ToList();
        var made = new string[pages.Count];
        progress.Start("Packing pages", pages.Count);
        Parallel.For(0, pages.Count, i =>
        {
            made[i] = Path.Combine(folder, pages[i].Name + ".page");
            var file = cache.Get(Key(pages[i]), () => Compose(pages[i]));
            if (!PageFile.IsWhole(File.ReadAllBytes(file))) throw Cache.Damaged(file);
            Output.Copy(file, made[i]);
            progress.Step();
        });
        var table = Path.Combine(folder, "sprites.tsv");
        Output.Write(table, Heading + string.Concat(pages.SelectMany(Lines).Order(StringComparer.Ordinal)));
        return [.. made, table];
    }

    static int Cell(int side) => (side + 3 * Padding - 1) / Padding * Padding;

    static Entry Soften(Entry e) => e with
    {
        Sprite = e.Sprite with { Group = "soft", Scale = e.Sprite.Scale / e.Sprite.Soft },
        Name = e.Name + "#soft",
        Size = e.Size.Shrunk(e.Sprite.Soft),
        Change = p => p.ToSoft(e.Sprite.Soft),
    };

    static List<Page> Arrange(IGrouping<string, Entry> group)
    {
        var pages = new List<Page>();
        foreach (var e in group.OrderByDescending(e => Math.Max(e.Size.Width, e.Size.Height)).ThenBy(e => e.Name, StringComparer.Ordinal))
        {
            if (!e.Sprite.OwnPage && pages.Exists(p => p.TryAdd(e))) continue;
            // what is alone or larger than pages are gets a page that just fits, with room for the white spot below it
            int width = Cell(e.Size.Width), height = Cell(e.Size.Height) + Cell(White);
            var large = e.Sprite.OwnPage || Math.Max(width, height) > PageSize;
            var page = new Page($"{group.Key}-{pages.Count}", large ? width : PageSize, large ? height : PageSize);
            if (!page.TryAdd(e) || !page.TryAdd(WhiteEntry(page.Name))) throw new InvalidOperationException($"no room for {e.Name}");
            pages.Add(page);
        }
        return pages;
    }

    /// <summary>A spot of plain white on each page, so that solid shapes are drawn together with their neighbours.</summary>
    static Entry WhiteEntry(string page) => new(new Sprite("white", "", "", White, White), "white@" + page, "", new(White, White, 0, 0, White, White, []));

    static string Key(Page page) => Cache.Key(page.Places.Select(p => $"{Path.GetFileName(p.Entry.File)} {p.Entry.Name.Split('#').Skip(1).FirstOrDefault()} {p.Entry.Sprite.Soft} {p.X} {p.Y}").Prepend($"page {Version} {page.Packer.Width} {page.Packer.Height}"));

    static byte[] Compose(Page page)
    {
        int width = page.Packer.Width, height = page.Packer.Height;
        var data = new uint[width * height];
        foreach (var (entry, left, top) in page.Places)
        {
            var pixels = entry.File == "" ? entry.Size with { Data = Enumerable.Repeat(uint.MaxValue, White * White).ToArray() } : Pixels.Read(entry.File, true);
            pixels = entry.Change?.Invoke(pixels) ?? pixels;
            for (var y = -Padding; y < Cell(pixels.Height) - Padding; y++)
                for (var x = -Padding; x < Cell(pixels.Width) - Padding; x++) data[(top + y) * width + left + x] = pixels.At(x, y);
        }
        return PageFile.Pack(MemoryMarshal.AsBytes(data.AsSpan()).ToArray(), width, height);
    }

    static IEnumerable<string> Lines(Page page)
    {
        foreach (var (e, x, y) in page.Places)
        {
            var (s, p) = (e.Sprite, e.Size);
            object[] cells = [page.Name, x, y, p.Width, p.Height, s.Width, s.Height, p.Left / s.Scale, p.Top / s.Scale, s.Scale, s.PivotX, s.PivotY, .. s.Slice];
            var rest = string.Join('\t', cells.Select(c => Convert.ToString(c, CultureInfo.InvariantCulture)));
            yield return $"{e.Name}\t{rest}\n";
            if (e.Name == "white@ui-0") yield return $"white\t{rest}\n";
        }
    }
}
