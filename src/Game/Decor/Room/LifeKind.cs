using System.Numerics;

namespace Parlour.Game.Decor;

/// <summary>
/// A way in which a part of a picture lives. <paramref name="Moves"/> says how far the picture is moved at a place of the part, from 0 to 1,
/// given the part's size and the time; <paramref name="Adds"/> puts light or particles on its middle.
/// </summary>
sealed record LifeKind(string Name, Func<Vector2, Vector2, double, Vector2>? Moves, Action<SceneObject, Vector2, SpriteRenderer>? Adds = null)
{
    static readonly LifeKind[] All =
    [
        new("fire", Flames, (o, size, on) =>
        {
            Glow(o, size * 2.4f, on, "#FF7020", .09f, .08f, 7);
            Add(o, on, new("glow_soft") { Endless = true, Every = 260, Life = (700, 1300), Area = new(size.X * .7f, size.Y * .3f), Offset = new(0, -size.Y * .1f), Out = (size.Y * .5f, size.Y * .9f), Spread = 30, Drag = 1, Scale = (.035f, .06f), Size = [(0, 1), (1300, 0)], Tint = [(0, "#FFD070")] });
        }),
        new("flame", Flames, (o, size, on) => Glow(o, new(80), on, "#FF8A30", .04f, .04f, 5)),
        new("glow", null, (o, size, on) => Glow(o, size * 1.7f, on, "#FF8A40", .04f, .035f, 1.6f)),
        new("lamps", null, (o, size, on) => on.Object.GetOrAdd<Flicker>().Set(.88f, .12f, .9f)),
        new("sun", null, (o, size, on) =>
        {
            on.Object.GetOrAdd<Flicker>().Set(.86f, .14f, .35f);
            Add(o, on, new("glow_soft") { Endless = true, Every = 330, Life = (4000, 8000), Area = size, Out = (20, 90), Direction = -50, Spread = 120, Drag = 0, Scale = (.025f, .05f), Opacity = [(0, 0), (1500, .5f), (5500, .4f), (8000, 0)], Additive = true });
        }),
        new("twinkle", null, (o, size, on) => Add(o, on, new("fx_spark") { Endless = true, Every = 420, Life = (1400, 2600), Area = size, Scale = (.14f, .32f), Opacity = [(0, 0), (700, .9f), (2600, 0)] })),
        new("breath", (at, size, time) => new(0, Edge(at.X) * MathF.Pow(at.Y, .8f) * 2.4f * (.5f - .5f * Wave(time, 1.9)))),
        new("steam", (at, size, time) => new(Edge(at.X) * Edge(at.Y) * 4 * Wave(time - at.Y * 1.6, 2.6), 0)),
        new("sway", (at, size, time) => new(MathF.Pow(at.Y, 1.5f) * (2.6f * Wave(time, .9) + 1.2f * Wave(time + at.X, 2.1)), 0)),
    ];

    public static LifeKind Of(string name) => Array.Find(All, k => k.Name == name) ?? throw new FormatException($"Nothing lives like '{name}'");

    // Tongues lean from side to side and leap, the more the higher they are; the wood below lies still.
    static Vector2 Flames(Vector2 at, Vector2 size, double time)
    {
        var free = Edge(at.X) * MathF.Min(1, (1 - at.Y) * 5) * at.Y;
        var lean = Wave(time - at.Y * .35, 6.1) + .6f * Wave(time - at.Y * .5 + at.X, 10.3);
        var leap = Wave(time + at.X * .5, 7.7) + .7f * Wave(time + at.X * 2.2, 12.9);
        return free * new Vector2(lean * size.X * .055f, leap * size.Y * .07f);
    }

    static float Wave(double time, double speed) => MathF.Sin((float)(time * speed % Math.Tau));

    /// <summary>1 in the middle, 0 at both sides.</summary>
    static float Edge(float at) => MathF.Min(1, 4 * at * (1 - at) * 1.4f);

    static void Glow(SceneObject o, Vector2 size, SpriteRenderer on, Color color, float light, float flicker, float speed)
    {
        var glow = new SceneObject("Light") { LocalScale = size / 200 };
        glow.Add<SpriteRenderer>(s => (s.SpriteName, s.Color, s.Additive, s.Order) = ("glow_soft", color, true, on.Order));
        glow.Add<Flicker>().Set(light, flicker, speed);
        o.AddChild(glow);
    }

    static void Add(SceneObject o, SpriteRenderer on, Particles kind) => o.Add(new ParticleEffect(kind) { Order = on.Order });
}

/// <summary>Light that is never quite the same.</summary>
sealed class Flicker : Component
{
    float middle, depth, speed;

    /// <summary>Opacity around which it goes, how far, and how fast.</summary>
    public void Set(float around, float by, float pace) => (middle, depth, speed) = (around, by, pace);

    protected override void Update()
    {
        var time = App.Time.Now * speed;
        Object.Opacity = middle + depth * (.55f * MathF.Sin((float)(time % Math.Tau)) + .3f * MathF.Sin((float)(time * 2.3 % Math.Tau)) + .15f * MathF.Sin((float)(time * 4.1 % Math.Tau)));
    }
}
