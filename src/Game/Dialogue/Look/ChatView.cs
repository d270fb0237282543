/*
 * Builds a chat column message by message and keeps the newest in view. Say measures the text,
 * adds portrait, bubble and clock time, then calls ShowLast, which slides the column up by
 * whatever does not fit and fades what reaches too high. Fit repeats that step whenever the screen
 * is resized. The backdrop is a sibling of this object, not a child, so hiding and fading have to
 * be passed on to it by hand.
 */
using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>A conversation by telephone: messages with their times, one below the other, before the room out of focus.</summary>
sealed class ChatView : Component
{
    const float Width = 1300, Margin = 20, Top = 128, BelowSkip = 190, Foot = 112, Band = 100, SkipEnds = 160, Widest = 720, Gap = 30, Moves = .3f;

    SceneObject messages = null!, back = null!;

    protected override void Created()
    {
        // Below the dark bands, which belong to all conversations.
        back = Object.Parent!.AddChild("Room out of focus");
        back.Rect = UiRect.Fill();
        back.SiblingIndex = 0;
        Object.Add<LargerWhenHigh>();
        messages = Object.AddChild(new SceneObject("Messages") { Rect = new UiRect(Width, 0) { Anchor = new(.5f, 1), Pivot = new(.5f, 1), AnchoredPosition = new(0, -Top) } });
        messages.Add<Column>(c => (c.Spacing, c.StretchAcross, c.FitAlong) = (Gap, true, true));
        App.Screen.Resized.Add(Fit);
        Fit();
        var hint = new Ui(Object).At(.5f, 0).Text("", 960, 1000, new(27, "#FFE9C8"), width: 900);
        hint.Translate("ui_continue_hint", "Press anywhere to go on");
        hint.Object.Add<Pulsing>();
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    void Fit()
    {
        // On an object 1200 wide the column gets 1160; from 1340 upwards it stays at 1300.
        messages.Rect!.Width = MathF.Min(Width, Object.Rect!.Width - 2 * Margin);
        ShowLast();
    }

    /// <summary>Adds a message. Those of the guest stand at the right, all others at the left.</summary>
    public void Say(DialogueDataRow row, string text)
    {
        // An empty backdrop marks the first row. This comes before the return below, so a row
        // without a speaker still brings up the room, but adds no message.
        if (back.Children.Count == 0) ShowRoom();
        if (row.Char.Length == 0) return;
        var isGuest = row.IsGuest;
        var style = Theme.Body with { Size = 37, LineSpacing = 1.35f };
        // A throwaway label finds the size before the bubble exists. Its style, wrapping and
        // literal setting must match the real text box below, or the words would not fit.
        var words = new SceneObject().Add<Label>(l => (l.Style, l.Wrap, l.Literal, l.Horizontal, l.Text) = (style, true, text.Contains('<'), Align.Start, text)).Measure(Widest - 124);
        // Words of 300 by 50 give a bubble of 424 by 166; very short ones still get a width of
        // 260.
        float width = MathF.Max(260, words.X + 124), height = words.Y + 116;
        var message = new Ui(messages, default, new(Width, 0)).Box("Message", 0, 0, Width, height).At(isGuest ? 1 : 0, 1);
        var face = message.Picture(row.Portrait, isGuest ? Width - 80 : 80, 68, 158);
        // Mirrored when just one of the two holds: a guest without the flip, or somebody else with
        // it.
        if (isGuest != row.FlipCharacter) face.Object.LocalScale = new(-1, 1);
        var left = isGuest ? Width - 164 - width : 164;
        var panel = message.Backed("Bubble", isGuest ? "chat_right" : "chat_left", left, 0, width, height);
        panel.Object.Get<Image>()!.CatchesPointer = false;
        var inset = isGuest ? 44 : 70;
        panel.TextBox(text, left + inset, 24, width - 114, words.Y + 4, style, Align.Start).Literal = text.Contains('<');
        var time = App.Single<GameOptions>().Clock.GetLocalNow().ToString("HH:mm", CultureInfo.InvariantCulture);
        panel.Text(time, left + width - (isGuest ? 68 : 44), height - 48, Theme.Body with { Size = 23, Color = isGuest ? "#3E8C86" : Theme.Sand }, Align.End, 120);
        App.Audio.Play("message");
        message.Object.LocalScale = new(.8f);
        message.Object.ScaleTo(1, Moves).WithEase(Ease.OutBack).InRealTime().Surviving();
        ShowLast();
    }

    void ShowRoom()
    {
        if (DecorSceneController.Current is { } hub) SoftPicture.Take(hub);
        Backdrop.Fill(back, DecorManager.CurrentRoom);
        back.Opacity = 0;
        back.FadeTo(1, Moves).InRealTime().Surviving();
    }

    /// <summary>Older messages make room above; those that would reach into the dark band go, and in a high window those under "Skip".</summary>
    void ShowLast()
    {
        // The height and positions read below would otherwise not yet include the new message.
        messages.ArrangeNow();
        var (top, edge) = App.Screen.IsHigh ? (BelowSkip, SkipEnds) : (Top, Band);
        // In an object 1080 high that is not a high window, 840 remain for messages; a column of
        // 1000 hides 160 and moves to 32.
        var hidden = MathF.Max(0, messages.Rect!.Height - (Object.Rect!.Height - top - Foot));
        messages.MoveAnchoredYTo(hidden - top, Moves).InRealTime().Surviving();
        // Compares each message's top edge after the move. With the column at 32, a top at 0 lies
        // above -100 and fades out, while one at -150 ends at -118 and stays.
        foreach (var message in messages.Children)
            message.FadeTo(hidden - top + message.LocalPosition.Y + message.Rect!.Max.Y > -edge ? 0 : 1, Moves).InRealTime().Surviving();
    }

    public void Leave(float seconds)
    {
        foreach (var o in new[] { Object, back }) o.FadeTo(0, seconds).InRealTime().Surviving();
    }

    protected override void Enabled() => back.Active = true;
    protected override void Disabled() => back.Active = false;
}
