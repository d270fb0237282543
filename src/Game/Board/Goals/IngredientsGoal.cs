using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Bring a number of ingredients down, with only so many on the board at once.</summary>
public sealed class IngredientsGoal(string piece) : ILevelGoal
{
    const int WorthOfWay = 10;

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

    // What bursts below an ingredient brings it down.
    public override int GetAssess(Slot slot)
    {
        for (var y = slot.y + 1; y < Level.Design.height; y++)
            if (Level.Field.Active(new(slot.x, y))?.chip?.original == target) return WorthOfWay;
        return 0;
    }
}
