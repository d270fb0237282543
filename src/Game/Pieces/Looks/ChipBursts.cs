/*
 * Builds one Burst per physical colour up front and hands it out through Of. Make joins the
 * colour's sprite name with its row in Pieces and fills the three groups that BurstEffect treats
 * differently when much bursts at once.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>How plain chips burst: each comes apart into its own pieces.</summary>
static class ChipBursts
{
    // Of each piece: its number, where it sits in the chip (x, y) and the way it goes, in degrees anticlockwise from the right.
    static readonly (int Shard, float X, float Y, float Way)[][] Pieces =
    [
        [(1, -34, -4, 159), (1, 34, -4, 18), (3, -14, 20, 116), (4, 14, 20, 61), (2, 0, -16, -59)],
        [(1, -10, 8, 142), (2, 10, -8, -30), (3, 14, 14, 50), (4, -16, -16, 216)],
        [(1, 0, 24, 84), (2, 0, -12, -68), (3, -26, 0, 162), (4, 26, 0, 21)],
        [(1, -12, 12, 136), (2, 12, 12, 47), (3, 12, -12, -36), (4, -12, -14, 222)],
        [(1, 0, 24, 87), (2, 22, 6, 16), (1, 14, -20, -48), (2, -14, -20, 230), (3, -22, 6, 162), (4, 0, 0, 256)],
        [(1, -26, 8, 153), (2, 26, 8, 27), (3, -8, -24, 239), (3, 8, -24, -59), (4, 0, 0, 84)],
    ];

    /// <summary>
    /// Must stay below Pieces, since static fields are set in textual order and Make reads that
    /// table. Of looks up by the colour's number, so physicalColors has to run in that order from
    /// 0.
    /// </summary>
    static readonly Burst[] ByColor = [.. ItemColorUtils.physicalColors.Select(Make)];

    /// <summary>
    /// Colours that aren't physical get the first burst.
    /// </summary>
    public static Burst Of(ItemColor color) => ByColor[color.IsPhysicalColor() ? (int)color : 0];

    /// <summary>
    /// The parts overlap: the tile ends at 95, the flash starts at 60 and the shards at 70. Keys
    /// count from a particle's own start, so they must move along if Life changes: 234 and 273 are
    /// .6 and .7 of 390.
    /// </summary>
    static Burst Make(ItemColor color)
    {
        var name = color.SpriteName();
        return new(
        [
            new($"{name}_tile") { Life = 95, Scale = Art.Piece, Size = [(0, 1), (60, 1.14f, Ease.OutQuad), (95, .5f, Ease.InQuad)], Opacity = [(60, 1), (95, .2f)] },
            new($"fx_flash_{name}") { At = 60, Life = 210, Size = [(0, .25f), (80, .95f, Ease.OutCubic), (210, 1.1f)], Opacity = [(0, 1), (70, .95f), (210, 0, Ease.InQuad)] },
        ],
        [.. Pieces[(int)color].Select(p => new Particles($"shard_{name}_{p.Shard}")
        {
            At = 70, Life = 390, Offset = new(p.X * .8f, p.Y * .8f), Direction = p.Way, Spread = 0, Out = (38, 50), Falls = 26, Spin = (120, 220),
            Size = [(0, .7f), (50, 1.05f, Ease.OutQuad), (234, 1), (390, .55f, Ease.InQuad)], Opacity = [(273, 1), (390, 0)],
        })],
        [
            new("fx_spark", $"fx_spark_{name}")
            {
                // These are left out once 14 bursts are already running.
                Count = 4, At = 120, Every = 35, Life = 230, Even = true, From = (34, 56), Scale = (.5f, .85f), Spin = 45,
                Size = [(0, 0), (92, 1, Ease.OutQuad), (230, 0, Ease.InQuad)],
            },
        ]);
    }
}
