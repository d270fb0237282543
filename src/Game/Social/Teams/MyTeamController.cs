/*
 * Shows the player's team on a card with its members below, and lets the player leave, or the
 * leader edit and kick. UpdateView fills the card and either draws the members already known or
 * asks for them; new ones arrive through MyTeamMembersChanged, which leads to ShowMembers. Leaving
 * and kicking first ask in a confirmation window, then run inside Window.Wait and report through
 * Tell. Replies can come late, so those handled in UpdateView check IsAlive before they touch the
 * view.
 */
using System.Globalization;
using Parlour.Game.Shell;
using Parlour.Game.Tournaments;

namespace Parlour.Game.Social;

/// <summary>The player's team: what it is, who is in it, and the way out.</summary>
sealed class MyTeamController : TeamPanel
{
    /// <summary>
    /// RowStep is a row of 122 and a gap of 5. Five rows take 635 and fit into ListHeight; six take
    /// 762 and scroll, and then the rows give up ForBar, which leaves them 1134 wide.
    /// </summary>
    const float RowStep = 127, ListHeight = 650, ListWidth = 1164, ForBar = 30;

    CellList<MemberRow, MemberEntry> list = null!;
    SceneObject alone = null!;
    Label aloneTMP = null!;
    Image badgeImage = null!;
    Label teamNameTMP = null!, memberCountTMP = null!, requiredLevelTMP = null!, teamTypeTMP = null!, teamScoreTMP = null!, weeklyHelpTMP = null!;
    Button editButton = null!, leaveButton = null!;

    public override void Build(Ui ui)
    {
        var card = ui.Card("Card", 438, 154, 1164, 196);
        badgeImage = card.Picture("team_badge_cat", 530, 246, 140, 140);
        teamNameTMP = card.Text("", 618, 204, new(42, Theme.Cocoa), Align.Start, 270);
        (teamNameTMP.Literal, teamNameTMP.MinSize) = (true, 18);
        teamTypeTMP = card.Pill(Theme.TimePill, "", 616, 236, 150);
        var from = card.Text(Phrases.Of("ui_required_level", "From level"), 618, 308, new(26, Theme.Sand) { Font = "Roboto-Medium" }, Align.Start, 200);
        // Placed by the measured width of the words before it, so a longer translation pushes the
        // number along instead of running into it.
        requiredLevelTMP = card.Text("", 618 + from.Measure().X + 10, 308, new(30, Theme.Cocoa), Align.Start, 80);
        memberCountTMP = Line("icon_team", Phrases.Of("team_members", "Members"), 196);
        teamScoreTMP = Line("gold_trophy", Phrases.Of("ui_team_score", "Team score"), 248);
        weeklyHelpTMP = Line("heart", Phrases.Of("ui_weekly_helps", "Helps this week"), 300);
        editButton = Act("edit", Phrases.Of("edit", "Edit"), 208, Theme.Teal, () => Core.windowManager.ShowWindow("Decor/WEditTeamInfo", Teams.MyTeamInfo));
        leaveButton = Act("leave", Phrases.Of("leave", "Leave"), 292, Theme.Coral, AskToLeave);
        var gate = ui.Box("Alone", 438, 494, ListWidth, 500);
        gate.Picture("notice_teams", 1020, 688, 600);
        aloneTMP = gate.Text("", 1020, 924, new(34, Theme.Cocoa) { Font = "Roboto-Medium" }, width: 1100);
        (alone = gate.Object).Active = false;
        list = ui.Cells<MemberRow, MemberEntry>("Members", 438, 362, ListWidth - ForBar, ListHeight, 122);
        list.List.Spacing = RowStep - 122;

        Label Line(string icon, string words, float y)
        {
            card.Picture(icon, 922, y, 44, 44).KeepAspect = true;
            card.Text(words, 956, y, new(27, Theme.Sand) { Font = "Roboto-Medium" }, Align.Start, 226).MinSize = 22;
            return card.Text("", 1280, y, new(31, Theme.Cocoa), Align.End, 100);
        }

        Button Act(string name, string text, float y, ButtonKind kind, Action press)
        {
            var button = card.Button(name, text, 1456, y, 232, kind, 34, 76);
            button.Does(press);
            return button;
        }
    }

    /// <summary>
    /// Whatever is added here must be removed in Disabled, or a disabled panel would go on
    /// redrawing its list.
    /// </summary>
    protected override void Enabled()
    {
        Teams.MyTeamMembersChanged.Add(ShowMembers);
        Teams.MyTeamChatChanged.Add(ShowOnline);
    }

    protected override void Disabled()
    {
        Teams.MyTeamMembersChanged.Remove(ShowMembers);
        Teams.MyTeamChatChanged.Remove(ShowOnline);
    }

    /// <summary>
    /// MemberRow looks up who is online when it is shown, so showing the same entries again is
    /// enough.
    /// </summary>
    void ShowOnline() => list.Update();

