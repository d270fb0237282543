/*
 * Builds the makers' panel, the log and the two small displays, and wires the controls to the
 * handlers in the rest of the class. Every sliding part goes through Slide, which leaves it
 * inactive until its PanelController brings it in. Build fills all the controller fields that
 * OnButtonClick relies on. The lists in Tools are read here once for names and places, and again
 * by index or name when something is pressed.
 */
using System.Globalization;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

// Where everything stands: the items at the left, the log over most of the screen, frames and dates in the lower corners.
public sealed partial class DebugPanelController
{
    const float Left = 20, Top = 84, Width = 600, Height = 830;

    DropDown addItemDropdown = null!;
    TextField addItemInput = null!;
    LongText logText = null!;

    void Build(Ui ui)
    {
        var corner = ui.At(0, 1);
        logText = BuildLog(corner);
        fpsCounterPC = Sign<FrameCounter>(ui.At(0, 0), "Frames", 20, 1004, 330, PanelDirection.DOWN);
        cheatDatePC = Sign<DateDisplay>(ui.At(1, 0), "Dates", 1160, 920, 740, PanelDirection.DOWN, 140);
        var panel = corner.Panel("Items", Left, Top, Width, Height);
        panel.Ribbon("For makers", Theme.Purple);
        panel.CloseButton(68);
        // The index chosen here is used directly in Tools.Amounts, so the order of that list must
        // not change afterwards.
        addItemDropdown = panel.DropDown("item", Left + 44, Top + 84, 230, [.. Tools.Amounts.Select(i => i.Name)]);
        addItemInput = panel.Field("amount", "Amount", Left + 286, Top + 84, 160, 12);
        panel.Button("add", "Add", Left + 502, Top + 120, 100, size: 28, height: 72);
        addItemDropdown.Changed.Add(OnAddItemFilterChanged);
        // Fills in the usual amount of the first item before anything is chosen. It needs the
        // field made above and at least one entry in Tools.Amounts.
        OnAddItemFilterChanged(0);
        BuildSwitches(panel);
        BuildButtons(panel);
        debugPanelPC = Slide(panel.Object, PanelDirection.LEFT, 700);
        // The one thing that shows while all of this is closed.
        corner.RoundButton("toggle", "grey", "icon_gear", 36, 36, 52).Object.Opacity = .7f;
    }

    /// <summary>
    /// Each box takes its state from the setting once, as it is built. A change writes the setting
    /// and closes the panel.
    /// </summary>
    void BuildSwitches(Ui panel)
    {
        (string Name, string Text, bool On, Action<bool> Set)[] switches =
        [
            ("tutorials", "Tutorials", Settings.showTutorials, on => Settings.showTutorials = on),
            ("unlock_features", "All features", Settings.unlockAllFeatures, on => Settings.unlockAllFeatures = on),
            ("test_iap_and_ads", "Test store", Settings.testIapAndAds, on => Settings.testIapAndAds = on),
            ("analytics", "Analytics", Settings.enableAnalytics, on => Settings.enableAnalytics = on),
        ];
        for (var i = 0; i < switches.Length; i++)
        {
            var (name, text, on, set) = switches[i];
            // Two columns, filled row by row: the fourth switch, i = 3, has column 1 and row 1, so
            // x is 360 and y is 360.
            float x = Left + 76 + i % 2 * 264, y = Top + 206 + i / 2 * 70;
            panel.CheckBox(name, on, x, y, 52).Changed.Add(to =>
            {
                set(to);
                debugPanelPC.TweenOut();
            });
            panel.Text(text, x + 40, y, Theme.Body with { Size = 24 }, Align.Start, 200).MinSize = 14;
        }
    }

    /// <summary>
    /// The first three names have their own cases in OnButtonClick; the rest are found in
    /// Tools.Buttons by name. A tool therefore needs a name that differs from those cases. The
    /// first tool has i = 3 and stands at 452, 536.
    /// </summary>
    void BuildButtons(Ui panel)
    {
        (string Name, string Text)[] buttons =
            [("debug_text", "Log"), ("fps", "Frames"), ("cheat_date", "Dates"), .. Tools.Buttons.Select(b => (b.Name, b.Text))];
        for (var i = 0; i < buttons.Length; i++)
            panel.Button(buttons[i].Name, buttons[i].Text, Left + 168 + i % 2 * 264, Top + 360 + i / 2 * 92, 250, Theme.Teal, 26, 80);
    }

    LongText BuildLog(Ui corner)
    {
        var panel = corner.Box("Overlay", Left, Top, 1500, 900);
        var text = LongText.Create(panel, "Text", Left, Top, 1420, 900);
        // Has the same name as the "Log" button of the panel, so either one toggles the log.
        panel.RoundButton("debug_text", "coral", "icon_cross", Left + 1466, Top + 40, 68);
        panel.RoundButton("previous_page", "teal", "icon_up", Left + 1466, Top + 130, 68);
        panel.RoundButton("next_page", "teal", "icon_down", Left + 1466, Top + 210, 68);
        overlayDebugTextPC = Slide(panel.Object, PanelDirection.LEFT, 1600);
        return text;
    }

    /// <summary>
    /// The text box starts empty; the component T finds it as the label below its own object and
    /// writes into it.
    /// </summary>
    static PanelController Sign<T>(Ui ui, string name, float left, float top, float width, PanelDirection way, float height = 64) where T : Component, new()
    {
        var well = ui.Well(name, left, top, width, height, "dark");
        well.TextBox("", left + 20, top + 8, width - 40, height - 16, new(24, Color.White), Align.Start);
        well.Object.Add<T>();
        return Slide(well.Object, way, 300);
    }

    /// <summary>
    /// Direction and distance are set while the controller is being added, and the panel is then
    /// switched off, so it starts closed.
    /// </summary>
    static PanelController Slide(SceneObject panel, PanelDirection way, int distance)
    {
        var slide = panel.Add<PanelController>(p => (p.hideDirection, p.hideDistance) = (way, distance));
        panel.Active = false;
        return slide;
    }

    /// <summary>How quick the game is, as an average of half a second.</summary>
    sealed class FrameCounter : Component
    {
        const float Span = .5f;
        int frames;
        float seconds;

        protected override void Update()
        {
            frames++;
            seconds += App.Time.RealDelta;
            if (seconds < Span) return;
            // Seconds is at least Span here, and at least one frame was counted, so neither
            // division meets a zero. 30 frames in 0.5 seconds give "60 frames, 16.7 ms".
            Object.GetBelow<Label>()!.Text = string.Create(CultureInfo.InvariantCulture, $"{frames / seconds:0} frames, {seconds / frames * 1000:0.0} ms");
            (frames, seconds) = (0, 0);
        }
    }

    /// <summary>The date, and the one to which makers have moved the game clock.</summary>
    sealed class DateDisplay : Component
    {
        protected override void Enabled() => App.Delays.Every(this, "dates", 0, 1, Show);

        void Show()
        {
            var hours = SaveManager.playerData.addedTime;
            var shifted = TimeManager.Now;
            // TimeManager.Now is taken to include the added hours, so they are subtracted again:
            // with 48 added, noon on a Wednesday comes from noon on the Monday before.
            var real = shifted.AddHours(-hours);
            Object.GetBelow<Label>()!.Text = string.Create(CultureInfo.InvariantCulture, $"Real Date = {real}, {real.DayOfWeek}\nCheat Date = {shifted}, {shifted.DayOfWeek}\nDiff = {hours} Hour");
        }
    }
}
