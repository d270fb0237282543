using System.Numerics;
using Parlour.Engine;

namespace Parlour.Game.Dialogue;

/// <summary>Darkens everything but a few boxes, with a golden line around them. Boxes that touch become one shape.</summary>
sealed class Spotlight : Drawable
{
    const float Line = 5, Inside = 1.5f, Glow = 26, Radius = 24, Touching = 10;
    const int CornerSteps = 7;

    static readonly Color Dark = "#280E1E", Gold = "#FFD457";

    readonly List<float> xs = [], ys = [];
    bool[,] lit = new bool[0, 0];
    float radius;

    /// <summary>In the object's own space.</summary>
    public List<(Vector2 Min, Vector2 Max)> Boxes { get; } = [];

    /// <summary>How dark the rest is, 0 to 1.</summary>
    public float Darkness { get; set; }

    /// <summary>Strength of the glow around the line, 0 to 1.</summary>
    public float Light { get; set; } = .5f;

    public override void Draw(DrawContext to)
    {
        if (Boxes.Count == 0) return;
        Measure();
        var dark = Dark.WithAlpha(Darkness);
        for (var x = 0; x + 1 < xs.Count; x++)
            for (var y = 0; y + 1 < ys.Count; y++)
                if (!lit[x, y]) to.Fill(new(xs[x], ys[y]), new(xs[x + 1], ys[y + 1]), dark);
        EachPoint((x, y) => { if (IsCorner(x, y)) Round(x, y, (corner, from, next, _, _) => Triangle(to, corner, from, next, dark)); });
        EachPoint((x, y) => DrawLine(to, x, y));
    }

    void EachPoint(Action<int, int> draw)
    {
        for (var x = 1; x + 1 < xs.Count; x++)
            for (var y = 1; y + 1 < ys.Count; y++) draw(x, y);
    }

    /// <summary>Cuts the screen along the edges of all boxes, and notes which parts lie in one.</summary>
    void Measure()
    {
        Vector2 low = Object.Rect!.Min, high = Object.Rect.Max;
        Cut(xs, Boxes.Select(b => b.Min.X).Concat(Boxes.Select(b => b.Max.X)), low.X, high.X);
        Cut(ys, Boxes.Select(b => b.Min.Y).Concat(Boxes.Select(b => b.Max.Y)), low.Y, high.Y);
        lit = new bool[xs.Count - 1, ys.Count - 1];
        radius = Radius;
        foreach (var (min, max) in Boxes)
        {
            radius = MathF.Min(radius, MathF.Min(max.X - min.X, max.Y - min.Y) / 2 - Touching);
            for (var x = 0; x + 1 < xs.Count; x++)
                for (var y = 0; y + 1 < ys.Count; y++)
                    lit[x, y] |= Lies((xs[x] + xs[x + 1]) / 2, min.X, max.X) && Lies((ys[y] + ys[y + 1]) / 2, min.Y, max.Y);
        }
        radius = MathF.Max(radius, 0);
    }

    static bool Lies(float at, float low, float high) => at > low && at < high;

    // Edges that almost meet become one, so that no dark line is left between two neighbours.
    static void Cut(List<float> edges, IEnumerable<float> all, float low, float high)
    {
        edges.Clear();
        // Beyond the window, so that a shape at its edge is still closed.
        edges.Add(low - 100);
        foreach (var edge in all.Order())
            if (edge > edges[^1] + Touching && edge < high + 99) edges.Add(edge);
        edges.Add(high + 100);
    }

    /// <summary>Draws the line from a crossing to the right and upwards, and round the corner there.</summary>
    void DrawLine(DrawContext to, int x, int y)
    {
        var at = new Vector2(xs[x], ys[y]);
        bool below = lit[x, y - 1], left = lit[x - 1, y], here = lit[x, y];
        if (below != here) DrawEdge(to, at, new(xs[x + 1], ys[y]), IsCorner(x, y), IsCorner(x + 1, y), here ? -Vector2.UnitY : Vector2.UnitY);
        if (left != here) DrawEdge(to, at, new(xs[x], ys[y + 1]), IsCorner(x, y), IsCorner(x, y + 1), here ? -Vector2.UnitX : Vector2.UnitX);
        if (IsCorner(x, y)) Round(x, y, (_, from, next, outFrom, outNext) => Stroke(to, from, next, outFrom, outNext));
    }

    /// <summary>Goes round a corner in small steps: the crossing, two places on the curve, and the ways out of the shape there.</summary>
    void Round(int x, int y, Action<Vector2, Vector2, Vector2, Vector2, Vector2> step)
    {
        var at = new Vector2(xs[x], ys[y]);
        var inward = new Vector2(lit[x, y - 1] || lit[x, y] ? 1 : -1, lit[x - 1, y] || lit[x, y] ? 1 : -1);
        var middle = at + inward * radius;
        var start = MathF.Atan2(-inward.Y, -inward.X) - MathF.PI / 4;
        for (var i = 0; i < CornerSteps; i++)
        {
            Vector2 from = Direction(start + i * MathF.PI / 2 / CornerSteps), next = Direction(start + (i + 1) * MathF.PI / 2 / CornerSteps);
            step(at, middle + from * radius, middle + next * radius, from, next);
        }
    }

    /// <summary>An outer corner: one of the four parts around it is lit.</summary>
    bool IsCorner(int x, int y)
        => x > 0 && y > 0 && x + 1 < xs.Count && y + 1 < ys.Count && (lit[x - 1, y - 1] ? 1 : 0) + (lit[x, y - 1] ? 1 : 0) + (lit[x - 1, y] ? 1 : 0) + (lit[x, y] ? 1 : 0) == 1;

    void DrawEdge(DrawContext to, Vector2 from, Vector2 end, bool roundStart, bool roundEnd, Vector2 outward)
    {
        var along = Vector2.Normalize(end - from) * radius;
        Stroke(to, roundStart ? from + along : from, roundEnd ? end - along : end, outward, outward);
    }

    /// <summary>A piece of the line with its glow; both fade at their rims, which keeps them smooth.</summary>
    void Stroke(DrawContext to, Vector2 from, Vector2 end, Vector2 outFrom, Vector2 outEnd)
    {
        Band(to, from, end, outFrom, outEnd, Line, Line + Glow, Gold.WithAlpha(.55f * Light), Gold.WithAlpha(0));
        Band(to, from, end, outFrom, outEnd, -Inside, 0, Gold.WithAlpha(0), Gold);
        Band(to, from, end, outFrom, outEnd, 0, Line - 1, Gold, Gold);
        Band(to, from, end, outFrom, outEnd, Line - 1, Line + .5f, Gold, Gold.WithAlpha(.3f * Light));
    }

    static void Band(DrawContext to, Vector2 from, Vector2 end, Vector2 outFrom, Vector2 outEnd, float near, float far, Color inner, Color outer)
        => Quad(to, [from + outFrom * near, from + outFrom * far, end + outEnd * far, end + outEnd * near], [inner, outer, outer, inner]);

    static void Triangle(DrawContext to, Vector2 a, Vector2 b, Vector2 c, Color color) => Quad(to, [a, b, c, c], [color]);

    static void Quad(DrawContext to, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Color> colors)
    {
        var white = to.App.Sprites.White;
        to.Quad(white.Page, corners, [white.UvMin, white.UvMin, white.UvMax, white.UvMax], colors);
    }

    static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
