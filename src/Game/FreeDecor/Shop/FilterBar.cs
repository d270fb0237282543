/*
 * Shows the values of a PieceFilter as chips and lets the player change them through two lists,
 * one of attribute names and one of the values of the chosen name. The filter belongs to the
 * caller and is edited in place. Each edit goes through Change, which alters the filter, rebuilds
 * the chips and then raises Changed, so listeners find both up to date. While a filter is on, the
 * search button clears, and a plus behind the last chip opens the lists instead.
 */
using System.Numerics;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>The filters that are on, each with a chip that takes it away, and the way to more of them.</summary>
sealed class FilterBar : Component, IButtonListener
{
    const float Left = 186, Top = 181, Room = 1200, High = 62, Height = 56, Apart = 12, Travels = .2f;

    Ui ui;
    PieceFilter filter = null!;
    FilterDropDown names = null!, values = null!;
    ScrollArea chips = null!;
    Button search = null!;
    SceneObject behind = null!;

    /// <summary>After each change by the player.</summary>
    public Signal Changed { get; } = new();

    /// <summary>
    /// Gathered from the catalogue again at each read, so nothing here needs refreshing when the
    /// data changes.
    /// </summary>
    static List<(string Name, List<string> Values)> Attributes => PieceFilter.Attributes(FreeDecorData.Instance.allData.Values);

    /// <summary>On a panel; the lists open before <paramref name="over"/>, which lies above everything else there.</summary>
    public static FilterBar Create(Ui panel, Ui over, PieceFilter filter)
    {
        var place = panel.Box("Filters", 86, 170, 1300, 84);
        var bar = place.Object.Add<FilterBar>(b => (b.ui, b.filter) = (place, filter));
        bar.Build(over);
        return bar;
    }

    void Build(Ui over)
    {
        search = ui.RoundButton("filter", "teal", "icon_search", 132, 212, 78, 44);
        // Where a click has cleared them, the second would open the lists.
        search.IsSwitch = true;
        chips = ui.ScrollArea("Chips", Left, Top, Room, High, bar: false, sideways: true);
        chips.Object.Get<ClipArea>()!.Shape = RoundedShape.Get((int)Room, (int)High, (int)High / 2);
        // Covers the whole screen while the lists are open, so that a click beside them closes
        // them.
        var dim = over.Box("Close filter", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        dim.Object.Add<HitArea>();
        dim.Object.Add<Button>(b => b.Clicked.Add(() => Close()));
        behind = dim.Object;
        names = FilterDropDown.Create(over, "Attributes", 96, 262, 260);
        values = FilterDropDown.Create(over, "Values", 364, 262, 300);
        behind.Active = false;
        // The filter's values are handed over as already chosen, which Open doesn't report;
        // opening a list therefore changes no filter.
        names.OnItemSelected.Add(name => values.Open([.. Attributes.Find(a => a.Name == name).Values.Select(v => (v, Say(v)))], true, filter.Values));
        // On a change of name, the list reports its entries as deselected before it reports the
        // new one: the old values are hidden first, then the new ones open. A click on the chosen
        // name only hides them.
        names.OnItemDeselected.Add(_ => values.Hide());
        values.OnItemSelected.Add(value => Change(() => filter.Add(value)));
        values.OnItemDeselected.Add(value => Change(() => filter.Remove(value)));
        Object.Active = Attributes.Count > 0;
        ShowChips();
    }

    /// <summary>
    /// "Dark Wood" is looked up as "dark_wood", with the key itself as the fallback text.
    /// </summary>
    static string Say(string key) => Phrases.Of(key.Replace(' ', '_').ToLowerInvariant(), key);

    void Change(Action change)
    {
        change();
        ShowChips();
        Changed.Raise();
    }

    void Open()
    {
        if (names.shown) return;
        behind.Active = true;
        names.Open([.. Attributes.Select(a => (a.Name, Say(a.Name)))], false, []);
    }

    /// <summary>Closes the lists; what was chosen stays.</summary>
    public bool Close()
    {
        if (!names.shown) return false;
        names.Hide();
        values.Hide();
        // The assignment yields false, so this hides the dimmed box and returns true: something
        // was closed.
        return !(behind.Active = false);
    }

    void ShowChips()
    {
        search.Icon!.SpriteName = filter.Values.Count > 0 ? "icon_cross" : "icon_search";
        // The argument is the name that ButtonPressed gets, which is how one button can both open
        // and clear.
        search.Argument = filter.Values.Count > 0 ? "clear_filter" : "filter";
        // Goes over a copy, since destroying a child may change the collection.
        foreach (var old in chips.Content!.Children.ToList())
        {
            old.Active = false;
            old.Destroy();
        }
        var row = new Ui(chips.Content, new(Left, Top), new(Room, High)).At(0, 1);
        const float middle = Top + High / 2;
        var left = Left;
        foreach (var value in filter.Values)
        {
            var text = Say(value);
            // The text is measured on a label of its own, as the chip needs its width beforehand.
            // Text 60 wide makes a chip of 150, and the next one starts 162 further on.
            var width = 90 + new SceneObject().Add<Label>(l => (l.Text, l.Style) = (text, new(26, "#1B6A76"))).Measure().X;
            var chip = row.FaceButton("chip " + value, "chip_filter", left + width / 2, middle, width, Height);
            row.Inside(chip).Text(text, left + (width - 26) / 2, middle - 2, new(26, "#1B6A76"), width: width);
            left += width + Apart;
        }
        if (filter.Values.Count > 0) row.RoundButton("filter", "teal", "icon_plus", left + 30, middle, 58, 34).Object.Name = "more_filters";
        Fit(left + 60 - Left);
    }

    /// <summary>A new filter comes into view, with the way to more; when one has gone, no gap stays behind the last.</summary>
    void Fit(float width)
    {
        // The old size must be compared before it is overwritten. Going from 1200 to 1300 scrolls
        // to the end; going back to 1150 leaves the content at 1200 and pulls the offset back into
        // the smaller range.
        var content = chips.Content!.Rect!;
        var isLonger = width > content.Size.X;
        content.Size = new(MathF.Max(Room, width), High);
        if (isLonger) chips.ScrollTo(chips.Range, Travels);
        else chips.Offset = Vector2.Min(chips.Offset, chips.Range);
    }

    void IButtonListener.ButtonPressed(string name)
    {
        // "chip " has five characters, so the rest of the name is the filter value.
        if (name == "filter") Open();
        else if (name == "clear_filter") Change(filter.Clear);
        else if (name.StartsWith("chip ", StringComparison.Ordinal)) Change(() => filter.Remove(name[5..]));
    }
}
