/*
 * Shows a list of room buttons in a window sized to fit them. Register only keeps the Ui; the
 * panel is built in InitWithData, once the buttons and so the number of lines are known.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The buttons for which a side of the room screen has no place.</summary>
public sealed class WMoreButtons : WindowBase
{
    const int InRow = 5;
    const float Step = 150, Line = 170, Size = 104;

    Ui ui;

    public static void Register(GameApp app) => Register<WMoreButtons>(app, "Decor/WMoreButtons", (w, ui) => w.ui = ui);

    public override void InitWithData(object data)
    {
        var buttons = (IReadOnlyList<HubButton>)data;
        // The division rounds up: 7 buttons give 5 columns and 2 lines, 2 buttons give 3 columns
        // and 1 line.
        int columns = Math.Clamp(buttons.Count, 3, InRow), lines = (buttons.Count + columns - 1) / columns;
        float width = columns * Step + 120, height = lines * Line + 190, left = 960 - width / 2, top = 540 - height / 2;
        var panel = ui.Panel("Panel", left, top, width, height);
        panel.Ribbon(Phrases.Of("ui_more", "More"), width: Math.Min(420, width - 120));
        panel.CloseButton();
        for (var i = 0; i < lines; i++)
        {
            var y = top + 186 + i * Line;
            var line = panel.Box("Line", left, y - Size / 2, width, Size);
            // They close up where one goes.
            line.Object.Add<Row>(r => (r.Spacing, r.Along) = (Step - Size, Align.Middle));
            foreach (var button in buttons.Skip(i * columns).Take(columns)) HubButtons.Add(line, button, 960, y);
        }
    }

    /// <summary>
    /// The press is passed on through Close, and is dropped if there is no current room by then.
    /// </summary>
    protected override void OnButton(string name) => Close(() => DecorSceneController.Current?.OnButtonClicked(name));
}
