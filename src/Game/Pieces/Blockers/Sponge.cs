using Parlour.Game.Board;
using Parlour.Game.Foundation;

namespace Parlour.Game.Pieces;

/// <summary>Leaves bubbles on its cell and on those around it.</summary>
public sealed class Sponge : Blocker
{
    protected override void OnEndDestroying()
    {
        if (slot is not { } center || Level.Content.GetTemplate<Bubble>() is not { } bubble) return;
        foreach (var side in Utils.allSides)
            if (center[side] is { } near && near.GetCurrentContent() is null or IDestroyable and not (IMultiSlot or IUnited)) Cover(near);
        Cover(center);
        Level.Project.onChipDestroyLayer.Raise(Level.Field.allActive.Count(s => s.block is Bubble), "Bubble");

        void Cover(Slot at)
        {
            if (at is { isActiveSlot: true, block: null }) Level.Field.Add(bubble, at, forcePositionInSlot: true);
        }
    }
}
