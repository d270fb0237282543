using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>A row, tile or card of a list. It builds itself once, and then shows one entry after the other as the player scrolls.</summary>
public abstract class Cell<T> : Component
{
    /// <summary>What it shows now.</summary>
    public T Item { get; private set; } = default!;

    protected override void Created() => Build(new Ui(Object, default, Object.Rect!.Size));

    Vector2? rest;

    /// <summary>Where the first thing on it stands when nothing moves.</summary>
    internal Vector2 Rest => rest ??= Object.Children[0].LocalPosition;

    /// <summary>Places count from its upper left.</summary>
    protected abstract void Build(Ui ui);

    protected abstract void Show(T item);

    internal void Fill(T item) => Show(Item = item);
}

/// <summary>A list of cells; see <see cref="Kit.Cells"/>.</summary>
public sealed class CellList<TCell, T>(RecyclingList list, Ui ui, Vector2 middle, string empty) where TCell : Cell<T>, new()
{
    Label? note;
    SceneObject? spinner;

    public RecyclingList List => list;
    public IReadOnlyList<T> Items { get; private set; } = [];

    /// <summary>Shows these, from the first one on. Without any, the list says so.</summary>
    public void Show(IReadOnlyList<T> items) => Show(items, empty, () => list.Refill(items.Count));

    /// <summary>Shows the entries as they are now. Those in view, told by their ids, stay where they are.</summary>
    public void Renew(IReadOnlyList<T> items, Func<T, string?> id)
    {
        var (before, now) = (Items, items.Select(id).ToList());
        var isSame = now.Count > 0 && before.Select(id).SequenceEqual(now);
        // Rows that were just pressed keep their entries then.
        Show(items, empty, isSame ? list.RefreshVisible : () => list.Refill(now.Count, old => now.IndexOf(id(before[old]))));
    }

    /// <summary>As <see cref="Renew"/>; those in view glide to their new places, and those that come do so from the right, one after the other.</summary>
    public void Glide(IReadOnlyList<T> items, Func<T, string?> id)
    {
        const float takes = .25f, apart = .04f;
        var before = InView.Select(cell => (Id: id(cell.Item), Place: Place(cell))).ToList();
        Renew(items, id);
        var come = 0;
        foreach (var cell in InView.OrderByDescending(cell => cell.Object.LocalPosition.Y))
        {
            var old = before.FindIndex(b => b.Id == id(cell.Item));
            var from = old < 0 ? new(list.Area!.Object.Rect!.Width, 0) : before[old].Place - Place(cell);
            if (from == default) continue;
            var face = cell.Object.Children[0];
            face.LocalPosition = cell.Rest + from;
            face.MoveLocalTo(cell.Rest, takes).After(old < 0 ? apart * come++ : 0).WithEase(Ease.OutCubic).InRealTime();
        }
    }

    /// <summary>Shows no entries, but why there are none.</summary>
    public void ShowNote(string words) => Show([], words, () => list.Refill(0));

    void Show(IReadOnlyList<T> items, string otherwise, Action refill)
    {
        Items = items;
        Stop();
        refill();
        if (items.Count == 0 && otherwise.Length > 0) note = ui.TextBox(otherwise, middle.X - Room / 2, middle.Y - 80, Room, 160, Theme.Note with { Size = 30 });
    }

    float Room => list.Area!.Object.Rect!.Width - 40;

    /// <summary>
    /// Shows others of the same entries: those that stay in view glide to their new places, and those that come grow. The list goes back to
    /// its beginning unless it <paramref name="stays"/> where it is.
    /// </summary>
    public void Choose(IReadOnlyList<T> items, bool stays = false)
    {
        const float takes = .2f, small = .8f;
        var before = InView.Select(cell => (cell.Item, Place: Place(cell))).ToList();
        var area = list.Area!;
        var offset = area.Offset;
        Show(items);
        if (stays) area.Offset = Vector2.Min(offset, area.Range);
        foreach (var cell in InView)
        {
            var face = cell.Object.Children[0];
            var old = before.FindIndex(b => EqualityComparer<T>.Default.Equals(b.Item, cell.Item));
            var from = old < 0 ? default : before[old].Place - Place(cell);
            if (old < 0) face.LocalScale = new(small);
            face.LocalPosition = cell.Rest + from;
            face.ScaleTo(1, takes).WithEase(Ease.OutBack).InRealTime();
            face.MoveLocalTo(cell.Rest, takes).WithEase(Ease.OutSine).InRealTime();
        }
    }

    List<TCell> InView => list.Object.GetAllBelow<TCell>(inactive: false);

    Vector2 Place(TCell cell) => list.Object.LocalPosition + cell.Object.LocalPosition;

    /// <summary>Something turns in its place until the entries are there.</summary>
    public void Wait()
    {
        Items = [];
        Stop();
        list.Refill(0);
        spinner = ui.Spinner(middle.X, middle.Y);
    }

    /// <summary>Fills the cells in view anew; the entries have changed.</summary>
    public void Update()
    {
        foreach (var cell in InView) cell.Fill(cell.Item);
    }

    void Stop()
    {
        note?.Object.Destroy();
        spinner?.Destroy();
        (note, spinner) = (null, null);
    }
}

public static partial class Kit
{
    /// <summary>A list whose cells are a component of their own: <c>ui.Cells&lt;FriendRow, Friend&gt;("Friends", 600, 200, 700, 500, 110).Show(friends)</c>.</summary>
    /// <param name="length">The length of a cell along the list.</param>
    /// <param name="empty">What stands there without any entries.</param>
    public static CellList<TCell, T> Cells<TCell, T>(this Ui ui, string name, float left, float top, float width, float height, float length, string empty = "", bool bar = true, bool sideways = false, int lanes = 1)
        where TCell : Cell<T>, new()
    {
        var list = ui.List(name, left, top, width, height, bar, sideways);
        var cells = new CellList<TCell, T>(list, ui, new(left + width / 2, top + height / 2), empty);
        (list.RowLength, list.Lanes) = (length, lanes);
        list.Make = _ =>
        {
            var cell = new SceneObject(typeof(TCell).Name) { Rect = sideways ? new UiRect(length, height / lanes) : new UiRect(width / lanes, length) };
            cell.Add<TCell>();
            return cell;
        };
        list.Fill = (cell, index) => cell.Get<TCell>()!.Fill(cells.Items[index]);
        return cells;
    }
}
