using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A bubble over a cell. It bursts together with a plain chip or a bomb inside; other pieces leave it behind for the next chip.</summary>
public sealed class Bubble : IBlock, IDestroyable, IClickableBlock, IPassableBlock, ISeeThroughBlock
{
    public int destroyReward => 1;

    /// <summary>Whether a hit on it changes anything: one that is empty waits for its next chip. Where none ever comes, a goal could get out of reach.</summary>
    public bool canDestroy => slot is { } at && (at.chip is { } chip ? chip is IDestroyable { canDestroy: true } : !LivingCells.Of(Level).Contains(at));

    public override bool CanItContainChip() => true;

    /// <summary>Whether one can lie there: on nothing, or on what a hit can break.</summary>
    public static bool CanCover(Slot slot) => slot is { isActiveSlot: true, block: null } && slot.chip is null or IDestroyable and not (IMultiSlot or IUnited);

    public override int Hit(HitReason reason)
    {
        if (destroying || slot == null) return 0;
        if (!canDestroy) return slot.chip == null ? 0 : 1;
        if (slot.chip is not { } chip)
        {
            Destroy();
            return destroyReward;
        }
        if (chip is not (SimpleChip or IBomb)) return chip.Hit(reason);
        Destroy();
        return chip.Hit(reason) + destroyReward;
    }

    public IEnumerator Destroying()
    {
        if (slot is { } s) s.block = null;
        sound.Play("Destroying");
        Level.Project.onStoryEvent.Raise("bubble_destroyed");
        yield break;
    }
}
