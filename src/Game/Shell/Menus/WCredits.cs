/*
 * Shows the credits as a text that scrolls by itself, and holds the taps that switch on the
 * testers' mode. Register builds the panel and calls Fill, which stacks logo, portraits and texts
 * downwards and then sets the content's height. Update moves the text once OnWindowOpen has noted
 * the time, and pauses while it is pressed or dragged. OnButton counts taps, and on success sets
 * the cheat flag, moves the player to a level, raises CheatActivated and closes the window.
 */
using System.Globalization;
using System.Numerics;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Who lives here and what the game is built with. The text goes by on its own; a hand on it holds it.</summary>
public sealed class WCredits : WindowBase, IPressable
{
    /// <summary>
    /// The share is of the whole scroll range, so the text takes 10 seconds from top to end however
    /// long it is.
    /// </summary>
    const float Left = 610, Top = 150, Width = 700, Height = 800, StartsAfter = 3, SharePerSecond = .1f;
    const int TapsForTesters = 5;

    /// <summary>
    /// The two arrays belong together by index: a new person needs a portrait at the same place.
    /// </summary>
    static readonly string[] People = ["Clara", "Grandma", "Martin", "Felix", "Julia", "Max"], Portraits = ["clara", "grandma", "martin", "felix", "julia", "boy"];

    const string Tools = "MonoGame · StbTrueTypeSharp\nStbImageSharp · NVorbis · Roboto\nSvg.Skia · SkiaSharp\nK4os.Compression.LZ4";

    ScrollArea area = null!;
    /// <summary>
    /// With this start value the wait in Update can't run out before OnWindowOpen sets the real
    /// time.
    /// </summary>
    double opened = double.MaxValue;
    int taps;
    bool isTouched;

    /// <summary>The testers' mode was switched on; whoever has something to show them listens.</summary>
    public static Signal CheatActivated => GameApp.Current.Single<Switch>().On;

    /// <summary>
    /// A type of its own, so that Single can find this one signal by type.
    /// </summary>
    sealed class Switch
    {
        public readonly Signal On = new();
    }

    public static void Register(GameApp app) => Register<WCredits>(app, "AllScene/WCredits", (window, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height);
        panel.Ribbon(Phrases.Of("ui_credits", "Credits"));
        panel.CloseButton();
        window.Fill(panel);
        // Checked while the window is built, and the buttons come from what the features have
        // added to TesterSwitches by then.
        if (Settings.cheatActivate) AddSwitches(ui);
        var build = Core.gameConfig!.GetBuildConfig();
        panel.Text($"Parlour v {Utilities.GameVersion}", Left + 60, Top + Height - 62, Theme.Small, Align.Start, 280).Object.Name = "version";
        panel.Text(build.Label, Left + Width - 60, Top + Height - 62, Theme.Small, Align.End, 280);
    });

    static void AddSwitches(Ui ui)
    {
        var y = 240;
        foreach (var (name, run) in GameApp.Current.Single<TesterSwitches>().All)
        {
            var button = ui.Button(name, name, 500, y, 150, Theme.Grey);
            button.SetHandler(run);
            button.Argument = null;
            y += 110;
        }
    }

    void Fill(Ui panel)
    {
        // The height leaves 90 above the text and 94 below it, where the version and build label
        // stand.
        const float middle = Left + Width / 2, width = Width - 130, top = Top + 90, room = Height - 184;
        var text = panel.ScrollBox("Text", Left + 55, top, width, room, 0, bar: false);
        area = text.Object.Parent!.Get<ScrollArea>()!;
        // Fill adds to y as it goes; the real height is only known at the end and set there.
        text = text with { Size = new(width, 0) };
        var y = top + 10;
        Logo.Create(text, middle, y + 120, 460).Object.Add<HitArea>().Object.Add<Button>(b => (b.Argument, b.ShowsState, b.Sound) = ("logo", false, ""));
        y += 250;
        Write(Theme.Body, "ui_credits_house", "A house, a cat, and a great deal of tea.");
        y += 16;
        for (var i = 0; i < People.Length; i++)
        {
            // Three in a row: i = 4 gives column 1, so x = middle, and row 1, so 200 lower than
            // the first row.
            float x = middle + (i % 3 - 1) * 180, at = y + i / 3 * 200 + 75;
            text.Picture(Portraits[i], x, at, 140);
            text.Text(Phrases.Of(People[i], People[i]), x, at + 92, Theme.Note, width: 170).MinSize = 14;
        }
        // Room for two rows of 200 and a gap of 30; a seventh person would need more.
        y += 430;
        Write(Theme.Strong, "ui_credits_tools", "Built with");
        Say(Theme.Note, Tools);
        y += 30;
        Write(Theme.Strong, "ui_credits_thanks", "Thank you");
        Write(Theme.Body, "ui_credits_you", "To everybody who gives good tools away, and to you, for sitting down with us.");
        area.Content!.Rect!.Size = new(width, y - top + 30);

        void Write(TextStyle style, string key, string fallback) => Say(style, Phrases.Of(key, fallback));

        void Say(TextStyle style, string words)
        {
            // A loose label measures the wrapped words at the same width as the text box, so y can
            // move on by their true height.
            var height = new SceneObject().Add<Label>(l => (l.Text, l.Style, l.Wrap) = (words, style, true)).Measure(width - 40).Y;
            text.TextBox(words, middle - width / 2 + 20, y, width - 40, height + 2, style);
            y += height + 14;
        }
    }

    public override void OnWindowOpen() => opened = App.Time.RealNow;

    protected override void Update()
    {
        // Stops at the end of the range, where Normalized.Y reaches 1.
        if (isTouched || area.IsDragged || App.Time.RealNow < opened + StartsAfter || area.Normalized.Y >= 1) return;
        area.Offset += new Vector2(0, SharePerSecond * area.Range.Y * App.Time.RealDelta);
    }

    public void Pressed(PointerPress press)
    {
        isTouched = true;
        // Drops the opening wait, so the text moves on right after the release.
        opened = 0;
    }

    public void Released(PointerPress press, bool click) => isTouched = false;

    protected override void OnButton(string name)
    {
        var testers = Core.gameConfig!.GetBuildConfig().testerName;
        var player = SaveManager.playerData.publicData.playerName ?? "";
        // Taps only count when the build names a testers' name and the player's name contains it;
        // the first four return here, the fifth goes on.
        if (testers.Length == 0 || !player.Contains(testers, StringComparison.Ordinal) || ++taps < TapsForTesters) return;
        taps = 0;
        Settings.cheatActivate = true;
        SaveManager.playerData.privateData.boosterShopProgress.resetDate = default;
        GoToLevel(player[Math.Min(player.Length, testers.Length)..]);
        // Raised after the flag and the level are set, so listeners find both in place.
        CheatActivated.Raise();
        Close();
    }

    /// <summary>The level stands behind the testers' name, counted from 1; what is no level changes nothing.</summary>
    static void GoToLevel(string number)
    {
        if (!int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level)) return;
        // Stored from 0: "12" becomes 11, while "0" would give -1 and is held at 0.
        SaveManager.playerData.publicData.currentLevelPlayed = Math.Clamp(level - 1, 0, Core.gameConfig!.GetBuildConfig().levelCount);
        SaveManager.SaveGame();
    }
}
