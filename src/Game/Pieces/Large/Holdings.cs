using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

static class Holdings
{
    /// <summary>Tells the counters what all pieces of this kind hold now.</summary>
    public static void Recount<T>(this T piece) where T : ISlotContent, IHoldsMany
        => piece.Level.SetTotal(piece.Name, piece.Level.Contents.GetAll<T>(original: piece.original).Sum(p => p.Held));
}
