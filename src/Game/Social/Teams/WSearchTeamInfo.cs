/*
 * Shows one team's details and members, with a button to join it. InitWithData first fills in what
 * the given TeamInfo holds, then fetches the members, whose answer brings the list, the score and
 * the helps. While the window is enabled, it redraws the join button whenever the player's team
 * status changes. JoinRules decides how that button looks and what a press does.
 */
using System.Globalization;
using Parlour.Game.Online;
using Parlour.Game.Shell;
using Parlour.Game.Tournaments;

namespace Parlour.Game.Social;

/// <summary>Another team, before the player joins it.</summary>
public sealed class WSearchTeamInfo : WindowBase
{
    CellList<MemberRow, MemberEntry> list = null!;
    Image badgeImage = null!;
    Label teamNameTMP = null!, descriptionTMP = null!, teamtypeTMP = null!, requiredLevelTMP = null!, countTMP = null!, teamScoreTMP = null!, weeklyHelpsTMP = null!, teamLocationTMP = null!;
    Button joinButton = null!;
    /// <summary>
    /// Starts as an empty team, so that UpdateJoin has something to read before InitWithData has
    /// run.
    /// </summary>
    TeamInfo info = new();

    static TeamManager Teams => TeamManager.Instance;

    public static void Register(GameApp app) => Register<WSearchTeamInfo>(app, "Decor/WSearchTeamInfo", (w, ui) => w.Build(ui), "social");

    void Build(Ui ui)
    {
        var panel = ui.Panel("Panel", 360, 70, 1200, 960, "window_large");
        panel.Ribbon(Phrases.Of("ui_team", "Team"), Theme.Coral, 420, 50);
        panel.CloseButton(84);
        var card = panel.Card("Card", 396, 160, 1128, 270);
        badgeImage = card.Picture("team_badge_cat", 496, 256, 150, 150);
        teamNameTMP = Words(596, 200, 46, 530);
        descriptionTMP = card.TextBox("", 596, 230, 530, 84, Theme.Note, Align.Start, Align.Start);
        descriptionTMP.Literal = true;
        teamtypeTMP = card.Pill(Theme.TimePill, "", 596, 320, 150);
        requiredLevelTMP = Words(764, 344, 27, 240);
        teamLocationTMP = Words(596, 396, 26, 560);
        countTMP = Line("icon_team", Phrases.Of("team_members", "Members"), 200);
        teamScoreTMP = Line("gold_trophy", Phrases.Of("ui_team_score", "Team score"), 250);
        weeklyHelpsTMP = Line("heart", Phrases.Of("ui_weekly_helps", "Helps this week"), 300);
        // Its name is what OnButton compares with.
        joinButton = card.Button("join", "", 1340, 374, 300, size: 36, height: 88);
        list = panel.Cells<MemberRow, MemberEntry>("Members", 400, 444, 1094, 540, 122);
        list.List.Spacing = 5;

        Label Words(float x, float y, float size, float width)
        {
            var label = card.Text("", x, y, new(size, size > 40 ? Theme.Cocoa : Theme.Sand), Align.Start, width);
            (label.Literal, label.MinSize) = (true, size * .5f);
            return label;
        }

        Label Line(string icon, string words, float y)
        {
            card.Picture(icon, 1166, y, 40, 40).KeepAspect = true;
            card.Text(words, 1198, y, new(25, Theme.Sand) { Font = "Roboto-Medium" }, Align.Start, 214).MinSize = 12;
            return card.Text("", 1496, y, new(29, Theme.Cocoa), Align.End, 84);
        }
    }

    public override void InitWithData(object data)
    {
        info = (TeamInfo)data;
        badgeImage.SpriteName = Badges.Of(info.badge);
        teamNameTMP.Text = Names.Of(info.name);
        descriptionTMP.Text = Names.Line(info.description, 160);
        Badges.ShowType(teamtypeTMP, info.open);
        requiredLevelTMP.Text = FormattableString.Invariant($"{Phrases.Of("ui_required_level", "From level")} {info.required_level}");
        // With no known country the line is left empty, rather than showing a heading without a
        // name.
        teamLocationTMP.Text = CountryName(info.country) is { Length: > 0 } home ? Phrases.Pair(Phrases.Of("ui_country", "Home"), home) : "";
        // A first figure from the team's record; ShowMembers replaces it with the counted one.
        ShowCount(info.memberCount);
        JoinRules.Show(info, joinButton);
        list.Wait();
        Teams.Service.FetchMembers(info.teamId ?? "").Then(reply =>
        {
            // The window may have been closed while the server was asked.
            if (!IsAlive) return;
            if (reply.Value != null) ShowMembers(reply.Value);
            else list.ShowNote(TeamPanel.Unreachable);
        });
        // Runs beside the members' fetch, and either may finish first. Its answer just has the
        // list redrawn; a failure changes nothing.
        TournamentManager.Instance.FetchLastBest().Then(reply =>
        {
            if (IsAlive && reply.Error == null) list.Update();
        });
    }

    protected override void Enabled() => Teams.PlayerStatusChanged.Add(UpdateJoin);
    protected override void Disabled() => Teams.PlayerStatusChanged.Remove(UpdateJoin);

    /// <summary>
    /// After a request to join, this turns the button to Requested, or hides it once the player is
    /// in a team.
    /// </summary>
    void UpdateJoin() => JoinRules.Show(info, joinButton);

    /// <summary>
    /// A negative count is shown as 0, so -3 gives 0/50.
    /// </summary>
    void ShowCount(int count) => countTMP.Text = FormattableString.Invariant($"{Math.Max(0, count)}/{TeamManager.MostMembers}");

    void ShowMembers(IReadOnlyList<TeamMember> members)
    {
        // The index is taken after sorting, so 0 stands for the member with the highest level.
        list.Show([.. TeamManager.ByLevel(members).Select((m, i) => new MemberEntry(m, i, m.id == info.leader, IsOwn: false))]);
        // With an empty answer the count from the team's record stays.
        if (members.Count > 0) ShowCount(members.Count);
        // 0L makes the sum a long, which many high levels can't overflow. Negative levels count as
        // 0: 40, -1 and 35 give 75.
        teamScoreTMP.Text = members.Sum(m => Math.Max(0L, m.Level)).ToString(CultureInfo.InvariantCulture);
        // Counts the people helped, not how often: a member with entries of 3 and 1 adds 2.
        weeklyHelpsTMP.Text = members.Sum(m => m.helps.Count).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The country's own name for its code; empty for one that nobody knows.</summary>
    static string CountryName(string? code)
    {
        // RegionInfo also takes culture names such as en-US, so anything but two characters is
        // turned away first.
        if (code is not { Length: 2 }) return "";
        // FR gives France. The constructor throws ArgumentException for a code it doesn't know.
        try { return new RegionInfo(code).NativeName; }
        catch (ArgumentException) { return ""; }
    }

    protected override void OnButton(string name)
    {
        if (name == "join") JoinRules.Press(info, joinButton, Ask);
    }

    /// <summary>
    /// Press may have opened a tooltip at the button, which shouldn't outlast the window.
    /// </summary>
    public override void OnWindowClosed() => TooltipManager.Instance.HideTooltipImmediately();
}
