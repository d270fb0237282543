namespace Parlour.Game.Board;

/// <summary>Lets drop items that reach its slot out of the board.</summary>
public sealed class DropSlot : ISlotModifier, IDropTarget
{
    public void ItemCollected(IChip chip)
    {
        if (chip is not { IsAlive: true, slot: { } at }) return;
        chip.sound.Play("Dropped");
        foreach (var cell in (chip as IMultiSlot)?.GetFilledSlot() ?? [at]) if (cell?.chip == chip) cell.chip = null;
        Level.Project.onDropItemCollected.Raise(chip);
        chip.Kill();
    }
}
