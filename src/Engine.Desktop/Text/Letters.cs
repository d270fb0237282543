using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Parlour.Engine.Desktop;

/// <summary>Draws each letter once for each size it is shown at, and keeps the pictures on shared pages.</summary>
sealed class Letters(GameApp app) : IGlyphImages, IDisposable
{
    const int PageSize = 1024, Gap = 1, WhiteSpot = 4;

    /// <summary>More pages than this are thrown away together and drawn anew as needed; it takes many resizes to get there.</summary>
    const int MostPages = 12;

    /// <summary>A page with its pixels, and which rows of them the graphics card doesn't know yet.</summary>
    sealed record Page(TexturePage Shown, Texture2D Texture, uint[] Pixels)
    {
        public int Top = 0, Bottom = PageSize;
    }

    readonly record struct Key(FontFace Face, int Rune, int Pixels, int Stroke);

    readonly Dictionary<Key, GlyphImage?> images = [];
    readonly Dictionary<FontFace, FontFile?> fonts = [];
    readonly List<Page> pages = [];
    GraphicsDevice? device;
    int x, y, rowHeight;

    public void SetDevice(GraphicsDevice to) => device = to;

    public GlyphImage? Find(FontFace face, int rune, int pixels, float stroke)
    {
        var key = new Key(face, rune, pixels, (int)MathF.Round(stroke * 4));
        if (images.TryGetValue(key, out var known)) return known;
        return images[key] = Draw(key);
    }

    /// <summary>Between two frames: makes room when sizes that nobody shows any more have filled the pages.</summary>
    public void Tidy()
    {
        if (pages.Count > MostPages) Clear();
    }

    GlyphImage? Draw(Key key)
    {
        if (device == null || Open(key.Face) is not { } font) return null;
        var shape = font.Draw(key.Rune, key.Pixels);
        if (shape.Width == 0) return null;
        if (key.Stroke > 0) shape = Strokes.Grow(shape, key.Stroke / 4f);
        // A clear rim lets the edges of turned and shrunk letters fade out.
        int width = shape.Width + 2, height = shape.Height + 2;
        if (width > PageSize || height > PageSize) return null;
        var page = Place(width, height, out var left, out var top);
        for (var row = 0; row < shape.Height; row++)
        {
            var to = page.Pixels.AsSpan((top + row + 1) * PageSize + left + 1, shape.Width);
            for (var i = 0; i < to.Length; i++) to[i] = shape.Pixels[row * shape.Width + i] * 0x01010101u;
        }
        (page.Top, page.Bottom) = (Math.Min(page.Top, top), Math.Max(page.Bottom, top + height));
        Vector2 uv = new Vector2(left, top) / PageSize, size = new(width, height), corner = new(shape.Left - 1, 1 - shape.Top);
        return new GlyphImage(page.Shown, uv, uv + size / PageSize, new(corner.X, corner.Y - height), new(corner.X + width, corner.Y));
    }

    FontFile? Open(FontFace face)
    {
        if (fonts.TryGetValue(face, out var known)) return known;
        try { return fonts[face] = new FontFile(face.File, face.Index); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            app.Log.Error($"Font '{face.File}' can't be read: {e.Message}");
            return fonts[face] = null;
        }
    }

    // Letters stand in rows; those of one text are about equally high.
    Page Place(int width, int height, out int left, out int top)
    {
        if (x + width > PageSize) (x, y, rowHeight) = (0, y + rowHeight + Gap, 0);
        if (pages.Count == 0 || y + height > PageSize) AddPage();
        (left, top) = (x, y);
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return pages[^1];
    }

    void AddPage()
    {
        var texture = new Texture2D(device, PageSize, PageSize);
        var pixels = new uint[PageSize * PageSize];
        for (var row = 0; row < WhiteSpot; row++) pixels.AsSpan(row * PageSize, WhiteSpot).Fill(uint.MaxValue);
        pages.Add(new(new TexturePage("letters", PageSize, PageSize) { Handle = texture, White = new(WhiteSpot / 2f / PageSize) }, texture, pixels));
        (x, y, rowHeight) = (WhiteSpot + Gap, 0, WhiteSpot);
    }

    /// <summary>Before drawing: hands over all new letters together, since the graphics card stops for each delivery.</summary>
    public void HandOver()
    {
        foreach (var p in pages)
        {
            if (p.Bottom <= p.Top) continue;
            p.Texture.SetData(0, new Rectangle(0, p.Top, PageSize, p.Bottom - p.Top), p.Pixels, p.Top * PageSize, (p.Bottom - p.Top) * PageSize);
            (p.Top, p.Bottom) = (PageSize, 0);
        }
    }

    void Clear()
    {
        images.Clear();
        foreach (var p in pages) p.Texture.Dispose();
        pages.Clear();
        x = y = rowHeight = 0;
    }

    public void Dispose()
    {
        Clear();
        foreach (var f in fonts.Values) f?.Dispose();
        fonts.Clear();
    }
}
