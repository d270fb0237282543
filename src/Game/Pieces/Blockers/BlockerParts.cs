/*
 * Registers the blocker templates with the game's Content. AddTemplates walks the table Rows; for
 * each row the public Add builds a layer effect if the row has a Hit sound, then calls the private
 * Add, which registers the piece, its end burst and its goal, and finally sets look and icon. The
 * names derive from the row's: Crate gives CrateLayer, CrateEnd and CrateGoal. A piece gets its
 * layer effect only as it is made, through WithLayerEffect, and later plays its clips and sounds
 * by the names set here.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>All blockers: what they look and sound like.</summary>
static class BlockerParts
{
    /// <summary>
    /// One kind. Pictures come by the layers left, the last one first, with a star for the colour. Shards fly when it ends, others when only
    /// a layer goes; what has none shines instead. One that is built of parts has a look of its own, and the picture is how it ends.
    /// </summary>
    public sealed record Row(string Name, Func<ILiveContent> Make, string[] Pictures, string Shards, string Ends, string Hit = "", string LayerShards = "", Action<SceneObject>? Look = null, Particles? Whole = null)
    {
        /// <summary>What shows as it ends, if not its last layer.</summary>
        public string Last { get; init; } = Pictures[0];

        /// <summary>Gets away whole when a layer goes.</summary>
        public Particles? Lost { get; init; }

        /// <summary>See <see cref="ContentTemplate.Icon"/>.</summary>
        public string? Icon { get; init; }

        /// <summary>See <see cref="ContentTemplate.IconOfOne"/>.</summary>
        public string? IconOfOne { get; init; }
    }

    /// <summary>
    /// A LayeredBlocker needs as many pictures as its class has layers: Crate is built with 4 and
    /// lists four; Vase has 2, so layer 1 shows the coloured vase and layer 2 the white one. Even a
    /// row with a Look needs a picture, since Last starts as Pictures[0]. A shard named twice, like
    /// coin for PiggyBank, stays twice in the list.
    /// </summary>
    static readonly Row[] Rows =
    [
        new("PiggyBank", () => new PiggyBank(), ["piggy_bank"], "pink_1 pink_2 coin pink_3 coin pink_4", "piggybank_break"),
        new("IronCrate", () => new IronCrate(), ["iron_crate"], "iron_1 iron_2 iron_3 iron_4", "ironcrate_destroy"),
        new("StoneChip", () => new StoneChip(), ["stone_chip"], "stone_1 stone_2 stone_3 stone_4", "stone_break"),
        new("GiftBox", () => new GiftBox(), ["gift_box"], "ribbon_1 white_1 ribbon_2 white_2", "giftbox_open"),
        new("ColorGiftBox", () => new ColorGiftBox(), ["*_gift_box"], "white_1 white_2 white_3 white_4", "giftbox_open") { Icon = "*_gift_box" },
        new("ColorCrate", () => new ColorCrate(), ["*_crate"], "crate_1 crate_3 crate_5 crate_6 crate_2 crate_4", "crate_break") { Icon = "*_crate" },
        new("Sponge", () => new Sponge(), ["sponge"], "sponge_1 drop sponge_2 sponge_3 drop", "generate_bubble"),
        new("Crate", () => new Crate(), ["crate_1", "crate_2", "crate_3", "crate_4"], "crate_1 crate_2 crate_3 crate_6 crate_5 crate_4", "crate_break", "crate_hit", "crate_1 crate_3 crate_5 crate_6") { Icon = "crate_1" },
        new("Pineapple", () => new Pineapple(), ["pineapple_1", "pineapple_2", "pineapple_3"], "pineapple_1 pineapple_2 pineapple_3", "pineapple_destroy", "pineapple_destroy", "pineapple_1 pineapple_2 pineapple_3") { Icon = "pineapple_3" },
        new("GoldbarCement", () => new GoldbarCement(), ["goldbar_cement_0", "goldbar_cement_1", "goldbar_cement_2", "goldbar_cement_3"], "", "goldbarcement_collect", "goldbarcement_break", "stone_1 stone_2 stone_3 stone_4") { Icon = "goldbar_cement_0" },
        new("LightBulb", () => new LightBulb(), ["light_bulb_on", "light_bulb_off"], "glass_1 glass_2 glass_3 glass_4", "bulb_break", "bulb_on", "") { Icon = "light_bulb_icon", IconOfOne = "light_bulb_on" },
        new("SpikyFruit", () => new SpikyFruit(), ["spiky_fruit_open", "spiky_fruit_full"], "husk_2 husk_3", "spikyfruit_destroy", "spikyfruit_open", "husk_1 husk_2 husk_3") { Icon = "spiky_fruit_full" },
        new("PaintBucket", () => new PaintBucket(), ["paint_bucket_open", "paint_bucket"], "paint_1 paint_2", "paintbucket_destroy", "paintbucket_open", "paint_lid paint_1"),
        new("TeaCup", () => new TeaCup(), ["tea_cup", "tea_cup_box"], "", "teacup_destroy", "teacup_open", "card_1 card_2 card_3") { Icon = "tea_cup_icon", IconOfOne = "tea_cup" },
        new("Vase", () => new Vase(), ["*_vase", "white_vase"], "white_1 white_2 white_3 white_4", "vase_break", "vase_paint", "white_3 white_4") { Icon = "white_vase" },
        new("BoosterChest", () => new BoosterChest(), ["treasure_chest_1", "treasure_chest_2", "treasure_chest_3"], "crate_1 brass_1 crate_2 brass_2 crate_3", "treasurechest_hit", "treasurechest_hit", "chain lock chain") { Icon = "treasure_chest_3" },
        new("JewelleryBox", () => new JewelleryBox(), ["jewelry_box_1", "jewelry_box_2"], "jewel_1 jewel_2 jewel_3 jewel_1", "jewelbox_destroy", "chest_open", "jewel_1") { Icon = "jewelry_box_1" },
        new("CuckooClock", () => new CuckooClock(), ["cuckoo_clock_hurt"], "clock_1 clock_2 clock_3 clock_2", "cuckooclock_destroy", "cuckooclock_show", "crate_1 crate_3", TurningPictures.BuildClock, BlockerBursts.Cuckoo),
        new("Foam", () => new Foam(), ["foam_tile"], "foam_1 foam_2 foam_3", "foam_break") { Icon = "foam_tile" },
        new("CoinSafe", () => new CoinSafe(), ["coin_safe_icon"], "coin", "coinsafe_destroy", Look: TurningPictures.BuildSafe) { Icon = "coin_safe_icon" },
        new("PaperLantern", () => new PaperLantern(), ["*_paper_lantern"], "white_1 white_2 white_3 white_4", "paperlantern_destroy", Look: TurningPictures.BuildLantern),
    ];

    public static void AddTemplates(Content content)
    {
        foreach (var row in Rows) Add(content, row);
        // Must follow the loop, because it looks the template up by the name that its row
        // registers.
        content.Need("GoldbarCement").WithLook(view => view.AddChild("Glint").Add(new ParticleEffect(BlockerBursts.Glint), p => (p.SortingLayer, p.Order) = (Art.Above, 5)));
        // Has no row, so nothing sets its layerEffect: losing a layer gives the boltnut_move sound
        // and the LayerDown clip, but no burst. Its picture moves instead of changing: before
        // scaling, the bolt sits at -34 with 4 layers, then at -23, -12 and, with one left, -1.
        Add(content, "BoltNut", () => new BoltNut(), "boltnut_destroy", "boltnut_move", _ => BlockerBursts.Bolt).WithIcon("bolt_nut_preview").WithLook(BoltNutPicture.Build);
    }

    public static ContentTemplate Add(Content content, Row row)
    {
        // Makes one piece just to ask whether it is an ISquare, so Make has to work without a
        // slot. The answer sets the size of the end burst, 2 or 1, and the body of the default
        // look; a row's own Look doesn't get it.
        var large = row.Make() is ISquare;
        // An empty Hit means no layer effect, and LayerShards then goes unread. LightBulb has a
        // Hit but no LayerShards, so it still gets an effect, with an empty list of shards.
        var layer = row.Hit.Length == 0 ? null : content.AddBurst(row.Name + "Layer", BlockerBursts.Layer(Shards(row.LayerShards), row.Lost));
        // Each call of the lambda makes a new piece, but they share the one layer template.
        var template = Add(content, row.Name, () => WithLayerEffect(row.Make(), layer), row.Ends, row.Hit, BlockerBursts.End(row.Last, Shards(row.Shards), row.Whole, large ? 2 : 1))
            .WithLook(row.Look ?? (view => (large ? view.AddSquareBody() : view.AddBody()).AddPicture(1, row.Pictures)));
        // IconOfOne counts only together with Icon.
        return row.Icon == null ? template : template.WithIcon(row.Icon, row.IconOfOne);
    }

    static ContentTemplate Add(Content content, string name, Func<ILiveContent> make, string ends, string hit, Func<ItemColor, Burst> burst)
    {
        // These keys are the names that pieces play, as LayeredBlocker does with LayerDown, so a
        // rename must reach both sides.
        var template = content.Add(name, make)
            .WithClips(PieceClips.Awake, PieceClips.Landing, PieceClips.LayerDown)
            .WithSounds(("Landing", "land_heavy"), ("Destroying", ends), ("LayerDown", hit))
            .WithEnd(content.AddBurst(name + "End", burst));
        // What the refill may bring has no end, so a number counts; of the others all must go.
        content.Add(name + "Goal", () => new CollectionGoal(name) { toDestroyAllTargets = !template.Is<IGenerated>(), isByColor = () => template.Icon.Contains('*'), holds = template.Sample is IHoldsMany many ? many.HeldBy : null });
        // Callers set the icon only after this returns. The goal still sees it, since isByColor
        // reads it when asked: "*_crate" makes the goal go by colour, "white_vase" doesn't.
        return template;
    }

    /// <summary>
    /// A piece that is no LayeredBlocker passes through unchanged. The effect may be null;
    /// OnChangeLayer checks for that.
    /// </summary>
    static ILiveContent WithLayerEffect(ILiveContent piece, ContentTemplate? effect)
    {
        if (piece is LayeredBlocker layered) layered.layerEffect = effect;
        return piece;
    }

    /// <summary>
    /// The burst is a function of the colour, so one template can serve pieces of different
    /// colours.
    /// </summary>
    public static ContentTemplate AddBurst(this Content content, string name, Func<ItemColor, Burst> burst) => content.Add(name, () => new BurstEffect(burst)).WithLook(Art.ForEffects);

    /// <summary>The sprites of shards, from names without "shard_".</summary>
    public static string[] Shards(string names) => [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(n => "shard_" + n)];
}
