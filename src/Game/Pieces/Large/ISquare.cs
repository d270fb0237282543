using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>It covers two by two cells; its own slot is the upper left one.</summary>
public interface ISquare : IMultiSlot
{
    IReadOnlyList<Slot?> IMultiSlot.GetFilledSlot(Slot? anchor)
        => (anchor ?? ((ISlotContent)this).slot) is { } at ? [at, at[Side.Bottom], at[Side.Right], at[Side.BottomRight]] : [];
}
