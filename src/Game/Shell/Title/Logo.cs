using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>The name of the game, with the cat that sleeps on it.</summary>
public sealed class Logo : Component
{
    const float DrawnWidth = 1160, DrawnHeight = 540;

    // Seconds of a breath, and of the tail's way there and back.
    const float Breath = 3.4f, Wag = 5.2f;

    SceneObject cat = null!, tail = null!;

    /// <summary>Puts the logo around a point.</summary>
    public static Logo Create(Ui ui, float x, float y, float width)
    {
        var k = width / DrawnWidth;
        var box = ui.BoxAround("Logo", x, y, width, DrawnHeight * k);
        box.Picture("logo", x, y, width);
        return box.Object.Add<Logo>(l =>
        {
            l.tail = Part("logo_cat_tail", 906, 258, new(.25f, .82f));
            l.cat = Part("logo_cat", 738, 202, new(.5f, .12f));
        });

        SceneObject Part(string sprite, float left, float top, Vector2 pivot)
        {
            var size = GameApp.Current.Sprites.Get(sprite).Size * k;
            var part = box.Stretched(sprite, x - width / 2 + left * k, y - DrawnHeight * k / 2 + top * k, size.X, size.Y).Object;
            part.Rect!.AnchoredPosition += (pivot - part.Rect.Pivot) * size;
            part.Rect.Pivot = pivot;
            return part;
        }
    }

    protected override void Update()
    {
        var now = App.Time.RealNow;
        var breath = MathF.Sin((float)(now % Breath / Breath) * MathF.Tau);
        cat.LocalScale = new(1 - .006f * breath, 1 + .022f * breath);
        // The tail rests between two strokes.
        var wag = MathF.Sin((float)(now % Wag / Wag) * MathF.Tau);
        tail.LocalRotation = 9 * wag * wag * wag;
    }
}
