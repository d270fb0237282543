using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>The hearts over the kettle's spout rise and fade, one after the other, and come again.</summary>
sealed class KettleSteam : Component
{
    const float Round = 3, Rises = 1.2f, Comes = .4f, Apart = .6f, Height = 14;

    protected override void Created()
    {
        // The plate as it was drawn, 160 units wide.
        var plate = new Ui(Object, default, Object.Rect!.Size);
        var k = Object.Rect.Width / 160;
        Rise(plate.Picture("plate_heart", 140 * k, 36 * k, 24 * k), 0).Color = "#FFD4CD";
        Rise(plate.Picture("plate_heart", 147 * k, 17 * k, 14 * k), Apart);
    }

    static Image Rise(Image heart, float after)
    {
        var o = heart.Object;
        var rest = o.Rect!.AnchoredPosition;
        o.Change(0, Round, Round, t =>
        {
            var risen = t < Rises ? t / Rises : 0;
            o.Rect.AnchoredPosition = rest + new Vector2(0, Height * risen);
            o.Opacity = t < Rises ? 1 - risen : MathF.Min(1, (t - Rises) / Comes);
        }).After(1 + after).WithEase(Ease.Linear).Loop().InRealTime().Surviving();
        return heart;
    }
}
