/*
 * Shows keyed choices as scrolling rows and keeps the chosen keys in selected, from which the rows
 * take their look. Create makes a box of no height; Open builds a new panel at its place, and Hide
 * destroys that panel. A pressed row calls Toggle on its owner, which changes selected, has the
 * cells in view filled anew and then raises a signal. Closing is left to the listeners, who may do
 * it in the midst of Toggle.
 */
namespace Parlour.Game.Shell;

/// <summary>A list of choices, of which one or several can be chosen. It says what the player does, and closes when it is told to.</summary>
public sealed class FilterDropDown : Component
{
    const float RowHeight = 62, Border = 14;

    readonly List<string> selected = [];
    Ui ui;
    SceneObject? panel;
    CellList<Entry, Choice> entries = null!;
    bool isMulti;

    /// <summary>
    /// Carries its owner along, since cells are made without arguments and reach the list only
    /// through their Item.
    /// </summary>
    sealed record Choice(FilterDropDown Of, string Key, string Text);

    public Signal<string> OnItemSelected { get; } = new();
    public Signal<string> OnItemDeselected { get; } = new();

    public bool shown => panel != null;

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
        // Also empties selected, so that choices do not pile up from one opening to the next.
        Hide();
        isMulti = multiSelect;
        var keys = options.Select(o => o.Key).ToList();
        // Filled before the rows are shown, because they look here for their faces. Keys that are
        // not among the options are dropped.
        selected.AddRange(preSelected.Where(keys.Contains));
        var (left, top, width) = (ui.Corner.X, ui.Corner.Y, ui.Size.X);
        // Further ones than there is room for are scrolled to.
        var height = MathF.Min(options.Count * RowHeight, ScreenSpace.BaseHeight - top - 2 * Border);
        // Three options give 3 * 62 = 186 for the rows and 186 + 2 * 14 = 214 for the panel.
        var list = ui.Backed("List", "dropdown_list", left, top, width, height + 2 * Border);
        panel = list.Object;
        entries = list.Cells<Entry, Choice>("Entries", left + Border, top + Border, width - 2 * Border, height, RowHeight, bar: false);
        entries.Show([.. options.Select(o => new Choice(this, o.Key, o.Text))]);
        if (selected.Count > 0) entries.List.JumpTo(keys.IndexOf(selected[0]), Align.Middle);
    }

    /// <summary>Closes without a word.</summary>
    public void Hide()
    {
        if (panel != null) panel.Active = false;
        panel?.Destroy();
        panel = null;
        selected.Clear();
    }

    void Toggle(string key)
    {
        if (selected.Contains(key))
        {
            DeselectItem(key);
            return;
        }
        // In a single choice the new key replaces the old one, and a deselect report for every
        // entry goes out before the select report.
        if (!isMulti) DeselectAllItem();
        selected.Add(key);
        entries.Update();
        OnItemSelected.Raise(key);
    }

    public void DeselectItem(string key)
    {
        if (!selected.Remove(key)) return;
        entries.Update();
        OnItemDeselected.Raise(key);
    }

    /// <summary>Every entry is reported, chosen or not.</summary>
    public void DeselectAllItem()
    {
        selected.Clear();
        // Needs an earlier Open, as entries is null until then.
        entries.Update();
        foreach (var entry in entries.Items) OnItemDeselected.Raise(entry.Key);
    }

    sealed class Entry : Cell<Choice>
    {
        Image face = null!;
        Button button = null!;
        Label text = null!;

        protected override void Build(Ui ui)
        {
            face = ui.Stretched("dropdown_row_hover", 0, 2, ui.Size.X, RowHeight - 4);
            face.CatchesPointer = true;
            button = Object.Add<Button>(b => (b.Sound, b.IsSwitch) = ("tab", true));
            button.StateChanged.Add(Light);
            // Item is read at the press, so a cell reused while scrolling toggles the entry it
            // shows by then.
            button.SetHandler(() => Item.Of.Toggle(Item.Key));
            text = ui.Text("", 18, RowHeight / 2 - 2, new(26, Theme.Cocoa), Align.Start, ui.Size.X - 32);
            text.MinSize = 12;
        }

        protected override void Show(Choice entry)
        {
            (Object.Name, text.Text) = (entry.Key, entry.Text);
            // The cell may have shown another entry before, so its face is worked out again even
            // if the button's state is the same.
            Light(button.State);
        }

        void Light(ButtonState state)
        {
            var isChosen = Item.Of.selected.Contains(Item.Key);
            face.SpriteName = isChosen ? "dropdown_row_on" : "dropdown_row_hover";
            // A chosen row is seen in every state, another one only under the pointer or while
            // pressed.
            face.Color = Color.White.WithAlpha(isChosen || state is ButtonState.Hover or ButtonState.Pressed ? 1 : 0);
        }
    }
}
