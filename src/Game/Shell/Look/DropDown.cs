/*
 * Ties a face button to a list of choices that exists only while it is open. A click on the button
 * calls Open, which builds a FilterDropDown below it and listens for presses anywhere; a pressed
 * row, a press elsewhere, new options or being disabled lead to Close, which undoes that. The
 * choice lives in Index, which outlasts the list and raises Changed. Set has to run before the
 * first SetOptions, because Index writes to the caption.
 */
namespace Parlour.Game.Shell;

/// <summary>Shows the chosen one of several words, and all of them while it is open.</summary>
public sealed class DropDown : Component
{
    Ui ui;
    Button head = null!;
    Label caption = null!;
    FilterDropDown? list;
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
            // Written before the comparison, since new options can put another word at the same
            // index. Without options the value is clamped to -1 and the caption is empty.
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
        list = FilterDropDown.Create(ui, "Choices", place.Corner.X, place.Corner.Y + place.Size.Y - 6, place.Size.X);
        // Above everything that stands beside the drop-down.
        list.Object.Add<SortingGroup>(g => g.Order = 1000);
        list.Object.Add<LayoutItem>(i => i.Ignored = true);
        list.Open([.. Options.Select(o => (o, o))], false, index < 0 ? [] : [Options[index]]);
        list.OnItemSelected.Add(Choose);
        // Pressing the row that is already chosen only deselects it, so the list closes and Index
        // stays. For another row the deselect reports come first and close the list; Choose then
        // just sets Index.
        list.OnItemDeselected.Add(_ => Close());
        App.Input.AnyPress.Add(PressedElsewhere);
    }

    public void Close()
    {
        if (list == null) return;
        App.Input.AnyPress.Remove(PressedElsewhere);
        head.Look = "dropdown";
        list.Hide();
        list.Object.Destroy();
        list = null;
    }

    void Choose(string option)
    {
        Close();
        Index = Options.ToList().IndexOf(option);
    }

    void PressedElsewhere(PointerPress press)
    {
        // A press on the drop-down itself is left to its button, whose click would otherwise
        // reopen what the press had closed. A press on no object closes too.
        if (list != null && press.Object?.IsUnder(list.Object) != true && press.Object?.IsUnder(Object) != true) Close();
    }

    protected override void Disabled() => Close();
}

public static partial class Kit
{
    /// <summary>A drop-down with its entries.</summary>
    public static DropDown DropDown(this Ui ui, string name, float left, float top, float width, IReadOnlyList<string> options, int chosen = 0)
    {
        var button = ui.FaceButton(name, "dropdown", left + width / 2, top + 36, width, 72);
        (button.Argument, button.IsSwitch) = (null, true);
        var words = ui.Inside(button).Text("", left + 26, top + 32, new(25, Theme.Cocoa), Align.Start, width - 110);
        words.MinSize = 12;
        var made = button.Object.Add<DropDown>(d => d.Set(ui, button, words));
        // Choosing an entry raises Changed here, before the caller has the result and can listen.
        made.SetOptions(options, chosen);
        return made;
    }
}
