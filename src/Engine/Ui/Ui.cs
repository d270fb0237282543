using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// Builds interface objects at the places a drawing gives: in units from the upper left of 1920 × 1080, however deep the parent stands.
/// A new window's root has that size; panels hand out a builder for what stands on them, which reads the same drawing.
/// </summary>
public readonly record struct Ui(SceneObject Object, Vector2 Corner, Vector2 Size)
{
    /// <summary>Builds on a window or canvas, whose middle is that of the drawing.</summary>
    public Ui(SceneObject over) : this(over, default, new(ScreenSpace.BaseWidth, ScreenSpace.BaseHeight)) => over.Rect ??= UiRect.Fill();

    /// <summary>The place in the parent that things keep their distance to when it grows: 0, 0 is its lower left, 1, 1 its upper right.</summary>
    public Vector2 Edge { get; init; } = new(.5f);

    /// <summary>The same builder for things that stay at an edge or corner of the parent.</summary>
    public Ui At(float x, float y) => this with { Edge = new(x, y) };

    /// <summary>The same builder, counting from the parent's own upper left; for things that no drawing shows.</summary>
    public Ui Local() => this with { Corner = default };

    /// <summary>A builder for what stands on something that this one has placed.</summary>
    public Ui On(SceneObject placed)
    {
        var r = placed.Rect!;
        var corner = r.AnchoredPosition + Size * r.AnchorMin + new Vector2(-r.Pivot.X, 1 - r.Pivot.Y) * r.Size;
        return new(placed, Corner + new Vector2(corner.X, Size.Y - corner.Y), r.Size);
    }

    /// <summary>An empty rectangle from its upper left corner.</summary>
    public Ui Box(string name, float left, float top, float width, float height)
    {
        var made = Place(new SceneObject(name), left, top, width, height);
        return new(made, new(left, top), new(width, height));
    }

    /// <summary>An empty rectangle around a point.</summary>
    public Ui BoxAround(string name, float x, float y, float width, float height) => Box(name, x - width / 2, y - height / 2, width, height);

    /// <summary>A picture around a point, in its own size or in the width, height or both given.</summary>
    public Image Picture(string sprite, float x, float y, float width = 0, float height = 0)
    {
        var size = Fit(sprite, width, height);
        return Add<Image>(sprite, x - size.X / 2, y - size.Y / 2, size.X, size.Y, i => i.SpriteName = sprite);
    }

    /// <summary>A stretched picture from its upper left corner; without a height it keeps its own.</summary>
    public Image Stretched(string sprite, float left, float top, float width, float height = 0)
        => Add<Image>(sprite, left, top, width, height > 0 ? height : GameApp.Current.Sprites.Get(sprite).Size.Y, i => i.SpriteName = sprite);

    /// <summary>A line of text: its middle, left or right end at x, and the middle of its capitals at y.</summary>
    public Label Text(string text, float x, float y, TextStyle style, Align align = Align.Middle, float width = 600)
    {
        var height = style.Size * style.LineSpacing;
        var left = align switch { Align.Start => x, Align.End => x - width, _ => x - width / 2 };
        return Add<Label>("Text", left, y - height / 2, width, height, l => Set(l, text, style, align));
    }

    /// <summary>Text that wraps and shrinks within a rectangle.</summary>
    public Label TextBox(string text, float left, float top, float width, float height, TextStyle style, Align align = Align.Middle, Align vertical = Align.Middle)
        => Add<Label>("Text", left, top, width, height, l =>
        {
            Set(l, text, style, align);
            (l.Vertical, l.Wrap, l.MinSize) = (vertical, true, style.Size * .5f);
        });

    /// <summary>An object with a component in a rectangle; the component is set up before it wakes.</summary>
    public T Add<T>(string name, float left, float top, float width, float height, Action<T>? set = null) where T : Component, new()
    {
        var made = new SceneObject(name);
        var component = made.Add(set);
        Place(made, left, top, width, height);
        return component;
    }

    SceneObject Place(SceneObject made, float left, float top, float width, float height)
    {
        var middle = new Vector2(left - Corner.X + width / 2, Size.Y - (top - Corner.Y) - height / 2);
        made.Rect = new UiRect(width, height) { Anchor = Edge, AnchoredPosition = middle - Size * Edge };
        return Object.AddChild(made);
    }

    static void Set(Label l, string text, TextStyle style, Align align) => (l.Text, l.Style, l.Horizontal) = (text, style, align);

    static Vector2 Fit(string sprite, float width, float height)
    {
        var own = GameApp.Current.Sprites.Get(sprite).Size;
        if (width > 0 && height > 0) return new(width, height);
        return width > 0 ? own * (width / own.X) : height > 0 ? own * (height / own.Y) : own;
    }
}
