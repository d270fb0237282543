using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Coloured paper, for whoever has won something.</summary>
public static class Confetti
{
    const int PerColor = 22;

    static readonly Color[] Papers = ["#FF7F66", "#5CCFC8", "#FFC94A", "#8FB4DE", "#F7A8C4"];

    /// <summary>Paper in all colours that flies like this.</summary>
    public static IEnumerable<Particles> Of(Particles flight)
        => Papers.Select((color, i) => flight with { Sprites = ["confetti_1", "confetti_2", "confetti_3"], At = flight.At + 9 * i, Tint = [(0, color)] });

    /// <summary>It rains over a window for a while, before everything in it.</summary>
    public static void Rain(SceneObject window)
    {
        var size = GameApp.Current.Screen.CanvasSize;
        var rain = Of(new()
        {
            Count = PerColor, Every = 90, Life = (2600, 4200), Offset = new(0, size.Y / 2 + 60), Area = new(size.X, 80), Direction = -90, Spread = 50, Out = (size.Y * .6f, size.Y * .9f),
            Drag = 0, Falls = (200, 500), Angle = (0, 360), Spin = (-900, 900), Scale = (.7f, 1.2f),
        });
        window.AddChild(new SceneObject("Confetti") { Rect = new UiRect(1, 1) }).Add(new ParticleEffect(rain) { RealTime = true, RemoveWhenOver = true });
    }
}
