namespace Parlour.Game.Shell;

/// <summary>Tabs at a panel's upper edge. A click chooses one and then goes to the window like that of any button.</summary>
public sealed class TabBar : Component
{
    readonly List<(string Name, Button Button, SceneObject Chosen)> tabs = [];
    string selected = "";

    /// <summary>After another tab was chosen, by the player or by code.</summary>
    public Signal<string> Changed { get; } = new();

    public string Selected
    {
        get => selected;
        set
        {
            if (selected == value) return;
            selected = value;
            foreach (var (name, button, chosen) in tabs)
            {
                chosen.Active = name == value;
                button.Face!.Object.Active = name != value;
            }
            Changed.Raise(value);
        }
    }

    /// <summary>The button of a tab, for a notice on it or to disable it.</summary>
    public Button this[string name] => tabs.Find(t => t.Name == name).Button;

    internal void Add(string name, Button button, SceneObject chosen)
    {
        tabs.Add((name, button, chosen));
        chosen.Active = false;
        button.Sound = "tab";
        button.Clicked.Add(() => Selected = name);
        if (tabs.Count == 1) Selected = name;
    }

    /// <summary>Adds a tab that lies behind its panel while another one is chosen. Its place catches the pointer above the panel.</summary>
    internal void Add(string name, Image back, Ui place, Image front)
    {
        place.Object.Add<HitArea>();
        Add(name, place.Object.Add<Button>(b => (b.Face, b.Look, b.Argument) = (back, back.Sprite!.Name, name)), front.Object);
    }
}

public static partial class Kit
{
    /// <summary>Tabs without a panel, side by side around a point; the first is chosen.</summary>
    public static TabBar Tabs(this Ui ui, float x, float y, params ReadOnlySpan<(string Name, string Text)> tabs)
    {
        const float width = 300, height = 84;
        var row = ui.BoxAround("Tabs", x, y, width * tabs.Length, height);
        var bar = row.Object.Add<TabBar>();
        for (var i = 0; i < tabs.Length; i++)
        {
            var (name, text) = tabs[i];
            var middle = x + (i - (tabs.Length - 1) / 2f) * width;
            var button = row.Button(name, text, middle, y, width - 16, Theme.Blue, 34, height);
            var chosen = row.Stretched("yellow_button", middle - width / 2 + 8, y - height / 2, width - 16, height);
            row.On(chosen.Object).Text(text, middle, y - 4, Theme.OnButton(34, Theme.Yellow), width: width - 60).MinSize = 14;
            bar.Add(name, button, chosen.Object);
        }
        return bar;
    }

    /// <summary>A panel with tabs. The chosen one lies over its rim, the others stand behind it; the first is chosen.</summary>
    public static (Ui Panel, TabBar Tabs) TabbedPanel(this Ui ui, string name, float left, float top, float width, float height, float tabWidth, params ReadOnlySpan<(string Name, string Text)> tabs)
    {
        var (behind, panel, over, bar) = ui.TabFrame(name, left, top, width, height);
        for (var i = 0; i < tabs.Length; i++)
        {
            var (tab, text) = tabs[i];
            float x = left + 40 + i * (tabWidth - 4), middle = x + tabWidth / 2;
            var back = behind.Stretched("tab_off", x, top - 62, tabWidth, 88);
            back.Object.Name = tab;
            Title(behind.On(back.Object), -14, Theme.Caramel);
            var front = over.Stretched("tab_on", x, top - 66, tabWidth, 86);
            Title(over.On(front.Object), -18, Theme.Cocoa);
            bar.Add(tab, back, over.Box(tab, x, top - 62, tabWidth, 62), front);

            void Title(Ui on, float down, Color color) => on.Text(text, middle, top + down, new(27, color), width: tabWidth - 24).MinSize = 12;
        }
        return (panel, bar);
    }

    static (Ui Behind, Ui Panel, Ui Over, TabBar Bar) TabFrame(this Ui ui, string name, float left, float top, float width, float height)
    {
        var all = ui.Box(name, left, top, width, height);
        var behind = all.Box("Behind", left, top, width, height);
        var panel = all.Panel("Panel", left, top, width, height);
        var over = all.Box("Tabs", left, top, width, height);
        return (behind, panel, over, over.Object.Add<TabBar>());
    }
}
