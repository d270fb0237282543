/*
 * Plays a burst of glow, sparks and confetti at a place in the room. Register stores the effect as
 * a template under Path, and Show creates a copy from it, so registering has to come first. Each
 * copy removes itself when over, so callers needn't keep it.
 */
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>Glitter and paper around what was just bought.</summary>
static class DecorBoughtEffect
{
    const string Path = "Effects/Decor Bought Particles";

    /// <summary>
    /// The last keys of Size match the longest Life, 520 and 800, so the changes run to their end.
    /// </summary>
    static readonly Particles
        Glow = new("fx_flash") { Life = 520, Additive = true, Size = [(0, .6f), (160, 2.1f), (520, 2.4f)], Opacity = [(0, 0), (110, .55f), (520, 0)] },
        Sparks = new("fx_spark") { Count = 22, Every = 30, Life = (420, 800), From = (30, 190), Out = (10, 60), Scale = (.5f, 1.1f), Size = [(0, 0), (140, 1), (800, 0)] };

    static IEnumerable<Particles> Paper => Confetti.Of(new()
    {
        Count = 7, Every = 45, Life = (900, 1500), Out = (120, 300), Direction = 90, Spread = 200, Falls = (190, 320), Spin = (-400, 400),
        Scale = (.7f, 1.1f), Opacity = [(900, 1), (1500, 0)],
    });

    public static void Register(GameApp app) => app.Templates.Register(Path, o => o.Add(new ParticleEffect([Glow, Sparks, .. Paper]) { RemoveWhenOver = true }));

    public static void Show(SceneObject room, Vector2 place)
        => GameApp.Current.Templates.Create(Path, room, o =>
        {
            o.LocalPosition = place;
            // Above the room's light layer, which DecorController puts at 100,000.
            o.Get<ParticleEffect>()!.Order = 200_000;
        });
}
