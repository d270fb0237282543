using System.Numerics;

namespace Parlour.Game.Dialogue;

/// <summary>Darkens everything but a few boxes, with a golden line around them. Boxes that touch become one shape.</summary>
sealed class Spotlight : Drawable
{
    const float Line = 5, Inside = 1.5f, Glow = 26;

    static readonly Color Dark = "#280E1E", Gold = "#FFD457";

    readonly LitShape shape = new();
    List<(Vector2 Min, Vector2 Max)> boxes = [];
    Vector2 screen;

    /// <summary>How dark the rest is, 0 to 1.</summary>
    public float Darkness { get; set; }

    /// <summary>Strength of the glow around the line, 0 to 1.</summary>
    public float Light { get; set; } = .5f;

    /// <summary>Lights boxes of the object's own space; nothing is dark without any.</summary>
    public void Show(List<(Vector2 Min, Vector2 Max)> wanted)
    {
        var size = Object.Rect!.Size;
        if (size == screen && wanted.SequenceEqual(boxes)) return;
        (boxes, screen) = (wanted, size);
        shape.Set(boxes, Object.Rect.Min, Object.Rect.Max);
    }

    public override void Draw(DrawContext to)
    {
        if (boxes.Count == 0) return;
        var dark = Dark.WithAlpha(Darkness);
        foreach (var (min, max) in shape.Rest) to.Fill(min, max, dark);
        foreach (var (corner, from, end) in shape.Shavings) Quad(to, [corner, from, end, end], [dark]);
        foreach (var piece in shape.Outline)
        {
            // It fades at both rims, which keeps it smooth.
            Band(to, piece, Line, Line + Glow, Gold.WithAlpha(.55f * Light), Gold.WithAlpha(0));
            Band(to, piece, -Inside, 0, Gold.WithAlpha(0), Gold);
            Band(to, piece, 0, Line - 1, Gold, Gold);
            Band(to, piece, Line - 1, Line + .5f, Gold, Gold.WithAlpha(.3f * Light));
        }
    }

    /// <summary>A strip along a piece of the outline, between two distances from it.</summary>
    static void Band(DrawContext to, in OutlinePiece piece, float near, float far, Color inner, Color outer)
        => Quad(to, [piece.From + piece.OutFrom * near, piece.From + piece.OutFrom * far, piece.End + piece.OutEnd * far, piece.End + piece.OutEnd * near], [inner, outer, outer, inner]);

    static void Quad(DrawContext to, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Color> colors)
    {
        var white = to.App.Sprites.White;
        to.Quad(white.Page, corners, [white.UvMin, white.UvMin, white.UvMax, white.UvMax], colors);
    }
}
