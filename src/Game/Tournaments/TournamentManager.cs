using Parlour.Game.Online;

namespace Parlour.Game.Tournaments;

/// <summary>The rankings of the months, as far as they were fetched in this run.</summary>
public sealed partial class TournamentManager : Singleton<TournamentManager>
{
    /// <summary>The best of last month who wear a medal.</summary>
    public const int PREVIOUS_TOP_PLAYERS_COUNT = 3;

    readonly Dictionary<string, Reply<WebRequestResponse<LeaderboardData>>> underway = [];

    /// <summary>By the month's id, such as "January_2026".</summary>
    public Dictionary<string, LeaderboardData> leaderboardDataDict { get; } = [];

    /// <summary>Months that were answered.</summary>
    public Dictionary<string, bool> leaderboardDataFetchedDict { get; } = [];

    static string LastMonth => TimeManager.Instance.GetPreviousMonthAndYear(-1);

    /// <summary>Fetches the best of a month, once in a run; who asks meanwhile gets the same answer. After a failure the next call asks again.</summary>
    public Reply<WebRequestResponse<LeaderboardData>> FetchMonth(string id, int players)
    {
        if (leaderboardDataFetchedDict.ContainsKey(id)) return Reply<WebRequestResponse<LeaderboardData>>.Of(new(true, "", leaderboardDataDict.GetValueOrDefault(id)));
        if (underway.TryGetValue(id, out var asked)) return asked;
        var reply = WebRequestManager.Instance.GetLeaderboardData(id, players);
        if (!reply.IsThere) underway[id] = reply;
        return reply.Then(answer =>
        {
            underway.Remove(id);
            if (answer.Value is not { success: true, data: { } data }) return;
            (leaderboardDataFetchedDict[id], leaderboardDataDict[id]) = (true, data);
        });
    }

    /// <summary>Fetches those who wear a medal this month.</summary>
    public Reply<WebRequestResponse<LeaderboardData>> FetchLastBest() => FetchMonth(LastMonth, PREVIOUS_TOP_PLAYERS_COUNT);

    /// <summary>1 to 3 for last month's best, and 0 for everybody else.</summary>
    public int MedalOf(string? playerId)
    {
        if (string.IsNullOrEmpty(playerId) || leaderboardDataDict.GetValueOrDefault(LastMonth)?.leaderboard is not { } best) return 0;
        var place = best.Take(PREVIOUS_TOP_PLAYERS_COUNT).ToList().FindIndex(p => p?._id == playerId);
        return place + 1;
    }
}
