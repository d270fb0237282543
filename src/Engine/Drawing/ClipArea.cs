using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// Shows what lies below its object only inside its rectangle or, where it has a picture, inside the picture's shape.
/// The pointer, too, finds things only inside the box around it.
/// </summary>
public sealed class ClipArea : Component
{
    /// <summary>The shape; none for the plain rectangle.</summary>
    public Sprite? Shape { get; set; }

    /// <summary>Space left free inside the rectangle: left, top, right, bottom.</summary>
    public Borders Inset { get; set; }

    internal ClipState State { get; } = new();

    internal ClipState Update(in Matrix3x2 toScreen, ClipState? outer)
    {
        var rect = Object.Rect;
        var min = (rect?.Min ?? new(-.5f)) + new Vector2(Inset.Left, Inset.Bottom);
        var max = (rect?.Max ?? new(.5f)) - new Vector2(Inset.Right, Inset.Top);
        State.Set(Shape, min, max, toScreen, outer);
        return State;
    }
}

/// <summary>Where drawing is limited to: a box of the screen and, inside it, perhaps a shape.</summary>
public sealed class ClipState
{
    /// <summary>Pixels from the upper left.</summary>
    public Vector2 Min { get; private set; }
    public Vector2 Max { get; private set; }

    /// <summary>The shape, or null.</summary>
    public Sprite? Shape { get; private set; }

    /// <summary>The shape's rectangle and how it lies on the screen.</summary>
    public Vector2 ShapeMin { get; private set; }
    public Vector2 ShapeMax { get; private set; }
    public Matrix3x2 ShapeMatrix { get; private set; }

    /// <summary>The nearest limit with a shape around this one, itself included.</summary>
    public ClipState? Shaped { get; private set; }

    internal void Set(Sprite? shape, Vector2 min, Vector2 max, in Matrix3x2 toScreen, ClipState? outer)
    {
        Vector2 a = Vector2.Transform(min, toScreen), b = Vector2.Transform(max, toScreen);
        Vector2 c = Vector2.Transform(new(min.X, max.Y), toScreen), d = Vector2.Transform(new(max.X, min.Y), toScreen);
        Min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        Max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        if (outer != null) (Min, Max) = (Vector2.Max(Min, outer.Min), Vector2.Min(Max, outer.Max));
        (Shape, ShapeMin, ShapeMax, ShapeMatrix) = (shape, min, max, toScreen);
        Shaped = shape != null ? this : outer?.Shaped;
    }

    public bool Contains(Vector2 pixels) => pixels.X >= Min.X && pixels.Y >= Min.Y && pixels.X <= Max.X && pixels.Y <= Max.Y;
}
