using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>
/// Cells that new chips reach, now or once what is in their way has been broken. Pieces that come during play and have to be matched one
/// day belong there: below a wall or a toaster nothing new ever comes, so a goal could get out of reach.
/// </summary>
static class LivingCells
{
    /// <summary>All of them. Where nothing is refilled at all, every cell counts.</summary>
    public static HashSet<Slot> Of(Level level)
    {
        var found = new HashSet<Slot>();
        foreach (var top in level.Field.allActive)
            if (top.CheckModifier(m => m is SlotGenerator))
                for (var at = top; at != null && !IsBlockedForGood(at) && found.Add(at); at = at.NextBelow) { }
        return found.Count > 0 ? found : [.. level.Field.allActive];
    }

    /// <summary>Those beside which chips can be matched, too.</summary>
    public static HashSet<Slot> WithNeighbours(Level level)
    {
        var all = Of(level);
        return [.. all.Where(s => Utils.straightSides.Any(side => s[side] is { } near && all.Contains(near)))];
    }

    static bool IsBlockedForGood(Slot slot) => slot.chip is IAntiGravity and not IDestroyable || slot.block is not (null or IPassableBlock or IDestroyable);
}
