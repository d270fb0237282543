/*
 * Draws one friend in the list and handles the taps on that row. Build creates the parts once;
 * Show fills them from the friend's record, including the colour of the claim button and the time
 * left on the ask button. Claim and Ask leave the rules and the saving to FriendsManager, whose
 * FriendListChanged signal leads the page to refresh its rows.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>A friend: who it is, the gems that the friend brings, and a button to ask for a life.</summary>
sealed class FriendsItem : Cell<Friend>
{
    Image face = null!;
    Label playerName = null!, playerLevel = null!, versionText = null!;
    Button claimBtn = null!, askButton = null!;

    protected override void Build(Ui ui)
    {
        var row = ui.ListRow("Row", 0, 0, 1110, 122);
        // Without this setting the portrait is only a picture, and the row offers no way to the
        // profile.
        if (Settings.enableVisitDecor) row.FaceButton("profile", "", 70, 58, 96, 96).Does(ShowPlayerProfile);
        face = row.Portrait(70, 58, 94);
        playerName = row.Text("", 134, 38, new(31, Theme.Cocoa), Align.Start, 440);
        (playerName.Literal, playerName.MinSize) = (true, 16);
        playerLevel = row.Text("", 134, 78, new(27, Theme.Sand), Align.Start, 352);
        playerLevel.MinSize = 14;
        versionText = row.Text("", 600, 78, Theme.Small, Align.End, 110);
        (versionText.Literal, versionText.MinSize) = (true, 12);
        claimBtn = row.Button("claim", Utilities.WithIcon("gem", RegularData.Times(FriendsManager.GEM_REWARD)), 720, 60, 190, size: 34, height: 79);
        askButton = row.Button("ask", "", 960, 60, 240, Theme.Yellow, 32, 79);
        claimBtn.Does(Claim).IsSwitch = true;
        askButton.Does(Ask);
    }

    protected override void Show(Friend friend)
    {
        Object.Name = friend.id!;
        face.SpriteName = Portraits.Of(friend.id);
        playerName.Text = Names.Of(friend.name);
        // Missing or unreadable text counts as 0, and then the bracket is left out. Level "12"
        // with challenge "3" gives "Level 12 (Challenge 3)"; without a challenge it is "Level 12".
        var challenge = FriendsManager.NumberOf(friend.challengeLevel);
        playerLevel.Text = $"{Phrases.Of("level", "Level")} {FriendsManager.NumberOf(friend.level)}" + (challenge > 0 ? $" ({Phrases.Of("challenge", "Challenge")} {challenge})" : "");
        versionText.Text = string.IsNullOrEmpty(friend.currentVersion) ? "" : "v" + Names.Line(friend.currentVersion, 10);
        claimBtn.Object.Active = FriendsManager.HasReward(friend);
        // Coral if already claimed, green if it can be claimed, grey if the friend or the player
        // hasn't come far enough. The button isn't disabled for any of these, so that a tap can
        // explain the reason.
        claimBtn.Dress(friend.hasClaimedReferralReward ? Theme.Coral : FriendsManager.HasEarnedReward(friend) ? Theme.Green : Theme.Grey);
        // Normally a day from the last request: a friend asked 20 hours ago shows 4 hours left. At
        // zero or less the button can be used and shows the heart again.
        var left = FriendsManager.UntilAsk(friend);
        askButton.Usable = left <= TimeSpan.Zero;
        askButton.Caption!.Text = left <= TimeSpan.Zero ? Utilities.WithIcon("heart", Phrases.Of("ask", "Ask")) : CooldownManager.GetCooldownTextFromTimeLeft(left, shortened: true);
    }

    void Claim()
    {
        // The manager checks the conditions again and marks the friend as claimed before paying,
        // so a second tap pays nothing and ends in the tooltip below.
        if (FriendsManager.Instance.Claim(Item, claimBtn.Object))
        {
            App.Audio.Play("win_prize");
            return;
        }
        claimBtn.Forget();
        var why = Item.hasClaimedReferralReward ? Phrases.Of("reward_claimed", "You have claimed this reward") : Phrases.Of("complete_requirement", "Please complete the requirement first");
        TooltipManager.Instance.ShowTooltip(claimBtn.Object, "", why, 6);
    }

    void Ask()
    {
        // The wait is checked first, so the notice about a full inbox appears only for a friend
        // who could be asked. HasEnoughLives shows that notice itself.
        if (!FriendsManager.CanAskLives(Item) || FriendNotes.HasEnoughLives()) return;
        // The row must lie inside a WTeam window, which does the waiting. On success AskLives has
        // noted the time, so this friend's countdown begins.
        Object.GetAbove<WTeam>()!.Wait(() => FriendsManager.Instance.AskLives([Item]), reply =>
        {
            if (reply.Error != null) Notes.NotReached(Notes.NobodyAsked);
            else TooltipManager.Instance.ShowTooltip(askButton.Object, "", Phrases.Of("ui_asked", "Asked!"), width: 200);
        });
    }

    /// <summary>
    /// Passes on the name and level already known, so that the profile has something to show before
    /// its own fetch ends.
    /// </summary>
    void ShowPlayerProfile() => Core.windowManager.ShowWindow("Decor/WProfile", new WProfileData(Item.id!, Item.name, Item.level));
}
