/*
 * Lets balloons rise by one cell, by swapping each with the chip above it. Balloon.Next decides
 * which may go, and React waits until none of the swapped chips is falling. It then yields Gravity
 * if anything moved, and Complete if not.
 */
using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The turn of the balloons: each changes places with what is above it. Nothing else goes on until they have arrived.</summary>
sealed class BalloonReaction : Reaction
{
    public override int GetPriority() => 1;
    public override ReactionType GetReactionType() => ReactionType.Match;
    public override bool IsSuitable() => Level.Contents.Contains<Balloon>();

    public override IEnumerator React()
    {
        var moving = new List<IChip>();
        // The slots are gathered before the first swap, so a balloon that has just risen isn't
        // found in its new cell and raised twice.
        foreach (var slot in Level.Field.allActive.Where(s => s.GetCurrentContent() is Balloon).OrderBy(s => s.y).ToArray())
            if (slot.chip is Balloon balloon && balloon.Next() is { } above) Swap(slot, above, moving);
        while (moving.Exists(c => c.falling)) yield return null;
        yield return moving.Count > 0 ? ReactionResult.Gravity : ReactionResult.Complete;
    }

    static void Swap(Slot from, Slot above, List<IChip> moving)
    {
        // Both are held first, because the next line overwrites the chip of the upper slot.
        IChip balloon = from.chip!, other = above.chip!;
        above.chip = balloon;
        from.chip = other;
        foreach (var chip in (ReadOnlySpan<IChip>)[balloon, other])
        {
            chip.SortByCell();
            chip.toLand = false;
            moving.Add(chip);
        }
        balloon.sound.Play("Rises");
        balloon.animator.Play("Rises");
    }
}
