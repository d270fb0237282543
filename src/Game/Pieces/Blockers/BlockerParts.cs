using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

static class BlockerParts
{
    /// <summary>One kind of blocker: how it is made and what it sounds like when a layer goes and when it ends.</summary>
    sealed record Row(string Name, Func<ILiveContent> Make, string Hit, string End);

    static readonly Row[] Rows =
    [
        new("PiggyBank", () => new PiggyBank(), "", "piggybank_break"),
        new("IronCrate", () => new IronCrate(), "", "ironcrate_destroy"),
        new("StoneChip", () => new StoneChip(), "", "stone_break"),
        new("GiftBox", () => new GiftBox(), "", "giftbox_open"),
        new("ColorGiftBox", () => new ColorGiftBox(), "", "giftbox_open"),
        new("ColorCrate", () => new ColorCrate(), "", "crate_break"),
        new("Sponge", () => new Sponge(), "", "generate_bubble"),
        new("Bubble", () => new Bubble(), "", "bubble_pop"),
        new("Crate", () => new Crate(), "crate_hit", "crate_break"),
        new("PaintBucket", () => new PaintBucket(), "paintbucket_open", "paintbucket_destroy"),
        new("Pineapple", () => new Pineapple(), "pineapple_destroy", "pineapple_destroy"),
        new("TeaCup", () => new TeaCup(), "teacup_open", "teacup_destroy"),
        new("SpikyFruit", () => new SpikyFruit(), "spikyfruit_open", "spikyfruit_destroy"),
        new("GoldbarCement", () => new GoldbarCement(), "goldbarcement_break", "goldbarcement_collect"),
        new("LightBulb", () => new LightBulb(), "bulb_on", "bulb_break"),
        new("Vase", () => new Vase(), "vase_paint", "vase_break"),
        new("BoltNut", () => new BoltNut(), "boltnut_move", "boltnut_destroy"),
        new("BoosterChest", () => new BoosterChest(), "treasurechest_hit", "treasurechest_hit"),
    ];

    public static void AddTemplates(Content content)
    {
        foreach (var row in Rows)
        {
            var template = content.Add(row.Name, row.Make).WithSounds(("Landing", "land_heavy"), ("Destroying", row.End));
            if (row.Hit != "") template.WithSounds(("LayerDown", row.Hit));
            // What the refill may bring has no end, so a number counts; of the others all must go.
            content.Add(row.Name + "Goal", () => new CollectionGoal(row.Name) { toDestroyAllTargets = !template.Is<IGenerated>() });
        }
    }
}
