/*
 * Shows a row that holds a single mail and reacts to its buttons. BuildRow creates the parts once;
 * Show fills them for a mail and sets the height without animation, while Unfold animates the same
 * parts after a press. Whether a letter is open is kept in the window's Unfolded set, so it
 * outlasts a refill of the row. Lives, requests and presents go through Collect, SendBack and Take
 * of InboxRow.
 */
using System.Numerics;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>One letter, present or life. A letter unfolds; a present is taken at once.</summary>
sealed class InboxSingleItem : InboxRow
{
    const float TextTop = 114;

    Image face = null!, icon = null!;
    SceneObject dot = null!, well = null!;
    Label senderText = null!, description = null!, body = null!;
    Button button = null!, row = null!;
    PresentRow present = null!;

    Mail Letter => Item[0];
    bool IsOpen => Window.Unfolded.Contains(Letter.id!);
    /// <summary>
    /// Presents count as letters too: they can have words to unfold.
    /// </summary>
    bool IsLetter => Letter.type is not (MailType.ASK_LIVES or MailType.SEND_LIVES);

    protected override void BuildRow(Ui ui)
    {
        // A letter unfolds wherever it is pressed.
        row = Object.Add<Button>(b => (b.ShowsState, b.IsSwitch) = (false, true)).Does(Unfold);
        face = ui.Portrait(74, 60);
        dot = ui.Picture("notif_dot", 112, 22, 36).Object;
        senderText = ui.Text("", 142, 40, new(26, Theme.Sand) { Font = "Roboto-Medium" }, Align.Start, 680);
        description = ui.Text("", 142, 78, new(32, Theme.Cocoa), Align.Start, 720);
        icon = ui.Picture("message_icon", 916, 58, 70, 70);
        icon.KeepAspect = true;
        button = ui.Button("read", "", 1053, 60, 190, Theme.Teal, 32, 79);
        button.Does(Press);
        var words = ui.Well("Words", 142, TextTop, 1000, 108, "light");
        // Folded, it lies unseen over the next row.
        words.Object.Get<Image>()!.CatchesPointer = false;
        body = words.TextBox("", 168, TextTop + 14, 948, 80, new(28, Theme.Cocoa) { Font = "Roboto-Medium" }, Align.Start);
        body.MinSize = 0;
        well = words.Object;
        // However long the letter, the headline above stays free.
        well.Rect!.AnchoredPosition += new Vector2(0, well.Rect.Height / 2);
        // The shift by half the height and the pivot at the top edge belong together: the well
        // stays where it was, and a new size moves its lower edge only.
        well.Rect.Pivot = new(.5f, 1);
        present = new(ui, Accept);
        foreach (var label in (ReadOnlySpan<Label>)[senderText, description, body]) label.Literal = true;
        senderText.MinSize = description.MinSize = 18;
    }

    protected override void Show(IReadOnlyList<Mail> mails)
    {
        Object.Name = Letter.id!;
        // The friend check applies to both names, so a friend who is called "Admin" is shown as a
        // friend, with a portrait of their own.
        var isFromMakers = Letter.sender?.ToLowerInvariant() is "admin" or "support" && !FriendsManager.Instance.HasFriend(Letter.senderID);
        var ofHouse = Letters.Instance.PictureOf(Letter);
        face.SpriteName = ofHouse ?? (isFromMakers ? "operator_picture" : Portraits.Of(Letter.senderID));
        var sender = Letter.sender ?? "";
        senderText.Text = isFromMakers || ofHouse != null ? Phrases.Of(Utilities.ToTitleCase(sender.ToLowerInvariant()), sender) : Names.Of(sender);
        description.Text = Letter.type switch
        {
            MailType.ASK_LIVES => Phrases.Of("mail_asked_life", "Asked for a life"),
            MailType.SEND_LIVES => Phrases.Of("mail_sent_life", "Sent you a life"),
            _ => Names.Line(WithPlayer(Letter.titleLocalizeKey, Letter.title), 60),
        };
        body.Text = IsLetter ? Names.Text(WithPlayer(Letter.messageLocalizeKey, Letter.message)) : "";
        present.Show(Letter.type == MailType.GIFT ? MailManager.Present(Letter) : []);
        icon.SpriteName = Letter.type switch
        {
            MailType.ASK_LIVES => "send_lives_icon",
            MailType.SEND_LIVES => "receive_lives_icon",
            MailType.GIFT => "accept_gift_icon",
            _ => "message_icon",
        };
        button.IsSwitch = IsLetter;
        button.Dress(IsLetter ? Theme.Teal : Theme.Green);
        // A present without words has nothing to unfold, so only its accept button is left. A
        // letter with neither words nor present keeps this button, as a press still marks it as
        // read.
        button.Object.Active = !IsLetter || body.Text.Length > 0 || !present.HasAny;
        row.Usable = IsLetter && button.Object.Active;
        ShowState();
        // A fade begun by an earlier Unfold would otherwise run on over the new content.
        App.Tweens.Stop(well);
        (well.Active, well.Opacity) = (IsOpen, 1);
        if (IsOpen) FitWords();
        SetHeight(Height);
    }

