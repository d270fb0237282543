using System.Numerics;

namespace Parlour.Game.Foundation;

public static partial class Utils
{
    /// <summary>Removes everything below the object at the end of the frame.</summary>
    public static void DestroyChildren(this SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray()) child.Destroy();
    }

    /// <summary>Back to the parent's place, upright and in natural size.</summary>
    public static void Reset(this SceneObject target)
    {
        target.LocalPosition = Vector2.Zero;
        target.LocalRotation = 0;
        target.LocalScale = Vector2.One;
    }
}
