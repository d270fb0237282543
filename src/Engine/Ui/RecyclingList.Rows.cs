/*
 * Keeps row objects only for the entries in view, and reuses them by kind as the list scrolls.
 * Arrange is the centre: it swaps rows in and out, takes over the lengths they turn out to have,
 * repeats while that changes anything, and only then puts the rows in place. Positions come from
 * the length of each line, so Measure has to run after those lengths change and before anything
 * asks where a line starts.
 */
using System.Numerics;

namespace Parlour.Engine;

public sealed partial class RecyclingList
{
    /// <summary>
    /// Rows in use by the index of their entry; a row is either here or, inactive, in the stack of
    /// its kind.
    /// </summary>
    readonly Dictionary<int, SceneObject> shown = [];
    readonly Dictionary<int, Stack<SceneObject>> stored = [];
    readonly Dictionary<SceneObject, int> kinds = [];
    readonly List<float> lengths = [];      // of each line
    readonly List<float> starts = [];
    readonly List<int> gone = [];
    (int Line, Tween Way)? revealed;
    /// <summary>
    /// True during a pass, so that an Arrange called from within it returns at once.
    /// </summary>
    bool arranging;

    float Along(Vector2 v) => Sideways ? v.X : v.Y;
    float Across(Vector2 v) => Sideways ? v.Y : v.X;
    Vector2 Vector(float along, float across) => Sideways ? new(along, across) : new(across, along);

    float Start(int line) => starts[line];
    float Length(int line) => lengths[line];

    /// <summary>
    /// Scrolling alone leaves the layout settled, so the area's movement has to call Arrange. Area
    /// must be set before this runs.
    /// </summary>
    protected override void Created() => Area?.Moved.Add(Arrange);
    protected override void Destroyed() => Area?.Moved.Remove(Arrange);

    /// <summary>Adds up where each line begins, and gives the content its length.</summary>
    void Measure()
    {
        starts.Clear();
        // With margin 10, spacing 5 and lengths 100 and 50, lines start at 10 and 115, and the
        // content is 175 long.
        var at = Margin;
        foreach (var l in lengths)
        {
            starts.Add(at);
            at += l + Spacing;
        }
        if (Object.Rect is { } r) r.Size = Vector(Math.Max(0, at - (lengths.Count > 0 ? Spacing : 0) + Margin), Across(Area?.Object.Rect?.Size ?? r.Size));
    }

    /// <summary>The line at a distance from the start.</summary>
    int LineAt(float distance)
    {
        var found = starts.BinarySearch(distance);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Math.Max(0, lengths.Count - 1));
    }

    protected internal override void Arrange()
    {
        if (arranging || Area?.Object.Rect is not { } view || Object.Rect == null) return;
        arranging = true;
        try
        {
            // Each round may find new rows longer or shorter than expected, which brings others into view.
            for (var round = 0; round < 12; round++)
            {
                // The single | matters: MeasureRows must run even when ShowRows has already
                // reported new rows.
                var changed = ShowRows(Along(view.Size)) | MeasureRows();
                if (!changed) break;
            }
            foreach (var (index, row) in shown) Put(row, index);
        }
        finally
        {
            arranging = false;
        }
    }

    /// <summary>Brings the rows in view, and no others; true if there are new ones.</summary>
    bool ShowRows(float room)
    {
        if (lengths.Count == 0) return false;
        var from = Along(Area!.Offset);
        int first = LineAt(from) * Lanes, last = Math.Min(Count, (LineAt(from + room) + 1) * Lanes) - 1;
        gone.Clear();
        foreach (var i in shown.Keys) if (i < first || i > last) gone.Add(i);
        // Stored before others are taken, so that the same pass can use them again.
        foreach (var i in gone) Store(i);
        var added = false;
        for (var i = first; i <= last; i++)
        {
            if (shown.ContainsKey(i)) continue;
            if (Take(KindOf(i)) is not { } row) return false;
            shown[i] = row;
            FillRow(row, i);
            added = true;
        }
        return added;
    }

    /// <summary>Takes over the lengths that rows have got; true if one changed. The first line that is whole in view stays where it is.</summary>
    bool MeasureRows()
    {
        if (shown.Count == 0) return false;
        var from = Along(Area!.Offset);
        var held = LineAt(from);
        // One that grows on its way into view does so at its end, also if its start is still hidden.
        if (revealed is { Way.IsDone: false } growing && growing.Line < lengths.Count) held = growing.Line;
        else if (Start(held) < from && held + 1 < lengths.Count && Start(held + 1) < from + Along(Area.Object.Rect!.Size)) held++;
        var before = Start(held);
        var changed = false;
        foreach (var (index, _) in shown)
        {
            var line = index / Lanes;
            var length = 0f;
            for (var i = line * Lanes; i < (line + 1) * Lanes; i++)
                if (shown.TryGetValue(i, out var row)) length = MathF.Max(length, Along(row.Rect!.Size));
            // Rounding differences must not cause another round.
            if (MathF.Abs(length - lengths[line]) < .01f) continue;
            lengths[line] = length;
            changed = true;
        }
        if (!changed) return false;
        Measure();
        // If lines before the held one grew by 30, the offset moves by 30 too.
        if (Start(held) != before) Area.Shift(Vector(Start(held) - before, 0));
        return true;
    }

    void Put(SceneObject row, int index)
    {
        // Width 310, spacing 10 and two lanes give lanes 160 apart with rows 150 wide.
        var lane = (Across(Object.Rect!.Size) + Spacing) / Lanes;
        var side = index % Lanes * lane + (StretchRows ? 0 : (lane - Spacing - Across(row.Rect!.Size)) / 2);
        PutAt(row, Vector(Start(index / Lanes), side));
    }

    SceneObject? Take(int kind)
    {
        if (stored.TryGetValue(kind, out var free) && free.TryPop(out var row))
        {
            row.Active = true;
            return row;
        }
        if (Make?.Invoke(kind) is not { } made) return null;
        made.Rect ??= new UiRect();
        kinds[made] = kind;
        return Object.AddChild(made);
    }

    void Store(int index)
    {
        if (!shown.Remove(index, out var row)) return;
        row.Active = false;
        if (!stored.TryGetValue(kinds[row], out var free)) stored[kinds[row]] = free = new();
        free.Push(row);
    }

    void FillRow(SceneObject row, int index)
    {
        var width = (Across(Object.Rect!.Size) + Spacing) / Lanes - Spacing;
        // The width comes before the filling, so that wrapped text is measured at its final width.
        if (StretchRows && Across(row.Rect!.Size) != width) row.Rect.Size = Vector(Along(row.Rect.Size), width);
        Fill?.Invoke(row, index);
        // MeasureRows reads the row's size in this same pass.
        row.ArrangeNow();
    }
}
