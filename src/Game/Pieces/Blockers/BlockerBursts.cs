using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>How blockers come apart. They share one movement and differ in what flies.</summary>
static class BlockerBursts
{
    // What white shards are tinted with, so that they match the drawings.
    public static readonly Color[] Paint = ["#EE3038", "#3FAE38", "#2F6AF0", "#FFB31E", "#A24FE6", "#1DB4CE"];

    static readonly Particles Sparks = new("fx_spark")
    {
        Count = 4, At = 110, Every = 35, Life = 230, Even = true, From = (30, 56), Scale = (.45f, .75f), Spin = 45, Size = [(0, 0), (92, 1, Ease.OutQuad), (230, 0, Ease.InQuad)],
    };

    /// <summary>Something is the player's now.</summary>
    public static readonly Burst Shine = new(
    [
        new("fx_flash") { At = 30, Life = 300, Size = [(0, .3f), (110, .95f, Ease.OutCubic), (300, 1.1f)], Opacity = [(0, .9f), (110, .8f), (300, 0)] },
        new("fx_spark") { At = 60, Count = 6, Every = 25, Even = true, Life = 330, From = (20, 34), Out = 34, Scale = (.5f, .9f), Spin = 60, Size = [(0, 0), (110, 1, Ease.OutQuad), (330, 0, Ease.InQuad)] },
    ]);

    /// <summary>The piece goes, with its last picture; one thing may get away whole. A star stands for its colour, the size is in cells.</summary>
    public static Func<ItemColor, Burst> End(string picture, string[] shards, Particles? whole = null, int cells = 1) => shards.Length == 0 ? _ => Collected(picture) : ForEach(color => new(
    [
        .. whole == null ? Array.Empty<Particles>() : [whole],
        new(InColor(picture, color)) { Life = 80, Scale = Art.Piece, Size = [(0, 1), (50, .92f, Ease.OutQuad), (80, 1.1f)], Opacity = [(60, 1), (80, .3f)] },
        Dust(70, cells, .95f),
    ], Fly(shards, color, 4 * cells, 0, 1, cells), [Sparks]));

    /// <summary>A layer goes: less of the same.</summary>
    public static Func<ItemColor, Burst> Layer(string[] shards, Particles? whole = null) => shards.Length == 0 ? _ => Shine : ForEach(color => new(whole == null ? [Dust(20, .6f, .6f)] : [Dust(20, .6f, .6f), whole], Fly(shards, color, 3, 20, .85f)));

    public static readonly Burst Bubble = new(
    [
        new("bubble") { Life = 60, Scale = Art.Piece, Size = [(0, 1), (60, 1.12f)], Opacity = [(0, 1), (60, .4f)] },
        new("bubble_burst") { At = 50, Life = 200, Size = [(0, .8f), (200, 1.3f, Ease.OutCubic)], Opacity = [(80, 1), (200, 0)] },
        new("shard_drop") { At = 50, Count = 5, Even = true, Life = 330, From = 30, Out = 34, Falls = 40, Scale = (.5f, .8f), Opacity = [(230, 1), (330, 0)] },
    ]);

    /// <summary>Sand runs out of the lower edge of its cell.</summary>
    public static readonly Burst Trickle = new(
    [
        new("shard_sand_1", "shard_sand_2", "shard_sand_3")
        {
            Count = 7, Every = 28, Life = (300, 420), Offset = new(0, -34), Area = new(56, 8), Falls = (46, 74), Spin = (40, 160), Scale = (.3f, .55f),
            Size = [(0, .4f), (60, 1)], Opacity = [(220, 1), (420, 0)],
        },
    ]);

    /// <summary>Gold that catches the light now and then.</summary>
    public static readonly Particles Glint = new("fx_spark")
    {
        At = 900, Every = 2500, Endless = true, Life = 520, Area = new(40, 20), Scale = .5f, Spin = 90, Size = [(0, 0), (200, 1, Ease.OutQuad), (520, 0, Ease.InQuad)],
    };

    /// <summary>The cuckoo flies off, over its house.</summary>
    public static readonly Particles Cuckoo = new("cuckoo_clock_bird")
    {
        Life = 800, Offset = new(-2, 17), Direction = 58, Spread = 0, Out = 260, Drag = 0, Falls = -70, Scale = .62f * Art.Piece, Angle = 8,
        Size = [(0, 1), (90, 1.25f, Ease.OutQuad), (170, 1, Ease.InOutQuad), (250, 1.14f, Ease.InOutQuad), (330, 1, Ease.InOutQuad), (800, .8f)], Opacity = [(600, 1), (800, 0)],
    };

    /// <summary>The bolt sails away, and its board goes.</summary>
    public static readonly Burst Bolt = new(
    [
        new("bolt_nut_front") { Life = 260, Scale = Art.Piece, Size = [(0, 1), (60, .92f, Ease.OutQuad), (260, .4f, Ease.InQuad)], Opacity = [(120, 1), (260, 0)] },
        new("bolt_nut_bolt") { Life = 900, Scale = Art.Piece, Direction = 90, Spread = 70, Out = (300, 380), Drag = 1, Falls = 620, Spin = (240, 460), Opacity = [(700, 1), (900, 0)] },
        Dust(60, 1, .9f),
    ], Sparks: [Sparks]);

    // Nothing breaks: it is the player's now.
    static Burst Collected(string picture) => new(
    [
        new(picture) { Life = 200, Scale = Art.Piece, Falls = -16, Size = [(0, 1), (90, 1.2f, Ease.OutQuad), (200, .3f, Ease.InQuad)], Opacity = [(120, 1), (200, 0)] },
        .. Shine.Main,
    ]);

    // In two halves, of which a crowded board leaves out one.
    static Particles[] Fly(string[] shards, ItemColor color, int count, float at, float size, int cells = 1) => [.. new[] { 0, 1 }.Select(half => new Particles([.. shards.Select((_, i) => shards[(i * 2 + half) % shards.Length])])
    {
        Count = count, Even = true, Direction = 45 + half * 180f / count, At = Math.Max(at, 70 * size - 40), Life = 410, From = (10, 28 * cells), Out = (34, 66 + 20 * (cells - 1)), Falls = 50, Spin = (120, 260), Scale = size,
        Size = [(0, .7f), (50, 1.05f, Ease.OutQuad), (246, 1), (410, .8f)], Opacity = [(308, 1), (410, 0)],
        Tint = shards[0].Contains("white") && color.IsPhysicalColor() ? [(0, Paint[(int)color])] : [],
    })];

    static Particles Dust(float at, float size, float dense) => new("fx_dust_1")
    {
        At = at, Life = 330, Offset = new(0, -6), Falls = -14, Scale = size, Size = [(0, .4f), (130, 1, Ease.OutQuad), (330, 1.15f)], Opacity = [(0, dense), (110, dense * .85f), (330, 0)],
    };

    static string InColor(string picture, ItemColor color) => picture.Replace("*", color.IsPhysicalColor() ? color.SpriteName() : "red");

    static Func<ItemColor, Burst> ForEach(Func<ItemColor, Burst> make)
    {
        var plain = make(ItemColor.Unknown);
        Burst[] colored = [.. ItemColorUtils.physicalColors.Select(make)];
        return color => color.IsPhysicalColor() ? colored[(int)color] : plain;
    }
}
