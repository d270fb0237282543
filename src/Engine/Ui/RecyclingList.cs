using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// A long list that has objects only for the rows in view and uses them again and again. It stands on the content of a
/// <see cref="ScrollArea"/>. Rows may differ in height, and may grow while they show; what the player looks at then stays in place.
/// </summary>
public sealed partial class RecyclingList : LayoutGroup
{
    /// <summary>The area whose content this is.</summary>
    public ScrollArea? Area { get; set; }

    /// <summary>Makes a row of a kind.</summary>
    public Func<int, SceneObject>? Make { get; set; }

    /// <summary>Which kind of row an entry needs; all are of one kind without it.</summary>
    public Func<int, int> KindOf { get; set; } = static _ => 0;

    /// <summary>Fills a row for an entry.</summary>
    public Action<SceneObject, int>? Fill { get; set; }

    /// <summary>What rows not seen yet are taken to measure along the list.</summary>
    public float RowLength { get; set; } = 100;
    public float Spacing { get; set; }

    /// <summary>Room before the first and after the last row.</summary>
    public float Margin { get; set; }

    /// <summary>Entries side by side.</summary>
    public int Lanes { get; set; } = 1;

    /// <summary>Runs from left to right.</summary>
    public bool Sideways { get; set; }

    /// <summary>Makes rows as wide as the list, or as their lane.</summary>
    public bool StretchRows { get; set; } = true;

    public int Count { get; private set; }

    /// <summary>The place at the list's start as an entry's index, with the share of that row that is already gone.</summary>
    public float Position
    {
        get
        {
            if (Count == 0 || Area == null) return 0;
            var line = LineAt(Along(Area.Offset));
            return (line + Math.Clamp((Along(Area.Offset) - Start(line)) / (Length(line) + Spacing), 0, 1)) * Lanes;
        }
    }

    /// <summary>Shows other entries, from the first one on or from the last one back.</summary>
    public void Refill(int count, bool fromEnd = false)
    {
        Clear();
        Resize(count);
        if (fromEnd) JumpTo(count - 1, Align.End);
        else JumpTo(0);
    }

    /// <summary>Shows other entries while those in view stay where they are. The function tells the new place of an old entry; -1 if it has gone.</summary>
    public void Refill(int count, Func<int, int> placeOf)
    {
        if (Area == null || Count == 0)
        {
            Refill(count);
            return;
        }
        var first = LineAt(Along(Area.Offset)) * Lanes;
        var (hidden, place) = (Along(Area.Offset) - Start(first / Lanes), -1);
        for (; first < Count && (place = placeOf(first)) < 0; first++) hidden = 0;
        Clear();
        Resize(count);
        JumpTo(place < 0 ? count - 1 : place);
        if (place >= 0) Area.Offset = Vector(Math.Clamp(Start(place / Lanes) + hidden, 0, Along(Area.Range)), Across(Area.Offset));
    }

    /// <summary>The number of entries changed at the end; what is in view stays.</summary>
    public void Resize(int count)
    {
        Count = Math.Max(0, count);
        var lines = (Count + Lanes - 1) / Lanes;
        if (lengths.Count > lines) lengths.RemoveRange(lines, lengths.Count - lines);
        while (lengths.Count < lines) lengths.Add(RowLength);
        foreach (var i in shown.Keys.Where(i => i >= Count).ToList()) Store(i);
        Measure();
        if (IsOn) Arrange();
    }

    /// <summary>Takes all rows away.</summary>
    public void Clear()
    {
        foreach (var i in shown.Keys.ToList()) Store(i);
        lengths.Clear();
        Count = 0;
        Area?.Stop();
        Measure();
    }

    /// <summary>Fills the rows in view anew.</summary>
    public void RefreshVisible()
    {
        foreach (var (index, row) in shown.ToList()) FillRow(row, index);
        if (IsOn) Arrange();
    }

    /// <summary>The row that shows an entry now, or null.</summary>
    public SceneObject? RowAt(int index) => shown.GetValueOrDefault(index);

    /// <summary>The entry that a row, or anything on it, shows now; -1 if it is none of the list's.</summary>
    public int IndexOf(SceneObject part)
    {
        foreach (var (index, row) in shown) if (part.IsUnder(row)) return index;
        return -1;
    }

    /// <summary>Shows an entry at once, at the start, the middle or the end of the view.</summary>
    public void JumpTo(int index, Align at = Align.Start)
    {
        if (Area == null) return;
        Area.Stop();
        // Rows on the way there may turn out longer than they were taken for.
        for (var i = 0; i < 4; i++)
        {
            var target = Target(index, at);
            if (Area.Offset == target && i > 0) return;
            Area.Offset = target;
            if (IsOn) Arrange();
        }
    }

    /// <summary>Goes to an entry in some time.</summary>
    public Tween ScrollTo(int index, float seconds, Align at = Align.Start) => Area!.ScrollTo(Target(index, at), seconds);

    /// <summary>Brings an entry into view that grows to some length meanwhile; the start of it if there is no room for all.</summary>
    public void Reveal(int index, float length, float seconds)
    {
        float start = Start(index / Lanes), now = Along(Area!.Offset);
        var offset = Math.Min(start, Math.Max(now, start + length + Margin - Along(Area.Object.Rect!.Size)));
        if (offset != now) revealed = (index / Lanes, Area.ScrollTo(Vector(offset, Across(Area.Offset)), seconds));
    }

    Vector2 Target(int index, Align at)
    {
        if (Count == 0) return default;
        var line = Math.Clamp(index, 0, Count - 1) / Lanes;
        var spare = Along(Area!.Object.Rect!.Size) - Length(line);
        var start = Start(line) - at switch { Align.Middle => spare / 2, Align.End => spare - Margin, _ => Margin };
        return Vector(Math.Clamp(start, 0, Along(Area.Range)), Across(Area.Offset));
    }
}
