/*
 * Builds a list of clickable rows and keeps track of which keys are chosen. Open starts with Hide,
 * so nothing carries over from the list before; it then fills items with the rows and selected
 * with the keys that are on. A click goes to Toggle, which changes selected, repaints the rows
 * through Light and only then raises a signal, so a handler that reads Selected sees the new
 * state.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>A list of choices, of which one or several can be chosen.</summary>
public sealed class FilterDropDown : Component
{
    const float RowHeight = 62, Border = 14;

    /// <summary>
    /// Holds the rows of the open list by key; empty while the list is closed.
    /// </summary>
    readonly Dictionary<string, Toggled> items = [];
    Ui ui;
    SceneObject? list;
    bool isMulti;

    sealed record Toggled(Image Face, Label Text);

    public Signal<string> OnItemSelected { get; } = new();
    public Signal<string> OnItemDeselected { get; } = new();

    public bool shown => list != null;

    readonly List<string> selected = [];

    /// <summary>The keys of the chosen entries.</summary>
    public IReadOnlyList<string> Selected => selected;

    public static FilterDropDown Create(Ui ui, string name, float left, float top, float width)
    {
        var place = ui.Box(name, left, top, width, 0);
        return place.Object.Add<FilterDropDown>(d => d.ui = place);
    }

    /// <summary>Shows these, each with its words. Those that are chosen already are not reported.</summary>
    public void Open(IReadOnlyList<(string Key, string Text)> options, bool multiSelect, IEnumerable<string> preSelected)
    {
        Hide();
        isMulti = multiSelect;
        // Rows shrink only if the full height doesn't fit: with 500 left for ten entries, each
        // gets 50 instead of 62.
        var (left, top, width) = (ui.Corner.X, ui.Corner.Y, ui.Size.X);
        // A catalogue that has grown may name more than there is room for.
        var height = MathF.Min(RowHeight, (ScreenSpace.BaseHeight - top - 2 * Border) / options.Count);
        var panel = ui.Backed("List", "dropdown_list", left, top, width, options.Count * height + 2 * Border);
        list = panel.Object;
        for (var i = 0; i < options.Count; i++)
        {
            var (key, text) = options[i];
            var row = panel.FaceButton(key, "dropdown_row_hover", left + width / 2, top + Border + (i + .5f) * height, width - 2 * Border, height - 4);
            row.ShowsState = false;
            row.Sound = "tab";
            row.Argument = null;
            row.SetHandler(() => Toggle(key));
            var words = panel.Inside(row).Text(text, left + width / 2, top + Border + (i + .5f) * height - 2, new(26, Theme.Cocoa), width: width - 60);
            words.MinSize = 12;
            items[key] = new(row.Face!, words);
        }
        // Needs items to be filled. Keys without a row here are dropped, so a caller may pass a
        // wider set, as FilterBar does with the values of all attributes.
        selected.AddRange(preSelected.Where(items.ContainsKey));
        Light();
    }

    /// <summary>Closes without a word.</summary>
    public void Hide()
    {
        list?.Destroy();
        if (list != null) list.Active = false;
        list = null;
        items.Clear();
        selected.Clear();
    }

    void Toggle(string key)
    {
        if (selected.Contains(key))
        {
            DeselectItem(key);
            return;
        }
        // In a list with a single choice the deselections are reported before the new selection,
        // and handlers can rely on that order.
        if (!isMulti) DeselectAllItem();
        selected.Add(key);
        Light();
        OnItemSelected.Raise(key);
    }

    public void DeselectItem(string key)
    {
        // A key that isn't chosen is neither removed nor reported.
        if (!selected.Remove(key)) return;
        Light();
        OnItemDeselected.Raise(key);
    }

    /// <summary>Every entry is reported, chosen or not.</summary>
    public void DeselectAllItem()
    {
        selected.Clear();
        Light();
        // Goes over a copy, because a handler that closes this list empties items during the loop.
        foreach (var key in items.Keys.ToList()) OnItemDeselected.Raise(key);
    }

    void Light()
    {
        foreach (var (key, (face, text)) in items)
        {
            var isOn = selected.Contains(key);
            face.SpriteName = isOn ? "dropdown_row_on" : "dropdown_row_hover";
            // An unchosen row keeps its face at alpha 0, so only its words are seen.
            face.Color = Color.White.WithAlpha(isOn ? 1 : 0);
        }
    }
}
