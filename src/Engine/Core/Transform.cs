using System.Numerics;

namespace Parlour.Engine;

// Where an object stands: y points up, angles run anticlockwise in degrees.
public sealed partial class SceneObject
{
    Vector2 localPosition;
    UiRect? rect;

    /// <summary>The rectangle of an interface object; null for objects of the world.</summary>
    public UiRect? Rect
    {
        get => rect;
        set
        {
            rect = value;
            if (value != null) value.Owner = this;
        }
    }

    /// <summary>Place of the pivot, seen from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => rect == null ? localPosition : rect.PivotPlace;
        set
        {
            if (rect == null) localPosition = value;
            else rect.PivotPlace = value;
        }
    }

    public float LocalRotation { get; set; }
    public Vector2 LocalScale { get; set; } = Vector2.One;

    /// <summary>From the object's own space into its parent's.</summary>
    public Matrix3x2 LocalMatrix
    {
        get
        {
            var p = LocalPosition;
            if (LocalRotation == 0) return new(LocalScale.X, 0, 0, LocalScale.Y, p.X, p.Y);
            var (sin, cos) = MathF.SinCos(LocalRotation * (MathF.PI / 180));
            return new(LocalScale.X * cos, LocalScale.X * sin, -LocalScale.Y * sin, LocalScale.Y * cos, p.X, p.Y);
        }
    }

    /// <summary>From the object's own space into that of its tree: world units, or canvas units from the middle of the screen.</summary>
    public Matrix3x2 Matrix
    {
        get => Parent == null || Parent.IsRoot ? LocalMatrix : LocalMatrix * Parent.Matrix;
        set
        {
            var local = value;
            if (Parent is { IsRoot: false } p && Matrix3x2.Invert(p.Matrix, out var back)) local = value * back;
            var x = new Vector2(local.M11, local.M12);
            var mirrored = local.GetDeterminant() < 0;
            LocalScale = new(mirrored ? -x.Length() : x.Length(), new Vector2(local.M21, local.M22).Length());
            if (mirrored) x = -x;
            LocalRotation = MathF.Atan2(x.Y, x.X) * (180 / MathF.PI);
            LocalPosition = local.Translation;
        }
    }

    /// <summary>Place in the tree's space; see <see cref="Matrix"/>. Use <see cref="ScreenPoint"/> to compare things of the world and of the interface.</summary>
    public Vector2 Position
    {
        get => Parent == null || Parent.IsRoot ? LocalPosition : Vector2.Transform(LocalPosition, Parent.Matrix);
        set
        {
            if (Parent is not { IsRoot: false } p) LocalPosition = value;
            else if (Matrix3x2.Invert(p.Matrix, out var back)) LocalPosition = Vector2.Transform(value, back);
        }
    }

    /// <summary>Size factors with those of all parents.</summary>
    public Vector2 WorldScale
    {
        get
        {
            var m = Matrix;
            return new(new Vector2(m.M11, m.M12).Length(), new Vector2(m.M21, m.M22).Length());
        }
    }

    /// <summary>The canvas this object is laid out on; null in the world.</summary>
    public Canvas? Canvas => GetAbove<Canvas>();

    /// <summary>From this object's tree onto the screen, in pixels from the upper left corner.</summary>
    public Matrix3x2 ToScreen => Canvas?.ToScreen ?? (App ?? GameApp.Current).Camera.ToScreen;

    /// <summary>Where the object's pivot is on the screen. This is the one bridge between the world and the interface.</summary>
    public Vector2 ScreenPoint
    {
        get => Vector2.Transform(Position, ToScreen);
        set { if (Matrix3x2.Invert(ToScreen, out var back)) Position = Vector2.Transform(value, back); }
    }

    /// <summary>A point of the screen in this object's own space.</summary>
    public Vector2 FromScreen(Vector2 pixels) => Matrix3x2.Invert(Matrix * ToScreen, out var back) ? Vector2.Transform(pixels, back) : default;

    /// <summary>A point of this object's own space on the screen.</summary>
    public Vector2 OnScreen(Vector2 local) => Vector2.Transform(local, Matrix * ToScreen);

    /// <summary>Shows or hides the object and all below it, smoothly; 0 to 1.</summary>
    public float Opacity { get; set; } = 1;
}
