using System.Numerics;

namespace Parlour.Game.Economy;

/// <summary>The cat that keeps a player company while a bar fills: it yawns, and then it tries to catch the bar's end, which it does when that stands still.</summary>
sealed class BoredCat(Image head, SceneObject paw, ProgressBar bar)
{
    const float Yawns = 1, Awake = 2.3f, Hunts = 2.7f, BetweenLeaps = .55f, Leap = .2f, High = 46, Inset = 14;

    readonly Vector2 home = head.Object.LocalPosition;
    float from, to, leapt;

    public void Watch(float seconds, float filled)
    {
        var yawn = Math.Clamp((seconds - Yawns) / (Awake - Yawns), 0, 1);
        head.SpriteName = filled == 1 ? "cat_glad" : yawn is > .12f and < .88f ? "cat_yawn" : "cat_hope";
        var stretched = MathF.Sin(yawn * MathF.PI);
        head.Object.LocalScale = new(1 - .03f * stretched, 1 + .07f * stretched);
        // It looks after what runs away.
        var aside = seconds < Hunts ? 0 : (filled - .5f) * 40;
        head.Object.LocalPosition = home + new Vector2(aside, 12 * stretched);
        paw.Active = seconds >= Hunts;
        if (!paw.Active) return;
        var width = bar.Object.Rect!.Width - 2 * Inset;
        if (seconds - leapt >= BetweenLeaps || filled == 1 && to != width) (from, to, leapt) = (leapt == 0 ? width * filled - 60 : to, width * filled, seconds);
        // The last leap ends after the bar does.
        var way = Math.Clamp((seconds - leapt) / Leap, 0, 1);
        if (filled == 1) way = 1;
        var left = bar.Object.LocalPosition.X - width / 2;
        paw.LocalPosition = new(left + from + (to - from) * way, bar.Object.LocalPosition.Y + 22 + High * MathF.Sin(way * MathF.PI));
    }
}
