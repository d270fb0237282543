using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Its counter shows what all pieces of its kind hold, not how many they are.</summary>
public interface IHoldsMany
{
    /// <summary>What is left in it.</summary>
    int Held { get; }

    /// <summary>What one of a design holds at first.</summary>
    int HeldBy(SlotContent info);
}

static class Holdings
{
    /// <summary>Tells the counters what all pieces of this kind hold now.</summary>
    public static void Recount<T>(this T piece) where T : ISlotContent, IHoldsMany
        => piece.Level.SetTotal(piece.Name, piece.Level.Contents.GetAll<T>(original: piece.original).Sum(p => p.Held));
}
