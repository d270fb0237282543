/*
 * Shows buttons, windows and texts of the interface kit on plain screens, without a game around
 * them. An exhibit hands a method of this class or of KitScreen to Exhibit.OfUi, which calls it
 * with the interface to fill. Positions are units of a screen of 1920 by 1080, also inside a
 * panel. Buttons and RoundButtons share InAllStates, which puts the states side by side.
 */
using Parlour.Engine;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Shell;

/// <summary>The interface kit by itself, so that a change of the theme is seen at a glance.</summary>
static class KitExhibits
{
    /// <summary>
    /// The order is that of the rows in "kit-buttons"; RoundButtons names its colors in the same
    /// order, so that the two pictures can be compared row by row.
    /// </summary>
    static readonly ButtonKind[] Kinds = [Theme.Green, Theme.Yellow, Theme.Coral, Theme.Teal, Theme.Blue, Theme.Purple, Theme.Grey];

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Exhibit.OfUi("kit-buttons", Buttons),
        Exhibit.OfUi("kit-round-buttons", RoundButtons),
        Exhibit.OfUi("kit-hub-buttons", HubButtons),
        Exhibit.OfUi("kit-press", ui => ui.Button("play", "Play", 960, 540), 300, 150) with { Play = Press, Times = Exhibit.Every(2, 12) },
        Exhibit.OfUi("kit-window", Window, 1300, 900),
        Exhibit.OfUi("kit-texts", Texts),
        Exhibit.OfUi("kit-screen", KitScreen.Build, color: "#7A5560"),
        Exhibit.OfUi("kit-drop-down", ui => KitScreen.Settings(ui).Open(), color: "#7A5560"),
    ];

    // Down for a tenth of a second, then up again.
    static void Press(TestGame game)
    {
        // The point is the middle of the button in "kit-press" and has to move with it. Press
        // returns with the pointer still down; the release waits for .1 seconds of game time,
        // which pass while the pictures are taken.
        var input = game.App.Input;
        input.PointerDown(new(960, 540));
        game.App.Delays.After(game, .1f, () => input.PointerUp(new(960, 540)));
    }

    // A column each: at rest, under the pointer, pressed, disabled.
    static void Buttons(Ui ui)
    {
        // Seven kinds, 135 apart, end at y = 940 and so still fit the height of 1080.
        for (var i = 0; i < Kinds.Length; i++) InAllStates(x => ui.Button("button", "Play", x, 130 + i * 135, 320, Kinds[i]));
    }

    static void HubButtons(Ui ui)
    {
        ui.Capsule("money", "12,450", 610);
        ui.Capsule("prestige", "5 / 12", 890, plus: false);
        ui.LabelledButton("team", "coral", "icon_team", "Team", 760, 300);
        // Sits 36 to the right of and 36 above the middle of the team button at (760, 300), on its
        // corner.
        ui.Badge(Theme.Notice, "3", 796, 264, 46);
        ui.LabelledButton("shop", "teal", "icon_shop", "Shop", 900, 300);
        ui.LabelledButton("offer", "purple", "icon_offer", "5 h 12", 1040, 300).Usable = false;
        ui.BigButton("play", "Play", 800, 500, icon: "icon_play");
        ui.BigButton("hard", "Hard", 1130, 500, hard: true);
        ui.BigButton("off", "Play", 1460, 500).Usable = false;
        ui.Spinner(500, 500);
    }

    static void RoundButtons(Ui ui)
    {
        string[] colors = ["green", "yellow", "coral", "teal", "blue", "purple", "grey"];
        for (var i = 0; i < colors.Length; i++) InAllStates(x => ui.RoundButton("button", colors[i], "icon_home", x, 130 + i * 135));
    }

    static void InAllStates(Func<float, Button> make)
    {
        // Makes a new button for each state, since one button could not show four at once. The
        // columns are 420 apart, which leaves 100 between buttons 320 wide. Hover and press are
        // set directly, without a pointer.
        make(330);
        make(750).Hovered(true);
        make(1170).Pressed(new PointerPress());
        make(1590).Usable = false;
    }

    static void Window(Ui ui)
    {
        var panel = ui.Panel("Window", 560, 220, 800, 600);
        panel.Ribbon("Settings");
        panel.CloseButton();
        // The panel runs from 560 to 1360, so a box from 640 to 1280 leaves 80 free on both sides.
        panel.TextBox("A window with a title, a text that wraps where the room ends, and two answers.", 640, 340, 640, 260, Theme.Body);
        panel.Button("no", "No", 800, 720, kind: Theme.Coral);
        panel.Button("yes", "Yes", 1120, 720);
    }

    static void Texts(Ui ui)
    {
        ui.Panel("Panel", 260, 90, 1400, 900);
        (string, TextStyle)[] styles =
        [
            ("Heading", Theme.Heading), ("Strong", Theme.Strong), ("Body", Theme.Body), ("Note", Theme.Note), ("Small", Theme.Small),
            ("On green", Theme.OnColor(40, Theme.Green.Lip)), ("On coral", Theme.OnColor(26, Theme.Coral.Lip)),
        ];
        // The same line in each style, with bold, digits and accented letters, shows a sign that a
        // font lacks. The last of the seven stands at y = 850, within the panel that ends at 990.
        for (var i = 0; i < styles.Length; i++) ui.Text($"{styles[i].Item1}: a <b>quick</b> fox, 1234567890, äöüß éèê ñ", 960, 190 + i * 110, styles[i].Item2, width: 1300);
    }
}
