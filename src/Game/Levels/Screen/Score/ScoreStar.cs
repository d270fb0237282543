/*
 * Marks one threshold on the score's bar and celebrates when it is reached. ScorePanel makes the
 * stars and calls Light on them from its Update; a star goes from dull to lit once and has no way
 * back.
 */
namespace Parlour.Game.Levels;

/// <summary>A star on the score's bar: dull until its score is reached.</summary>
public sealed class ScoreStar : Component
{
    Image image = null!;

    public int threshold { get; private set; }
    public bool filled { get; private set; }

    public static ScoreStar Create(Ui panel, int threshold, float x, float y, bool filled)
    {
        var image = panel.Picture(filled ? "star" : "star_inactive", x, y, 58);
        var made = image.Object.Add<ScoreStar>();
        (made.image, made.threshold, made.filled) = (image, threshold, filled);
        return made;
    }

    /// <summary>
    /// Called again in every frame after the threshold is reached, so the check of filled is what
    /// keeps the sound, the punch and the sparks to a single time.
    /// </summary>
    public void Light()
    {
        if (filled) return;
        filled = true;
        image.SpriteName = "star";
        App.Audio.Play("star_drop");
        Object.PunchScale(.5f, .19f);
        Object.AddChild(Sparks());
    }

    static SceneObject Sparks()
    {
        var o = new SceneObject("Sparks") { Rect = new UiRect(1, 1) };
        o.Add(new ParticleEffect(new Particles("fx_spark", "fx_spark_yellow")
        {
            Count = 8, Life = (300, 450), Even = true, From = 14, Out = (40, 64), Spin = 60, Scale = (.4f, .7f),
            Size = [(0, .3f), (120, 1), (450, .1f)],
        })
        { RemoveWhenOver = true });
        return o;
    }
}
