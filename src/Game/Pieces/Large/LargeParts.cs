/*
 * Registers the large pieces with the content. AddTemplates hands each row of the table, with its
 * factory, drawings, burst and sound names, to BlockerParts and adds the clips for large pieces.
 * Cup and LavaLamp also pass a Build method that makes their view.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The looks and sounds of pieces over several cells.</summary>
static class LargeParts
{
    static readonly BlockerParts.Row[] Rows =
    [
        new("GiantPiggyBank", () => new GiantPiggyBank(), ["giant_piggy_bank_1", "giant_piggy_bank_2", "giant_piggy_bank_3"], "pink_1 coin pink_2 coin pink_3 coin pink_4 coin", "piggybank_break", "piggybank_hit", "pink_1 coin pink_3 pink_4") { Icon = "giant_piggy_bank_3" },
        new("Cup", () => new Cup(), ["cup_rack"], "crate_1 china_1 crate_3 china_2 crate_5 china_3 crate_6 china_4", "cup_rack", "cup_take", "china_1 china_3 china_2", CupRack.Build),
        new("LavaLamp", () => new LavaLamp(), ["lava_lamp_stand"], "crate_1 glass_1 crate_3 glass_2 crate_5 glass_3 crate_6 glass_4", "lavalamp_destroy", "lavalamp_break_lamp", "white_1 glass_1 white_3 glass_2 glass_3", LampRack.Build) { Icon = "lava_lamp_icon" },
    ];

    /// <summary>
    /// Falls once, when the piggy bank is down to its last layer. The last keys of Size and Opacity
    /// match Life, 760.
    /// </summary>
    static readonly Burst Crown = new([new("shard_crown")
    {
        Life = 760, Offset = new(20, 70), Direction = 70, Spread = 0, Out = 150, Drag = 1, Falls = 330, Spin = -260, Size = [(0, 1.2f), (80, 1.5f, Ease.OutQuad), (760, 1.2f)], Opacity = [(560, 1), (760, 0)],
    }]);

    public static void AddTemplates(Content content)
    {
        // GiantPiggyBank asks for this very name; the burst is the same for every colour.
        content.AddBurst("CrownFalls", _ => Crown);
        foreach (var row in Rows) BlockerParts.Add(content, row).WithClips(PieceClips.LargeLanding, PieceClips.LargeLayerDown);
    }
}
