/*
 * Draws one row of a team list and holds the rules for join buttons, which WSearchTeamInfo shares.
 * TeamRow makes its widgets in Build and fills them in Show for the team it is given.
 * JoinRules.Show sets how the button looks, and JoinRules.Press tests the same conditions again
 * before it sends the request. After the reply, TeamManager fetches the player's state, and its
 * PlayerStatusChanged signal gets the buttons redrawn.
 */
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>A team that could be joined.</summary>
sealed class TeamRow : Cell<TeamInfo>
{
    Image badgeImage = null!;
    Label teamNameTMP = null!, membersTMP = null!, teamTypeTMP = null!;
    Button joinButton = null!;

    protected override void Build(Ui ui)
    {
        var row = ui.ListRow("Row", 0, 0, 1110, 122);
        badgeImage = row.Picture("team_badge_cat", 72, 57, 92, 92);
        teamNameTMP = row.Text("", 136, 38, new(32, Theme.Cocoa), Align.Start, 400);
        (teamNameTMP.Literal, teamNameTMP.MinSize) = (true, 16);
        teamTypeTMP = row.Text("", 136, 80, new(26, Theme.Sand) { Font = "Roboto-Medium" }, Align.Start, 400);
        teamTypeTMP.MinSize = 14;
        row.Picture("icon_team", 584, 58, 52);
        membersTMP = row.Text("", 620, 58, new(30, Theme.Cocoa), Align.Start, 110);
        var view = row.RoundButton("view", "blue", "icon_observe", 790, 60, 78);
        // Item is read at the press, so the handler needs no renewal when the row gets another
        // team.
        view.Does(() => Core.windowManager.ShowWindow("Decor/WSearchTeamInfo", Item));
        joinButton = row.Button("join", "", 962, 60, 230, size: 32, height: 79);
        // The window's Wait is handed over, so that JoinRules needn't know which window it serves.
        joinButton.Does(() => JoinRules.Press(Item, joinButton, Object.GetAbove<WTeam>()!.Wait));
    }

    protected override void Show(TeamInfo team)
    {
        joinButton.Object.Name = "join " + team.name;
        badgeImage.SpriteName = Badges.Of(team.badge);
        teamNameTMP.Text = Names.Of(team.name);
        teamTypeTMP.Text = team.open ? Phrases.Of("anyone_can_join", "Anyone can join") : Phrases.Of("req_to_join", "Request to join");
        membersTMP.Text = FormattableString.Invariant($"{team.memberCount}/{TeamManager.MostMembers}");
        JoinRules.Show(team, joinButton);
    }
}

/// <summary>Whether a team can be joined, as its button says and does.</summary>
static class JoinRules
{
    static TeamManager Teams => TeamManager.Instance;

    static bool IsFull(TeamInfo team) => team.memberCount >= TeamManager.MostMembers;
    /// <summary>
    /// A level equal to the required one is enough: 40 may join from 40 on, 39 may not.
    /// </summary>
    static bool IsTooHard(TeamInfo team) => SaveManager.playerData.publicData.currentLevelPlayed < team.required_level;
    /// <summary>
    /// The null test comes first because ContainsKey throws on a null key.
    /// </summary>
    static bool IsPending(TeamInfo team) => team.teamId != null && Teams.MyTeamStatus.pendingTeams.ContainsKey(team.teamId);

    public static void Show(TeamInfo team, Button button)
    {
        button.Object.Active = !Teams.IsInTeam;
        button.Usable = !IsPending(team);
        // Coral doesn't mean disabled. A full team or one with too high a level can still be
        // pressed, and for the latter Press explains why it won't do.
        button.Dress(IsPending(team) || IsFull(team) || IsTooHard(team) ? Theme.Coral : Theme.Green);
        // A pending request hides that the team is full. A team with too high a level still says
        // Join.
        button.Caption!.Text = IsPending(team) ? Phrases.Of("requested", "Requested") : IsFull(team) ? Phrases.Of("full", "FULL") : Phrases.Of("join", "Join");
    }

    public static void Press(TeamInfo team, Button button, Action<Func<Reply<bool>>, Action<Reply<bool>>> wait)
    {
        // The status may have changed since the button was drawn.
        if (IsPending(team) || IsFull(team) || Teams.IsInTeam) return;
        if (IsTooHard(team)) TooltipManager.Instance.ShowTooltip(button.Object, "", Phrases.Of("complete_requirement", "Please complete the requirement first"), 6);
        else wait(() => Teams.Join(team.teamId ?? ""), reply =>
        {
            // Success needs no step here, because TeamManager.Join refreshes the state itself.
            if (reply.Error != null) Notes.Failed(Phrases.Of("team_join_failed", "They didn’t hear you knock. Please try again."));
        });
    }
}
