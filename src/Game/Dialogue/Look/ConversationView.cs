/*
 * Stages a talk between two places, left and right, over one shared text panel. Say is called for
 * each row: it seats the speaker through SideOf and Take, dims whoever listens, shows the
 * speaker's name tag and passes the words to Spoken. The field speaking carries over from row to
 * row and decides both the dimming and whose place a newcomer takes. Fit adapts the stage to the
 * window, at creation and after each resize, and Leave moves everything out downwards.
 */
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>Two people face each other over a panel with what one of them says.</summary>
sealed class ConversationView : Component
{
    /// <summary>One of the two places, with who stands there.</summary>
    sealed record Side(Image Portrait, SceneObject Tag, Label Name, float Way)
    {
        /// <summary>
        /// Empty means the place is free. Take fills it and nothing empties it again, so afterwards
        /// it only passes from one speaker to another.
        /// </summary>
        public string Who { get; set; } = "";
    }

    const float Enters = .5f, Comes = .35f, Aside = 420, Goes = 1150, Sinks = 500, Height = 252, MoreLines = 120;

    static readonly Color Listens = "#B09E9C";

    Side left = null!, right = null!;
    /// <summary>
    /// Null until the first row with a speaker. A row without one leaves it alone, so the last
    /// speaker stays bright while the name tag goes.
    /// </summary>
    Side? speaking;
    SceneObject stage = null!, people = null!, panel = null!;
    Spoken spoken = null!;

