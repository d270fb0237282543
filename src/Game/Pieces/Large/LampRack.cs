using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Up to four lava lamps in their showcase.</summary>
sealed class LampRack : Component
{
    // Units of the drawing, from its middle: where the feet stand, and how large the lamps are, by their number.
    const float Feet = -73, Middle = 75;
    static readonly (float[] Places, float Size)[] Rows = [([0], 1), ([-36, 36], 1), ([-59, 0, 59], .96f), ([-67, -22, 22, 67], .76f)];

    // Drops rise out of the lava and sink back, each in its own time.
    static readonly Clip[] Drops =
    [
        Rising(4300, 32, -6, 1), Rising(3100, 34, 7, 1), Rising(5300, 36, 0, .62f),
    ];

    readonly List<SceneObject> lamps = [];

    public static void Build(SceneObject view)
    {
        var body = view.AddSquareBody();
        body.AddPicture(1, "lava_lamp_stand");
        body.AddChild("Lamps").Add<LampRack>();
    }

    public void Fill(IReadOnlyList<ItemColor> colors)
    {
        var (places, size) = Rows[colors.Count - 1];
        for (var i = 0; i < colors.Count; i++)
        {
            var name = colors[i].SpriteName();
            var lamp = Object.AddPart("Lamp", 2, name + "_lava_lamp", places[i], Feet);
            lamp.LocalScale *= size;
            for (var d = 0; d < Drops.Length; d++)
            {
                var drop = lamp.AddChild("Drop").AddPicture(3, $"lava_{d + 1}");
                drop.LocalScale = Vector2.One;
                drop.Get<SpriteRenderer>()!.Color = BlockerBursts.Paint[(int)colors[i]];
                var player = drop.Add(new ClipPlayer(Drops[d]) { DefaultClip = "Idle" });
                player["Idle"].Time = App.Random.NextSingle() * Drops[d].Length;
            }
            lamps.Add(lamp);
        }
    }

    /// <summary>Takes one away and tells where its middle was, seen from that of the showcase, in world units.</summary>
    public Vector2 Take(int lamp)
    {
        var taken = lamps[lamp];
        lamps.RemoveAt(lamp);
        taken.Destroy();
        return (taken.LocalPosition + Art.Units(0, Middle * taken.LocalScale.Y)) * Art.Scale;
    }

    static Clip Rising(float ms, float height, float aside, float size) => new Clip("Idle")
        .MoveY((0, 56), (ms * .45f, 56 + height, Ease.InOutSine), (ms, 56, Ease.InOutSine)).MoveX((0, aside), (ms * .5f, -aside * .5f, Ease.InOutSine), (ms, aside, Ease.InOutSine))
        .ScaleX((0, size), (ms * .45f, size * .75f, Ease.InOutSine), (ms, size, Ease.InOutSine)).ScaleY((0, size), (ms * .2f, size * 1.15f, Ease.InOutSine), (ms * .45f, size * .75f, Ease.InOutSine), (ms, size, Ease.InOutSine)).Loop();
}
