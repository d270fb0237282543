namespace Parlour.Game.Levels;

/// <summary>What a lost level has changed elsewhere, beside the window that offers the next attempt. Each source builds its own, or nothing if it has nothing to tell.</summary>
public sealed class LostSides
{
    public List<Func<Ui, IEnumerable<HeadStartSide>>> Sources { get; } = [];
}
