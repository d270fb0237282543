using System.Text.Json.Nodes;
using Parlour.Game.Economy;
using Parlour.Game.Online;
using Parlour.Game.Player;

namespace Parlour.Game.Social;

// What the player does with teams. Afterwards the server is asked how things stand: it may have done what it failed to confirm.
public sealed partial class TeamManager
{
    /// <summary>Coins for a team of one's own.</summary>
    public const int Cost = 1000;

    public Reply<TeamInfo> Create(TeamInfo team) => After(states.Of(Service.Create(team), Found), () =>
    {
        CoinsManager.Instance.TrySubtract(Cost, useAnimation: true);
        SaveManager.SaveGame();
    });

    // Who founds a team leads it.
    void Found(TeamInfo team)
    {
        if (!string.IsNullOrEmpty(team.teamId)) TakeIn(new(MyTeamStatus with { teamId = team.teamId }, team, team.leader));
    }

    public Reply<bool> Join(string teamId) => After(Service.Join(teamId));
    public Reply<bool> Leave() => After(Service.Leave(MyTeamStatus.teamId));
    public Reply<bool> Kick(string memberId) => After(Service.Kick(MyTeamStatus.teamId, memberId));
    public Reply<bool> Accept(string requestId) => After(Service.Accept(MyTeamStatus.teamId, requestId));
    public Reply<bool> Reject(string requestId) => After(Service.Reject(MyTeamStatus.teamId, requestId));
    public Reply<bool> Say(string message) => After(Service.Say(MyTeamStatus.teamId, message));
    public Reply<bool> SendLives(string chatId) => After(Service.SendLives(chatId));

    public Reply<Dictionary<string, TeamChat>> AskLives() => After(talks.Of(Service.AskLives(), Hear), LifeRequest.Note);

    /// <summary>Changes what the server keeps of the team; what isn't named stays.</summary>
    public Reply<bool> Edit(string badge, string description, int requiredLevel, bool open)
    {
        var now = Utilities.ToUnixTimeStamp(TimeManager.Now);
        var changes = new JsonObject { ["badge"] = badge, ["description"] = description, ["required_level"] = requiredLevel };
        // Open teams are found by level, the latest last; shut ones have no place among them.
        if (open) (changes["open"], changes["open_index"]) = (true, long.Parse(FormattableString.Invariant($"{requiredLevel}{now}"), System.Globalization.CultureInfo.InvariantCulture));
        else (changes["open_index"], changes["open"]) = (null, false);
        return After(Service.Edit(MyTeamStatus.teamId, changes));
    }

    Reply<T> After<T>(Reply<T> asked, Action? done = null) => asked.Then(reply =>
    {
        if (reply.Error == null) done?.Invoke();
        Refresh();
    });
}
