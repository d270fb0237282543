using System.Globalization;
using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>
/// Something to reach in a level. It counts by what the board reports and knows no interface: whoever shows it listens to
/// <see cref="Changed"/> and asks <see cref="GetItems"/>.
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

    /// <summary>Once complete it stays so. Where all pieces of a kind have to go, new ones may come.</summary>
    public virtual bool IsFinal => true;

    /// <summary>More than its counters show may come.</summary>
    public virtual bool MayGrow => false;

    /// <summary>How many are still to be reached. Icons on their way don't count any more.</summary>
    public abstract int GetCurrentTargetLeft();

    /// <summary>The goal's counters as they show now; an icon on its way still counts.</summary>
    public abstract IReadOnlyList<GoalItem> GetItems();

    /// <summary>The counters before the level starts. Asked of a template's sample.</summary>
    public abstract IReadOnlyList<GoalItem> GetPreview(LevelDesign design, LevelGoalInfo info, IReadOnlyList<ItemColor> colors);

    /// <summary>What a hit on that slot is worth for this goal; for hints, and for players without eyes.</summary>
    public virtual int GetAssess(Slot slot) => 0;

    /// <summary>The same for a piece that has to get somewhere: what bursts ahead of it lets it fall on. One that rises doesn't want to sink.</summary>
    protected int AssessWay(Slot slot)
    {
        const int worth = 10;
        if (Level.App.Time.Frame != waysFrom)
        {
            waysFrom = Level.App.Time.Frame;
            ways.Clear();
            foreach (var chip in Level.Contents.GetAll<IChip>(c => c.isActiveContent, target))
                foreach (var cell in chip.Cells.OfType<Slot>())
                    foreach (var next in cell.Exits) Follow(next, chip is IDropItem { Rises: true } && next.y < cell.y ? -worth : worth);
        }
        return ways.GetValueOrDefault(slot);
    }

    readonly Dictionary<Slot, int> ways = [];
    long waysFrom = -1;

    void Follow(Slot at, int worth)
    {
        if (!ways.TryAdd(at, worth)) return;
        foreach (var next in at.Exits) Follow(next, worth);
    }

    /// <summary>The part in play follows a piece on its way out: the hindmost one stays two rows away from the end where it would get stuck.</summary>
    protected int FollowWay()
    {
        const int ahead = 2, behind = 1;
        var rows = Level.Contents.GetAll<IChip>(c => c.slot != null, target).ConvertAll(c => c.slot!.y - Level.Session.deepIndex);
        if (rows.Count == 0) return 0;
        var last = Level.Design.height - 1;
        if (target!.Sample is IDropItem { Rises: true }) return rows.Min() is var low && (low < 0 || low > last - ahead) ? low - behind : 0;
        return rows.Max() is var high && (high > last || high < ahead) ? high - last + behind : 0;
    }

    /// <summary>Writes what is still to be reached into the saved level.</summary>
    public virtual void Serialize(XElement into) { }

    /// <summary>Lets an icon fly from a piece to its counter and calls <paramref name="arrived"/> there; at once if there is no counter.</summary>
    protected void Collect(ISlotContent content, ItemColor color, Action arrived)
    {
        if (Level.Host.CounterOf(this, color) is not { } counter || Level.Content.GetTemplate<CollectionEffect>() is not { } template)
        {
            arrived();
            Changed.Raise();
            return;
        }
        var icon = Level.Emit<CollectionEffect>(template);
        icon.Position = content.Middle;
        icon.SetItem(content, counter);
        icon.onReach += arrived;
        icon.onReach += Changed.Raise;
        icon.Play();
    }
}

/// <summary>One counter: the piece, its colour if that matters, and how many are missing.</summary>
public readonly record struct GoalItem(string Piece, ItemColor Color, int Left, bool IsComplete)
{
    public GoalItem(string piece, int left, ItemColor color = ItemColor.Unknown) : this(piece, color, left, left < 1) { }

    /// <summary>The number as it reads. There is none where nobody knows yet how many will come: "0" would look like nothing to do.</summary>
    public string Number => Left > 0 ? Left.ToString(CultureInfo.InvariantCulture) : "";
}
