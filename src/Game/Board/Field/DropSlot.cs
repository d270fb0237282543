namespace Parlour.Game.Board;

/// <summary>Lets drop items that reach its slot out of the board.</summary>
public sealed class DropSlot : ISlotModifier, IDropTarget
{
    public void ItemCollected(IChip chip)
    {
        if (chip is not { IsAlive: true, slot: not null }) return;
        chip.sound.Play("Dropped");
        chip.ShowEnd();
        // First it goes, so that those who count what is left count right.
        chip.Hide();
        Level.Project.onDropItemCollected.Raise(chip);
    }
}
