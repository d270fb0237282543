/*
 * A chip that gets its colour when it is set up, matches other chips by that colour, and scores
 * and is counted by it when destroyed.
 */
using System.Collections;

namespace Parlour.Game.Board;

/// <summary>The plain coloured chip that fills most of every level.</summary>
public sealed class SimpleChip : IChip, IColored, IDestroyable, IDefaultSlotContent, INeedToBeSetup, IMatchable, IShuffled
{
    public ItemColor color { get; set; } = ItemColor.Unknown;
    public int destroyReward => 1;
    public bool canDestroy => true;

    public void OnSetupByContentInfo(Slot slot, SlotContent info) => Repaint(Drawn(info["color"].ItemColor));
    public void OnSetup(Slot slot) => Repaint(Drawn(ItemColor.Uncolored));

    /// <summary>
    /// Red goes with Red or Universal; two Unknown chips don't match.
    /// </summary>
    public bool CanMatch(ISlotContent? other) => other is SimpleChip chip && color.IsMatchWith(chip.color);

    public void PlayCantMatchAnim()
    {
        animator.Play("CantMatch");
        sound.Play("CantMatch");
    }

    /// <summary>
    /// The board doesn't wait for this one, so everything has to happen before the first yield.
    /// </summary>
    public IEnumerator Destroying()
    {
        Level.Session.AddScorePoint(1);
        // Chips destroyed in bonus mode still score but aren't counted.
        if (Level.Rule.GetMode() != PlayingMode.Bonus) Level.CountChip(color);
        // Each colour sounds like what it shows.
        sound.Play(color.SpriteName());
        animator.Play("Destroying");
        yield return null;
    }

    /// <summary>
    /// Only Uncolored draws a random colour; Unknown is kept as it is.
    /// </summary>
    ItemColor Drawn(ItemColor wanted) => wanted == ItemColor.Uncolored ? Level.Session.DrawColor() : wanted;
}
