using Parlour.Game.Levels;
using Parlour.Game.Online;
using Parlour.Game.Player;

namespace Parlour.Game.Social;

/// <summary>The player's team as far as it is known, and all that can be done with teams.</summary>
public sealed partial class TeamManager : Singleton<TeamManager>
{
    public const int MostMembers = 50, REQ_LEVEL = 30;

    static readonly TimeSpan OpenTeamsLast = TimeSpan.FromMinutes(10);

    ITeams service = new OnlineTeams();
    readonly Newest states = new(), memberLists = new(), talks = new();
    bool alreadyFetched;
    IReadOnlyList<TeamMember> members = [];

    /// <summary>Who answers.</summary>
    public ITeams Service
    {
        get => service;
        set
        {
            service.Changed.Remove(Refresh);
            service = value;
            service.Changed.Add(Refresh);
            Forget();
        }
    }

    /// <summary>By which the server knows the player; null until it has said so.</summary>
    public string? PlayerId { get; private set; }

    public PlayerTeamStatus MyTeamStatus { get; private set; } = new();
    public TeamInfo? MyTeamInfo { get; private set; }

    /// <summary>The highest level first.</summary>
    public IReadOnlyList<TeamMember> MyMembers => ByLevel(members);

    public IReadOnlyList<TeamInfo> FetchedOpenTeam { get; private set; } = [];
    DateTime lastFetchOpenTeam = DateTime.MinValue;

    public Signal PlayerStatusChanged { get; } = new();
    public Signal MyTeamMembersChanged { get; } = new();

    public bool IsInTeam => MyTeamStatus.teamId.Length > 0;

    /// <summary>It is known whether the player has a team, and which.</summary>
    public bool IsReady => alreadyFetched && (!IsInTeam || MyTeamInfo?.teamId != null);

    public bool IsLeader => IsInTeam && IsMe(MyTeamInfo?.leader);

    public static bool IsMe(string? id) => id != null && id == Instance.PlayerId;

    /// <summary>Teams are for players who have come far enough and are signed in.</summary>
    public static bool MeetsRequirement => SaveManager.playerData.publicData.currentLevelPlayed >= REQ_LEVEL && !string.IsNullOrEmpty(SaveManager.playerData.publicData.facebookId);

    protected override void Created()
    {
        LevelNews.Instance.Won.Add(CountLevel);
        service.Changed.Add(Refresh);
    }

    protected override void Destroyed() => LevelNews.Instance.Won.Remove(CountLevel);

    void CountLevel(LevelResult won)
    {
        if (IsInTeam && won.Kind.IsNormal) Service.UpdateActivePoint(MyTeamStatus.teamId);
    }

    public void Forget()
    {
        (alreadyFetched, MyTeamStatus, MyTeamInfo, PlayerId, FetchedOpenTeam) = (false, new(), null, null, []);
        states.DropPending();
        ForgetTeam();
        PlayerStatusChanged.Raise();
    }

    void ForgetTeam()
    {
        (members, Online, Chat) = ([], [], []);
        memberLists.DropPending();
        talks.DropPending();
    }

    /// <summary>Learns where the player stands. Always answers.</summary>
    public Reply<TeamState> Init() => states.Of(Service.FetchState(), TakeIn);

    void TakeIn(TeamState state)
    {
        var before = MyTeamStatus.teamId;
        (alreadyFetched, MyTeamStatus, MyTeamInfo, PlayerId) = (true, state.Status, state.Team, state.PlayerId);
        if (before != MyTeamStatus.teamId) ForgetTeam();
        PlayerStatusChanged.Raise();
    }

    void Refresh()
    {
        if (!alreadyFetched) return;
        Init().Then(reply =>
        {
            if (reply.Error != null || !IsInTeam) return;
            FetchMembers();
            FetchTalk();
        });
    }

    public Reply<IReadOnlyList<TeamMember>> FetchMembers() => memberLists.Of(Service.FetchMembers(MyTeamStatus.teamId), fetched =>
    {
        members = fetched;
        MyTeamMembersChanged.Raise();
    });

    public static IReadOnlyList<TeamMember> ByLevel(IEnumerable<TeamMember> members) => [.. members.OrderByDescending(m => m.Level)];

    /// <summary>Teams that anybody can join; fetched again after a while.</summary>
    public Reply<IReadOnlyList<TeamInfo>> FetchOpenTeam()
    {
        var now = TimeManager.Now;
        if (FetchedOpenTeam.Count > 0 && (now - lastFetchOpenTeam).Duration() < OpenTeamsLast) return Reply<IReadOnlyList<TeamInfo>>.Of(FetchedOpenTeam);
        return Service.FetchOpenTeams().Then(reply =>
        {
            if (reply.Value != null) (FetchedOpenTeam, lastFetchOpenTeam) = (reply.Value, now);
        });
    }

    /// <summary>How long who leaves now must wait before joining another team: longer each time, within a day.</summary>
    public TimeSpan LeaveWait
    {
        get
        {
            var times = MyTeamStatus.leaveCounter;
            if (times < 1 || MyTeamStatus.lastLeave.Date < TimeManager.Now.Date) return TimeSpan.Zero;
            return TimeSpan.FromMinutes(times < 3 ? 5 * times : 30 * times - 60);
        }
    }
}
