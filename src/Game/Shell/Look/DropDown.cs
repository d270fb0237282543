namespace Parlour.Game.Shell;

/// <summary>Shows the chosen one of several words, and all of them while it is open.</summary>
public sealed class DropDown : Component
{
    const float RowHeight = 56;
    const int MostRows = 6;

    Ui ui;
    Button head = null!;
    Label caption = null!;
    SceneObject? list;
    int index = -1;

    /// <summary>After another entry was chosen, by the player or by code.</summary>
    public Signal<int> Changed { get; } = new();

    public IReadOnlyList<string> Options { get; private set; } = [];
    public bool IsOpen => list != null;

    /// <summary>The chosen entry; -1 for none.</summary>
    public int Index
    {
        get => index;
        set
        {
            value = Math.Clamp(value, -1, Options.Count - 1);
            caption.Text = value < 0 ? "" : Options[value];
            if (index == value) return;
            index = value;
            Changed.Raise(value);
        }
    }

    internal void Set(Ui builder, Button button, Label text)
    {
        (ui, head, caption) = (builder, button, text);
        head.Clicked.Add(() => { if (IsOpen) Close(); else Open(); });
    }

    public void SetOptions(IReadOnlyList<string> options, int chosen)
    {
        Close();
        Options = options;
        Index = chosen;
    }

    public void Open()
    {
        if (IsOpen || Options.Count == 0) return;
        head.Look = "dropdown_open";
        var place = ui.On(Object);
        float left = place.Corner.X, top = place.Corner.Y + place.Size.Y - 6, width = place.Size.X, rows = Math.Min(MostRows, Options.Count) * RowHeight;
        var panel = ui.Backed("List", "dropdown_list", left, top, width, rows + 32);
        // Above everything that stands beside the drop-down.
        panel.Object.Add<SortingGroup>(g => g.Order = 1000);
        panel.Object.Add<LayoutItem>(i => i.Ignored = true);
        list = panel.Object;
        var entries = panel.Cells<Entry, (DropDown, int)>("Entries", left + 10, top + 12, width - 20, rows, RowHeight, bar: false);
        entries.Show([.. Options.Select((_, i) => (this, i))]);
        if (index >= 0) entries.List.JumpTo(index, Align.Middle);
        App.Input.AnyPress.Add(PressedElsewhere);
    }

    public void Close()
    {
        if (list == null) return;
        App.Input.AnyPress.Remove(PressedElsewhere);
        head.Look = "dropdown";
        list.Destroy();
        list.Active = false;
        list = null;
    }

    void PressedElsewhere(PointerPress press)
    {
        if (list != null && press.Object?.IsUnder(list) != true && press.Object?.IsUnder(Object) != true) Close();
    }

    protected override void Disabled() => Close();

    /// <summary>One of the words, by its place.</summary>
    sealed class Entry : Cell<(DropDown Of, int Index)>
    {
        Image face = null!;
        Button button = null!;
        Label text = null!;

        protected override void Build(Ui ui)
        {
            face = Object.Add<Image>(i => i.CatchesPointer = true);
            button = Object.Add<Button>(b => b.Sound = "tab");
            button.StateChanged.Add(Light);
            button.SetHandler(() =>
            {
                Item.Of.Close();
                Item.Of.Index = Item.Index;
            });
            text = ui.Text("", 16, RowHeight / 2 - 1, new(25, Theme.Cocoa), Align.Start, ui.Size.X - 32);
            text.MinSize = 12;
        }

        protected override void Show((DropDown Of, int Index) entry)
        {
            text.Text = entry.Of.Options[entry.Index];
            Light(button.State);
        }

        void Light(ButtonState state)
        {
            var isChosen = Item.Of.Index == Item.Index;
            face.SpriteName = isChosen ? "dropdown_row_on" : "dropdown_row_hover";
            face.Color = Color.White.WithAlpha(isChosen || state is ButtonState.Hover or ButtonState.Pressed ? 1 : 0);
        }
    }
}

public static partial class Kit
{
    /// <summary>A drop-down with its entries.</summary>
    public static DropDown DropDown(this Ui ui, string name, float left, float top, float width, IReadOnlyList<string> options, int chosen = 0)
    {
        var button = ui.FaceButton(name, "dropdown", left + width / 2, top + 36, width, 72);
        button.Argument = null;
        var words = ui.Inside(button).Text("", left + 26, top + 32, new(25, Theme.Cocoa), Align.Start, width - 110);
        words.MinSize = 12;
        var made = button.Object.Add<DropDown>(d => d.Set(ui, button, words));
        made.SetOptions(options, chosen);
        return made;
    }
}
