using System.Globalization;
using System.Numerics;

namespace Parlour.Engine;

/// <summary>All pictures by name, from the table that the baker wrote.</summary>
public sealed class SpriteLibrary
{
    readonly GameApp app;
    readonly Dictionary<string, Sprite> sprites = [];
    readonly Dictionary<string, TexturePage> pages = [];
    readonly Sprite placeholder;

    internal SpriteLibrary(GameApp app)
    {
        this.app = app;
        var blank = new TexturePage("blank", 4, 4) { Pixels = new Picture(4, 4, Enumerable.Repeat((byte)255, 64).ToArray()), White = new(.5f) };
        placeholder = new Sprite { Name = "missing", Page = blank, Size = new(64), Min = new(4), Max = new(60), UvMin = new(.4f), UvMax = new(.6f) };
        White = new Sprite { Name = "white", Page = blank, Size = new(4), Max = new(4), UvMin = new(.4f), UvMax = new(.6f) };
        var table = Path.Combine(app.Options.ContentFolder, "art", "sprites.tsv");
        if (app.Options.ContentFolder.Length == 0 || !File.Exists(table)) return;
        Add(File.ReadLines(table), page => OpenPage(Path.GetDirectoryName(table)!, page));
        var shapes = Path.Combine(app.Options.ContentFolder, "art", "touch.tsv");
        if (File.Exists(shapes)) AddShapes(File.ReadLines(shapes));
    }

    /// <summary>A solid white spot.</summary>
    public Sprite White { get; }

    public bool Has(string name) => sprites.ContainsKey(name);
    public Sprite? Find(string name) => sprites.GetValueOrDefault(name);

    /// <summary>The picture, or a plain one that stands in for it; what is missing is logged once.</summary>
    public Sprite Get(string name)
    {
        if (sprites.TryGetValue(name, out var s)) return s;
        if (sprites.Count > 0) app.Log.Once($"No sprite '{name}'");
        return placeholder;
    }

    /// <summary>The grey copy of a picture, or the picture itself where there is none.</summary>
    public Sprite Grey(Sprite sprite) => Find(sprite.Name + "#grey") ?? sprite;

    /// <summary>Adds a picture made at run time, such as a download or a screenshot, or replaces it.</summary>
    public Sprite Add(string name, Picture picture, float unitsPerPixel = 1)
    {
        var size = new Vector2(picture.Width, picture.Height) * unitsPerPixel;
        return sprites[name] = new Sprite { Name = name, Page = new(name, picture.Width, picture.Height) { Pixels = picture }, Size = size, Max = size, UvMax = Vector2.One };
    }

    public void Remove(string name)
    {
        if (sprites.Remove(name, out var sprite) && sprite.Page.Packed != null) pages.Remove(sprite.Page.Name);
    }

    /// <summary>The pages of some groups; "title-2" is a page of the group "title".</summary>
    public IReadOnlyList<TexturePage> PagesOf(IReadOnlyList<string> groups)
        => groups.Count == 0 ? [] : pages.Values.Where(p => groups.Any(g => p.Name.Length > g.Length && p.Name.LastIndexOf('-') == g.Length && p.Name.StartsWith(g, StringComparison.Ordinal))).ToList();

    /// <summary>Adds the pictures of a table that the baker wrote, or replaces them, and answers them.</summary>
    internal List<Sprite> Add(IEnumerable<string> table, Func<string, TexturePage> open)
    {
        var (added, opened) = (new List<Sprite>(), new Dictionary<string, TexturePage>());
        // name page x y width height sourceWidth sourceHeight offsetX offsetY scale pivotX pivotY sliceLeft sliceTop sliceRight sliceBottom
        foreach (var line in table.Skip(1))
        {
            var c = line.Split('\t');
            float F(int i) => float.Parse(c[i], CultureInfo.InvariantCulture);
            if (!opened.TryGetValue(c[1], out var page)) pages[c[1]] = opened[c[1]] = page = open(c[1]);
            Vector2 at = new(F(2), F(3)), size = new(F(4), F(5)), whole = new(F(6), F(7)), offset = new(F(8), F(9)), part = size / F(10);
            var pagePixels = new Vector2(page.Width, page.Height);
            if (c[0].StartsWith("white", StringComparison.Ordinal)) page.White = (at + size / 2) / pagePixels;
            else page.Detail = page.Detail == 0 ? F(10) : MathF.Min(page.Detail, F(10));
            added.Add(sprites[c[0]] = new Sprite
            {
                Name = c[0],
                Page = page,
                Size = whole,
                Min = new(offset.X, whole.Y - offset.Y - part.Y),
                Max = new(offset.X + part.X, whole.Y - offset.Y),
                UvMin = at / pagePixels,
                UvMax = (at + size) / pagePixels,
                Pivot = new(F(11), F(12)),
                Borders = new(F(13), F(14), F(15), F(16)),
            });
        }
        return added;
    }

    /// <summary>Adds where sprites answer to presses, from the table that the baker wrote.</summary>
    internal void AddShapes(IEnumerable<string> table)
    {
        foreach (var line in table.Skip(1))
            if (line.Split('\t') is [var name, var across, var bits] && sprites.TryGetValue(name, out var sprite)) sprite.Touch = new(int.Parse(across, CultureInfo.InvariantCulture), Convert.FromBase64String(bits));
    }

    // A page's file begins with its width and height. One that can't be read shows as a plain area.
    TexturePage OpenPage(string folder, string name)
    {
        try
        {
            using var file = new BinaryReader(File.OpenRead(Path.Combine(folder, name + ".page")));
            return new TexturePage(name, file.ReadInt32(), file.ReadInt32());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            app.Log.Once($"Picture page '{name}' can't be read: {e.Message}", LogLevel.Error);
            return new TexturePage(name, 1, 1);
        }
    }
}
