/*
 * Fills one screen of 1920 by 1080 with samples of the interface kit, side by side in fixed
 * places. Build calls the parts one after another; they share nothing but the Ui and keep to their
 * own areas: Settings on the left, Question above Teams in the middle, Hints above Signs on the
 * right. Settings also serves alone, for the exhibit that opens its list of languages. Positions
 * are those of the screen even inside a panel, except in the rows of the team list.
 */
using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Gallery.Shell;

/// <summary>One of each thing in the interface kit, as its drawing shows them.</summary>
static class KitScreen
{
    public static void Build(Ui ui)
    {
        Settings(ui);
        Question(ui);
        Teams(ui);
        Hints(ui);
        Signs(ui);
    }

    /// <summary>
    /// Returns the list of languages still closed, so that a caller can open it; Build ignores it.
    /// </summary>
    public static DropDown Settings(Ui ui)
    {
        var panel = ui.Panel("Settings", 40, 96, 600, 900);
        panel.Ribbon("Settings");
        panel.CloseButton();
        (string Text, string Color, string Icon, bool On)[] rows = [("Music", "blue", "icon_music", true), ("Sound", "coral", "icon_sound", true), ("Full screen", "purple", "icon_fullscreen", false)];
        for (var i = 0; i < rows.Length; i++)
        {
            var (text, color, icon, on) = rows[i];
            // Gives 247, 347 and 447; the language row at 547 goes on with the same step.
            var y = 247 + i * 100;
            var row = Row(panel, text, y);
            row.Picture("round_" + color, 138, y, 72);
            row.Picture(icon, 138, y - 2, 42);
            row.Switch(text, on, 518, y);
        }
        var language = Row(panel, "Language", 547);
        language.Picture("flag_en", 138, 547, 74);
        var flags = new[] { "en", "fr", "de", "id", "it", "jp", "pt", "es" };
        // The flags are in the order of the names in the drop-down below. A code is part of a
        // picture's name, so Japanese is "jp" here and not "ja".
        for (var i = 0; i < flags.Length; i++) panel.PictureButton(flags[i], "flag_" + flags[i], 126 + i * 61, 632, 58);
        panel.Text("Size of text", 104, 700, Theme.Note, Align.Start);
        panel.Slider("size", 270, 682, 300).Value = .606f;
        panel.CheckBox("pointer", true, 132, 764);
        panel.Text("Own mouse pointer", 174, 764, Theme.Body with { Size = 26 }, Align.Start);
        // Ties the two radio buttons together as one choice, with the first of them on.
        var choice = new Choice();
        choice.Add(panel.Radio("one", true, 440, 764));
        choice.Add(panel.Radio("two", false, 510, 764));
        panel.Button("credits", "Credits", 214, 854);
        panel.Button("quit", "Quit", 463, 854, 226, Theme.Coral);
        return language.DropDown("language", 358, 514, 222, ["English", "Français", "Deutsch", "Bahasa Indonesia", "Italiano", "日本語", "Português", "Español"]);
    }

    /// <summary>
    /// Takes the middle of the row as y and puts its upper edge 45 higher. The caller gets the row
    /// itself, to add a switch or a list to it.
    /// </summary>
    static Ui Row(Ui panel, string text, float y)
    {
        var row = panel.ListRow(text, 84, y - 45, 512);
        row.Text(text, 188, y + 1, Theme.Strong, Align.Start);
        return row;
    }

    static void Question(Ui ui)
    {
        var panel = ui.Panel("Question", 690, 96, 520, 340);
        // 950 is the middle of a panel that starts at 690 and is 520 wide.
        panel.Text("Leave this level?", 950, 158, Theme.Heading);
        panel.Picture("broken_heart", 800, 246, 112);
        panel.TextBox("You will lose one life.", 876, 196, 180, 100, Theme.Body, Align.Start);
        panel.Button("give up", "Give up", 834, 358, 200, Theme.Coral);
        panel.Button("play on", "Play on", 1061, 358, 214);
    }

