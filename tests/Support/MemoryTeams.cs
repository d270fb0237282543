/*
 * Answers the game's team calls from dictionaries keyed by team id, filled at construction from an
 * embedded JSON sample. Each ITeams call passes through Answer, directly or by way of Do, which
 * runs the work at once, turns a missing key into a refusal, and delivers the reply now, later or
 * not at all. Joining ends in Enter, which adds the player, fills the conversation through Talk
 * and updates the status that FetchState reports. The player's name and level come from
 * SaveManager, so its data must be there before a team is entered.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Social;

namespace Parlour.Tests.Support;

/// <summary>
/// Teams in memory; hand them to <see cref="TeamManager.Service"/>. The samples play, chat and ask; shut teams let the player in when
/// <see cref="Admit"/> is called.
/// </summary>
public sealed class MemoryTeams : ITeams
{
    /// <summary>By which the player is known here, who must be signed in, under whatever name.</summary>
    public const string Me = "ada";

    static readonly WebRequestError Refused = new("no");

    readonly Dictionary<string, TeamInfo> teams = [];
    readonly Dictionary<string, List<TeamMember>> members = [];
    /// <summary>
    /// Keyed by the time of writing as text; the keys have equally many digits, so their text order
    /// is their order in time.
    /// </summary>
    readonly Dictionary<string, SortedDictionary<string, TeamChat>> chats = [];
    readonly PlayerTeamStatus status = new();
    readonly JsonObject sample;
    /// <summary>
    /// A clock that only Write moves, by 61,000 per entry, so no two entries share a key, even
    /// across teams.
    /// </summary>
    long time = Utilities.ToUnixTimeStamp(new(2026, 3, 14, 9, 0, 0));

    public MemoryTeams()
    {
        using var file = typeof(MemoryTeams).Assembly.GetManifestResourceStream("SampleTeams.json")!;
        sample = JsonNode.Parse(file)!.AsObject();
        var players = sample["players"]!.AsArray();
        foreach (var team in sample["teams"]!.AsArray())
        {
            var info = team.Deserialize(OnlineJson.Default.TeamInfo)!;
            var id = info.teamId = $"team{teams.Count}";
            // Names repeat when a team outnumbers the sample players, one level lower each round:
            // with 20 players, member 20 has the name of player 0 and its level less 1.
            members[id] = [.. Enumerable.Range(0, info.memberCount).Select(i => Player($"{id}-{i}", (string)players[i % players.Count]!["name"]!, (int)players[i % players.Count]!["level"]! - i / players.Count))];
            // Spreads 0 to 12 helps without chance: member 0 gets 9, member 1 gets 3, member 2
            // gets 10.
            for (var i = 0; i < info.memberCount; i++) for (var help = 0; help < (i * 7 + 9) % 13; help++) members[id][i].helps[$"{help}"] = 1;
            // Integer division keeps this below the member count: of 10 members, number 3 leads.
            info.leader = $"{id}-{info.memberCount / 3}";
            teams[id] = info;
            chats[id] = [];
        }
    }

    /// <summary>The id that it tells the player.</summary>
    public string PlayerId { get; init; } = Me;

    /// <summary>Asked before each answer; true refuses.</summary>
    public Func<bool> Fails { get; set; } = () => false;

    /// <summary>Seconds until an answer comes; at once by default, and never below 0.</summary>
    public float After { get; set; }

    public Signal Changed { get; } = new();

    public IReadOnlyDictionary<string, TeamInfo> Teams => teams;

    static TeamMember Player(string id, string name, int level)
    {
        var member = new TeamMember(id);
        member.userData.Take(new() { playerName = name, currentLevelPlayed = level });
        return member;
    }

    /// <summary>
    /// The work runs within the call, so its changes hold even while the reply is still under way.
    /// A negative After returns before Fails or the work is reached, and the reply stays open.
    /// </summary>
    Reply<T> Answer<T>(Func<T> answer)
    {
        var reply = new Reply<T>();
        if (After < 0) return reply;
        // What is answered is settled now, however late it arrives.
        Action arrive = () => reply.Fail(Refused);
        try
        {
            if (!Fails())
            {
                var value = answer();
                arrive = () => reply.Answer(value);
            }
        }
        // The player, the member or the entry has gone.
        catch (KeyNotFoundException) { }
        if (After == 0) arrive();
        else GameApp.Current.Delays.After(reply, After, arrive, realTime: true).Surviving();
        return reply;
    }

    Reply<bool> Do(Action action) => Answer(() =>
    {
        action();
        return true;
    });

    /// <summary>
    /// Copies the status, since a late reply would otherwise show changes made after the question.
    /// </summary>
    public Reply<TeamState> FetchState() => Answer(() => new TeamState(new()
    {
        teamId = status.teamId, pendingTeams = new(status.pendingTeams), leaveCounter = status.leaveCounter, lastLeave = status.lastLeave,
    }, teams.GetValueOrDefault(status.teamId), PlayerId));

    public Reply<IReadOnlyList<TeamMember>> FetchMembers(string teamId) => Answer<IReadOnlyList<TeamMember>>(() => [.. members[teamId]]);
    /// <summary>
    /// The ids are those of members 0, 4, 8 and so on.
    /// </summary>
    public Reply<TeamTalk> FetchTalk(string teamId) => Answer(() => new TeamTalk(new Dictionary<string, TeamChat>(chats[teamId]), [.. members[teamId].Where((_, i) => i % 4 == 0).Select(m => m.id)]));
    public Reply<IReadOnlyList<TeamInfo>> FetchOpenTeams() => Answer<IReadOnlyList<TeamInfo>>(() => [.. teams.Values.Where(t => t.open)]);
    public Reply<IReadOnlyList<TeamInfo>> Search(string text) => Answer<IReadOnlyList<TeamInfo>>(() => [.. teams.Values.Where(t => t.name!.Contains(text, StringComparison.OrdinalIgnoreCase))]);

    public Reply<TeamInfo> Create(TeamInfo team) => Answer(() =>
    {
        // Teams are never removed, so the count gives an unused id.
        var id = team.teamId = $"team{teams.Count}";
        (teams[id], members[id], chats[id], team.leader) = (team, [], [], Me);
        // Enter needs the entries and the leader set above: as leader, the player skips Talk,
        // which would look for a second member.
        Enter(id);
        return team;
    });

    public Reply<bool> Edit(string teamId, JsonObject changes) => Do(() =>
    {
        var team = teams[teamId];
        (team.badge, team.description, team.required_level, team.open) = ((string)changes["badge"]!, (string)changes["description"]!, (int)changes["required_level"]!, (bool)changes["open"]!);
    });

    /// <summary>
    /// Both outcomes answer true; whether the player is in or pending shows in FetchState.
    /// </summary>
    public Reply<bool> Join(string teamId) => Do(() =>
    {
        if (teams[teamId].open) Enter(teamId);
        else status.pendingTeams[teamId] = time;
    });

    /// <summary>A team that was asked lets the player in.</summary>
    public void Admit(string teamId)
    {
        // Runs outside Answer, so Fails and After don't apply. The signal comes last, so that
        // listeners who fetch again find the player inside.
        Enter(teamId);
        Changed.Raise();
    }

    void Enter(string teamId)
    {
        var player = SaveManager.playerData.publicData;
        members[teamId].Add(Player(Me, player.playerName ?? "", player.currentLevelPlayed));
        teams[teamId].memberCount = members[teamId].Count;
        status.teamId = teamId;
        status.pendingTeams.Remove(teamId);
        // Comes after the player was added and before the joining message, which therefore is the
        // newest entry.
        if (teams[teamId].leader != Me) Talk(teamId);
        Write(teamId, new() { type = ChatType.AutoGeneratedMsg, autoGenMsgType = AutoGeneratedMsgType.UserJoined, name = [player.playerName ?? ""] });
    }

    void Talk(string teamId)
    {
        var lines = sample["chat"]!.AsArray();
        // Steps of five vary the speakers: among 7 members they are 0, 5, 3, 1, 6, 4, 2.
        for (var i = 0; i < lines.Count; i++) Say(teamId, members[teamId][i * 5 % members[teamId].Count], (string)lines[i]!);
        Write(teamId, new() { type = ChatType.RequestLives, userData = members[teamId][1].userData, userId = members[teamId][1].id, livesReceived = new() { ["a"] = 1, ["b"] = 1, ["c"] = 1 } });
        Write(teamId, new() { type = ChatType.AutoGeneratedMsg, autoGenMsgType = AutoGeneratedMsgType.UserLeft, name = ["Max"] });
        // Accept and Reject find this request by its key; Accept builds the new member from its
        // userData.
        Write(teamId, new() { type = ChatType.RequestJoin, userId = "guest", userData = Player("guest", "<sprite name=gem>", 41).userData });
    }

    void Say(string teamId, TeamMember who, string message) => Write(teamId, new() { message = message, userData = who.userData, userId = who.id });

    /// <summary>Anything at all in a team's conversation.</summary>
    public void Write(string teamId, TeamChat entry) => chats[teamId][(time += 61_000).ToString(CultureInfo.InvariantCulture)] = entry;

    public Reply<bool> Leave(string teamId) => Do(() =>
    {
        members[teamId].RemoveAll(m => m.id == Me);
        (status.teamId, status.lastLeave) = ("", TimeManager.Now);
        status.leaveCounter++;
    });

    /// <summary>
    /// An unknown member still gives true; only an unknown team is refused.
    /// </summary>
    public Reply<bool> Kick(string teamId, string memberId) => Do(() => members[teamId].RemoveAll(m => m.id == memberId));

    /// <summary>
    /// The request goes last, and accepting it again is refused because its key is missing.
    /// </summary>
    public Reply<bool> Accept(string teamId, string requestId) => Do(() =>
    {
        var guest = chats[teamId][requestId].userData!;
        members[teamId].Add(Player(guest.Id, guest.PlayerPublicData.playerName!, guest.PlayerPublicData.currentLevelPlayed));
        chats[teamId].Remove(requestId);
    });

    public Reply<bool> Reject(string teamId, string requestId) => Do(() => chats[teamId].Remove(requestId));
    public Reply<bool> Say(string teamId, string message) => Do(() => Say(teamId, MeIn(teamId), message));

    /// <summary>
    /// Throws the exception that Answer turns into a refusal, so somebody outside the team can't
    /// talk or ask for lives.
    /// </summary>
    TeamMember MeIn(string teamId) => members[teamId].Find(m => m.id == Me) ?? throw new KeyNotFoundException();

    public Reply<Dictionary<string, TeamChat>> AskLives() => Answer(() =>
    {
        // MeIn is evaluated before anything is written, so a refused request leaves no entry.
        Write(status.teamId, new() { type = ChatType.RequestLives, userId = Me, userData = MeIn(status.teamId).userData });
        return new Dictionary<string, TeamChat>(chats[status.teamId]);
    });

    // A new entry in place of the old one, as a server would send it.
    public Reply<bool> SendLives(string chatId) => Do(() =>
    {
        var asked = chats[status.teamId][chatId];
        // The helpers are copied too, so conversations fetched earlier keep their old count.
        // Sending twice counts once: a, b, c become four with the player and stay four.
        chats[status.teamId][chatId] = new() { type = asked.type, userId = asked.userId, userData = asked.userData, livesReceived = new(asked.livesReceived ?? []) { [Me] = 1 } };
    });

    public Reply<bool> RemoveChat(string teamId, string chatId) => Do(() => chats[teamId].Remove(chatId));
    public Reply<bool> UpdateActivePoint(string teamId) => Do(() => teams[teamId].activePoint++);
}
