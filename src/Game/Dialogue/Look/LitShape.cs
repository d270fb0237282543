using System.Numerics;

namespace Parlour.Game.Dialogue;

/// <summary>A piece of an outline with the ways out of the shape at both ends.</summary>
readonly record struct OutlinePiece(Vector2 From, Vector2 End, Vector2 OutFrom, Vector2 OutEnd);

/// <summary>Several boxes as one shape: its outline with round corners, and what is left of the screen around it.</summary>
sealed class LitShape
{
    const float Radius = 24, Touching = 10;
    const int CornerSteps = 7;

    readonly List<float> xs = [], ys = [];
    bool[,] lit = new bool[0, 0];
    float radius;

    public List<(Vector2 Min, Vector2 Max)> Rest { get; } = [];

    /// <summary>What the rounding of corners takes from the boxes.</summary>
    public List<(Vector2 Corner, Vector2 From, Vector2 End)> Shavings { get; } = [];
    public List<OutlinePiece> Outline { get; } = [];

    public void Set(IReadOnlyList<(Vector2 Min, Vector2 Max)> boxes, Vector2 low, Vector2 high)
    {
        Rest.Clear();
        Shavings.Clear();
        Outline.Clear();
        Cut(xs, boxes.Select(b => b.Min.X).Concat(boxes.Select(b => b.Max.X)), low.X, high.X);
        Cut(ys, boxes.Select(b => b.Min.Y).Concat(boxes.Select(b => b.Max.Y)), low.Y, high.Y);
        radius = MathF.Max(0, boxes.Select(b => MathF.Min(b.Max.X - b.Min.X, b.Max.Y - b.Min.Y) / 2 - Touching).Append(Radius).Min());
        lit = new bool[xs.Count - 1, ys.Count - 1];
        for (var x = 0; x + 1 < xs.Count; x++)
            for (var y = 0; y + 1 < ys.Count; y++)
            {
                var middle = new Vector2(xs[x] + xs[x + 1], ys[y] + ys[y + 1]) / 2;
                foreach (var (min, max) in boxes) lit[x, y] |= middle.X > min.X && middle.X < max.X && middle.Y > min.Y && middle.Y < max.Y;
                if (!lit[x, y]) Rest.Add((new(xs[x], ys[y]), new(xs[x + 1], ys[y + 1])));
            }
        for (var y = 1; y + 1 < ys.Count; y++) AddLines(xs.Count, x => new(xs[x], ys[y]), x => IsCorner(x, y), x => Side(lit[x, y - 1], lit[x, y]) * Vector2.UnitY);
        for (var x = 1; x + 1 < xs.Count; x++) AddLines(ys.Count, y => new(xs[x], ys[y]), y => IsCorner(x, y), y => Side(lit[x - 1, y], lit[x, y]) * Vector2.UnitX);
        for (var x = 1; x + 1 < xs.Count; x++)
            for (var y = 1; y + 1 < ys.Count; y++)
                if (IsCorner(x, y)) AddCorner(x, y);
    }

    // Edges that almost meet become one, so that no dark line is left between two neighbours. The screen ends a little further out, so that
    // a shape at its edge is still closed.
    static void Cut(List<float> edges, IEnumerable<float> all, float low, float high)
    {
        edges.Clear();
        edges.Add(low - 100);
        foreach (var edge in all.Order())
            if (edge > edges[^1] + Touching && edge < high + 100 - Touching) edges.Add(edge);
        edges.Add(high + 100);
    }

    /// <summary>On which side of an edge it is dark: -1 before it, 1 behind it, 0 if there is no difference.</summary>
    static int Side(bool before, bool behind) => before == behind ? 0 : behind ? -1 : 1;

    /// <summary>An outer corner: one of the four parts around it is lit.</summary>
    bool IsCorner(int x, int y)
        => x > 0 && y > 0 && x + 1 < xs.Count && y + 1 < ys.Count && (lit[x - 1, y - 1] ? 1 : 0) + (lit[x, y - 1] ? 1 : 0) + (lit[x - 1, y] ? 1 : 0) + (lit[x, y] ? 1 : 0) == 1;

    /// <summary>Adds the straight parts along one cut, each as a whole.</summary>
    void AddLines(int count, Func<int, Vector2> at, Func<int, bool> isCorner, Func<int, Vector2> outward)
    {
        for (int start = 1, end; start + 1 < count; start = end)
        {
            var side = outward(start);
            end = start + 1;
            if (side == default) continue;
            while (end + 1 < count && outward(end) == side && !isCorner(end)) end++;
            var along = Vector2.Normalize(at(end) - at(start)) * radius;
            Outline.Add(new(isCorner(start) ? at(start) + along : at(start), isCorner(end) ? at(end) - along : at(end), side, side));
        }
    }

    void AddCorner(int x, int y)
    {
        var at = new Vector2(xs[x], ys[y]);
        var inward = new Vector2(lit[x, y - 1] || lit[x, y] ? 1 : -1, lit[x - 1, y] || lit[x, y] ? 1 : -1);
        var middle = at + inward * radius;
        var start = MathF.Atan2(-inward.Y, -inward.X) - MathF.PI / 4;
        for (var i = 0; i < CornerSteps; i++)
        {
            Vector2 from = Direction(start + i * MathF.PI / 2 / CornerSteps), next = Direction(start + (i + 1) * MathF.PI / 2 / CornerSteps);
            Outline.Add(new(middle + from * radius, middle + next * radius, from, next));
            Shavings.Add((at, middle + from * radius, middle + next * radius));
        }
    }

    static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
