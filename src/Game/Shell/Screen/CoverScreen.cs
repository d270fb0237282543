using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Enlarges a picture around the middle of the window so that it covers all of it, whatever its shape.</summary>
public sealed class CoverScreen : Component
{
    /// <summary>Size of the picture in interface units.</summary>
    public Vector2 Size { get; set; } = new(ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);

    /// <summary>Only as wide as the window: nothing is cut off in a high one, where something else shows above and below.</summary>
    public bool OnlyWidth { get; set; }

    protected override void Created()
    {
        Fit();
        App.Screen.Resized.Add(Fit);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    void Fit()
    {
        var needed = App.Screen.CanvasSize / Size;
        Object.LocalScale = new(Math.Max(1, Math.Max(needed.X, OnlyWidth ? 0 : needed.Y)));
    }
}
