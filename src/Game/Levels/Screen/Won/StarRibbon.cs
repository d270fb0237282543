using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The ribbon "Level complete!" with the level's stars behind it.</summary>
public sealed class StarRibbon : Component
{
    // When the stars drop, in step with the music.
    static readonly float[] Drops = [.3f, .5f, .75f];
    static readonly (float X, float Y, float Size, float Angle)[] Places = [(742, 214, 196, 14), (1178, 214, 196, -14), (960, 150, 262, 0)];

    const float Falls = .16f;

    readonly List<SceneObject> stars = [];
    SceneObject ribbon = null!;
    int earned;

    /// <summary>Stands at the place it has in the picture of a won level. The first star is the left one, the last the large one.</summary>
    public static StarRibbon Create(Ui ui, int earned)
    {
        var box = ui.Box("Star ribbon", 460, 0, 1000, 430);
        var made = box.Object.Add<StarRibbon>();
        made.earned = earned;
        for (var i = 0; i < Places.Length; i++)
        {
            var (x, y, size, angle) = Places[i];
            var star = box.Picture(i < earned ? "star" : "star_inactive", x, y, size).Object;
            star.LocalRotation = angle;
            made.stars.Add(star);
        }
        var band = box.BoxAround("Ribbon", 960, 336, 800, 156);
        band.Object.Add<Image>(i => i.SpriteName = Theme.Ribbon(Theme.Coral));
        band.Text(Phrases.Of("ui_level_complete", "Level complete!"), 960, 320, Theme.OnButton(64, Theme.Coral), width: 560).MinSize = 30;
        made.ribbon = band.Object;
        return made;
    }

    /// <summary>The ribbon rolls in, and the earned stars drop onto it one after the other.</summary>
    public IEnumerator Show()
    {
        for (var i = 0; i < earned; i++) stars[i].Opacity = 0;
        ribbon.LocalScale = new(.2f, .6f);
        ribbon.ScaleTo(1, .26f).WithEase(Ease.OutBack);
        for (var i = 0; i < earned; i++) Drop(stars[i], Drops[i]);
        yield return Wait.Seconds(Drops[^1] + Falls);
    }

    void Drop(SceneObject star, float after)
    {
        App.Tweens.Run(star, Falls, t => (star.LocalScale, star.Opacity) = (new(2 - t), Math.Min(1, t * 2))).After(after).WithEase(Ease.InQuad).OnDone(() =>
        {
            App.Audio.Play("star_drop");
            star.PunchScale(-.12f, .19f);
            star.AddChild(Sparks());
        });
    }

    static SceneObject Sparks()
    {
        var o = new SceneObject("Sparks") { Rect = new UiRect(1, 1) };
        o.Add(new ParticleEffect(
            new Particles("fx_ring") { Life = 300, Size = [(0, .5f), (300, 1.9f, Ease.OutCubic)], Opacity = [(0, 1), (300, 0)] },
            new Particles("fx_spark", "fx_spark_yellow")
            {
                Count = 9, Life = (350, 560), Even = true, From = 60, Out = (70, 130), Spin = 60, Scale = (.6f, 1.2f), Size = [(0, .3f), (160, 1), (560, 0)],
            })
        { RemoveWhenOver = true });
        return o;
    }
}
