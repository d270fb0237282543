namespace Parlour.Game.Board;

// The part of a tall level that is in play.
public sealed partial class SessionInfo
{
    /// <summary>The lowest row in play.</summary>
    public int deepIndex => activeArea.position.y;

    int HighestIndex => design.area.height - design.height;

    // It starts at the end that the goals lead away from.
    void ChooseStart()
    {
        if (!design.deep) return;
        var isUp = goals.OfType<IDeepLevelGoal>().FirstOrDefault()?.GetDirection() == DeepLevelDirection.Up;
        activeArea = new(new int2(0, isUp ? 0 : HighestIndex), design.fieldSize);
        if (level.Stage != null && level.Content.GetTemplate<DeepLevelEdges>() is { } edges) level.Emit<DeepLevelEdges>(edges);
    }

    /// <summary>Moves the part in play to where the first open goal needs it; true if it has moved.</summary>
    public bool DeepIndexUpdate()
    {
        if (!design.deep || goals.Find(g => g is IDeepLevelGoal && !g.IsComplete()) is not IDeepLevelGoal goal) return false;
        var index = Math.Clamp(deepIndex + goal.ChangeDeepIndex(), 0, HighestIndex);
        if (index == deepIndex) return false;
        activeArea = new(new int2(0, index), design.fieldSize);
        level.Field.CalculateActiveSlots();
        level.Project.onActiveAreaMoved.Raise();
        return true;
    }
}
