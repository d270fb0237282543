using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// The rectangle of an interface object. Anchors are places in the parent's rectangle (0, 0 is its lower left, 1, 1 its upper right);
/// the rectangle keeps its distance to them when the parent grows.
/// </summary>
public sealed class UiRect
{
    Vector2 anchorMin = new(.5f), anchorMax = new(.5f), pivot = new(.5f), size, position;

    internal SceneObject? Owner;

    /// <summary>A rectangle of fixed size around the parent's middle.</summary>
    public UiRect(float width = 100, float height = 100) => size = new(width, height);

    /// <summary>A rectangle that fills its parent, less a margin.</summary>
    public static UiRect Fill(float margin = 0) => new(-2 * margin, -2 * margin) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One };

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>Sets both anchors to one place.</summary>
    public Vector2 Anchor { set { AnchorMin = value; AnchorMax = value; } }

    /// <summary>The point of the rectangle that <see cref="AnchoredPosition"/> places and that it turns and grows around.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>From the anchors to the pivot. Moving a rectangle does not lay anything out again.</summary>
    public Vector2 AnchoredPosition { get => position; set => position = value; }

    /// <summary>Size beyond the space between the anchors; the whole size when they are one place.</summary>
    public Vector2 SizeDelta { get => size; set => Set(ref size, value); }

    public Vector2 Size
    {
        get => anchorMin == anchorMax ? size : (anchorMax - anchorMin) * ParentSize + size;
        set => SizeDelta = anchorMin == anchorMax ? value : value - (anchorMax - anchorMin) * ParentSize;
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>Takes another width while its left edge stays where it is.</summary>
    public void WidenTo(float width)
    {
        AnchoredPosition += new Vector2((width - Width) * Pivot.X, 0);
        Width = width;
    }

    /// <summary>Lower left corner, seen from the pivot.</summary>
    public Vector2 Min => -pivot * Size;

    /// <summary>Upper right corner, seen from the pivot.</summary>
    public Vector2 Max => (Vector2.One - pivot) * Size;

    /// <summary>The middle, seen from the pivot.</summary>
    public Vector2 Center => (new Vector2(.5f) - pivot) * Size;

    public bool Contains(Vector2 local)
    {
        Vector2 min = Min, max = Max;
        return local.X >= min.X && local.Y >= min.Y && local.X <= max.X && local.Y <= max.Y;
    }

    Vector2 ParentSize => Owner?.Parent?.Rect?.Size ?? default;

    Vector2 AnchorPlace
    {
        get
        {
            if (Owner?.Parent?.Rect is not { } parent) return default;
            return (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot) * parent.Size;
        }
    }

    internal Vector2 PivotPlace { get => AnchorPlace + position; set => position = value - AnchorPlace; }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Owner?.Resized();
    }
}