    /// <summary>
    /// Does nothing without a team, so the card keeps what it showed last.
    /// </summary>
    public override void UpdateView()
    {
        if (Teams.MyTeamInfo is not { } team) return;
        badgeImage.SpriteName = Badges.Of(team.badge);
        teamNameTMP.Text = Names.Of(team.name);
        Badges.ShowType(teamTypeTMP, team.open);
        requiredLevelTMP.Text = team.required_level.ToString(CultureInfo.InvariantCulture);
        editButton.Object.Active = Teams.IsLeader;
        // The card's middle is at 252, so -40 is the 292 where Build put the button. Without the
        // edit button above it, it moves up to 2, about the middle.
        leaveButton.Object.Rect!.AnchoredPosition = new(leaveButton.Object.Rect.AnchoredPosition.X, Teams.IsLeader ? -40 : 2);
        // No known members means they haven't been fetched, as a team has at least the player in
        // it.
        if (Teams.MyMembers.Count > 0) ShowMembers();
        else
        {
            alone.Active = false;
            list.Wait();
            // Only a failure is handled here. On success the rows are left to ShowMembers, which
            // listens to MyTeamMembersChanged.
            Teams.FetchMembers().Then(reply =>
            {
                if (IsAlive && reply.Error != null) list.ShowNote(Unreachable);
            });
        }
        // Medals come when they come; the team doesn't wait for them.
        TournamentManager.Instance.FetchLastBest().Then(reply =>
        {
            if (IsAlive && reply.Error == null) list.Update();
        });
    }

    /// <summary>
    /// Draws from MyMembers alone, so it can run whenever they change. The widths, the rows and the
    /// three sums on the card all come from the same list and stay in step.
    /// </summary>
    void ShowMembers()
    {
        var members = Teams.MyMembers;
        ShowAlone(members.Count == 1);
        // Without a bar its place belongs to the rows.
        list.List.Area!.Object.Rect!.WidenTo(members.Count * RowStep > ListHeight ? ListWidth - ForBar : ListWidth);
        // The index becomes the place, so MyMembers must already be in order, the best first. The
        // id tells Glide which row is which when places change. Kick is set only if the player
        // leads and the member is somebody else; null hides the button.
        list.Glide([.. members.Select((m, i) => new MemberEntry(m, i, m.id == Teams.MyTeamInfo?.leader, true, Teams.IsLeader && !TeamManager.IsMe(m.id) ? () => AskToKick(m) : null))], entry => entry.Member.id);
        memberCountTMP.Text = $"{members.Count}/{TeamManager.MostMembers}";
        // Levels that haven't come are below 0 and count as 0: 40, -1 and 25 give 65.
        teamScoreTMP.Text = members.Sum(m => Math.Max(0L, m.Level)).ToString(CultureInfo.InvariantCulture);
        weeklyHelpTMP.Text = members.Sum(m => m.helps.Count).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Coming into view sets the opacity back to 1, because an earlier fade left it at 0. Going
    /// out, the picture is switched off only when the fade is done, and nothing happens if it is
    /// off already.
    /// </summary>
    void ShowAlone(bool isAlone)
    {
        if (isAlone)
        {
            aloneTMP.Text = string.Format(CultureInfo.InvariantCulture, Phrases.Of("team_alone", "Just you so far. There’s room for {0} more."), TeamManager.MostMembers - 1);
            (alone.Active, alone.Opacity) = (true, 1);
        }
        else if (alone.Active) alone.FadeTo(0, .2f).InRealTime().OnDone(() => alone.Active = false);
    }

    void AskToLeave()
    {
        // With no wait left the question is a plain one; otherwise it names the time until the
        // player can join another team.
        var wait = Teams.LeaveWait;
        var words = wait <= TimeSpan.Zero ? Phrases.Of("team_leave_desc", "Are you sure you want to leave your team?")
            : string.Format(CultureInfo.InvariantCulture, Phrases.Of("leave_team_confirmation", "Are you sure you want to leave this team?\nYou will have to wait {0} to join another team."), CooldownManager.GetCooldownTextFromTimeLeft(wait, shortened: false));
        Core.windowManager.ShowWindow("AllScene/WConfirmation", new WConfirmationData(Phrases.Of("team_leave", "Leave team"), words, Leave, plate: Plate.Leave));
    }

    /// <summary>
    /// Handed to the confirmation window as its action, so a press on the leave button alone
    /// doesn't leave the team.
    /// </summary>
    void Leave() => Window.Wait(Teams.Leave, reply => Tell(reply.Error, Phrases.Of("team_leave_success", "You’ve left the team."), Phrases.Of("team_leave_failed", Notes.TryAgain)));

    void AskToKick(TeamMember member)
    {
        var words = string.Format(CultureInfo.InvariantCulture, Phrases.Of("team_kick_member_desc", "Are you sure you want to kick {0} from your team?"), Names.Unmarked(member.userData.PlayerPublicData.playerName));
        // The member is captured with the question, so the one named in it is the one sent away,
        // even if the list changes in the meantime.
        Core.windowManager.ShowWindow("AllScene/WConfirmation", new WConfirmationData(Phrases.Of("team_kick_member", "Kick member"), words,
            () => Window.Wait(() => Teams.Kick(member.id), reply => Tell(reply.Error, Phrases.Of("kick_success", "Member removed"), Notes.TryAgain)), plate: Plate.Leave));
    }

    static void Tell(WebRequestError? error, string gone, string failed)
    {
        if (error == null) Notes.Say(gone, Plate.Leave);
        else Notes.Failed(failed);
    }
}
