using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Destroy a number of pieces of a kind, or all that there are.</summary>
public class CollectionGoal(string piece) : ILevelGoal, IDeepLevelGoal
{
    int left, flying;
    ItemColor color = ItemColor.Unknown;

    /// <summary>Wants every one on the board, and reads no number.</summary>
    public bool toDestroyAllTargets { get; init; }

    /// <summary>How many things to collect a piece of a design holds, if not one.</summary>
    public Func<SlotContent, int>? holds { get; init; }

    public override ContentTemplate target => Level.Content.Need(piece);

    public override void SetInfo(LevelGoalInfo info)
    {
        left = info["count"].Int;
        // What the design left open is decided by now.
        color = ColorIn(Level.Design);
        Listen();
    }

    protected virtual void Listen() => Level.Project.onSlotContentPrepareToDestroy.Add(OnTaken);

    protected void OnTaken(ISlotContent content)
    {
        if (content.original != target || !toDestroyAllTargets && left <= 0) return;
        left--;
        flying++;
        Collect(content, ItemColor.Unknown, () => flying--);
    }

    public override bool IsComplete() => GetCurrentTargetLeft() <= 0;
    public override bool IsFinal => !toDestroyAllTargets;
    public override int GetCurrentTargetLeft() => toDestroyAllTargets ? Level.Contents.Count<ISlotContent>(c => !c.destroying, target) : left;

    public override IReadOnlyList<GoalItem> GetItems()
    {
        var shown = GetCurrentTargetLeft() + flying;
        // Pieces that hold several of what is wanted count them themselves; the last one counts until its icon has landed.
        var total = Level.GetTotal(piece);
        return [new(piece, shown > 0 && (total > 0 || holds != null) ? Math.Max(1, total) : shown, color)];
    }

    public override IReadOnlyList<GoalItem> GetPreview(LevelDesign design, LevelGoalInfo info, IReadOnlyList<ItemColor> colors)
    {
        var shown = ColorIn(design);
        if (shown.IsPhysicalColor() && colors.Count > 0) shown = colors[(int)shown % colors.Count];
        return [new(piece, toDestroyAllTargets ? design.slots.Sum(s => s.GetSlotContent(piece) is { } found ? holds?.Invoke(found) ?? 1 : 0) : info["count"].Int, shown)];
    }

    /// <summary>The colour that most of its pieces have: one that the player finds on the board.</summary>
    ItemColor ColorIn(LevelDesign design)
        => design.slots.Select(s => s.GetSlotContent(piece)).OfType<SlotContent>().Where(c => c.HasParameter("color")).Select(c => c["color"].ItemColor)
            .Where(c => c.IsPhysicalColor()).GroupBy(c => c).OrderByDescending(g => g.Count()).FirstOrDefault()?.Key ?? ItemColor.Unknown;

    public override void Serialize(XElement into)
    {
        if (!toDestroyAllTargets) into.Add(new XAttribute("count", left));
    }

    public virtual DeepLevelDirection GetDirection() => DeepLevelDirection.Down;

    // Those that show come first; then the highest one that is left, in the third row.
    public virtual int ChangeDeepIndex()
    {
        const int third = 2;
        var left = Level.Contents.GetAll<ISlotContent>(c => c.slot != null && !c.destroying, target);
        return left.Count == 0 || left.Exists(c => c.isActiveContent) ? 0 : left.Max(c => c.slot!.y) - Level.Session.deepIndex - third;
    }

    public override int GetAssess(Slot slot)
        => 10 * slot.Content().Count(c => c.original == target && c is not IHoldsMany { Held: 0 } || (c as IBringsPieces)?.Brings == piece || Fills(c)) + ((slot.GetCurrentContent() as IDestroyable)?.destroyReward ?? 0);

    bool Fills(ISlotContent content) => target.Is<INeedToFilled>() && Level.Contents.Contains<INeedToFilled>(c => c.CanFill(content), target);
}

/// <summary>Hit pieces of a kind that hits don't destroy.</summary>
public sealed class HitCollectionGoal(string piece) : CollectionGoal(piece)
{
    protected override void Listen() => Level.Project.onUndestroyableContentHit.Add(OnTaken);
}

/// <summary>Bring pieces of a kind to where they drop out of the board.</summary>
public sealed class DropCollectGoal(string piece) : CollectionGoal(piece)
{
    protected override void Listen() => Level.Project.onDropItemCollected.Add(OnTaken);
    public override int GetAssess(Slot slot) => AssessWay(slot);
    public override DeepLevelDirection GetDirection() => target.Sample is IDropItem { Rises: true } ? DeepLevelDirection.Up : DeepLevelDirection.Down;
    public override int ChangeDeepIndex() => FollowWay();
}