    /// <summary>
    /// An empty key gives the fallback, and a missing fallback an empty text. The player's name is
    /// put in after the phrase is chosen, so "[player]" works in both.
    /// </summary>
    static string WithPlayer(string? key, string? fallback)
        => (string.IsNullOrEmpty(key) ? fallback ?? "" : Phrases.Of(key, fallback ?? "")).Replace("[player]", Names.Of(SaveManager.playerData.publicData.playerName), StringComparison.Ordinal);

    /// <summary>
    /// The 30 is room around the words, and 66 the least height: words 100 high make a well of 130,
    /// words 20 high one of 66. Without words there is no well at all.
    /// </summary>
    float WellHeight => body.Text.Length == 0 ? 0 : MathF.Max(66, body.Measure(948).Y + 30);

    /// <summary>
    /// An open letter with a well of 130 and a present takes 122 + 146 + 110 = 378; folded, it
    /// takes 232, as the present stays in sight.
    /// </summary>
    float Height => InboxRow.Folded + (IsOpen && WellHeight > 0 ? WellHeight + 16 : 0) + (present.HasAny ? PresentRow.Height : 0);

    void ShowState()
    {
        Back.SpriteName = Letter.readStatus ? "list_row" : "list_row_unread";
        dot.Active = !Letter.readStatus;
        button.Object.Name = IsLetter ? "read" : Letter.type == MailType.ASK_LIVES ? "send" : "collect";
        button.Caption!.Text = Letter.type switch
        {
            MailType.ASK_LIVES => Phrases.Of("send", "Send"),
            MailType.SEND_LIVES => Phrases.Of("receive", "Collect"),
            _ => IsOpen ? Phrases.Of("unread", "Fold") : Phrases.Of("read", "Read"),
        };
    }

    void Press()
    {
        if (Letter.type == MailType.SEND_LIVES) Collect(icon.Object);
        else if (Letter.type == MailType.ASK_LIVES) SendBack();
        else Unfold();
    }

    void Unfold()
    {
        // Remove tells whether the letter was open, so this line toggles it. It must come first:
        // IsOpen, and with it the caption, the fade and the height below, follow the new state.
        if (!Window.Unfolded.Remove(Letter.id!)) Window.Unfolded.Add(Letter.id!);
        // The first reading raises MailListChanged, but the window compares only ids and counts of
        // rows, so it doesn't refill this one in the middle of its animation.
        MailManager.Instance.Read(Letter);
        ShowState();
        // It is active for folding too, so that it can be seen to fade out.
        well.Active = true;
        FitWords();
        well.Opacity = IsOpen ? 0 : 1;
        well.FadeTo(IsOpen ? 1 : 0, Grows).InRealTime();
        Object.HeightTo(Height, Grows).InRealTime();
        // The words of one at the lower edge would stay hidden. It ends last, when all the room is there.
        if (IsOpen) Window.Reveal(Object, Height, Grows * 1.5f);
    }

    void FitWords()
    {
        well.Rect!.Size = new(1000, WellHeight);
        body.Object.Rect!.Size = new(948, WellHeight - 28);
    }

    void Accept()
    {
        // Accept changes the post at once, but Take makes the window hold its list until the row
        // has folded. A present that is gone already gives false: no sound, and the row stays.
        if (Take(() => MailManager.Instance.Accept(Letter, present.Pictures))) App.Audio.Play("win_prize");
    }
}
