/*
 * Once destroyed, puts a Bubble on its own cell and its neighbours, skipping those that are
 * missing, not living or unable to take one.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Leaves bubbles on its cell and on those around it.</summary>
public sealed class Sponge : Blocker
{
    protected override void OnEndDestroying()
    {
        if (slot is not { } center || Level.Content.GetTemplate<Bubble>() is not { } bubble) return;
        var living = LivingCells.Of(Level);
        foreach (var near in Utils.allSides.Select(side => center[side]).Append(center))
            if (near != null && living.Contains(near) && Bubble.CanCover(near)) Level.Field.Add(bubble, near, forcePositionInSlot: true);
        // Reports the bubbles on the whole field, not just the new ones.
        Level.Project.onChipDestroyLayer.Raise(Level.Field.allActive.Count(s => s.block is Bubble), "Bubble");
    }
}
