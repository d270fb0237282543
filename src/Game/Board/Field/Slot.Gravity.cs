namespace Parlour.Game.Board;

// Where the chip of a slot falls.
public sealed partial class Slot
{
    static readonly Side[] Down = [Side.Bottom];

    Slot?[] falls = [null];

    /// <summary>The directions in which the chip may leave; down by default. Call <see cref="CalculateFallingSlot"/> after a change.</summary>
    public IReadOnlyList<Side> fallSides { get; set; } = Down;

    /// <summary>The direction in which the chip falls first of all; down if it doesn't fall.</summary>
    public Side fallSide => fallSides.Count > 0 ? fallSides[0] : Side.Bottom;

    /// <summary>Where the chip falls first of all, if anywhere.</summary>
    internal Slot? NextBelow => falls.Length > 0 ? falls[0] : null;

    /// <summary>Where a chip goes on that has come to rest here, without a way in between.</summary>
    public Slot? leadsTo { get; internal set; }

    /// <summary>All slots that the chip may go to from here.</summary>
    internal IEnumerable<Slot> Exits => falls.Append(leadsTo).OfType<Slot>();

    /// <summary>Finds the next slot in each of the directions; holes in the field are crossed, its border is not.</summary>
    public void CalculateFallingSlot()
    {
        var area = Level.Design.area;
        falls = new Slot?[fallSides.Count];
        for (var i = 0; i < falls.Length; i++)
            for (var at = position + fallSides[i]; area.IsItInclude(at) && falls[i] == null; at += fallSides[i]) falls[i] = Level.Field[at];
    }

    /// <summary>Hands the chip to the next slot if it can fall there. It keeps its place and moves by itself.</summary>
    internal bool GravityReaction()
    {
        if (_chip is not { destroying: false } chip || !gravity || chip is IAntiGravity { Stays: true } || block is not (null or IPassableBlock)) return false;
        if (chip is IDropItem && Drop(chip)) return false;
        if (chip is IMultiSlot wide)
        {
            if (chip.Cells.Any(s => s?.block is not (null or IPassableBlock)) || PlaceFor(wide, chip) is not { } anchor) return false;
            foreach (var s in chip.Cells) s?.Forget(chip);
            anchor.chip = chip;
            foreach (var s in wide.GetFilledSlot(anchor)) if (s != null) s._chip = chip;
        }
        else
        {
            if (FreeBelow() is not { } next) return false;
            next.chip = chip;
        }
        chip.toLand = true;
        chip.fallenCells++;
        chip.Glow(false);
        chip.SortByCell();
        (block as IPassableBlock)?.OnPassed();
        return true;
    }

    /// <summary>Sends a resting chip to where the slot leads, if there is room.</summary>
    internal bool PassOn()
    {
        if (leadsTo is not { chip: null, block: null } exit || block != null || _chip is not { destroying: false } chip || chip is IAntiGravity { Stays: true } or IMultiSlot) return false;
        exit.chip = chip;
        chip.Position = exit.Center;
        chip.SortByCell();
        Level.Project.onPassedOn.Raise(chip, this);
        return true;
    }

    Slot? FreeBelow()
    {
        if (falls.Length == 1) return falls[0] is { } only && only.IsFree ? only : null;
        var free = Array.FindAll(falls, s => s is { IsFree: true });
        return free.Length == 0 ? null : free[Level.Random.Next(free.Length)];
    }

    bool IsFree => _chip == null && block is null or IPassableBlock;

    // A large piece may need to fall further at once, past cells that don't exist.
    Slot? PlaceFor(IMultiSlot wide, IChip chip)
    {
        for (var to = falls.Length == 0 ? null : falls[0]; to != null; to = to[Side.Bottom])
        {
            var whole = true;
            foreach (var cell in wide.GetFilledSlot(to))
            {
                if (cell == null) whole = false;
                else if (cell.GetCurrentContent() is { } c && c != chip && c is not IPassableBlock || cell.block is ISlotRendererBlocker) return null;
            }
            if (whole) return to;
        }
        return null;
    }

    bool Drop(IChip chip)
    {
        foreach (var s in chip.Cells)
            if (s?.GetModifier(m => m is IDropTarget) is IDropTarget target)
            {
                target.ItemCollected(chip);
                return true;
            }
        return false;
    }
}
