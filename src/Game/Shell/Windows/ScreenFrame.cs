using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Holds what keeps to the screen's edges while the window around it moves and grows.</summary>
sealed class ScreenFrame : Component
{
    protected override void LateUpdate() => Object.LocalScale = Vector2.One / Object.Parent!.LocalScale;
}

public static partial class Kit
{
    /// <summary>For what belongs to a window but stands around it, in its place and size on the screen.</summary>
    public static Ui AroundWindow(this Ui window) => new(window.Object.AddChild("Around").Add<ScreenFrame>().Object);
}
