using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>The way of a line through its points: what lies beyond its ends, rounded corners, and its edges.</summary>
static class LinePath
{
    // A line that turns back on itself would have an endless corner.
    const float WidestCorner = 4;

    /// <summary>A point of a line; beyond the ends it goes on straight, or from the start if it is closed.</summary>
    public static Vector2 GetPoint(int i, IReadOnlyList<Vector2> points, bool loop)
    {
        var n = points.Count;
        if (n < 2) return n == 0 ? default : points[0];
        if (i < 0) return loop ? points[^1] : 2 * points[0] - points[1];
        if (i >= n) return loop ? points[0] : 2 * points[^1] - points[^2];
        return points[i];
    }

    /// <summary>The same way with each segment in so many steps and its corners rounded.</summary>
    public static IReadOnlyList<Vector2> Smooth(IReadOnlyList<Vector2> points, int steps, float power)
    {
        if (steps <= 1 || points.Count < 3) return points;
        var path = new List<Vector2>();
        for (var i = 0; i + 1 < points.Count; i++)
        {
            Vector2 from = points[i], to = points[i + 1];
            var reach = power * Vector2.Distance(from, to);
            Vector2 first = from + Tangent(points, i) * reach, second = to - Tangent(points, i + 1) * reach;
            for (var j = 0; j < steps; j++) path.Add(Curve(from, first, second, to, j / (float)steps));
        }
        path.Add(points[^1]);
        return path;
    }

    /// <summary>From the line's middle to its edge at a point, on the right of its direction; further out in a corner.</summary>
    public static Vector2 EdgeAt(int i, IReadOnlyList<Vector2> path, bool loop, float thickness)
    {
        Vector2 back = Unit(GetPoint(i - 1, path, loop) - path[i]), on = Unit(GetPoint(i + 1, path, loop) - path[i]), side = Turned(back);
        var middle = Unit((back + on) / 2);
        if (middle == default) middle = Unit(side);
        var half = MathF.Acos(Math.Clamp(Vector2.Dot(back, on), -1, 1)) / 2;
        return Unit(middle * Vector2.Dot(side, middle)) * thickness / 2 * Math.Min(WidestCorner, 1 / MathF.Max(.001f, MathF.Sin(half)));
    }

    public static Vector2 Unit(Vector2 way) => way.LengthSquared() < 1e-10f ? default : Vector2.Normalize(way);
    public static Vector2 Turned(Vector2 way) => new(-way.Y, way.X);

    // None at the ends; in between along both neighbours, forward.
    static Vector2 Tangent(IReadOnlyList<Vector2> points, int i)
    {
        if (i == 0 || i == points.Count - 1) return default;
        var between = Unit(Unit(points[i - 1] - points[i]) + Unit(points[i + 1] - points[i]));
        var on = points[i + 1] - points[i];
        var tangent = between == default ? Unit(on) : new(between.Y, -between.X);
        return Vector2.Dot(tangent, on) < 0 ? -tangent : tangent;
    }

    static Vector2 Curve(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t)
    {
        Vector2 ab = Vector2.Lerp(a, b, t), bc = Vector2.Lerp(b, c, t), cd = Vector2.Lerp(c, d, t);
        return Vector2.Lerp(Vector2.Lerp(ab, bc, t), Vector2.Lerp(bc, cd, t), t);
    }
}
