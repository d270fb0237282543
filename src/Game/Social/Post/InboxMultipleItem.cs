/*
 * Shows grouped lives or requests as a row with one button for them all. BuildRow creates the
 * parts once, and Show fills them for the mails at hand, whose type sets words, icon and button. A
 * press goes to Collect or SendBack of InboxRow, which handle the whole Item.
 */
using System.Globalization;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Lives or requests from several friends in one row, with their faces.</summary>
sealed class InboxMultipleItem : InboxRow
{
    const int Faces = 6;

    readonly List<Image> images = [];
    Label names = null!, what = null!;
    Image icon = null!;
    Button button = null!;

    protected override void BuildRow(Ui ui)
    {
        names = ui.Text("", 38, 42, new(32, Theme.Cocoa), Align.Start, 800);
        (names.Literal, names.MinSize) = (true, 18);
        what = ui.Text("", 38, 82, new(28, Orange), Align.Start, 800);
        for (var i = 0; i < Faces; i++) images.Add(ui.Portrait(80 + 98 * i, 146, 90));
        icon = ui.Picture("receive_lives_icon", 872, 106, 84);
        button = ui.Button("take", "", 1028, 108, 240, size: 38, height: 84);
        // The type is looked up at each press, as the row may hold other mails by then.
        button.Does(() =>
        {
            if (Item[0].type == MailType.SEND_LIVES) Collect(icon.Object);
            else SendBack();
        });
    }

    protected override void Show(IReadOnlyList<Mail> mails)
    {
        // MailManager groups these mails by type, newest first, so the first one speaks for the
        // row.
        var isGift = mails[0].type == MailType.SEND_LIVES;
        var key = (isGift ? "mail_sent_lives" : "mail_asked_lives") + (mails.Count == 2 ? "_2" : "");
        // Two lines: who, which may be any text, and what, which has marks of its own.
        var lines = Phrases.Of(key, "{0} and {1} other friends\n").Split('\n', 2);
        names.Text = string.Format(CultureInfo.InvariantCulture, lines[0], Names.Of(mails[0].sender), mails.Count - 1);
        what.Text = lines[^1];
        for (var i = 0; i < Faces; i++)
        {
            // The parent goes with its frame. Of eight mails the first six get a face, while the
            // line above still counts seven others.
            images[i].Object.Parent!.Active = i < mails.Count;
            if (i < mails.Count) images[i].SpriteName = Portraits.Of(mails[i].senderID);
        }
        icon.SpriteName = isGift ? "receive_lives_icon" : "send_lives_icon";
        button.Object.Name = isGift ? "collect" : "send";
        button.Caption!.Text = isGift ? Phrases.Of("receive", "Collect") : Phrases.Of("send", "Send");
        SetHeight(214);
    }
}
