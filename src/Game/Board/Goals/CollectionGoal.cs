using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Destroy a number of pieces of a kind, or all that there are.</summary>
public class CollectionGoal(string piece) : ILevelGoal, IDeepLevelGoal
{
    int left;

    // One counter for each colour that the player has to tell apart, and the icons on their way to it.
    IReadOnlyList<ItemColor> colors = [ItemColor.Unknown];
    int[] flying = [0];

    /// <summary>Wants every one on the board, and reads no number.</summary>
    public bool toDestroyAllTargets { get; init; }

    /// <summary>How many things to collect a piece of a design holds, if not one.</summary>
    public Func<SlotContent, int>? holds { get; init; }

    /// <summary>The player tells them apart by their colour, and sees how many there are of each.</summary>
    public Func<bool> isByColor { get; init; } = () => false;

    public override ContentTemplate target => Level.Content.Need(piece);

    public override void SetInfo(LevelGoalInfo info)
    {
        left = info["count"].Int;
        // What the design left open is decided by now.
        colors = ColorsIn(Level.Design, left, c => c);
        flying = new int[colors.Count];
        Listen();
    }

    protected virtual void Listen() => Level.Project.onSlotContentPrepareToDestroy.Add(OnTaken);

    protected void OnTaken(ISlotContent content)
    {
        if (content.original != target || !toDestroyAllTargets && left <= 0) return;
        left--;
        var at = CounterOf(content);
        flying[at]++;
        Collect(content, colors[at], () => flying[at]--);
    }

    int CounterOf(ISlotContent content)
    {
        for (var i = 1; i < colors.Count; i++) if ((content as IColored)?.color == colors[i]) return i;
        return 0;
    }

    public override bool IsComplete() => GetCurrentTargetLeft() <= 0;
    public override bool IsFinal => !toDestroyAllTargets;
    public override int GetCurrentTargetLeft() => toDestroyAllTargets ? Level.Contents.Count<ISlotContent>(c => !c.destroying, target) : left;

    public override IReadOnlyList<GoalItem> GetItems()
    {
        if (colors.Count > 1) return [.. colors.Select((color, i) => new GoalItem(piece, flying[i] + Level.Contents.Count<ISlotContent>(c => !c.destroying && CounterOf(c) == i, target), color))];
        var shown = GetCurrentTargetLeft() + flying[0];
        // Pieces that hold several of what is wanted count them themselves; the last one counts until its icon has landed.
        var total = Level.GetTotal(piece);
        return [new(piece, shown > 0 && (total > 0 || holds != null) ? Math.Max(1, total) : shown, colors[0])];
    }

    public override IReadOnlyList<GoalItem> GetPreview(LevelDesign design, LevelGoalInfo info, IReadOnlyList<ItemColor> colors)
    {
        ItemColor InLevel(ItemColor color) => color.IsPhysicalColor() && colors.Count > 0 ? colors[(int)color % colors.Count] : color;
        var count = info["count"].Int;
        var shown = ColorsIn(design, count, InLevel);
        if (!toDestroyAllTargets && shown.Count == 1) return [new(piece, count, shown[0])];
        var pieces = PiecesIn(design).ToList();
        return [.. shown.Select((color, i) => new GoalItem(piece, pieces.Where(p => i == Math.Max(0, shown.IndexOf(InLevel(ColorOf(p))))).Sum(p => holds?.Invoke(p) ?? 1), color))];
    }

    IEnumerable<SlotContent> PiecesIn(LevelDesign design) => design.slots.Select(s => s.GetSlotContent(piece)).OfType<SlotContent>();

    static ItemColor ColorOf(SlotContent content) => content.HasParameter("color") ? content["color"].ItemColor : ItemColor.Unknown;

    /// <summary>The colours in which the player finds its pieces on the board, the most frequent one first; that one alone where the others make no difference, and none where any will do.</summary>
    List<ItemColor> ColorsIn(LevelDesign design, int count, Func<ItemColor, ItemColor> inLevel)
    {
        List<ItemColor> found = [.. PiecesIn(design).Select(c => inLevel(ColorOf(c))).Where(c => c.IsPhysicalColor()).GroupBy(c => c).OrderByDescending(g => g.Count()).Select(g => g.Key)];
        if (found.Count == 0) return [ItemColor.Unknown];
        // Of those that more may fall in, nobody knows the colours yet.
        var wantsAll = toDestroyAllTargets || count == PiecesIn(design).Count() && !design.slots.SelectMany(s => s.content).SelectMany(SlotGenerator.Brings).Contains(piece);
        return !isByColor() || found.Count == 1 ? found[..1] : wantsAll ? found : [ItemColor.Unknown];
    }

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
