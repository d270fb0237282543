using System.Numerics;

namespace Parlour.Engine;

/// <summary>What a movement changes; two movements of one kind on one thing would get in each other's way.</summary>
enum Moving { Place, Scale, Rotation, Size, Opacity, Color }

/// <summary>One thing about an object that tweens and clips can change, as up to four numbers.</summary>
sealed class Channel(Moving kind, Func<object, Vector4> get, Action<object, Vector4> set)
{
    public Moving Kind => kind;
    public Vector4 Get(object of) => get(of);
    public void Set(object of, Vector4 value) => set(of, value);

    public static readonly Channel
        Place = Of(Moving.Place, static o => V(o.Position), static (o, v) => o.Position = V(v)),
        LocalPlace = Of(Moving.Place, static o => V(o.LocalPosition), static (o, v) => o.LocalPosition = V(v)),
        AnchoredPlace = Of(Moving.Place, static o => V(Rect(o).AnchoredPosition), static (o, v) => Rect(o).AnchoredPosition = V(v)),
        Scale = Of(Moving.Scale, static o => V(o.LocalScale), static (o, v) => o.LocalScale = V(v)),
        Rotation = Of(Moving.Rotation, static o => new(o.LocalRotation, 0, 0, 0), static (o, v) => o.LocalRotation = v.X),
        Size = Of(Moving.Size, static o => V(Rect(o).Size), static (o, v) => Rect(o).Size = V(v)),
        Opacity = Of(Moving.Opacity, static o => new(o.Opacity, 0, 0, 0), static (o, v) => o.Opacity = v.X),
        Color = new(Moving.Color, static d => V(((Drawable)d).Color), static (d, v) => ((Drawable)d).Color = new(v.X, v.Y, v.Z, v.W));

    static Channel Of(Moving kind, Func<SceneObject, Vector4> get, Action<SceneObject, Vector4> set)
        => new(kind, o => get((SceneObject)o), (o, v) => set((SceneObject)o, v));

    static UiRect Rect(SceneObject o) => o.Rect ?? throw new InvalidOperationException($"'{o}' has no rectangle; it stands in the world");

    public static Vector4 V(Vector2 v) => new(v, 0, 0);
    public static Vector4 V(Color c) => new(c.R, c.G, c.B, c.A);
    static Vector2 V(Vector4 v) => new(v.X, v.Y);
}

/// <summary>Which of a channel's numbers a movement changes.</summary>
[Flags]
enum Lanes { X = 1, Y = 2, Z = 4, W = 8, All = 15 }

static class LanesOf
{
    /// <summary><paramref name="a"/> where the lanes are set, else <paramref name="b"/>.</summary>
    public static Vector4 Pick(this Lanes lanes, Vector4 a, Vector4 b) => new(
        (lanes & Lanes.X) != 0 ? a.X : b.X, (lanes & Lanes.Y) != 0 ? a.Y : b.Y,
        (lanes & Lanes.Z) != 0 ? a.Z : b.Z, (lanes & Lanes.W) != 0 ? a.W : b.W);
}
