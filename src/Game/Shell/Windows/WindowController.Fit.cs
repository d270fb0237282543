using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Marks a part of a window that needs no room on the screen: light around the others, or what doesn't come.</summary>
sealed class Uncounted : Component;

// On a screen that is higher than wide, windows may be larger than drawn, which makes them easier to read.
public sealed partial class WindowController
{
    const float Largest = 1.6f, Border = 60;

    float fit = 1;

    protected override void Enabled()
    {
        Fit();
        App.Screen.Resized.Add(Fit);
    }

    protected override void Disabled() => App.Screen.Resized.Remove(Fit);

    /// <summary>Shows the window as it is when nothing moves.</summary>
    internal void Rest()
    {
        Fit();
        Object.LocalScale = new(fit);
        See(1);
    }

    internal void Fit()
    {
        fit = SizeOf(Object);
        if (!isTweening) Object.LocalScale = new(fit);
    }

    /// <summary>How much larger than drawn a window may be, by the parts that it has now.</summary>
    public static float SizeOf(SceneObject window)
    {
        var screen = window.App!.Screen.CanvasSize;
        var reach = new Vector2(1);
        foreach (var part in window.Children)
        {
            if (part.Rect is not { } r || part.Get<ScreenFrame>() != null || part.Get<Uncounted>() != null) continue;
            // What keeps to an edge would leave the screen.
            if (r.AnchorMin != new Vector2(.5f) || r.AnchorMax != r.AnchorMin) reach = screen;
            else reach = Vector2.Max(reach, Vector2.Max(Vector2.Abs(part.LocalPosition + r.Min), Vector2.Abs(part.LocalPosition + r.Max)) + new Vector2(Border));
        }
        var room = screen / 2 / reach;
        return Math.Clamp(MathF.Min(screen.Y / ScreenSpace.BaseHeight, MathF.Min(room.X, room.Y)), 1, Largest);
    }
}
