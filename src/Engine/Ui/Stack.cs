using System.Numerics;

namespace Parlour.Engine;

/// <summary>What a layout group should know about one child; without it the child keeps its size and stands in line.</summary>
public sealed class LayoutItem : Component
{
    float grow;
    bool ignored;

    /// <summary>Takes this share of the room that the others leave; 0 keeps its size.</summary>
    public float Grow { get => grow; set { grow = value; Changed(); } }

    /// <summary>Stays where it is, as if it were no part of the group.</summary>
    public bool Ignored { get => ignored; set { ignored = value; Changed(); } }

    void Changed() { if (IsOn) Object.InvalidateLayout(); }
}

/// <summary>Arranges the children one after the other. Each keeps its size, unless it takes the rest or is stretched.</summary>
public abstract class Stack(bool down) : LayoutGroup
{
    readonly List<SceneObject> items = [];
    float spacing;
    Borders padding;
    Align along, across = Align.Middle;
    bool stretch, fitAlong;

    /// <summary>Room between two children.</summary>
    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Room between the rectangle's edges and the children.</summary>
    public Borders Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Where the children stand if there is room to spare; start is left or above.</summary>
    public Align Along { get => along; set => Set(ref along, value); }

    /// <summary>Where each child stands in the other direction; start is left or above.</summary>
    public Align Across { get => across; set => Set(ref across, value); }

    /// <summary>Children fill the other direction.</summary>
    public bool StretchAcross { get => stretch; set => Set(ref stretch, value); }

    /// <summary>The rectangle becomes as long as its children need.</summary>
    public bool FitAlong { get => fitAlong; set => Set(ref fitAlong, value); }

    float Length(Vector2 v) => down ? v.Y : v.X;
    float Breadth(Vector2 v) => down ? v.X : v.Y;
    Vector2 Vector(float length, float breadth) => down ? new(breadth, length) : new(length, breadth);
    Vector2 Edges => new(padding.Left + padding.Right, padding.Top + padding.Bottom);

    protected internal override void Arrange()
    {
        if (Object.Rect is not { } rect) return;
        CollectItems(items);
        var wanted = Length(Edges) + Math.Max(0, items.Count - 1) * spacing;
        foreach (var i in items) wanted += Length(i.Rect!.Size);
        if (fitAlong && wanted != Length(rect.Size)) rect.Size = Vector(wanted, Breadth(rect.Size));
        var inner = rect.Size - Edges;
        var spare = Length(rect.Size) - wanted;
        var shares = 0f;
        foreach (var i in items) shares += i.Get<LayoutItem>()?.Grow ?? 0;
        if (shares > 0) spare += Growers();
        // Runs from the upper left corner, right and down.
        var at = Length(new(padding.Left, padding.Top));
        if (shares == 0) at += along switch { Align.Middle => spare / 2, Align.End => spare, _ => 0 };
        foreach (var i in items)
        {
            var r = i.Rect!;
            var grow = i.Get<LayoutItem>()?.Grow ?? 0;
            var size = Vector(grow > 0 ? MathF.Max(0, spare * grow / shares) : Length(r.Size), stretch ? Breadth(inner) : Breadth(r.Size));
            if (Vector2.DistanceSquared(size, r.Size) > .0001f) r.Size = size;
            var free = Breadth(inner) - Breadth(size);
            var side = Breadth(new(padding.Left, padding.Top)) + across switch { Align.Middle => free / 2, Align.End => free, _ => 0 };
            PutAt(i, Vector(at, side));
            at += Length(size) + spacing;
        }
    }

    float Growers()
    {
        var sum = 0f;
        foreach (var i in items) if (i.Get<LayoutItem>() is { Grow: > 0 }) sum += Length(i.Rect!.Size);
        return sum;
    }
}

/// <summary>Children from left to right.</summary>
public sealed class Row() : Stack(down: false);

/// <summary>Children from top to bottom.</summary>
public sealed class Column() : Stack(down: true);
