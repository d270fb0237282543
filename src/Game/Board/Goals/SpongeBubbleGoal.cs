namespace Parlour.Game.Board;

/// <summary>Take pieces that leave something see-through behind them. The counter shows how many cells are still covered, and is done only
/// when the goals that it depends on are, since those may cover more.</summary>
public sealed class SpongeBubbleGoal(string piece, params IReadOnlyList<string> dependency) : CollectionGoal(piece)
{
    public override bool MayGrow => Level.Session.goals.Exists(g => dependency.Contains(g.Name) && !g.IsComplete());

    public override IReadOnlyList<GoalItem> GetItems()
    {
        var covered = Level.Field.all.Count(s => s.block is ISeeThroughBlock);
        return [new(target.Name, ItemColor.Unknown, covered, covered == 0 && !MayGrow)];
    }
}
