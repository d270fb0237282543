/*
 * Counts bursts of plain chips by colour. SetInfo pairs the level's first colours with the numbers
 * in the design and listens for chips about to be destroyed. A hit on a colour still wanted moves
 * one from Left to Flying, and the icon's arrival takes it out of Flying. Completion looks at Left
 * alone, while the counters show both.
 */
using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Burst so many plain chips of each of some colours.</summary>
public sealed class ColorCollectionGoal : ILevelGoal
{
    readonly List<(ItemColor Color, int Left, int Flying)> wanted = [];

    public override void SetInfo(LevelGoalInfo info)
    {
        foreach (var item in GetPreview(Level.Design, info, Level.Session.colorMask))
        {
            wanted.Add((item.Color, item.Left, 0));
            // SessionInfo.HelpColor reads this once the goals are set, to make these colours more
            // frequent.
            Level.Session.colorTarget[item.Color] = item.Left;
        }
        Level.Project.onSlotContentPrepareToDestroy.Add(OnDestroyed);
    }

    void OnDestroyed(ISlotContent content)
    {
        if (!Level.Session.isPlaying || content is not SimpleChip chip) return;
        var at = wanted.FindIndex(w => w.Color == chip.color && w.Left > 0);
        if (at < 0) return;
        // Comes before Collect, which calls back at once without a counter. Left 5 becomes 4 with
        // 1 flying, so the counter reads 5 until the icon lands.
        Change(at, left: -1, flying: 1);
        Collect(chip, chip.color, () => Change(at, left: 0, flying: -1));
    }

    void Change(int at, int left, int flying) => wanted[at] = (wanted[at].Color, wanted[at].Left + left, wanted[at].Flying + flying);

    public override bool IsComplete() => wanted.TrueForAll(w => w.Left <= 0);
    public override int GetCurrentTargetLeft() => wanted.Sum(w => w.Left);
    public override IReadOnlyList<GoalItem> GetItems() => wanted.ConvertAll(w => new GoalItem("SimpleChip", w.Left + w.Flying, w.Color));

    public override IReadOnlyList<GoalItem> GetPreview(LevelDesign design, LevelGoalInfo info, IReadOnlyList<ItemColor> colors)
        => [.. colors.Take(info["count"].Int).Select((c, i) => new GoalItem("SimpleChip", info[$"count_{i}"].Int, c))];

    public override void Serialize(XElement into) => into.Add(new XAttribute("count", string.Join(',', wanted.Select(w => w.Left))));

    public override int GetAssess(Slot slot)
        => slot.GetCurrentContent() is SimpleChip chip && wanted.Exists(w => w.Color == chip.color && w.Left > 0) ? chip.destroyReward : 0;
}
