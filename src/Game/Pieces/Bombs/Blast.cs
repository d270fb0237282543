using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The hits of one explosion: each cell once, and a large piece that counts as one cell once, however many of its cells are reached.</summary>
sealed class Blast(Level level)
{
    readonly HashSet<int2> cells = [];
    readonly HashSet<IChip> pieces = [];

    /// <summary>What covers a large piece is hit on each of its cells, too.</summary>
    public bool ReachesCovers { get; init; }

    public void Hit(int2 cell)
    {
        if (!cells.Add(cell) || level.Field.Active(cell) is not { } slot) return;
        var chip = slot.chip;
        if (chip == null || !pieces.Contains(chip)) slot.HitAndScore(HitReason.BombExplosion);
        else if (ReachesCovers && slot.block is ISlotRendererBlocker) slot.Hit(HitReason.BombExplosion);
        if (chip is IMultiSlot wide && wide.CountAsASlot()) pieces.Add(chip);
    }

    /// <summary>All cells that many steps away, slanted steps included.</summary>
    public void HitRing(int2 center, int distance)
    {
        foreach (var slot in level.Field.allActive)
            if (slot.position.EightSideDistanceTo(center) == distance) Hit(slot.position);
    }
}
