using System.Numerics;

namespace Parlour.Engine;

/// <summary>A ribbon along the way that its object has come. It fades from its head, which has <see cref="Drawable.Color"/>, to its tail.</summary>
public sealed class Trail : Drawable, ISpriteHolder
{
    readonly record struct Point(Vector2 At, double Time);

    // Closer points would only make the ribbon ragged.
    const float Step = 6;

    readonly List<Point> points = [];

    /// <summary>Stretched over the ribbon, its right side at the head; without one it is plain with soft edges.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>How long a place stays covered.</summary>
    public float Seconds { get; set; } = .4f;

    /// <summary>Interface units, also in the world.</summary>
    public float Width { get; set; } = 20;
    public float TailWidth { get; set; }

    public bool Additive { get; set; }

    /// <summary>Goes on while the game is paused.</summary>
    public bool RealTime { get; set; }

    /// <summary>True while any of it shows.</summary>
    public bool IsVisible => points.Count > 1;

    /// <summary>Forgets the way so far; for an object that is put elsewhere.</summary>
    public void Clear() => points.Clear();

    protected override void Disabled() => Clear();

    double Now => RealTime ? App.Time.RealNow : App.Time.Now;
    float Unit => Object.Canvas == null ? 1 / ScreenSpace.UnitsPerWorldUnit : 1;

    protected override void LateUpdate()
    {
        var (now, at) = (Now, Object.Position);
        var gone = 0;
        // The last point beyond the end still holds the tail.
        while (gone + 1 < points.Count && now - points[gone + 1].Time >= Seconds) gone++;
        if (gone > 0) points.RemoveRange(0, gone);
        var step = Step * Unit;
        if (points.Count == 0 || Vector2.DistanceSquared(points[^1].At, at) >= step * step) points.Add(new(at, now));
        else if (points.Count == 1) points[0] = new(at, now);
    }

    public override void Draw(DrawContext to)
    {
        if (points.Count == 0 || !Matrix3x2.Invert(Object.Matrix, out var fromTree)) return;
        var now = Now;
        var sprite = Sprite ?? to.App.Sprites.White;
        var tail = Color.WithAlpha(0);
        to.Additive = Additive;
        Vector2 leftBefore = default, rightBefore = default;
        var ageBefore = 0f;
        for (var i = 0; i <= points.Count; i++)
        {
            var at = Place(i);
            var age = i == points.Count ? 0 : (float)Math.Clamp((now - points[i].Time) / Seconds, 0, 1);
            var way = Place(i + 1) - Place(i - 1);
            if (way == default) continue;
            var side = new Vector2(-way.Y, way.X) * ((Width + (TailWidth - Width) * age) * Unit / 2 / way.Length());
            Vector2 left = Vector2.Transform(at + side, fromTree), right = Vector2.Transform(at - side, fromTree);
            if (i > 0 && ageBefore > age)
            {
                Color a = Color.Lerp(Color, tail, ageBefore), b = Color.Lerp(Color, tail, age);
                if (Sprite == null) DrawPlain(to, sprite, rightBefore, leftBefore, left, right, a, b);
                else to.Quad(sprite.Page, [rightBefore, leftBefore, left, right], [Uv(sprite, ageBefore, 0), Uv(sprite, ageBefore, 1), Uv(sprite, age, 1), Uv(sprite, age, 0)], [a, a, b, b]);
            }
            (leftBefore, rightBefore, ageBefore) = (left, right, age);
        }
        to.Additive = false;
    }

    // Three strips, of which the outer ones fade out to the side: nothing else smooths the edge.
    static void DrawPlain(DrawContext to, Sprite white, Vector2 rightBefore, Vector2 leftBefore, Vector2 left, Vector2 right, Color a, Color b)
    {
        var spot = white.Page.White;
        Strip(0, 0, .25f, 1);
        Strip(.25f, 1, .75f, 1);
        Strip(.75f, 1, 1, 0);

        void Strip(float from, float alphaFrom, float up, float alphaUp) => to.Quad(white.Page,
            [Vector2.Lerp(rightBefore, leftBefore, from), Vector2.Lerp(rightBefore, leftBefore, up), Vector2.Lerp(right, left, up), Vector2.Lerp(right, left, from)],
            [spot, spot, spot, spot], [a.WithAlpha(a.A * alphaFrom), a.WithAlpha(a.A * alphaUp), b.WithAlpha(b.A * alphaUp), b.WithAlpha(b.A * alphaFrom)]);
    }

    // The object itself is the head, however little it has moved since the last point.
    Vector2 Place(int i) => i >= points.Count ? Object.Position : points[Math.Max(0, i)].At;

    static Vector2 Uv(Sprite s, float age, float up) => s.Uv(s.Min + (s.Max - s.Min) * new Vector2(1 - age, up));
}
