/*
 * Two pages of the team window that list teams to join: one shows the open teams, the other does
 * so until a search by name has succeeded. Build makes the widgets, and UpdateView runs whenever
 * the page is shown or the player's team status changes. Team lists arrive later through replies,
 * so the flags and checks decide whether an answer may still replace the rows.
 */
using Parlour.Game.Online;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Teams that anybody can join.</summary>
sealed class OpenTeamController : TeamPanel
{
    CellList<TeamRow, TeamInfo> list = null!;

    public override void Build(Ui ui)
    {
        var well = ui.Well("Well", 436, 166, 1168, 854);
        list = well.Cells<TeamRow, TeamInfo>("Teams", 452, 180, RowWidth, 826, 122, Phrases.Of("no_search_found", "Nothing found"));
        list.List.Spacing = 6;
    }

    public override void UpdateView()
    {
        // Rows that are already there stay visible while newer ones are fetched.
        if (list.Items.Count == 0) list.Wait();
        Teams.FetchOpenTeam().Then(reply =>
        {
            // The page may be gone by the time the answer comes.
            if (!IsAlive) return;
            // Null means that the fetch failed; an empty list is a valid answer and goes to Renew.
            if (reply.Value == null) list.ShowNote(Unreachable);
            else list.Renew(reply.Value, team => team.teamId);
        });
    }
}

/// <summary>Finds teams by their name; those that play most stand first. Until then it shows open ones.</summary>
sealed class SearchTeamController : TeamPanel
{
    const int MostShown = 500;

    CellList<TeamRow, TeamInfo> list = null!;
    TextField searchIF = null!;
    bool isNewVisit, hasSearched;

    public override void Build(Ui ui)
    {
        searchIF = ui.Field("search text", Phrases.Of("team_name", "Team name") + "...", 444, 160, 1040, 40, 30, free: 56);
        searchIF.Submitted.Add(_ => Search());
        var clear = ui.RoundButton("clear", "coral", "icon_cross", 1440, 195, 52);
        clear.Does(() => searchIF.Text = "");
        var search = ui.RoundButton("find", "teal", "icon_search", 1546, 195, 92);
        search.Does(Search);
        var well = ui.Well("Well", 436, 256, 1168, 764);
        list = well.Cells<TeamRow, TeamInfo>("Found", 452, 270, RowWidth, 736, 122, Phrases.Of("no_search_found", "Nothing found"));
        list.List.Spacing = 6;
    }

    /// <summary>
    /// Sets just a flag, because WTeam adds the component before it calls Build, which makes the
    /// widgets. The next UpdateView clears the old search.
    /// </summary>
    protected override void Enabled() => isNewVisit = true;

    public override void UpdateView()
    {
        if (isNewVisit)
        {
            (isNewVisit, hasSearched, searchIF.Text) = (false, false, "");
            list.Wait();
        }
        // Found teams must not give way to the open ones when the status changes.
        if (hasSearched)
        {
            list.Update();
            return;
        }
        Teams.FetchOpenTeam().Then(reply =>
        {
            // A search may have succeeded while this fetch was under way; its result wins.
            if (!IsAlive || hasSearched) return;
            if (reply.Value != null) list.Renew(ByActivity(reply.Value), team => team.teamId);
            else list.ShowNote(Unreachable);
        });
    }

    /// <summary>
    /// Sorts before it cuts, so the least active teams are the ones dropped. Equal ones keep the
    /// server's order.
    /// </summary>
    static IReadOnlyList<TeamInfo> ByActivity(IReadOnlyList<TeamInfo> teams) => [.. teams.OrderByDescending(t => t.activePoint).Take(MostShown)];

    void Search()
    {
        var text = searchIF.Text;
        if (text.Trim(' ').Length == 0) return;
        Window.Wait(() => Teams.Service.Search(text), reply =>
        {
            // After a failed search the rows stay, but the next UpdateView fetches open teams
            // again.
            hasSearched = reply.Error == null;
            if (reply.Value != null) list.Show(ByActivity(reply.Value));
            else Notes.Say(Phrases.Of("team_search_failed", "The search didn’t come back. Please try again."), Plate.Offline);
        });
    }
}
