using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The buttons of one side of the room screen, as many as there is something behind.</summary>
sealed class HubButtons : Component
{
    sealed record Shown(HubButton Button, SceneObject Object, Label Caption, Label Notice);

    readonly List<Shown> all = [];

    /// <summary>Around the first button, in the drawing's places; <paramref name="step"/> leads to the next.</summary>
    public static HubButtons Create(Ui panel, HubSide side, float x, float y, float size, float step)
    {
        var isRow = side == HubSide.Bottom;
        var row = panel.Box($"{side} buttons", x - size / 2, y - size / 2, isRow ? 1200 : size, isRow ? size : 800);
        Stack stack = isRow ? row.Object.Add<Row>() : row.Object.Add<Column>();
        (stack.Spacing, stack.Along, stack.Across) = (step - size, Align.Start, Align.Start);
        var buttons = row.Object.Add<HubButtons>();
        foreach (var button in Hub.Instance.Buttons.Where(b => b.Side == side).OrderBy(b => b.Place)) buttons.Add(row, button, x, y, size);
        buttons.UpdateView();
        return buttons;
    }

    void Add(Ui row, HubButton button, float x, float y, float size)
    {
        var place = row.BoxAround(button.Name, x, y, size, size);
        var face = place.LabelledButton(button.Name, button.Color, button.Icon, "", x, y, size);
        all.Add(new(button, place.Object, face.Caption!, place.Badge(Theme.Notice, "", x + 36, y - 36, 46)));
    }

    /// <summary>Shows what is there now, with its words.</summary>
    public void UpdateView()
    {
        foreach (var (button, o, caption, notice) in all)
        {
            o.Active = (button.Window.Length == 0 || App.Templates.Has(WindowManager.Folder + button.Window)) && button.IsShown();
            if (!o.Active) continue;
            caption.Text = button.Caption();
            notice.Text = button.Notice();
            notice.Object.Parent!.Active = notice.Text.Length > 0;
        }
    }
}
