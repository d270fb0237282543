using System.Collections;
using System.Numerics;

namespace Parlour.Game.Economy;

/// <summary>The star of a won level appears, turning and growing, and flies into its box.</summary>
public sealed class EarnStarAnim : Component
{
    const float Size = 190, Grows = .8f, Rests = .25f, Flies = .7f, Lands = .35f;

    static readonly Particles
        Glitter = new("fx_spark") { Count = 14, Every = 55, Life = (500, 800), Out = (70, 150), Size = [(0, .3f), (200, 1), (800, 0)] },
        Burst = new("fx_spark") { Count = 12, Even = true, Life = (350, 500), Out = (90, 130), Size = [(0, 1), (500, 0)] };

    /// <summary>Places are points of the screen. The action runs when the star has landed.</summary>
    public void Play(Vector2 from, Vector2 to, Action landed) => StartTask(Fly(from, to, landed));

    IEnumerator Fly(Vector2 from, Vector2 to, Action landed)
    {
        var canvas = Object.Parent!;
        Object.Rect ??= new UiRect(Size, Size);
        Object.LocalPosition = canvas.FromScreen(from);
        var star = new SceneObject("star") { Rect = new UiRect(Size, Size), LocalScale = default };
        Object.Add(new ParticleEffect(Glitter));
        Object.AddChild(star).Add<Image>(i => i.SpriteName = "star");

        App.Audio.Play("generate_star");
        star.RotateBy(-360, Grows).WithEase(Ease.OutCubic);
        yield return star.ScaleTo(1, Grows).WithEase(Ease.OutBack);
        yield return Wait.Seconds(Rests);

        App.Audio.Play("tween_star");
        star.RotateBy(-360, Flies).WithEase(Ease.InQuad);
        star.ScaleTo(.42f, Flies).WithEase(Ease.InQuad);
        // Up first and then down on the box, as if thrown.
        var start = Object.LocalPosition;
        var end = canvas.FromScreen(to);
        var top = new Vector2((start.X + end.X) / 2, MathF.Max(start.Y, end.Y) + 60);
        yield return App.Tweens.Run(Object, Flies, t => Object.LocalPosition = Bow.At(start, top, end, t)).WithEase(Ease.InQuad);

        star.Active = false;
        landed();
        Object.AddChild("Burst").Add(new ParticleEffect(Burst));
        yield return Wait.Seconds(Lands);
        Object.Destroy();
    }
}
