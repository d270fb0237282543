/*
 * Counts destroyed pieces of one kind, told by their template, out of left and into flying until
 * their icons land. Being complete depends on left alone; the counter adds flying. Hints and the
 * scrolling of a tall board come from the base class, which looks at where such pieces stand.
 */
using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Bring a number of ingredients down, with only so many on the board at once.</summary>
public sealed class IngredientsGoal(string piece) : ILevelGoal, IDeepLevelGoal
{
    int left, flying;

    /// <summary>The most that may be on the board.</summary>
    public int activeCount { get; private set; }

    public override ContentTemplate target => Level.Content.Need(piece);

    public override void SetInfo(LevelGoalInfo info)
    {
        (left, activeCount) = (info["target"].Int, info["active"].Int);
        Level.Project.onSlotContentDestroyed.Add(OnDestroyed);
    }

    void OnDestroyed(ISlotContent content)
    {
        if (content.original != target) return;
        left--;
        flying++;
        Collect(content, ItemColor.Unknown, () => flying--);
    }

    public override bool IsComplete() => left < 1;
    public override int GetCurrentTargetLeft() => left;
    public override IReadOnlyList<GoalItem> GetItems() => [new(piece, left + flying)];
    public override IReadOnlyList<GoalItem> GetPreview(LevelDesign design, LevelGoalInfo info, IReadOnlyList<ItemColor> colors) => [new(piece, info["target"].Int)];

    public override void Serialize(XElement into) => into.Add(new XAttribute("target", left), new XAttribute("active", activeCount));

    /// <summary>
    /// Gives 10 for a slot that exits lead to from a cell of such a piece, -10 where a rising piece
    /// would sink, otherwise 0.
    /// </summary>
    public override int GetAssess(Slot slot) => AssessWay(slot);
    public DeepLevelDirection GetDirection() => DeepLevelDirection.Down;
    public int ChangeDeepIndex() => FollowWay();
}
