/*
 * Builds and refreshes the friends page of the team window. Build lays everything out once and
 * asks for the invitation link, which may come later; UpdateView then sets the counter, the
 * buttons and the list from FriendsManager. It runs again whenever the friend list changes while
 * the page is enabled, and once the link has arrived. Each row is a FriendsItem, which handles its
 * own taps.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>The friends in the team window, and what they bring.</summary>
sealed class FriendsController : TeamPanel
{
    CellList<FriendsItem, Friend> list = null!;
    Label friendsCounter = null!;
    Button gemRewardButton = null!, pageButton = null!, inviteButton = null!;
    SceneObject nobody = null!;
    /// <summary>
    /// Empty until an invitation link is there, and still empty if none could be made; UpdateView
    /// hides the invite button meanwhile.
    /// </summary>
    string link = "";

    static FriendsManager Manager => FriendsManager.Instance;

    public override void Build(Ui ui)
    {
        friendsCounter = ui.Text("", 462, 206, new(40, Theme.Cocoa), Align.Start, 400);
        friendsCounter.MinSize = 20;
        gemRewardButton = ui.RoundButton("friends gems", "yellow", "gem", 1550, 206, 92);
        gemRewardButton.Does(OnGemRewardClick);
        pageButton = ui.Button("page", Phrases.Of("ui_our_page", "Visit our page"), 1050, 206, 330, Theme.Blue, 28, 80);
        pageButton.Does(() => Core.windowManager.ShowWindow("Decor/WJoinPage"));
        inviteButton = ui.Button("invite", Phrases.Of("ui_invite", "Invite"), 1360, 206, 250, size: 34, height: 84);
        inviteButton.Does(() => ShareApp.Invite(inviteButton.Object, link));
        var well = ui.Well("Well", 436, 270, 1168, 750);
        list = well.Cells<FriendsItem, Friend>("Friends list", 452, 284, RowWidth, 722, 122);
        list.List.Spacing = 6;
        var gate = well.Box("Nobody", 436, 270, 1168, 750);
        gate.Picture("notice_teams", 1020, 560, 620);
        gate.Text(Phrases.Of("friends_appear_here", "Your friends will turn up here."), 1020, 862, Theme.Note with { Size = 34 }, width: 1000);
        nobody = gate.Object;
        // The answer may come after the page is gone, so the views are touched only if it is still
        // alive. A failure leaves no value and thus an empty link.
        ShareApp.Invitation().Then(reply =>
        {
            link = reply.Value ?? "";
            if (IsAlive) UpdateView();
        });
        // The rows show how long until a friend can be asked again, so they need a refresh each
        // second even if no friend has changed.
        App.Delays.Every(this, "countdown", 1, 1, list.Update);
    }

    protected override void Enabled() => Manager.FriendListChanged.Add(UpdateView);
    protected override void Disabled() => Manager.FriendListChanged.Remove(UpdateView);

    public override void UpdateView()
    {
        friendsCounter.Text = Phrases.Pair(Phrases.Of("friends", "Friends"), FormattableString.Invariant($"{Manager.Count}/25"));
        inviteButton.Object.Active = link.Length > 0;
        // It asks for friends, so there must be some, or a way to bring them.
        gemRewardButton.Object.Active = !SaveManager.playerData.privateData.friendsGemReward && (Manager.Count > 0 || link.Length > 0);
        pageButton.Object.Active = WJoinPage.IsWorthwhile;
        nobody.Active = Manager.Count == 0;
        // Friends are told apart by id, since a fetch may put a new object in place of a known
        // friend.
        list.Renew(Manager.Friends, friend => friend.id);
    }

    void OnGemRewardClick()
    {
        // A successful claim sets friendsGemReward and raises FriendListChanged, so UpdateView
        // hides this button. With fewer than ten friends nothing is paid, and the tooltip says
        // what is missing.
        if (Manager.ClaimForTen(gemRewardButton.Icon!.Object)) App.Audio.Play("win_prize");
        else TooltipManager.Instance.ShowTooltip(gemRewardButton.Object, "", Phrases.Of("referral_information", "Bring 10 friends along and get 30 gems."), width: 400);
    }
}
