using System.Numerics;

namespace Parlour.Game.Dialogue;

/// <summary>Fades out and in without end, or nods downwards; it says that a tap goes on.</summary>
sealed class Pulsing : Component
{
    const float Seconds = 1, Depth = 10;

    Vector2 rest;

    public bool Nods { get; set; }

    protected override void Created() => rest = Object.Rect!.AnchoredPosition;

    protected override void Update()
    {
        var swing = .5f - .5f * MathF.Cos((float)(App.Time.RealNow % (2 * Seconds) / Seconds) * MathF.PI);
        if (Nods) Object.Rect!.AnchoredPosition = rest - new Vector2(0, Depth * swing);
        else Object.Opacity = 1 - .7f * swing;
    }
}
