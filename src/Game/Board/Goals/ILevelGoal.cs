using Parlour.Engine;

namespace Parlour.Game.Board;

/// <summary>
/// Something to reach in a level. It counts by what the board reports; whoever shows it listens to <see cref="Changed"/> and asks
/// <see cref="GetItems"/>.
/// </summary>
public abstract class ILevelGoal : ILiveContent
{
    /// <summary>The kind of piece that it wants, if it wants one.</summary>
    public virtual ContentTemplate? target => null;

    /// <summary>What the counters show has changed.</summary>
    public readonly Signal Changed = new();

    /// <summary>Reads the design's parameters and begins to count. Goals hear of everything before the pieces do.</summary>
    public virtual void SetInfo(LevelGoalInfo info) { }

    public abstract bool IsComplete();

    /// <summary>How many are still to be reached.</summary>
    public abstract int GetCurrentTargetLeft();

    /// <summary>The goal's counters as they show now; icons still on their way are not counted yet.</summary>
    public abstract IReadOnlyList<GoalItem> GetItems();

    /// <summary>What the counters will show at the start of a level. Asked of a template's sample.</summary>
    public abstract IReadOnlyList<GoalItem> GetPreview(LevelDesign design, LevelGoalInfo info, IReadOnlyList<ItemColor> colors);

    /// <summary>What a hit on that slot is worth for this goal; for hints and for players without eyes.</summary>
    public virtual int GetAssess(Slot slot) => 0;
}

/// <summary>One counter of a goal: what is wanted (a kind of piece, perhaps of a colour) and how many more.</summary>
public readonly record struct GoalItem(string Piece, ItemColor Color, int Left)
{
    public bool IsComplete => Left < 1;
}
