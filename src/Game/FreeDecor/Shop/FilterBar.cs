using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>The filters that are on, each with a chip that takes it away, and the way to more of them.</summary>
sealed class FilterBar : Component, IButtonListener
{
    const float Top = 184, Height = 56;

    Ui ui;
    PieceFilter filter = null!;
    FilterDropDown names = null!, values = null!;
    SceneObject? chips;
    Button search = null!;
    SceneObject behind = null!;

    /// <summary>After each change by the player.</summary>
    public Signal Changed { get; } = new();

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
        var dim = over.Box("Close filter", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        dim.Object.Add<HitArea>();
        dim.Object.Add<Button>(b => b.Clicked.Add(() => Close()));
        behind = dim.Object;
        names = FilterDropDown.Create(over, "Attributes", 96, 262, 260);
        values = FilterDropDown.Create(over, "Values", 364, 262, 300);
        behind.Active = false;
        names.OnItemSelected.Add(name => values.Open([.. Attributes.Find(a => a.Name == name).Values.Select(v => (v, Say(v)))], true, filter.Values));
        names.OnItemDeselected.Add(_ => values.Hide());
        values.OnItemSelected.Add(value => Change(() => filter.Add(value)));
        values.OnItemDeselected.Add(value => Change(() => filter.Remove(value)));
        Object.Active = Attributes.Count > 0;
        ShowChips();
    }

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
        return !(behind.Active = false);
    }

    void ShowChips()
    {
        search.Icon!.SpriteName = filter.Values.Count > 0 ? "icon_cross" : "icon_search";
        search.Argument = filter.Values.Count > 0 ? "clear_filter" : "filter";
        if (chips != null) chips.Active = false;
        chips?.Destroy();
        var row = ui.Box("Chips", 186, 170, 1200, 84);
        chips = row.Object;
        var left = 186f;
        foreach (var value in filter.Values)
        {
            var text = Say(value);
            var width = 90 + new SceneObject().Add<Label>(l => (l.Text, l.Style) = (text, new(26, "#1B6A76"))).Measure().X;
            var chip = row.FaceButton("chip " + value, "chip_filter", left + width / 2, Top + Height / 2, width, Height);
            row.Inside(chip).Text(text, left + (width - 26) / 2, Top + Height / 2 - 2, new(26, "#1B6A76"), width: width);
            left += width + 12;
        }
        if (filter.Values.Count > 0) row.RoundButton("filter", "teal", "icon_plus", left + 30, 212, 58, 34).Object.Name = "more_filters";
    }

    void IButtonListener.ButtonPressed(string name)
    {
        if (name == "filter") Open();
        else if (name == "clear_filter") Change(filter.Clear);
        else if (name.StartsWith("chip ", StringComparison.Ordinal)) Change(() => filter.Remove(name[5..]));
    }
}
