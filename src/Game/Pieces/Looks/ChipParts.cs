/*
 * Builds the particle data of the plain chip once, in static fields, and registers it under names
 * with the content. Made and Sinking hold one burst for each entry of physicalColors, in that
 * order, and the effects pick one by the number of the colour; so the order of physicalColors has
 * to agree with the values of ItemColor. AddTemplates then hands the finished templates on to the
 * chip's end and to BoardFeel.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The looks and sounds of the plain chip.</summary>
static class ChipParts
{
    // Two clouds on each side, the second one smaller and a little later.
    static readonly Burst Dust = new([.. from way in new[] { 0f, 180f }
        from second in new[] { false, true }
        select new Particles("fx_dust_2")
        {
            // The second cloud starts at 30 and lives 220, so it is over at 250, before the first
            // one at 280.
            At = second ? 30 : 0, Life = second ? 220 : 280, Direction = way, Spread = 0, Offset = new(0, -42), From = second ? 16 : 26, Out = second ? 22 : 32,
            Falls = -10, Scale = second ? .62f : 1, Size = [(0, .3f), (110, .72f, Ease.OutQuad), (280, .5f)], Opacity = [(0, .95f), (120, .8f), (280, 0)],
        }]);

    // Light in the chips' colour from which the bomb comes.
    static readonly Burst[] Made = [.. ItemColorUtils.physicalColors.Select(c => new Burst(
    [
        new($"fx_flash_{c.SpriteName()}") { Life = 200, Size = [(0, .8f), (80, 1.3f, Ease.OutCubic), (200, 1.5f)], Opacity = [(40, 1), (200, 0)] },
        new("fx_ring") { Life = 300, Size = [(0, .25f), (300, .95f, Ease.OutCubic)], Opacity = [(120, .9f), (300, 0)] },
        new("fx_spark", $"fx_spark_{c.SpriteName()}")
        {
            Count = 10, Life = 380, Even = true, From = 22, Out = (34, 60), Scale = (.5f, .95f), Spin = 60, Size = [(0, .2f), (110, 1, Ease.OutQuad), (380, 0, Ease.InQuad)],
        },
    ]))];

    // What something else covers or replaces sinks away.
    static readonly Burst[] Sinking = [.. ItemColorUtils.physicalColors.Select(c => new Burst(
        [new($"{c.SpriteName()}_tile") { Life = 180, Scale = Art.Piece, Size = [(0, 1), (180, .55f, Ease.InQuad)], Opacity = [(0, 1), (180, 0, Ease.InQuad)] }]))];

    public static void AddTemplates(Content content)
    {
        var burst = content.Add("ChipBurst", () => new BurstEffect(ChipBursts.Of)).WithLook(Art.ForEffects);
        content.Need("SimpleChip")
            .WithIcon("*_tile")
            .WithLook(view => view.AddBody().AddPicture(1, "*_tile"))
            .WithClips(PieceClips.Landing, PieceClips.Press, PieceClips.CantMatch, PieceClips.Flashing)
            .WithSounds(("CantMatch", "chip_refuse"), ("Flashing", "chip_hint"))
            .WithSounds([.. ItemColorUtils.physicalColors.Select(c => (c.SpriteName(), "chip_" + c.SpriteName()))])
            .WithEnd(burst);

        var dust = content.Add("LandingDust", () => new BurstEffect(Dust)).WithLook(Art.ForEffects);
        // An empty burst: nothing is drawn, but BoardFeel still gets a template for this moment.
        var joined = content.Add("ChipJoined", () => new BurstEffect(new Burst([]))).WithLook(Art.ForEffects);
        // Only physical colours have an entry in Made; another one takes entry 0, as its number
        // might lie outside the array.
        var made = content.Add("BombMade", () => new BurstEffect(color => Made[color.IsPhysicalColor() ? (int)color : 0], order: 20)).WithLook(Art.ForEffects);
        content.Add("ChipSinks", () => new BurstEffect(color => Sinking[color.IsPhysicalColor() ? (int)color : 0], order: 0)).WithLook(Art.ForEffects);
        // Takes the three templates themselves, not their names, so they have to be added before
        // it.
        content.Add("BoardFeel", () => new BoardFeel(dust, joined, made));
        // The look adds nothing, because GroupLight fills its view with children itself.
        content.Add("GroupLight", () => new GroupLight()).WithLook(_ => { });
    }
}
