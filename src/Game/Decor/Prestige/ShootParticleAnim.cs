using System.Numerics;

namespace Parlour.Game.Decor;

/// <summary>A spark that flies in a bow over everything and bursts where it arrives.</summary>
public sealed class ShootParticleAnim : Component
{
    const float Flies = .75f, Swing = 190, LivesOn = .6f;

    static readonly Particles
        Glitter = new("fx_spark") { Endless = true, Every = 22, Life = (280, 520), Out = (10, 46), StaysBehind = true, Scale = (.35f, .7f), Size = [(0, 1), (520, 0)] },
        Burst = new("fx_spark") { Count = 16, Life = (380, 620), Out = (60, 150), Falls = 40, Spin = (-180, 180), Scale = (.4f, .8f), Size = [(0, .4f), (120, 1), (620, 0)] };

    /// <summary>The spark is on its way.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Flies between two points of the screen; the place where it goes may still move.</summary>
    public static ShootParticleAnim Shoot(SceneObject canvas, Vector2 from, Func<Vector2> to, Action arrived)
    {
        var o = new SceneObject("Prestige particle") { Rect = new UiRect(70, 70) };
        var spark = o.Add<ShootParticleAnim>();
        canvas.AddChild(o);
        spark.Fly(canvas, canvas.FromScreen(from), to, arrived);
        return spark;
    }

    void Fly(SceneObject canvas, Vector2 start, Func<Vector2> to, Action arrived)
    {
        IsPlaying = true;
        Object.LocalPosition = start;
        Object.Add<Trail>(t => (t.Color, t.Width, t.Seconds, t.Additive) = ("#FFE9A8", 30, .32f, true));
        var glitter = Object.Add(new ParticleEffect(Glitter));
        var glow = Object.Add<Image>(i => i.SpriteName = "star");
        App.Tweens.Run(Object, Flies, t =>
        {
            var end = canvas.FromScreen(to());
            // Aside from the straight way, so that it swings into its place.
            var side = start.X > end.X ? 1 : -1;
            var corner = (start + end) / 2 + new Vector2(Swing * side, -Swing / 2);
            Object.LocalPosition = Bow.At(start, corner, end, t);
            Object.LocalRotation = -360 * t;
        }).WithEase(Ease.InQuad).OnDone(() =>
        {
            IsPlaying = false;
            glitter.StopEmitting();
            glow.IsEnabled = false;
            Object.AddChild("Burst").Add(new ParticleEffect(Burst));
            App.Delays.After(Object, LivesOn, Object.Destroy);
            arrived();
        });
    }
}
