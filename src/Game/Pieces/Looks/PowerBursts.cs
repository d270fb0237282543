/*
 * Holds the particles of explosions as shared data, with times in milliseconds;
 * LineExplosionEffect adds its delay in seconds times 1000 to At. Fire, Smoke and Sparks build the
 * parts that Bomb and Bombs have in common. Start is made from Bomb, so Bomb must stay above it:
 * static fields are filled from top to bottom, and Bomb would still be null. The flashes at 490 in
 * Bombs and 990 in Batteries go with the waits of .5 and 1 second in BigExplosionMix and
 * NodeExplosionMix, so change them together.
 */
namespace Parlour.Game.Pieces;

/// <summary>What is seen of explosions. Times are as in the sounds.</summary>
static class PowerBursts
{
    /// <summary>A bomb: three by three cells.</summary>
    public static readonly Burst Bomb = new(
    [
        new("fx_flash_fire") { At = 110, Life = 220, Size = [(0, .2f), (80, 1.35f, Ease.OutCubic), (220, 1.5f)], Opacity = [(90, 1), (220, 0)] },
        new("fx_blast") { At = 115, Life = 185, Angle = 12, Spin = 20, Size = [(0, .15f), (85, 1, Ease.OutCubic), (185, 1.12f)], Opacity = [(95, 1), (185, 0)] },
        new("fx_ring") { At = 130, Life = 300, Size = [(0, .3f), (300, 1.95f, Ease.OutCubic)], Opacity = [(0, 1), (130, .8f), (300, 0)] },
        Smoke(280, 8, (70, 118)),
        Fire(140, 8, (70, 118)),
        new("fx_fire_1") { At = 140, Life = 290, Spin = 40, Size = [(0, .3f), (90, 1.25f, Ease.OutQuad), (290, .6f, Ease.InQuad)], Opacity = [(180, 1), (290, 0)] },
    ], Sparks: [Sparks(240, 7, (110, 160))]);

    /// <summary>A bomb that takes rockets along: the same bang at once, under them.</summary>
    public static readonly Burst Start = new([.. Bomb.Main.Select(p => p with { At = Math.Max(0, p.At - 110) })], Sparks: Bomb.Sparks);

    /// <summary>Rockets that leave.</summary>
    public static readonly Burst Launch = new(
    [
        new("fx_flash_fire") { Life = 190, Size = [(0, .1f), (60, .5f, Ease.OutCubic), (190, .55f)], Opacity = [(80, 1), (190, 0)] },
        new("fx_smoke_1") { Count = 2, Even = true, Direction = 0, Life = 340, Out = 34, Falls = -22, Size = [(0, .25f), (110, .6f, Ease.OutQuad), (340, .3f, Ease.InQuad)], Opacity = [(0, .85f), (150, .6f), (340, 0)] },
    ]);

    /// <summary>Two bombs: they pull together for half a second, then three waves of fire run out.</summary>
    public static readonly Burst Bombs = new(
    [
        new("fx_flash_fire") { At = 60, Life = 470, Size = [(0, .2f), (400, .95f, Ease.InQuad), (470, .3f)], Opacity = [(0, 0), (200, .8f), (470, 1)] },
        new("fx_spark") { At = 60, Count = 12, Every = 30, Life = 170, Even = true, From = 150, Out = -130, Drag = 0, Size = [(0, .2f), (60, .8f), (170, .3f)] },
        new("bomb") { Life = 500, Scale = Art.Piece, Size = [(0, 1), (120, .86f, Ease.OutQuad), (430, 1.3f, Ease.InQuad), (500, .7f)], Angle = -6, Spin = -12 },
        new("fx_flash_fire") { At = 490, Life = 330, Size = [(0, .4f), (120, 2.5f, Ease.OutCubic), (330, 2.9f)], Opacity = [(130, 1), (330, 0)] },
        new("fx_blast") { At = 490, Life = 230, Angle = 12, Spin = 24, Size = [(0, .2f), (110, 1.4f, Ease.OutCubic), (230, 1.5f)], Opacity = [(110, 1), (230, 0)] },
        new("fx_ring") { At = 500, Life = 460, Size = [(0, .3f), (460, 4, Ease.OutCubic)], Opacity = [(0, 1), (200, .7f), (460, 0)] },
        Smoke(700, 14, (150, 330)),
        Fire(510, 9, (80, 130)), Fire(600, 14, (190, 240)), Fire(690, 18, (290, 340)),
        new("fx_fire_1") { At = 500, Life = 330, Spin = 40, Size = [(0, .3f), (100, 1.4f, Ease.OutQuad), (330, .7f, Ease.InQuad)], Opacity = [(220, 1), (330, 0)] },
    ], Sparks: [Sparks(640, 14, (150, 360))]);

