/*
 * Registers the two bonuses that use up the moves left, together with the flights they send out.
 * AddTemplates makes the flight templates first, because the bonuses take them as their effects.
 * The bombs and bursts are looked up inside the factories, so that happens when a bonus is made
 * and not while this method runs.
 */
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

static class BonusParts
{
    // The rocket stays until the fire covers it.
    static readonly Clip Strikes = new Clip("OnDeath")
        .On("Tail").ScaleX((0, 1), (130, .2f, Ease.OutQuad)).Fade((0, 1), (130, 0))
        .On("Rocket").Scale((0, 1), (110, .8f, Ease.OutQuad)).Fade((0, 1), (125, 1), (130, 0));

    public static void AddTemplates(Content content)
    {
        var flight = content.Add("MoveFlight", () => new RocketEffect { speed = 18, offsetDistance = 3, offsetAngle = new(60, 120) }).WithLook(SparkLook);
        var airstrike = content.Add("Airstrike", () => new RocketEffect { speed = 14, offsetDistance = new(.5f, 1.5f), offsetAngle = new(0, 360) })
            .WithLook(RocketLook).WithClips(Strikes).WithSounds(("OnAwake", "rocket"), ("OnDeath", "bomb"));

        content.Add("BombBonus", () => new BombsBonus
        {
            bombTypes = [content.Need("Bomb"), content.Need("VerticalRocket"), content.Need("HorizontalRocket")],
            nodeEffect = flight,
            landing = content.Need("BombMade"),
        });
        content.Add("AirstrikeBonus", () => new AirstrikeBonus { rocketEffect = airstrike, blast = content.Need("BombBurst") });
    }

    // A move on its way: a spark with a tail of light.
    static void SparkLook(SceneObject view)
    {
        view.Add<Trail>(t => (t.SortingLayer, t.Order, t.Width, t.Seconds, t.Color) = (Art.Above, 30, 26, .22f, "#FFE27A"));
        Add(view, "fx_flash", 31, .6f);
        // The turn ends at -360, the same angle as 0, so the loop shows no jump.
        Add(view, "fx_spark", 32, 1.5f).Add(new ClipPlayer(new Clip("Idle").Rotate((0, 0), (600, -360)).Loop()) { DefaultClip = "Idle" });
    }

    /// <summary>
    /// Strikes finds the children by the names Tail and Rocket, so both have to stay the same in
    /// the clip and here. Each sprite is a child of its own below them: the clip scales the outer
    /// object, and the size, flip and rotation set on the inner one are kept.
    /// </summary>
    static void RocketLook(SceneObject view)
    {
        view.Add<PointsAhead>();
        Add(view.AddChild("Tail"), "fx_trail_rocket", 30, 1).LocalPosition = Art.Units(-250 * Art.Scale, 0);
        // Comes from above, so the upright one is lit best: turned over it points down, and hardly has to lean.
        var rocket = Add(view.AddChild("Rocket"), "rocket_v", 31, Art.Piece);
        (rocket.LocalScale, rocket.LocalRotation) = (rocket.LocalScale * new Vector2(1, -1), 90);
    }

    /// <summary>
    /// The size is multiplied by Art.Scale, and the child is named after its sprite. It is returned
    /// so that the caller can place it, turn it or give it a clip.
    /// </summary>
    static SceneObject Add(SceneObject view, string sprite, int order, float size)
    {
        var part = view.AddChild(sprite);
        part.LocalScale = new(size * Art.Scale);
        part.Add<SpriteRenderer>(r => (r.SortingLayer, r.Order, r.SpriteName) = (Art.Above, order, sprite));
        return part;
    }
}
