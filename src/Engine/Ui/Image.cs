using System.Numerics;

namespace Parlour.Engine;

/// <summary>Where the shown part of a picture begins as it fills up.</summary>
public enum FillFrom { None, Left, Right, Bottom, Top, Clockwise }

/// <summary>
/// A picture over the object's rectangle. One with borders keeps them: what is bordered across only, such as a button, keeps its
/// proportions at any height.
/// </summary>
public sealed partial class Image : Drawable, ISpriteHolder
{
    Sprite? sprite, shown;
    bool grey;

    public Sprite? Sprite { get => sprite; set { sprite = value; Choose(); } }

    /// <summary>Sets the picture by its name; none if it is empty.</summary>
    public string SpriteName { get => sprite?.Name ?? ""; set => Sprite = value.Length == 0 ? null : App.Sprites.Get(value); }

    /// <summary>Shows the picture without colours.</summary>
    public bool Grey { get => grey; set { grey = value; Choose(); } }

    /// <summary>Leaves room at two sides instead of stretching.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Size of the borders, for pictures that have them all around.</summary>
    public float BorderScale { get; set; } = 1;

    /// <summary>Where the shown part begins; none shows all.</summary>
    public FillFrom Fill { get; set; }

    /// <summary>Share that shows, 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Adds light instead of covering.</summary>
    public bool Additive { get; set; }

    /// <summary>Makes the rectangle as large as the drawing.</summary>
    public void UseNativeSize() { if (sprite != null && Object.Rect is { } r) r.Size = sprite.Size; }

    void Choose() => shown = sprite != null && grey ? App.Sprites.Grey(sprite) : sprite;

    public override void Draw(DrawContext to)
    {
        if (shown is not { } s || Object.Rect is not { } rect) return;
        Vector2 min = rect.Min, max = rect.Max;
        if (KeepAspect)
        {
            var half = s.Size * MathF.Min((max.X - min.X) / s.Size.X, (max.Y - min.Y) / s.Size.Y) / 2;
            var middle = (min + max) / 2;
            (min, max) = (middle - half, middle + half);
        }
        to.Additive = Additive;
        if (Fill == FillFrom.Clockwise) DrawRound(to, s, min, max);
        else if (Fill != FillFrom.None || !s.Borders.IsNone && !KeepAspect) DrawParts(to, s, min, max);
        else to.Sprite(s, min, max, Color);
        to.Additive = false;
    }

    /// <summary>Up to nine parts, of which the outer ones keep their size.</summary>
    void DrawParts(DrawContext to, Sprite s, Vector2 min, Vector2 max)
    {
        var size = max - min;
        var b = KeepAspect ? default : s.Borders;
        var k = b is { Top: 0, Bottom: 0 } ? size.Y / s.Size.Y : b is { Left: 0, Right: 0 } ? size.X / s.Size.X : BorderScale;
        if (b.IsNone) k = 1;
        // Too small for its borders: they shrink together.
        k = MathF.Min(k, MathF.Min(size.X / MathF.Max(b.Left + b.Right, .01f), size.Y / MathF.Max(b.Top + b.Bottom, .01f)));
        if (k <= 0) return;
        Vector2 low = min, high = max;
        var part = size * Math.Clamp(FillAmount, 0, 1);
        switch (Fill)
        {
            case FillFrom.Left: high.X = min.X + part.X; break;
            case FillFrom.Right: low.X = max.X - part.X; break;
            case FillFrom.Bottom: high.Y = min.Y + part.Y; break;
            case FillFrom.Top: low.Y = max.Y - part.Y; break;
        }
        var (left, right) = Middle(b.Left, s.Size.X - b.Right, b.IsNone ? s.Size.X : size.X / k - b.Left - b.Right);
        var (bottom, top) = Middle(b.Bottom, s.Size.Y - b.Top, b.IsNone ? s.Size.Y : size.Y / k - b.Top - b.Bottom);
        ReadOnlySpan<float> fromX = [0, b.Left, left, right, s.Size.X - b.Right, s.Size.X], fromY = [0, b.Bottom, bottom, top, s.Size.Y - b.Top, s.Size.Y];
        ReadOnlySpan<float> toX = [min.X, min.X + b.Left * k, max.X - b.Right * k, max.X], toY = [min.Y, min.Y + b.Bottom * k, max.Y - b.Top * k, max.Y];
        for (var y = 0; y < 3; y++)
        {
            var v = Part(fromY[y * 2], fromY[y * 2 + 1], toY[y], toY[y + 1], s.Min.Y, s.Max.Y, low.Y, high.Y);
            if (v.To1 <= v.To0) continue;
            for (var x = 0; x < 3; x++)
            {
                var h = Part(fromX[x * 2], fromX[x * 2 + 1], toX[x], toX[x + 1], s.Min.X, s.Max.X, low.X, high.X);
                if (h.To1 > h.To0) to.Quad(s.Page, new(h.To0, v.To0), new(h.To1, v.To1), s.Uv(new(h.From0, v.From0)), s.Uv(new(h.From1, v.From1)), Color);
            }
        }
    }

    /// <summary>The part of the drawing between two borders that is shown. In less room than it has it is cut, since squeezing it would blur it.</summary>
    static (float From, float To) Middle(float from, float to, float room)
    {
        var spare = MathF.Max(0, to - from - MathF.Max(room, 0)) / 2;
        return (from + spare, to - spare);
    }

    /// <summary>Cuts a strip of the drawing down to what has pixels, and to the room there is for it.</summary>
    static (float From0, float From1, float To0, float To1) Part(float from0, float from1, float to0, float to1, float pixels0, float pixels1, float low, float high)
    {
        if (from1 <= from0 || to1 <= to0) return default;
        var k = (to1 - to0) / (from1 - from0);
        var a = MathF.Max(MathF.Max(from0, pixels0), from0 + (low - to0) / k);
        var b = MathF.Min(MathF.Min(from1, pixels1), from0 + (high - to0) / k);
        // Rounded another way than the next strip's beginning, an end would leave a gap there.
        return (a, b, to0 + (a - from0) * k, b == from1 ? to1 : to0 + (b - from0) * k);
    }

    /// <summary>A pie that grows from the top clockwise, as a fan of triangles around the middle.</summary>
    void DrawRound(DrawContext to, Sprite s, Vector2 min, Vector2 max)
    {
        Vector2 middle = (min + max) / 2, half = (max - min) / 2, scale = s.Size / (max - min);
        var end = Math.Clamp(FillAmount, 0, 1) * 8;
        // Corners of the rectangle stand at odd eighths of the way round.
        Vector2 Edge(float eighth)
        {
            var (sin, cos) = MathF.SinCos(eighth * MathF.PI / 4);
            return middle + new Vector2(sin, cos) / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)) * half;
        }
        for (var from = 0f; from < end;)
        {
            var next = MathF.Min(end, from % 2 == 0 ? from + 1 : from + 2);
            Vector2 a = Edge(from), b = Edge(next);
            to.Quad(s.Page, [middle, a, b, b], [s.Uv((middle - min) * scale), s.Uv((a - min) * scale), s.Uv((b - min) * scale), s.Uv((b - min) * scale)], [Color]);
            from = next;
        }
    }
}
