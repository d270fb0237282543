using System.Numerics;

namespace Parlour.Engine;

/// <summary>A component that shows something or can be hit by the pointer.</summary>
public abstract class Drawable : Component
{
    /// <summary>Layer among the things of its scope; inside an interface it is left alone.</summary>
    public string SortingLayer { get; set; } = "Default";

    /// <summary>Place within the layer; equal ones follow the tree.</summary>
    public int Order { get; set; }

    /// <summary>Multiplied with the picture.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>True if the pointer hits this; else it goes on to what lies behind.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>Writes what shows into the list, in the object's own space.</summary>
    public abstract void Draw(DrawContext to);

    /// <summary>True if a point of the object's own space hits this.</summary>
    public virtual bool Hits(Vector2 local) => Object.Rect?.Contains(local) ?? false;
}

// Part of the object that drawing reads.
public sealed partial class SceneObject
{
    readonly List<Drawable> drawables = [];
    readonly List<Component> scopes = [];
    internal List<Drawable> Drawables => drawables;

    /// <summary>Components that change how everything below is drawn or laid out.</summary>
    internal List<Component> Scopes => scopes;

    void Index(Component c)
    {
        if (c is Drawable d) drawables.Add(d);
        if (c is ISortScope or ClipArea or LayoutGroup) scopes.Add(c);
    }

    void Unindex(Component c)
    {
        if (c is Drawable d) drawables.Remove(d);
        scopes.Remove(c);
    }
}

/// <summary>A component whose picture can be changed from outside, by clips for one.</summary>
public interface ISpriteHolder
{
    Sprite? Sprite { get; set; }
}

/// <summary>A picture in the world. It is drawn around its own pivot, 96 units of the drawing to a world unit.</summary>
public sealed class SpriteRenderer : Drawable, ISpriteHolder
{
    Sprite? sprite;

    public Sprite? Sprite { get => sprite; set => sprite = value; }

    /// <summary>Sets the picture by its name.</summary>
    public string SpriteName { get => sprite?.Name ?? ""; set => sprite = App.Sprites.Get(value); }

    public bool FlipX { get; set; }

    /// <summary>Added to the picture instead of laid over it; for light.</summary>
    public bool Additive { get; set; }

    /// <summary>Parts that move by themselves; not for pictures that are flipped.</summary>
    public IReadOnlyList<SpriteWarp> Warps { get; set; } = [];

    /// <summary>Lower left and upper right of the visible part, in the object's own space.</summary>
    public (Vector2 Min, Vector2 Max) LocalBounds
    {
        get
        {
            if (sprite == null) return default;
            var pivot = sprite.Pivot * sprite.Size;
            return ((sprite.Min - pivot) / ScreenSpace.UnitsPerWorldUnit, (sprite.Max - pivot) / ScreenSpace.UnitsPerWorldUnit);
        }
    }

    public override void Draw(DrawContext to)
    {
        if (sprite == null) return;
        var (min, max) = LocalBounds;
        to.Additive = Additive;
        if (Warps.Count > 0) SpriteWarp.Draw(to, sprite, Warps, sprite.Min, sprite.Max, Color);
        else if (FlipX) to.Quad(sprite.Page, new(-min.X, min.Y), new(-max.X, max.Y), new(sprite.UvMin.X, sprite.UvMax.Y), new(sprite.UvMax.X, sprite.UvMin.Y), Color);
        else to.Quad(sprite.Page, min, max, new(sprite.UvMin.X, sprite.UvMax.Y), new(sprite.UvMax.X, sprite.UvMin.Y), Color);
        to.Additive = false;
    }

    public override bool Hits(Vector2 local)
    {
        if (FlipX) local.X = -local.X;
        if (sprite?.Touch is { } shape)
        {
            var units = local * ScreenSpace.UnitsPerWorldUnit + sprite.Pivot * sprite.Size;
            return shape.Covers(units.X, sprite.Size.Y - units.Y);
        }
        var (min, max) = LocalBounds;
        return local.X >= min.X && local.Y >= min.Y && local.X <= max.X && local.Y <= max.Y;
    }
}

/// <summary>Catches the pointer and shows nothing: in its rectangle, or in the world in a box around its place.</summary>
public sealed class HitArea : Drawable
{
    public HitArea() => CatchesPointer = true;

    /// <summary>Size of the box in the world; 0 for interface objects, whose rectangle counts.</summary>
    public Vector2 Size { get; set; }

    public override void Draw(DrawContext to) { }

    public override bool Hits(Vector2 local)
    {
        if (Size == default) return base.Hits(local);
        var d = Vector2.Abs(local) * 2;
        return d.X <= Size.X && d.Y <= Size.Y;
    }
}
