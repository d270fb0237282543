using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>
/// Everything around the board: moves, goals and score at its left, pause and boosters at its right; in a window higher than wide they
/// stand above and below it.
/// </summary>
public sealed class LevelScreen : Component, IButtonListener
{
    /// <summary>A part with its middle in the drawing, and its middle and size in a high window, counted from the nearer edge.</summary>
    sealed record Part(SceneObject Box, Vector2 Wide, Vector2 High, float Size, bool AtFoot = false);

    // The board's place: between the panels, or all of the width.
    const float WideRoom = 1000, HighRoom = 1800, Above = 72, HighAbove = 640, HighBelow = 420;

    readonly List<Part> parts = [];

    public MovesPanel moves { get; private set; } = null!;
    public TargetPanel goals { get; private set; } = null!;
    public ScorePanel score { get; private set; } = null!;

    /// <summary>The place of the boosters.</summary>
    public SceneObject boosters { get; private set; } = null!;
    public FieldArea area { get; private set; } = null!;
    public UIController pages { get; private set; } = null!;

    /// <summary>What the named buttons do.</summary>
    public Signal<string> pressed { get; } = new();

    public static LevelScreen Create(SceneObject scene)
    {
        var canvas = new SceneObject("Canvas") { Tag = "GameController" };
        canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
        scene.AddChild(canvas);
        return canvas.Add<LevelScreen>();
    }

    protected override void Created()
    {
        pages = Object.Add<UIController>();
        area = Object.AddChild("Field area").Add<FieldArea>(a => a.Object.Rect = new UiRect());
        var ui = new Ui(Object);
        AddPart(ui, "Moves", 61, 104, 350, 250, new(330, 300), 1.5f, at => moves = MovesPanel.Create(at));
        AddPart(ui, "Goals", 61, 416, 350, 340, new(900, 345), 1.5f, at =>
        {
            var panel = at.Panel("Goals panel", 61, 416, 350, 340, "window_small");
            panel.SmallRibbon("teal", 236, 438, 34, Theme.Teal).Text = Phrases.Of("ui_goals", "Goals");
            goals = TargetPanel.Create(panel.Box("Counters", 76, 484, 320, 228));
        });
        AddPart(ui, "Score", 61, 792, 350, 180, new(1470, 300), 1.5f, at => score = ScorePanel.Create(at));
        AddPart(ui, "Pause", 1622, 68, 124, 124, new(1800, 130), 1.5f, at => at.RoundButton("pause", "teal", "icon_pause", 1684, 130, 124, 70));
        AddPart(ui, "Boosters", 1586, 250, 196, 700, new(960, 200), 1.5f, at => boosters = at.Object, atFoot: true);
        Arrange();
        App.Screen.Resized.Add(Arrange);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Arrange);

    void AddPart(Ui ui, string name, float left, float top, float width, float height, Vector2 high, float size, Action<Ui> build, bool atFoot = false)
    {
        var box = ui.Box(name, left, top, width, height);
        build(box);
        parts.Add(new(box.Object, new(left + width / 2, top + height / 2), high, size, atFoot));
    }

    void Arrange()
    {
        var screen = App.Screen.CanvasSize;
        var isHigh = screen.X < screen.Y * 1.1f;
        foreach (var part in parts)
        {
            var place = isHigh
                ? new Vector2(part.High.X - 960, part.AtFoot ? part.High.Y - screen.Y / 2 : screen.Y / 2 - part.High.Y)
                : new(part.Wide.X - 960, 540 - part.Wide.Y);
            (part.Box.Rect!.AnchoredPosition, part.Box.LocalScale) = (place, new(isHigh ? part.Size : 1));
        }
        var room = isHigh ? new Vector2(HighRoom, screen.Y - HighAbove - HighBelow) : new(WideRoom, screen.Y - 2 * Above);
        area.Object.Rect!.Size = room * FieldArea.Share;
        area.Object.Rect.AnchoredPosition = new(0, isHigh ? (HighBelow - HighAbove) / 2 : 3);
    }

    void IButtonListener.ButtonPressed(string name) => pressed.Raise(name);
}
