using System.Numerics;

namespace Parlour.Engine;

/// <summary>The window's size and how interface units lie in it. Always computed from the base size, so nothing drifts over many resizes.</summary>
public sealed class ScreenSpace
{
    /// <summary>Size that the interface is laid out for.</summary>
    public const float BaseWidth = 1920, BaseHeight = 1080;

    /// <summary>Interface units in one world unit.</summary>
    public const float UnitsPerWorldUnit = 96;

    internal ScreenSpace(GameApp app) => Resized = new();

    public int Width { get; private set; } = (int)BaseWidth;
    public int Height { get; private set; } = (int)BaseHeight;

    /// <summary>Pixels in one interface unit. The whole base size always fits.</summary>
    public float Scale => Math.Max(.05f, Math.Min(Width / BaseWidth, Height / BaseHeight));

    /// <summary>Size of the window in interface units: the base size, larger in one direction.</summary>
    public Vector2 CanvasSize => new Vector2(Width, Height) / Scale;

    /// <summary>Things stand one above the other, for want of width.</summary>
    public bool IsHigh => Width < Height * 1.1f;

    /// <summary>After the window got another size.</summary>
    public Signal Resized { get; }

    public void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || width == Width && height == Height) return;   // minimised: keep the last size
        (Width, Height) = (width, height);
        Resized.Raise();
    }

    /// <summary>From canvas units around the middle, y up, to pixels from the upper left.</summary>
    public Matrix3x2 CanvasToScreen => new(Scale, 0, 0, -Scale, Width / 2f, Height / 2f);
}

/// <summary>Something with a place in the drawing order that its whole subtree shares.</summary>
public interface ISortScope
{
    string SortingLayer { get; }
    int Order { get; }

    /// <summary>True if the scope is sorted among everything, not within the scope around it.</summary>
    bool Escapes { get; }
}

/// <summary>The root of an interface tree, laid out in interface units over the whole window; or a nested one that only changes the drawing order.</summary>
public sealed class Canvas : Component, ISortScope
{
    public string SortingLayer { get; set; } = "Default";
    public int Order { get; set; }
    public bool Escapes => true;

    /// <summary>The camera whose view the canvas moves and grows with; none for one that lies on the screen.</summary>
    public Camera? Camera { get; set; }

    bool IsNested => Object.Parent?.Canvas != null;

    /// <summary>From the canvas's tree to the screen.</summary>
    public Matrix3x2 ToScreen
    {
        get
        {
            if (Object.Parent?.Canvas is { } outer) return outer.ToScreen;
            if (Camera is not { IsAlive: true }) return App.Screen.CanvasToScreen;
            return Matrix3x2.CreateScale(1 / ScreenSpace.UnitsPerWorldUnit) * Camera.ToScreen;
        }
    }

    protected override void Created()
    {
        if (IsNested) return;
        Object.Rect ??= new UiRect();
        Fit();
        App.Screen.Resized.Add(Fit);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    void Fit() => Object.Rect!.SizeDelta = App.Screen.CanvasSize;
}

/// <summary>Shows the world: so many units up and down from its place.</summary>
public sealed class Camera : Component
{
    /// <summary>Half the height that shows, in world units.</summary>
    public float HalfHeight { get; set; } = 5.625f;

    public Matrix3x2 ToScreen
    {
        get
        {
            var screen = App.Screen;
            var scale = screen.Height / (2 * HalfHeight);
            var at = Object.Position;
            return new(scale, 0, 0, -scale, screen.Width / 2f - at.X * scale, screen.Height / 2f + at.Y * scale);
        }
    }

    /// <summary>World units that show.</summary>
    public Vector2 ViewSize => new(2 * HalfHeight * App.Screen.Width / App.Screen.Height, 2 * HalfHeight);

    public Vector2 WorldToScreen(Vector2 world) => Vector2.Transform(world, ToScreen);
    public Vector2 ScreenToWorld(Vector2 pixels) => Matrix3x2.Invert(ToScreen, out var back) ? Vector2.Transform(pixels, back) : default;

    /// <summary>Shows at least the given size.</summary>
    public void Fit(float width, float height) => HalfHeight = Math.Max(height, width * App.Screen.Height / App.Screen.Width) / 2;

    protected override void Enabled() => App.Camera = this;
}

/// <summary>Counts as one thing in the drawing order and keeps its own order inside.</summary>
public sealed class SortingGroup : Component, ISortScope
{
    public string SortingLayer { get; set; } = "Default";
    public int Order { get; set; }
    public bool Escapes { get; set; }
}
