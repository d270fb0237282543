using System.Numerics;

namespace Parlour.Game.Levels;

/// <summary>A move that was left, on its way into the sky, where it bursts.</summary>
static class MoveRocket
{
    const float Size = 84, Trail = 230, BurstRadius = 120;

    /// <summary>Flies at an angle in degrees from a place of the drawing; the action is told where on the screen it burst.</summary>
    public static void Launch(Ui ui, float x, float y, float angle, float way, float seconds, Action<Vector2> burst)
    {
        var app = GameApp.Current;
        var box = ui.BoxAround("Rocket", x, y, Size, Size);
        var rocket = box.Object;
        rocket.LocalRotation = angle;
        var tail = box.Picture("fx_trail_rocket", x - Size * .2f, y, Trail, 80).Object;
        tail.Rect!.Pivot = new(1, .5f);
        tail.Rect.AnchoredPosition = new(-Size * .2f, 0);
        box.Picture("rocket_h", x, y, Size);
        var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180));
        var start = rocket.Rect!.AnchoredPosition;
        app.Tweens.Run(rocket, seconds, t =>
        {
            rocket.Rect.AnchoredPosition = start + new Vector2(cos, sin) * way * t;
            tail.LocalScale = new(Math.Min(1, t * 2.5f), 1);
        }).WithEase(Ease.OutQuad).OnDone(() =>
        {
            Firework.Create(ui, x + cos * way, y - sin * way, BurstRadius);
            burst(rocket.ScreenPoint);
            rocket.Destroy();
        });
    }
}
