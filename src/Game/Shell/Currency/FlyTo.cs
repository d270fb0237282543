using System.Numerics;
using Parlour.Engine;

namespace Parlour.Game.Shell;

/// <summary>A coin or the like on its way to a counter. It hops up, then goes there faster and faster, wherever the counter moves.</summary>
public static class FlyTo
{
    const float Seconds = .8f, Apart = .07f, Size = 72, Hop = 34, Leaves = .3f, Scatter = 46;

    /// <summary>To a counter, which shows it when it has landed.</summary>
    public static void Counter(string icon, Vector2 from, GlobalPanelController counter, int number)
    {
        counter.Expect(1);
        Place(icon, from, () => counter.IconPoint, number, counter.Landed);
    }

    /// <summary>Between two points of the screen; the number says which of several it is.</summary>
    public static void Place(string icon, Vector2 from, Func<Vector2> to, int number, Action landed)
    {
        var app = GameApp.Current;
        var sky = Core.topLayerCanvas;
        var start = sky.FromScreen(from) + Scatter * new Vector2(number % 3 - 1, app.Random.NextSingle() - .5f);
        var flying = new SceneObject("Flying " + icon) { Rect = new UiRect(Size, Size), LocalScale = default };
        flying.Add<Trail>(t => (t.Color, t.Width, t.TailWidth, t.Seconds, t.RealTime) = (Theme.Honey.WithAlpha(.65f), Size * .7f, Size * .1f, .13f, true));
        flying.Add<Image>(i => i.KeepAspect = true);
        sky.AddChild(flying).Get<Image>()!.SpriteName = icon;
        flying.LocalPosition = start;
        var side = start.X > 0 ? -1 : 1;
        app.Tweens.Run(flying, Seconds, t =>
        {
            flying.LocalScale = new(t < .14f ? 1.2f * t / .14f : 1.2f - .2f * Math.Min(1, (t - .14f) / .1f));
            var hopped = start + new Vector2(0, Hop * Ease.OutQuad.At(Math.Min(1, t / Leaves)));
            if (t <= Leaves)
            {
                flying.LocalPosition = hopped;
                return;
            }
            // Around a corner, which looks thrown.
            var way = Ease.InCubic.At((t - Leaves) / (1 - Leaves));
            var end = sky.FromScreen(to());
            var corner = new Vector2(start.X + 160 * side, (start.Y + end.Y) / 2);
            flying.LocalPosition = Bow.At(hopped, corner, end, way);
        }).After(number * Apart).WithEase(Ease.Linear).InRealTime().Surviving().OnDone(() =>
        {
            app.Audio.Play(icon == "gem" ? "gem_land" : "coin_land");
            flying.Destroy();
            landed();
        });
    }
}
