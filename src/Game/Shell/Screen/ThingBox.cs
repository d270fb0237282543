using System.Numerics;

namespace Parlour.Game.Shell;

public static class ThingBox
{
    /// <summary>
    /// The upright rectangle that a thing of the interface or the world takes up, in a canvas's own space: lower left and upper right. Null if
    /// there is nothing to see or to press.
    /// </summary>
    public static (Vector2 Min, Vector2 Max)? BoxOn(this SceneObject thing, SceneObject canvas)
    {
        if (Own(thing) is var (min, max)) return On(canvas, thing, min, max);
        // A thing that is only made of others, such as a piece of a board with its parts.
        Vector2 low = new(float.MaxValue), high = -low;
        foreach (var part in thing.GetAllBelow<SpriteRenderer>(inactive: false))
        {
            var (a, b) = On(canvas, part.Object, part.LocalBounds.Min, part.LocalBounds.Max);
            (low, high) = (Vector2.Min(low, a), Vector2.Max(high, b));
        }
        return low.X < high.X ? (low, high) : null;
    }

    /// <summary>The same, with pictures in it that reach beyond its own edges, such as a ribbon.</summary>
    public static (Vector2 Min, Vector2 Max)? WholeBoxOn(this SceneObject thing, SceneObject canvas)
    {
        if (thing.BoxOn(canvas) is not var (low, high)) return null;
        foreach (var part in thing.GetAllBelow<Image>(inactive: false))
        {
            var (a, b) = On(canvas, part.Object, part.Object.Rect!.Min, part.Object.Rect.Max);
            (low, high) = (Vector2.Min(low, a), Vector2.Max(high, b));
        }
        return (low, high);
    }

    static (Vector2 Min, Vector2 Max)? Own(SceneObject o)
    {
        if (o.Rect is { } rect) return (rect.Min, rect.Max);
        if (o.Get<HitArea>() is { Size.X: > 0 } area) return (-area.Size / 2, area.Size / 2);
        return o.Get<SpriteRenderer>()?.LocalBounds;
    }

    static (Vector2 Min, Vector2 Max) On(SceneObject canvas, SceneObject thing, Vector2 min, Vector2 max)
    {
        Vector2 a = canvas.FromScreen(thing.OnScreen(min)), b = canvas.FromScreen(thing.OnScreen(max));
        return (Vector2.Min(a, b), Vector2.Max(a, b));
    }
}
