using System.Text.Json.Nodes;
using Parlour.Game.Online;

namespace Parlour.Game.Social;

/// <summary>Where the player stands, the player's team if there is one, and the id by which the server knows the player.</summary>
public sealed record TeamState(PlayerTeamStatus Status, TeamInfo? Team, string? PlayerId);

/// <summary>What a team says and who of it is there.</summary>
public sealed record TeamTalk(IReadOnlyDictionary<string, TeamChat> Chat, IReadOnlyCollection<string> Online);

/// <summary>The server of the teams. Every question is answered once, and a failure changes nothing.</summary>
public interface ITeams
{
    /// <summary>Something changed that this player can see: membership, team, members or talk.</summary>
    Signal Changed { get; }

    Reply<TeamState> FetchState();
    Reply<IReadOnlyList<TeamMember>> FetchMembers(string teamId);
    Reply<TeamTalk> FetchTalk(string teamId);
    Reply<IReadOnlyList<TeamInfo>> FetchOpenTeams();

    /// <summary>Teams by a part of their name.</summary>
    Reply<IReadOnlyList<TeamInfo>> Search(string text);

    /// <summary>Answers the new team, which the player is in.</summary>
    Reply<TeamInfo> Create(TeamInfo team);

    Reply<bool> Edit(string teamId, JsonObject changes);
    Reply<bool> Join(string teamId);
    Reply<bool> Leave(string teamId);
    Reply<bool> Kick(string teamId, string memberId);
    Reply<bool> Accept(string teamId, string requestId);
    Reply<bool> Reject(string teamId, string requestId);
    Reply<bool> Say(string teamId, string message);

    /// <summary>Answers what the team says, by the entries' ids; or only what is new of it.</summary>
    Reply<Dictionary<string, TeamChat>> AskLives();

    Reply<bool> SendLives(string chatId);
    Reply<bool> RemoveChat(string teamId, string chatId);
    Reply<bool> UpdateActivePoint(string teamId);
}
