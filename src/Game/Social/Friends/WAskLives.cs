/*
 * Lets the player pick friends and ask them all for a life at once. LoadFriends lists those whose
 * wait is over, and runs again when FriendsManager reports a change. Each row is an AskItem whose
 * box reports to Tick, while the window keeps the choices in unticked. The ask button sends to the
 * ticked friends through FriendsManager.AskLives; if nobody can be asked, an invite button takes
 * its place. FriendNotes holds the limit on waiting lives, which FriendsItem checks too.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Chooses whom to ask for a life. All are ticked at first.</summary>
public sealed class WAskLives : WindowBase
{
    /// <summary>
    /// Holds the ids of those left out rather than those chosen, so a friend who turns up later
    /// starts ticked, and choices outlast a reload of the list.
    /// </summary>
    readonly HashSet<string> unticked = [];
    CellList<AskItem, Friend> list = null!;
    Label descriptionText = null!;
    Button askButton = null!, inviteButton = null!;

    public static void Register(GameApp app) => Register<WAskLives>(app, "Decor/WAskLives", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 560, 110, 800, 860, "window_medium");
        panel.Ribbon(Phrases.Of("request_lives", "Ask for lives"), Theme.Coral, 520);
        panel.CloseButton();
        var well = panel.Well("Well", 606, 204, 708, 620);
        w.list = well.Cells<AskItem, Friend>("Friends", 622, 216, 650, 596, 112);
        w.descriptionText = well.TextBox("", 660, 380, 600, 240, Theme.Note with { Size = 32 });
        w.askButton = panel.Button("ask", Utilities.WithIcon("heart", Phrases.Of("request", "Ask")), 960, 894, 340, size: 40, height: 100);
        w.inviteButton = panel.Button("invite", Phrases.Of("ui_invite", "Invite"), 960, 894, 340, Theme.Yellow, 40, 100);
    }, "social");

    protected override void Created() => LoadFriends();
    protected override void Enabled() => FriendsManager.Instance.FriendListChanged.Add(LoadFriends);
    protected override void Disabled() => FriendsManager.Instance.FriendListChanged.Remove(LoadFriends);

    internal bool IsChecked(Friend friend) => !unticked.Contains(friend.id!);

    internal void Tick(Friend friend, bool on)
    {
        if (on) unticked.Remove(friend.id!);
        else unticked.Add(friend.id!);
        // With nobody ticked there is nobody to send to, so the button is blocked until one box is
        // ticked again.
        askButton.Usable = list.Items.Any(IsChecked);
    }

    void LoadFriends()
    {
        // Friends still in their wait are left out, so the list can be empty although the player
        // has friends.
        var available = FriendsManager.Instance.Friends.Where(FriendsManager.CanAskLives).ToList();
        list.Show(available);
        // Three cases: no friends at all, friends who have all been asked lately, or an empty text
        // because the list itself is showing.
        descriptionText.Text = FriendsManager.Instance.Count == 0 ? Phrases.Of("have_no_friends", "No friends here yet. Invite one!")
            : available.Count == 0 ? Phrases.Of("already_asked_lives", "You’ve asked everybody today. Try again tomorrow.") : "";
        // Ask and invite share one place on the panel, so their conditions must stay opposite, or
        // both or neither would show.
        askButton.Object.Active = available.Count > 0;
        askButton.Usable = available.Any(IsChecked);
        inviteButton.Object.Active = available.Count == 0;
    }

    protected override void OnButton(string name)
    {
        if (name == "invite") Close(() => Core.windowManager.ShowWindow("Decor/WTeam", WTeam.Friends));
        // An invite ends here too, because its name isn't "ask". The inbox is looked at only for a
        // real request, since the check may put up a notice.
        if (name != "ask" || FriendNotes.HasEnoughLives()) return;
        // Copied before sending: each friend reached raises FriendListChanged, and LoadFriends
        // then drops that friend from the list. The copy still tells on failure whether anyone was
        // reached: if one of three was, that one can't be asked again yet, and the note is
        // TryAgain rather than NobodyAsked.
        var asked = list.Items.Where(IsChecked).ToList();
        Ask(() => FriendsManager.Instance.AskLives(asked), reply =>
        {
            // Some of them may have been reached; the others are still in the list.
            if (reply.Error != null) Notes.NotReached(asked.TrueForAll(FriendsManager.CanAskLives) ? Notes.NobodyAsked : Notes.TryAgain);
            else Close();
        });
    }
}

/// <summary>A friend who can be asked, with a box to tick.</summary>
sealed class AskItem : Cell<Friend>
{
    Image face = null!;
    Label nameText = null!, levelText = null!;
    Toggle checkBox = null!;

    protected override void Build(Ui ui)
    {
        var row = ui.ListRow("Row", 0, 0, 640, 106);
        face = row.Portrait(64, 50, 84);
        nameText = row.Text("", 124, 34, new(30, Theme.Cocoa), Align.Start, 400);
        levelText = row.Text("", 124, 70, Theme.Note, Align.Start, 400);
        (nameText.Literal, nameText.MinSize) = (true, 16);
        checkBox = row.CheckBox("check", true, 580, 50);
        // Item is read when the box changes, so the tick goes to the friend whom the row shows at
        // that moment.
        checkBox.Changed.Add(on => Object.GetAbove<WAskLives>()!.Tick(Item, on));
    }

    protected override void Show(Friend friend)
    {
        face.SpriteName = Portraits.Of(friend.id);
        nameText.Text = Names.Of(friend.name);
        levelText.Text = $"{Phrases.Of("level", "Level")} {FriendsManager.NumberOf(friend.level)}";
        // The tick comes from the window's record and not from the row, which may have shown
        // another friend before.
        checkBox.SetQuietly(Object.GetAbove<WAskLives>()!.IsChecked(friend));
    }
}

static class FriendNotes
{
    /// <summary>Says so if enough lives wait in the post already.</summary>
    public static bool HasEnoughLives()
    {
        // Four waiting lives still allow a request, five don't. The cheat setting lifts the limit.
        if (Settings.cheatActivate || MailManager.Instance.ReceivedLives < FriendsManager.MostLivesWaiting) return false;
        Notes.Say(Phrases.Of("ask_lives_limit_warning", "Five lives are waiting in your inbox. Use those first!"), title: Phrases.Of("info", "Info"));
        return true;
    }
}
