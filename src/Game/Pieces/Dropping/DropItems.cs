using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

// What nothing destroys and the player brings out of the board.

public sealed class Cactus : IChip, IDropItem;

/// <summary>Falls as a block of two by two cells.</summary>
public sealed class BigCactus : IChip, IDropItem, ISquare
{
    public bool CanChangeLayer() => false;
    public bool CountAsASlot() => false;
}

/// <summary>Rises by a cell at the end of each turn in which nothing below it went.</summary>
public sealed class Balloon : IChip, IDropItem
{
    int chipsBelow;

    public bool Rises => true;

    public override void Initialize()
    {
        base.Initialize();
        Level.Project.onStartWaitingNextMove.Add(Remember);
    }

    public override void OnKill() => Level.Project.onStartWaitingNextMove.Remove(Remember);

    /// <summary>Where it goes now; null if it stays.</summary>
    internal Slot? Next()
    {
        if (slot is not { } from || CountBelow() != chipsBelow || from[Foundation.Side.Top] is not { isActiveSlot: true, gravity: true } above) return null;
        var inTheWay = above.GetCurrentContent();
        return inTheWay is IChip and not (IAntiGravity { Stays: true } or IMultiSlot or IUnited or IBomb or Balloon)
            && Level.Field.IsInteractive(from) && Level.Field.IsInteractive(above) ? above : null;
    }

    void Remember() => chipsBelow = CountBelow();

    int CountBelow() => slot is { } at ? Level.Field.allActive.Count(s => s.x == at.x && s.y < at.y && s.chip is { destroying: false }) : 0;
}
