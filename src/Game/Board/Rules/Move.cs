namespace Parlour.Game.Board;

/// <summary>
/// Something that the player can do with the board: the slots that the pointer goes over, first the one where it comes down, and those whose
/// contents burst. Whoever plays, hints or tests needs to know no more of a level's rule.
/// </summary>
public sealed record Move(IReadOnlyList<Slot> Way, IReadOnlyList<Slot> Burst)
{
    /// <summary>The bomb that it leaves.</summary>
    public ContentTemplate? Bomb { get; init; }

    public override string ToString() => string.Join(" - ", Way.Select(s => s.position));
}