    /// <summary>Two batteries: everything gathers for a second, then a wave of lightning runs over the board.</summary>
    public static readonly Burst Batteries = new(
    [
        new("fx_spark") { At = 80, Count = 30, Every = 28, Life = 260, From = (170, 260), Out = -160, Drag = 0, Size = [(0, .1f), (100, .9f), (260, .4f)] },
        new("fx_zap") { Life = 1060, Spin = 360, Size = [(0, .4f), (900, 1.4f, Ease.InQuad), (1060, .5f, Ease.InQuad)], Opacity = [(0, 0), (150, 1)] },
        new("fx_zap") { Life = 1060, Angle = 45, Spin = -300, Size = [(0, .2f), (900, 1.2f, Ease.InQuad), (1060, .3f, Ease.InQuad)], Opacity = [(0, 0), (300, 1)] },
        new("battery") { Life = 1000, Scale = Art.Piece, Size = [(0, 1), (120, .9f, Ease.OutQuad), (900, 1.36f, Ease.InQuad), (1000, .5f, Ease.InQuad)] },
        new("fx_flash_fire") { At = 990, Life = 380, Size = [(0, .4f), (140, 1.8f, Ease.OutCubic), (380, 2.2f)], Opacity = [(100, 1), (380, 0)] },
        .. from ring in Enumerable.Range(1, 8) select new Particles("fx_zap")
        {
            // Each ring lies one cell further out and starts 100 later, the pace of ToNextRing in
            // NodeExplosionMix. Ring 1 starts at 1070 with 8 particles, ring 8 at 1770 with 22,
            // and that one is over at 2030. More particles keep the wider rings from looking thin.
            At = 970 + 100 * ring, Count = 6 + ring * 2, Even = true, Life = 260, From = Art.Cell * ring, Angle = (0, 90), Spin = 60,
            Size = [(0, .3f), (90, 1.05f, Ease.OutCubic), (260, .7f)], Opacity = [(160, 1), (260, 0)],
        },
        new("fx_ring") { At = 1000, Life = 420, Size = [(0, .5f), (420, 4.2f)], Opacity = [(0, .9f), (200, .5f), (420, 0)] },
    ]);

    /// <summary>
    /// One wave of flames that flies out as far as reach says. Bombs calls it at 510, 600 and 690
    /// with reaches from 80 up to 340 and with 9, 14 and 18 flames, which makes its three waves;
    /// the last is out at 1020.
    /// </summary>
    static Particles Fire(float at, int count, Between reach) => new("fx_fire_1", "fx_fire_2", "fx_fire_3")
    {
        At = at, Count = count, Even = true, Life = 330, Out = reach, Drag = 5, Scale = (.62f, 1.12f), Angle = (0, 360), Spin = 50,
        Size = [(0, .35f), (110, 1.05f, Ease.OutQuad), (330, .5f, Ease.InQuad)], Opacity = [(190, 1), (330, 0)],
    };

    /// <summary>
    /// Here the range is where the clouds begin, and they drift only 14 from there. They start
    /// unseen and are thickest after 70, so they don't pop up. In Bomb they run from 280 to 720,
    /// while its flames are gone at 470: the smoke stays behind.
    /// </summary>
    static Particles Smoke(float at, int count, Between from) => new("fx_smoke_1", "fx_smoke_2")
    {
        At = at, Count = count, Even = true, Life = 440, From = from, Out = 14, Falls = -34, Scale = (.62f, 1.12f), Spin = 40,
        Size = [(0, .6f), (140, .85f, Ease.OutQuad), (440, .35f, Ease.InQuad)], Opacity = [(0, 0), (70, .9f), (240, .7f), (440, 0)],
    };

    /// <summary>
    /// Sparks grow from nothing and shrink to nothing, so they need no opacity. They are handed
    /// over apart from the main particles; LineExplosionEffect reads only Main and doesn't show
    /// them.
    /// </summary>
    static Particles Sparks(float at, int count, Between from) => new("fx_spark")
    {
        At = at, Count = count, Every = 30, Life = 260, Even = true, From = from, Spin = 45, Scale = (.6f, 1),
        Size = [(0, 0), (104, 1, Ease.OutQuad), (260, 0, Ease.InQuad)],
    };
}
