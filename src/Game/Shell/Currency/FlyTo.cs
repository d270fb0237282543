using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>
/// The one way in which rewards travel: they burst out of where the player sees them, hang there for a moment, and fly in a curve to where
/// they belong, one after the other, wherever that moves.
/// </summary>
public static partial class FlyTo
{
    const string Flying = "Flying ";
    const float Seconds = .8f, Apart = .07f, Size = 72, Bursts = .26f, Hangs = .36f, Scatter = 44, Curve = 190;

    // Turned by this, each finds a free place around the middle.
    const float Golden = 2.4f;

    static readonly Particles Sparks = new("fx_spark") { Count = 6, Even = true, Life = (240, 360), Out = (70, 110), Scale = (.35f, .55f), Size = [(0, 1), (360, 0)] };

    /// <summary>Something hasn't landed yet.</summary>
    public static bool IsUnderway => Core.topLayerCanvas.Children.Any(o => o.Name.StartsWith(Flying, StringComparison.Ordinal));

    /// <summary>To a counter, which shows it when it has landed.</summary>
    public static void Counter(string icon, Vector2 from, GlobalPanelController counter, int number)
    {
        counter.Expect(1);
        Place(icon, from, () => counter.IconPoint, number, counter.Landed);
    }

    /// <summary>Between two points of the screen; the number says which of several it is.</summary>
    public static void Place(string icon, Vector2 from, Func<Vector2> to, int number, Action landed, float size = Size)
    {
        var app = GameApp.Current;
        var sky = Core.topLayerCanvas;
        var start = sky.FromScreen(from);
        var burst = start + Scatter * MathF.Sqrt(number) * new Vector2(MathF.Cos(number * Golden), MathF.Sin(number * Golden)) + new Vector2(0, Scatter / 2);
        var flying = new SceneObject(Flying + icon) { Rect = new UiRect(size, size), LocalScale = default };
        var tone = icon == "gem" ? "#8CF0CC" : Theme.Honey;
        flying.Add<Trail>(t => (t.Color, t.Width, t.TailWidth, t.Seconds, t.RealTime) = (tone.WithAlpha(.6f), size * .6f, size * .1f, .13f, true));
        flying.Add<Image>(i => i.KeepAspect = true);
        sky.AddChild(flying).Get<Image>()!.SpriteName = icon;
        flying.LocalPosition = start;
        app.Tweens.Run(flying, Seconds, t =>
        {
            flying.LocalPosition = Vector2.Lerp(start, burst, Ease.OutCubic.At(Math.Min(1, t / Bursts)));
            flying.LocalScale = new(t < Bursts ? Ease.OutBack.At(t / Bursts) * 1.15f : 1.15f);
            if (t <= Hangs) return;
            var way = Ease.InCubic.At((t - Hangs) / (1 - Hangs));
            var end = sky.FromScreen(to());
            // Around a corner at the side where there is room, which looks thrown.
            var corner = new Vector2(burst.X + (burst.X > end.X ? 1 : -1) * Curve, (burst.Y + end.Y) / 2);
            flying.LocalPosition = Bow.At(burst, corner, end, way);
            flying.LocalScale = new(1.15f - .35f * way);
        }).After(number * Apart).WithEase(Ease.Linear).InRealTime().Surviving().OnDone(() =>
        {
            app.Audio.Play(icon is "gem" or "point" ? "gem_land" : "coin_land");
            sky.AddChild(new SceneObject("Sparks") { LocalPosition = flying.LocalPosition }).Add(new ParticleEffect(Sparks) { RealTime = true, RemoveWhenOver = true });
            flying.Destroy();
            landed();
        });
    }
}
