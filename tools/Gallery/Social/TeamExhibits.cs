/*
 * Shows teams, friends, lives and a few player windows in the decor scene, which SocialExhibits.In
 * prepares. The team exhibits go through Team, which puts a MemoryTeams in place of the server,
 * gives the player a team or none, opens the window and clicks through a list of buttons.
 * team-offline and the friends exhibits set no service, so they show the window as it is without
 * one.
 */
using Parlour.Game.Online;
using Parlour.Game.Shell;
using Parlour.Game.Social;
using Parlour.Game.Tournaments;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Social;

/// <summary>The team window with a server behind it, and without one.</summary>
static class TeamExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        SocialExhibits.In("team-offline", game => game.Click("team")),
        SocialExhibits.In("team-requirement", game =>
        {
            // The service is set before the click, so the window opens with a server but with the
            // level of the plain save.
            TeamManager.Instance.Service = new MemoryTeams();
            game.Click("team");
        }),
        SocialExhibits.In("friends-none", game =>
        {
            game.Click("team");
            game.Seconds(1);
            game.Click("friend");
        }),
        SocialExhibits.In("friends", game =>
        {
            game.Click("team");
            game.Seconds(1);
            game.Click("friend");
        }, a =>
        {
            // The friends differ in invitation, reward, challenge and last request, so that one
            // list shows several states of a row.
            a.Befriend("Ben", 300, 61, f => f.isInvited = true);
            a.Befriend("Mia", 200, 33, f => f.isInvited = true);
            a.Befriend("Zoë", 150, 88, f => (f.isInvited, f.hasClaimedReferralReward, f.challengeLevel, f.currentVersion) = (true, true, "4", "1.2"));
            // A name written like a text tag shows what the list makes of markup in names.
            a.Befriend("<sprite name=gem>", 10, 20, f => f.lastAskLives = 1773450000000);
            a.Befriend("Łukasz", 2, 20);
        }),
        SocialExhibits.In("ask-lives", game =>
        {
            game.Click("lives");
            game.Seconds(1);
            game.Click("request");
        }, a =>
        {
            a.privateData.lives = 1;
            // Six friends to ask, against the single one in more-lives-friends.
            foreach (var name in new[] { "Ben", "Mia", "Zoë", "Ida", "Noor", "Theo" }) a.Befriend(name, 20, 30);
        }),
        SocialExhibits.In("more-lives-friends", game => game.Click("lives"), a =>
        {
            a.privateData.lives = 1;
            a.Befriend("Ben", 20);
        }),
        SocialExhibits.In("gift", _ => Core.windowManager.ShowWindow("Decor/WClaimGift", new WClaimGiftData { description = "For your patience.", items = ["50 money", "3 gem", "1 hammer", "1 saw", "30 infinite_life"] })),
        SocialExhibits.In("join-page", _ => Core.windowManager.ShowWindow("Decor/WJoinPage")),
        SocialExhibits.In("profile", _ => Core.windowManager.ShowWindow("Decor/WProfile", new WProfileData("ben", "Ben", "57"))),
        Team("team-chat", ""),
        Team("team-my", "", "team"),
        Team("team-my-leader", "own", "team"),
        Team("team-my-joined", "own", Join, 0, "team") with { Times = Exhibit.Every(4, 6) },
        Team("team-create", null),
        Team("team-badges", null, "browse"),
        Team("team-open", null, "team"),
        Team("team-search", null, "search"),
        Team("team-info", null, "team", "view"),
        Team("team-edit", "own", "team", "edit"),
    ];

    /// <summary>
    /// Lets a guest ask to join and be accepted while the member list is open. It needs a team of
    /// the player's own, which Team has created by the time this runs.
    /// </summary>
    static void Join(MemoryTeams teams)
    {
        var id = TeamManager.Instance.MyTeamStatus.teamId;
        var guest = new UserData("guest");
        guest.Take(new() { playerName = "Mia", currentLevelPlayed = 66 });
        teams.Write(id, new() { type = ChatType.RequestJoin, userId = "guest", userData = guest });
        // Accept needs the key of the request. The greatest key in the talk is taken for it, which
        // holds as long as the request is the latest message.
        teams.FetchTalk(id).Then(talk => teams.Accept(id, talk.Value!.Chat.Keys.Max()!));
        // Asked for after the acceptance, so that the new member can be in the answer.
        TeamManager.Instance.FetchMembers();
    }

    /// <summary>
    /// The usual case: nothing happens after the clicks, and 1.2 seconds pass before the first
    /// picture.
    /// </summary>
    static Exhibit Team(string name, string? team, params string[] presses) => Team(name, team, _ => { }, 1.2, presses);

    /// <summary>With a team, with one of the player's own, or (null) with none.</summary>
    static Exhibit Team(string name, string? team, Action<MemoryTeams> then, double seconds, params string[] presses) => SocialExhibits.In(name, game =>
    {
        // Each exhibit gets a fresh server, so a team made in one doesn't turn up in another.
        var teams = new MemoryTeams();
        TeamManager.Instance.Service = teams;
        // The new team asks for level 30, which the player at 61 meets. An empty string isn't null
        // and so joins team0; only null leaves the player without a team.
        if (team == "own") teams.Create(new() { name = "Loose Ends", badge = "team_badge_bow", description = "We tie them up on Sundays.", required_level = 30 });
        else if (team != null) teams.Join("team0");
        var month = Parlour.Game.Foundation.TimeManager.Instance.GetPreviousMonthAndYear(-1);
        TournamentManager.Instance.leaderboardDataFetchedDict[month] = true;
        // Filled by hand under the same month key that is marked as fetched above. The ids start
        // with team0, the team joined when team is an empty string.
        TournamentManager.Instance.leaderboardDataDict[month] = new() { leaderboard = [new() { _id = "team0-4" }, new() { _id = "team0-1" }, new() { _id = "team0-9" }] };
        game.Click("team");
        game.Seconds(1);
        // Each press waits 0.6 seconds so that the next button is there to be clicked: team-edit
        // presses team, then edit.
        foreach (var press in presses)
        {
            game.Click(press);
            game.Seconds(.6);
        }
        // Runs after the last press. team-my-joined then waits 0 seconds, so its series begins
        // with the guest's arrival.
        then(teams);
    }, a => (a.publicData.facebookId, a.publicData.currentLevelPlayed, a.publicData.country, a.privateData.totalCoins) = (MemoryTeams.Me, 61, "GB", 4000), seconds);
}
