using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>
/// Everything around the board: moves, goals and score at its left, pause and boosters at its right; in a window higher than wide they
/// stand above and below it.
/// </summary>
public sealed class LevelScreen : Component, IButtonListener
{
    /// <summary>A part with its middle in the drawing, and its middle in a high window, counted from the nearer edge.</summary>
    sealed record Part(SceneObject Box, Vector2 Wide, Vector2 High, bool AtFoot);

    // The board's place: between the panels, or all of the width.
    const float WideRoom = 1000, HighRoom = 1800, Above = 72, HighAbove = 640, HighBelow = 420, HighSize = 1.5f;

    readonly List<Part> parts = [];
    string music = "";
    bool isCovered;

    public MovesPanel moves { get; private set; } = null!;
    public TargetPanel goals { get; private set; } = null!;
    public ScorePanel score { get; private set; } = null!;

    public BoosterPanel boosters { get; private set; } = null!;

    /// <summary>What the chosen booster wants; it shows in the place of what the player doesn't need meanwhile.</summary>
    public BoosterUI banner { get; private set; } = null!;
    /// <summary>Round the pause button, for what comes and goes with it.</summary>
    public Ui corner { get; private set; }
    public FieldArea area { get; private set; } = null!;
    public UIController pages { get; private set; } = null!;

    /// <summary>Builds things over all panels, in the places of the drawings.</summary>
    public Ui ui => new(Object);

    /// <summary>What the named buttons do.</summary>
    public Signal<string> pressed { get; } = new();

    public static LevelScreen Create(SceneObject scene, string music)
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
        scene.AddChild(canvas);
        return canvas.Add<LevelScreen>(s => s.music = music);
    }

    protected override void Created()
    {
        App.SetSingle(this);
        pages = Object.Add<UIController>();
        area = Object.AddChild("Field area").Add<FieldArea>(a => a.Object.Rect = new UiRect());
        var movesPart = AddPart("Moves", 61, 104, 350, 250, new(330, 300), at => moves = MovesPanel.Create(at));
        var goalsPart = AddPart("Goals", 61, 416, 350, 340, new(900, 345), at => goals = TargetPanel.Create(at));
        var scorePart = AddPart("Score", 61, 792, 350, 180, new(1470, 300), at => score = ScorePanel.Create(at));
        var pause = AddPart("Pause button", 1622, 68, 124, 124, new(1800, 130), at => (corner = at).RoundButton("pause", "teal", "icon_pause", 1684, 130, 124, 70));
        var tools = AddPart("Boosters", 1586, 250, 196, 700, new(960, 200), at => boosters = BoosterPanel.Create(at), atFoot: true);
        var bannerPart = AddPart("Booster banner", 61, 784, 350, 232, new(1470, 300), at => banner = BoosterUI.Create(at));
        banner.SetPanels(bannerPart, scorePart, pause);
        var skip = AddPart("Skip", 1574, 68, 220, 124, new(1740, 130), at => at.Button("skip", Phrases.Of("ui_skip", "Skip"), 1684, 130, 210, Theme.Teal, 38, 100));
        Arrange();
        App.Screen.Resized.Add(Arrange);

        CPanel[] field = [movesPart, goalsPart, scorePart, pause, tools];
        pages.pages.Add(new("LevelList") { default_page = true });
        pages.pages.Add(new("Field") { panels = field, soundtrack = music });
        pages.pages.Add(new("SkipBonus") { panels = [movesPart, goalsPart, scorePart, skip] });
    }

    // Whoever presses once too often as a window goes would make a move on the board behind it.
    protected override void LateUpdate()
    {
        var wasCovered = isCovered;
        isCovered = Core.windowManager.topWindow != null;
        if (wasCovered && !isCovered) StartTask(Calm.DropStrayTaps());
    }

    protected override void Destroyed()
    {
        App.Screen.Resized.Remove(Arrange);
        if (App.SingleOrNone<LevelScreen>() == this) App.SetSingle<LevelScreen>(null);
    }

    /// <summary>Adds a page with a window of its own over the darkened board; a press beside it may lead back.</summary>
    public void AddWindow(string page, Action<Ui> build, float timeScale = 1, bool closesBeside = false)
    {
        var around = new SceneObject(page) { Rect = UiRect.Fill() };
        Object.AddChild(around);
        var dark = around.AddChild("Dark");
        dark.Rect = UiRect.Fill();
        dark.Add<Dimmer>();
        if (closesBeside) dark.Add<Button>(b => (b.Argument, b.ShowsState) = ("resume", false));
        var room = around.AddChild("Room");
        room.Rect = UiRect.Fill();
        var window = room.AddChild("Window");
        window.Rect = UiRect.Fill();
        CPanel[] shown = [CPanel.Create(dark, hide: PanelClips.FadeOut), CPanel.Create(window, PanelClips.WindowIn, PanelClips.WindowOut)];
        build(new Ui(window));
        room.Add<PageRoom>();
        var others = pages.panels.ToList();
        pages.panels.AddRange(shown);
        pages.pages.Add(new(page) { panels = shown, ignoring_panels = others, timeScale = timeScale });
    }

    CPanel AddPart(string name, float left, float top, float width, float height, Vector2 high, Action<Ui> build, bool atFoot = false)
    {
        // The outer box has the place, the panel in it moves.
        var box = ui.Box(name + " place", left, top, width, height);
        parts.Add(new(box.Object, new(left + width / 2, top + height / 2), high, atFoot));
        var panel = box.Box(name, left, top, width, height);
        var made = CPanel.Create(panel.Object, PanelClips.In(parts.Count * 40), PanelClips.WindowOut);
        build(panel);
        pages.panels.Add(made);
        return made;
    }

    void Arrange()
    {
        var screen = App.Screen.CanvasSize;
        var isHigh = App.Screen.IsHigh;
        foreach (var part in parts)
        {
            var place = isHigh
                ? new Vector2(part.High.X - 960, part.AtFoot ? part.High.Y - screen.Y / 2 : screen.Y / 2 - part.High.Y)
                : new(part.Wide.X - 960, 540 - part.Wide.Y);
            (part.Box.Rect!.AnchoredPosition, part.Box.LocalScale) = (place, new(isHigh ? HighSize : 1));
        }
        var room = isHigh ? new Vector2(HighRoom, screen.Y - HighAbove - HighBelow) : new(WideRoom, screen.Y - 2 * Above);
        area.Object.Rect!.Size = room * FieldArea.Share;
        area.Object.Rect.AnchoredPosition = new(0, isHigh ? (HighBelow - HighAbove) / 2 : 3);
    }

    void IButtonListener.ButtonPressed(string name) => pressed.Raise(name);
}
