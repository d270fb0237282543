using System.Numerics;
using System.Runtime.InteropServices;

namespace Parlour.Engine;

/// <summary>A corner of a triangle on the screen, in pixels from the upper left.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct DrawVertex
{
    public Vector3 Position;
    public uint Color;
    public Vector2 Uv;
}

/// <summary>Neighbouring quads with the same texture and limits.</summary>
public readonly record struct DrawBatch(TexturePage Page, ClipState? Clip, int FirstQuad, int Quads);

/// <summary>What a frame shows: four vertices for each quad (lower left, upper left, upper right, lower right), in drawing order.</summary>
public sealed class DrawList
{
    DrawVertex[] vertices = new DrawVertex[4096];
    readonly List<DrawBatch> batches = [];
    TexturePage? page;
    ClipState? clip;
    int first;

    public int Quads { get; private set; }

    /// <summary>The page of the last quad.</summary>
    internal TexturePage? Page => page;
    public ReadOnlySpan<DrawVertex> Vertices => vertices.AsSpan(0, Quads * 4);
    public DrawVertex[] VertexArray => vertices;
    public IReadOnlyList<DrawBatch> Batches => batches;

    internal void Clear()
    {
        batches.Clear();
        Quads = first = 0;
        page = null;
        clip = null;
    }

    internal Span<DrawVertex> Add(TexturePage on, ClipState? within)
    {
        if (on != page || within != clip)
        {
            Close();
            (page, clip) = (on, within);
        }
        if (vertices.Length < Quads * 4 + 4) Array.Resize(ref vertices, vertices.Length * 2);
        return vertices.AsSpan(Quads++ * 4, 4);
    }

    internal void Close()
    {
        if (page != null && Quads > first) batches.Add(new(page, clip, first, Quads - first));
        first = Quads;
    }
}

/// <summary>Takes what a drawable shows, in the object's own space, and puts it on the list.</summary>
public sealed class DrawContext
{
    readonly DrawList list;
    Matrix3x2 matrix;
    float opacity;
    ClipState? clip;

    internal DrawContext(DrawList list, GameApp app) { this.list = list; App = app; }

    public GameApp App { get; }

    /// <summary>From the object's own space to the screen.</summary>
    public ref readonly Matrix3x2 Matrix => ref matrix;

    /// <summary>Adds light instead of covering; put it back afterwards.</summary>
    public bool Additive { get; set; }

    internal void Set(in Matrix3x2 toScreen, float alpha, ClipState? within) => (matrix, opacity, clip) = (toScreen, alpha, within);

    /// <summary>An upright rectangle; each corner with its place on the page.</summary>
    public void Quad(TexturePage page, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color)
    {
        var c = Pack(color);
        if (c == 0) return;
        var v = list.Add(page, clip);
        // Each side by itself, so that neighbours reckon a common one in the same way and leave no gap.
        Vector2 across = new(matrix.M11, matrix.M12), up = new(matrix.M21, matrix.M22), start = matrix.Translation;
        Vector2 left = start + across * min.X, right = start + across * max.X, lower = up * min.Y, upper = up * max.Y;
        Put(ref v[0], left + lower, c, uvMin);
        Put(ref v[1], left + upper, c, new(uvMin.X, uvMax.Y));
        Put(ref v[2], right + upper, c, uvMax);
        Put(ref v[3], right + lower, c, new(uvMax.X, uvMin.Y));
    }

    /// <summary>Any four corners, each with its place on the page and its colour. Two equal corners make a triangle.</summary>
    public void Quad(TexturePage page, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> uvs, ReadOnlySpan<Color> colors)
    {
        var v = list.Add(page, clip);
        for (var i = 0; i < 4; i++) Put(ref v[i], Vector2.Transform(corners[i], matrix), Pack(colors[i % colors.Length]), uvs[i]);
    }

    /// <summary>Many quads of one page and colour, four corners each.</summary>
    public void Quads(TexturePage page, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> uvs, Color color)
    {
        var c = Pack(color);
        if (c == 0) return;
        for (var i = 0; i < corners.Length; i += 4)
        {
            var v = list.Add(page, clip);
            for (var k = 0; k < 4; k++) Put(ref v[k], Vector2.Transform(corners[i + k], matrix), c, uvs[i + k]);
        }
    }

    /// <summary>A whole drawing, stretched over a rectangle.</summary>
    public void Sprite(Sprite sprite, Vector2 min, Vector2 max, Color color)
    {
        var scale = (max - min) / sprite.Size;
        Quad(sprite.Page, min + sprite.Min * scale, min + sprite.Max * scale, new(sprite.UvMin.X, sprite.UvMax.Y), new(sprite.UvMax.X, sprite.UvMin.Y), color);
    }

    /// <summary>
    /// Where a letter's picture lies when the pen is at a point. An upright one that is shown in its own size stands on whole pixels in
    /// height, which keeps it sharp.
    /// </summary>
    public (Vector2 Min, Vector2 Max) LetterBox(in GlyphImage image, Vector2 pen, float unitsPerPixel)
    {
        if (matrix.M12 == 0 && matrix.M21 == 0 && Math.Abs(matrix.M11 * unitsPerPixel - 1) < .07f)
        {
            unitsPerPixel = 1 / matrix.M11;
            var y = pen.Y * matrix.M22 + matrix.M32;
            pen.Y += (MathF.Round(y) - y) / matrix.M22;
        }
        return (pen + image.Min * unitsPerPixel, pen + image.Max * unitsPerPixel);
    }

    /// <summary>A whole drawing around its pivot, turned and sized by a matrix into the object's own space.</summary>
    public void Sprite(Sprite sprite, in Matrix3x2 place, Color color)
    {
        var pivot = sprite.Pivot * sprite.Size;
        Vector2 min = sprite.Min - pivot, max = sprite.Max - pivot;
        Quad(sprite.Page,
            [Vector2.Transform(min, place), Vector2.Transform(new(min.X, max.Y), place), Vector2.Transform(max, place), Vector2.Transform(new(max.X, min.Y), place)],
            [new(sprite.UvMin.X, sprite.UvMax.Y), sprite.UvMin, new(sprite.UvMax.X, sprite.UvMin.Y), sprite.UvMax], [color]);
    }

    /// <summary>A solid rectangle.</summary>
    public void Fill(Vector2 min, Vector2 max, Color color)
    {
        // Any page with a white spot will do; the one in use saves a draw call.
        var white = list.Page is { } p && p.White != default ? p : App.Sprites.White.Page;
        Quad(white, min, max, white.White, white.White, color);
    }

    // With its opacity multiplied in already, a colour that covers nothing only adds its light.
    uint Pack(Color color) => Additive ? color.Pack(opacity) & 0xFFFFFF : color.Pack(opacity);

    static void Put(ref DrawVertex v, Vector2 at, uint color, Vector2 uv)
    {
        v.Position = new(at, 0);
        v.Color = color;
        v.Uv = uv;
    }
}
