using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The ribbon "Level complete!", alone or with the level's stars behind it.</summary>
public sealed class StarRibbon : Component
{
    // When the stars drop, in step with the music.
    static readonly float[] Drops = [.3f, .5f, .75f];
    static readonly (float X, float Y, float Size, float Angle)[] Places = [(742, 214, 196, 14), (960, 150, 262, 0), (1178, 214, 196, -14)];

    const float Falls = .16f;

    readonly List<SceneObject> stars = [];
    SceneObject ribbon = null!;

    /// <summary>Stands at the place it has in the picture of a won level. The stars come from left to right; with none there is only the ribbon.</summary>
    public static StarRibbon Create(Ui ui, int earned = 0)
    {
        var box = ui.Box("Star ribbon", 460, 0, 1000, 430);
        var made = box.Object.Add<StarRibbon>();
        if (earned > 0) foreach (var place in Places) Put(box, "star_inactive", place);
        for (var i = 0; i < earned; i++) made.stars.Add(Put(box, "star", Places[i]));
        made.ribbon = AddBand(box, Phrases.Of("ui_level_complete", "Level complete!"));
        return made;
    }

    /// <summary>The red band with a few words, across the lower part of the place.</summary>
    internal static SceneObject AddBand(Ui box, string words)
    {
        var band = box.BoxAround("Ribbon", 960, 336, 800, 156);
        band.Object.Add<Image>(i => i.SpriteName = Theme.Ribbon(Theme.Coral));
        band.Text(words, 960, 320, Theme.OnButton(64, Theme.Coral), width: 560).MinSize = 30;
        return band.Object;
    }

    static SceneObject Put(Ui box, string picture, (float X, float Y, float Size, float Angle) place)
    {
        var star = box.Picture(picture, place.X, place.Y, place.Size).Object;
        star.LocalRotation = place.Angle;
        return star;
    }

    public void RollIn()
    {
        ribbon.LocalScale = new(.2f, .6f);
        ribbon.ScaleTo(1, .26f).WithEase(Ease.OutBack);
    }

    /// <summary>The earned stars drop onto their places one after the other.</summary>
    public void DropStars(float after)
    {
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].Opacity = 0;
            Drop(stars[i], after + Drops[i]);
        }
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
