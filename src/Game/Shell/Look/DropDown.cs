using Parlour.Engine;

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
        var entries = panel.List("Entries", left + 10, top + 12, width - 20, rows, bar: false);
        entries.RowLength = RowHeight;
        entries.Make = _ => MakeRow(width - 20);
        entries.Fill = FillRow;
        entries.Refill(Options.Count);
        if (index >= 0) entries.JumpTo(index, Align.Middle);
        App.Input.AnyPress.Add(PressedElsewhere);
    }

    static SceneObject MakeRow(float width)
    {
        var row = new SceneObject("Row") { Rect = new UiRect(width, RowHeight) };
        row.Add<Image>(i => i.CatchesPointer = true);
        row.Add<Button>(b => b.Sound = "tab");
        new Ui(row, default, new(width, RowHeight)).Text("", 16, RowHeight / 2 - 1, new(25, Theme.Cocoa), Align.Start, width - 32).MinSize = 12;
        return row;
    }

    void FillRow(SceneObject row, int at)
    {
        row.GetBelow<Label>()!.Text = Options[at];
        var face = row.Get<Image>()!;
        var button = row.Get<Button>()!;
        void Show(ButtonState state)
        {
            face.SpriteName = at == index ? "dropdown_row_on" : "dropdown_row_hover";
            face.Color = Color.White.WithAlpha(at == index || state is ButtonState.Hover or ButtonState.Pressed ? 1 : 0);
        }
        button.StateChanged.Clear();
        button.StateChanged.Add(Show);
        Show(button.State);
        button.SetHandler(() =>
        {
            Close();
            Index = at;
        });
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
