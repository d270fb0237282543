/*
 * Answers ITeams from the game's server, as far as it can. The calls that read teams, and Say and
 * RemoveChat, fail at once with NotReachable and send no request. The others go through
 * WebRequestManager, and Granted turns the response into a plain reply; where the caller only
 * needs to know that it worked, Done reduces it to true.
 */
using System.Text.Json.Nodes;
using Parlour.Game.Online;
using Parlour.Game.Player;

namespace Parlour.Game.Social;

/// <summary>Asks the game's own server. It takes what players do; what teams are and say can't be read from it yet.</summary>
sealed class OnlineTeams : ITeams
{
    /// <summary>
    /// One error shared by the calls that aren't sent, so it must not be changed by whoever
    /// receives it.
    /// </summary>
    static readonly WebRequestError NotReachable = new("The teams can't be reached");

    /// <summary>
    /// Web and Player are looked up at each use, so a call sends the name and level the player has
    /// at that moment.
    /// </summary>
    static WebRequestManager Web => WebRequestManager.Instance;
    static PublicData Player => SaveManager.playerData.publicData;

    public Signal Changed { get; } = new();

    public Reply<TeamState> FetchState() => Reply<TeamState>.Failed(NotReachable);
    public Reply<IReadOnlyList<TeamMember>> FetchMembers(string teamId) => Reply<IReadOnlyList<TeamMember>>.Failed(NotReachable);
    public Reply<TeamTalk> FetchTalk(string teamId) => Reply<TeamTalk>.Failed(NotReachable);
    public Reply<IReadOnlyList<TeamInfo>> FetchOpenTeams() => Reply<IReadOnlyList<TeamInfo>>.Failed(NotReachable);
    public Reply<IReadOnlyList<TeamInfo>> Search(string text) => Reply<IReadOnlyList<TeamInfo>>.Failed(NotReachable);
    public Reply<bool> Say(string teamId, string message) => Reply<bool>.Failed(NotReachable);
    public Reply<bool> RemoveChat(string teamId, string chatId) => Reply<bool>.Failed(NotReachable);

    /// <summary>
    /// The caller needs the team that comes back, so this skips Done. A player without a name is
    /// sent as an empty text.
    /// </summary>
    public Reply<TeamInfo> Create(TeamInfo team) => Web.CreateTeam(team, Player.playerName ?? "", Player.currentLevelPlayed, Player.facebookId).Granted();
    /// <summary>
    /// Changes go to the team's own path: id "abc" gives "team/info/abc".
    /// </summary>
    public Reply<bool> Edit(string teamId, JsonObject changes) => Done(Web.UpdateChildDataToDatabase("team/info/" + teamId, changes));
    public Reply<bool> Join(string teamId) => Done(Web.JoinTeam(teamId, Player.playerName ?? "", Player.currentLevelPlayed, Player.facebookId));
    public Reply<bool> Leave(string teamId) => Done(Web.LeaveTeam(reset: false, teamId));
    public Reply<bool> Kick(string teamId, string memberId) => Done(Web.KickMember(teamId, memberId));
    public Reply<bool> Accept(string teamId, string requestId) => Done(Web.AcceptJoinTeamRequest(teamId, requestId));
    public Reply<bool> Reject(string teamId, string requestId) => Done(Web.RejectJoinTeamRequest(teamId, requestId));
    public Reply<Dictionary<string, TeamChat>> AskLives() => Web.AskLivesRequest().Granted();
    public Reply<bool> SendLives(string chatId) => Done(Web.SendLives(chatId));
    public Reply<bool> UpdateActivePoint(string teamId) => Done(Web.UpdateTeamActivePoint(teamId));

    /// <summary>
    /// Drops what the server sent and answers true, whatever its type T. It never answers false: a
    /// failure shows as the reply's error, so callers have to look there and not at the value.
    /// </summary>
    static Reply<bool> Done<T>(Reply<WebRequestResponse<T>> asked) => asked.Granted().Next(_ => Reply<bool>.Of(true));
}
