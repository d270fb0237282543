namespace Parlour.Game.Board;

/// <summary>What lies over a slot and takes the hits for the chip under it.</summary>
public abstract class IBlock : ISlotContent
{
    /// <summary>Whether a chip may stand under it.</summary>
    public abstract bool CanItContainChip();
}
