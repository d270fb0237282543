using System.Numerics;

namespace Parlour.Game.FreeDecor;

/// <summary>
/// Finds where a piece comes to rest that was let go. Its table names areas, and for each side of them whether the piece keeps inside or lands
/// on it from outside: "top:out,bottom:in" is a floor, on whose far edge falls what was let go above it.
/// </summary>
public static class Resting
{
    /// <summary>Places closer than this are the same.</summary>
    const float Slight = .012f;

    sealed record Sides(string Out, string In)
    {
        public bool Has(string side, bool isOut) => (isOut ? Out : In).Contains(side);
    }

    /// <summary>The piece's new middle; null if it may stay, or nothing holds it.</summary>
    public static Vector2? Find(IEnumerable<string> directions, IReadOnlyList<RestingArea> areas, Vector2 middle, Vector2 size)
    {
        Vector2? found = null;
        foreach (var direction in directions)
        {
            var pairs = direction.Split(',').Select(pair => pair.Split(':')).Where(pair => pair.Length == 2).ToList();
            var sides = new Sides(Join("out"), Join("in"));
            // Only the last area that the piece names has the say.
            if (areas.Count > 0 && Correct(sides, areas[^1], found ?? middle, size) is { } target) found = target;

            string Join(string mode) => string.Join(' ', pairs.Where(pair => pair[1] == mode).Select(pair => pair[0]));
        }
        return found is { } place && Vector2.Distance(place, middle) > Slight ? found : null;
    }

    static Vector2? Correct(Sides sides, RestingArea area, Vector2 p, Vector2 size)
    {
        Vector2 half = size / 2, low = area.Middle - area.Size / 2, high = area.Middle + area.Size / 2;
        var nearest = Vector2.Clamp(p, low, high);

        // Wholly outside of a side on which it lands.
        var over = sides.Has("top", true) && p.Y - half.Y > high.Y;
        var under = !over && sides.Has("bottom", true) && p.Y + half.Y < low.Y;
        var right = sides.Has("right", true) && p.X - half.X > high.X;
        var left = !right && sides.Has("left", true) && p.X + half.X < low.X;
        var way = new Vector2(right ? half.X : left ? -half.X : 0, over ? half.Y : under ? -half.Y : 0);
        Vector2? target = way != default ? nearest + way : null;

        // Sticking out of a side that keeps it in.
        var isLow = sides.Has("bottom", false) && p.Y - half.Y < low.Y;
        var isHigh = !isLow && sides.Has("top", false) && p.Y + half.Y > high.Y;
        var isAside = sides.Has("right", false) && p.X + half.X > high.X || sides.Has("left", false) && p.X - half.X < low.X;
        if (!isLow && !isHigh && !isAside) return target;
        var x = isAside ? nearest.X : target?.X ?? p.X;
        var y = isLow ? low.Y + half.Y : isHigh ? high.Y - half.Y : target?.Y ?? p.Y;
        return new(x, y);
    }
}