    static void Teams(Ui ui)
    {
        var (panel, _) = ui.TabbedPanel("Teams", 690, 470, 520, 526, 150, ("teams", "Teams"), ("search", "Search"), ("chat", "Chat"));
        var field = panel.Field("name", "Name of a team", 724, 514, 380);
        field.Text = "Sunny";
        // With the focus the field shows how it looks while someone types.
        field.Focus();
        panel.RoundButton("find", "teal", "icon_search", 1142, 549, 76, 42);
        (string Badge, string Name, int Members)[] teams = [("cat", "Sunny Cats", 38), ("teapot", "Sunny Tea", 21), ("sun", "Sunnyside", 50), ("flower", "Sunflowers", 12), ("dog", "Sunny Dogs", 7)];
        // The height fits three rows exactly: 3 × 98 and two spaces of 4 make 302. Five teams are
        // therefore more than fit, and the list has to scroll.
        var list = panel.List("list", 718, 598, 436, 302);
        (list.RowLength, list.Spacing) = (98, 4);
        // Makes a bare row; what is in it comes from Fill. The size has to agree with the width of
        // the list and with RowLength.
        list.Make = _ => new SceneObject("Row") { Rect = new UiRect(436, 98) };
        list.Fill = (row, i) =>
        {
            // A row may be filled again for another team, so what it held goes first. The copy is
            // needed because destroying a child changes the list being walked.
            foreach (var old in row.Children.ToArray()) old.DestroyNow();
            // From here on positions count from the corner of the row, not of the screen. The
            // second team alone is blue, as a sample of a marked row.
            var on = new Ui(row, default, new(436, 98)).ListRow("Row", 0, 0, 436, 98, i == 1 ? "blue" : "");
            on.Picture("team_badge_" + teams[i].Badge, 50, 46, 74);
            on.Text(teams[i].Name, 94, 32, new(26, Theme.Cocoa), Align.Start);
            on.Text($"{teams[i].Members}/50", 94, 62, Theme.Small, Align.Start);
            // A team of 50 is full: of the five, Sunnyside gets "Full" and the others "Join".
            if (teams[i].Members < 50) on.Button("join", "Join", 358, 46, 126, size: 24, height: 44.6f);
            else on.Button("full", "Full", 358, 46, 126, Theme.Coral, 24, 44.6f);
        };
        // Comes last, because the rows are built with the Make and Fill set above.
        list.Refill(teams.Length);
        panel.Bar(720, 910, 456, text: "560 / 1,000").Value = .576f;
    }

    static void Hints(Ui ui)
    {
        var speech = ui.Speech("Clara", 1306, 110, 560, 206);
        speech.TextBox("See the bubbles? Every one is a spot I’d like to argue about.", 1376, 150, 420, 120, Theme.Body with { Size = 28, LineSpacing = 1.43f });
        // The bubble ends at y = 110 + 206 = 316, so the arrow at 318 sits on its lower edge.
        speech.Picture("arrow_point_down", 1796, 318, 90);
        ui.Tooltip("Star box", "4 stars to go", 1426, 580);
        ui.Tooltip("Hammer", "Breaks one tile", 1741, 580, 270, dark: false);
    }

    static void Signs(Ui ui)
    {
        (SignKind Kind, string Text)[] pills = [(Theme.DarkPill, "6/10"), (Theme.GreenPill, "Open"), (Theme.TimePill, "2d 4h"), (Theme.GoldPill, "+120"), (Theme.RedPill, "New")];
        for (var i = 0; i < pills.Length; i++) ui.Pill(pills[i].Kind, pills[i].Text, 1266 + i * 126, 606);
        (SignKind Kind, string Text)[] badges = [(Theme.Notice, "12"), (Theme.Alert, ""), (Theme.Done, ""), (Theme.News, ""), (Theme.Level, "3"), (Theme.LevelWon, "2"), (Theme.OwnRank, "8"), (Theme.Rank, "9")];
        // Eight badges, 64 apart, end at x = 1740; the lock below takes the next place, 1804. News
        // is the one drawn at 30 instead of 56.
        for (var i = 0; i < badges.Length; i++) ui.Badge(badges[i].Kind, badges[i].Text, 1292 + i * 64, 706, badges[i].Kind == Theme.News ? 30 : 56);
        ui.Picture("lock", 1804, 706, 56);
        (string Kind, string Picture)[] cards = [("", "hammer"), ("hover", "saw"), ("gold", "gem"), ("green", "money"), ("blue", "life"), ("locked", "lock")];
        // The step equals the width, so the cards touch. 1314 is 1260 + 54, the middle of the
        // first card, and the pictures move on with the same step.
        for (var i = 0; i < cards.Length; i++) ui.Card("Card", 1260 + i * 108, 752, 108, 124, cards[i].Kind).Picture(cards[i].Picture, 1314 + i * 108, 808, 68);
        ui.Field("a", "Name", 1260, 890, 206, size: 24);
        // Three fields show the states empty, wrong and locked. They are 214 apart, 206 wide with
        // 8 between, and the wells below use the same columns.
        var wrong = ui.Field("b", "", 1474, 890, 206, size: 24);
        (wrong.Text, wrong.IsWrong) = ("Too short", true);
        var locked = ui.Field("c", "", 1688, 890, 206, size: 24);
        (locked.Text, locked.Usable) = ("Locked", false);
        for (var i = 0; i < 3; i++) ui.Well("Well", 1260 + i * 214, 976, 206, 60, i == 0 ? "" : i == 1 ? "light" : "dark");
    }
}