    protected override void Created()
    {
        Object.Add<LargerWhenHigh>();
        stage = new Ui(Object).At(.5f, 0).Box("Stage", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight).Object;
        var ui = new Ui(stage);
        people = stage.AddChild(new SceneObject("People") { Rect = UiRect.Fill() });
        Image Portrait(float x, float edge)
        {
            var box = new Ui(people).At(edge, 0).Box("Portrait", x, 89, 744, 769);
            return box.Object.Add<Image>();
        }
        var (one, other) = (Portrait(20, 0), Portrait(1156, 1));
        var words = ui.At(.5f, 0).Panel("Words", 100, 806, 1720, Height, "window_medium");
        panel = words.Object;
        // With the pivot at the lower edge, the height that Fit adds grows upwards only. The next
        // line takes off half the height so that the panel doesn't jump from the change.
        panel.Rect!.Pivot = new(.5f, 0);
        panel.Rect.AnchoredPosition -= new Vector2(0, Height / 2);
        // Starts hidden, so that the first row with words makes it rise.
        panel.Active = false;
        (SceneObject, Label) Tag(string picture, float x, float edge, ButtonKind kind)
        {
            var tag = words.At(edge, 1).Stretched(picture, x - 150, 774, 300);
            var name = words.On(tag.Object).Text("", x, 807, Theme.OnColor(38, kind.Lip), width: 250);
            name.MinSize = 16;
            return (tag.Object, name);
        }
        var (leftTag, leftName) = Tag("name_tag_left", 320, 0, Theme.Coral);
        var (rightTag, rightName) = Tag("name_tag_right", 1600, 1, Theme.Teal);
        (left, right) = (new(one, leftTag, leftName, -1), new(other, rightTag, rightName, 1));
        var text = words.TextBox("", 190, 846, 1540, 134, Theme.Body with { Size = 44 }, Align.Start);
        // Anchored to all sides of the panel and kept 180 narrower and 118 lower than it, the text
        // follows when Fit resizes the panel.
        var room = text.Object.Rect!;
        (room.AnchorMin, room.AnchorMax, room.SizeDelta) = (Vector2.Zero, Vector2.One, room.Size - words.Size);
        spoken = text.Object.Add<Spoken>(s => s.Label = text);
        var corner = words.At(1, 0);
        var hint = corner.Text("", 1702, 1002, Theme.Note with { Size = 27 }, Align.End, 700);
        hint.Translate("ui_continue_hint", "Press anywhere to go on");
        hint.Object.Add<Pulsing>();
        corner.Picture("arrow_point_down", 1742, 1000, 60).Object.Add<Pulsing>(p => p.Nods = true);
        Fit();
        App.Screen.Resized.Add(Fit);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    // In a high window all is larger, so the lines are shorter and there are more of them.
    void Fit()
    {
        var isHigh = App.Screen.IsHigh;
        // LargerWhenHigh enlarges this object in a high window, so the canvas width is divided by
        // that factor to keep the stage inside the screen.
        var width = MathF.Min(ScreenSpace.BaseWidth, App.Screen.CanvasSize.X / (isHigh ? LargerWhenHigh.Size : 1));
        var more = isHigh ? MoreLines : 0;
        stage.Rect!.Width = width;
        // People go up by the same 120 that the panel grows, and so keep their place relative to
        // its top edge.
        people.Rect!.AnchoredPosition = new(0, more);
        panel.Rect!.Size = new(width - 200, Height + more);
    }

    public void Say(DialogueDataRow row, string text)
    {
        // The first speaker gets the left, the second the right. With A left and B right, a new C
        // takes A's place if B spoke last, and B's if A did.
        if (row.Char.Length > 0) Take(SideOf(row.Char), row);
        foreach (var side in new[] { left, right })
        {
            side.Portrait.Object.Active = side.Who.Length > 0;
            side.Portrait.Color = side == speaking ? Color.White : Listens;
            side.Tag.Active = side == speaking && row.Char.Length > 0;
        }
        // Has to be asked before the panel is switched on below; it rises only when it was hidden,
        // not for every line.
        if (text.Length > 0 && !panel.Active) Raise();
        panel.Active = text.Length > 0;
        spoken.Say(row.Char, text);
    }

    void Raise()
    {
        var home = panel.Rect!.AnchoredPosition;
        panel.Rect.AnchoredPosition = home - new Vector2(0, Sinks);
        panel.MoveAnchoredTo(home, Comes).WithEase(Ease.OutBack).InRealTime().Surviving();
    }

    /// <summary>Whoever stands there already keeps the place; a third one takes that of who spoke before the last.</summary>
    Side SideOf(string who)
        => left.Who.Length == 0 || left.Who == who || right.Who.Length > 0 && right.Who != who && speaking != left ? left : right;

    void Take(Side side, DialogueDataRow row)
    {
        // Read before the name is overwritten. Only somebody coming to a free place slides in; a
        // replacement just changes the picture.
        var isNew = side.Who.Length == 0;
        (side.Who, speaking) = (row.Char, side);
        side.Portrait.SpriteName = row.Portrait;
        // The name serves as the phrase key and also as the text to fall back on.
        side.Name.Text = Phrases.Of(row.CharName, row.CharName);
        var o = side.Portrait.Object;
        // Portraits look to the right.
        o.LocalScale = new(side == left != row.FlipCharacter ? 1 : -1, 1);
        // People holds just the two portraits, so index 1 is the last, and the speaker is drawn in
        // front of the other.
        o.SiblingIndex = 1;
        if (!isNew) return;
        var home = o.Rect!.AnchoredPosition;
        // Way is -1 on the left and 1 on the right, so each enters from its own side, starting 420
        // further out.
        o.Rect.AnchoredPosition = home + new Vector2(side.Way * Aside, 0);
        o.Opacity = 0;
        o.FadeTo(1, Enters / 2).InRealTime().Surviving();
        o.MoveAnchoredTo(home, Enters).WithEase(Ease.OutCubic).InRealTime().Surviving();
    }

    /// <summary>The panel sinks, and everybody behind it, faster: it hides where their pictures end.</summary>
    public void Leave(float seconds)
    {
        spoken.Stop();
        foreach (var (o, way) in new[] { (left.Portrait.Object, Goes), (right.Portrait.Object, Goes), (panel, Sinks) })
            o.MoveBy(new Vector2(0, -way), seconds).WithEase(Ease.InCubic).InRealTime().Surviving();
    }
}
