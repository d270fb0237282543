using System.Globalization;
using Parlour.Game.Economy;
using Parlour.Game.Player;

namespace Parlour.Game.Tournaments;

// The rankings of the months: which one is on, and what the last one still owes.
public sealed partial class TournamentManager
{
    /// <summary>The level, counted from 0, from which the ranking opens.</summary>
    public const int LEVEL_TO_UNLOCK_LEADERBOARD = 29;

    /// <summary>Before this day, last month's result can be seen and its prizes fetched.</summary>
    const int FirstDay = 4;

    /// <summary>By the month's id, such as "january_2027".</summary>
    public Dictionary<string, LeaderboardSetting> leaderboardSettingDict { get; } = [];

    static DateTime Now => TimeManager.Now;

    static List<string> Claimed => SaveManager.playerData.privateData.claimedLeaderboardID;

    /// <summary>The one that runs. Between two months it is the last one, until its prize is fetched.</summary>
    public LeaderboardSetting? GetCurrentLeaderboardSetting()
    {
        MakeMonths();
        var current = leaderboardSettingDict.GetValueOrDefault(IdOf(0));
        if (current?.IsRunning(Now) == true) return current;
        if (leaderboardSettingDict.GetValueOrDefault(IdOf(-1)) is not { } last) return null;
        return current != null && Claimed.Contains(last.id) ? current : last;
    }

    public IReadOnlyList<LeaderboardSetting> GetAllLeaderboardSettings() => [.. leaderboardSettingDict.Values];

    public IReadOnlyList<LeaderboardSetting> GetAvailableLeaderboardSettings() => [.. leaderboardSettingDict.Values.Where(s => s.IsRunning(Now))];

    public bool IsAnyLeaderboardActive => leaderboardSettingDict.Values.Any(s => s.IsRunning(Now));

    /// <summary>It is over, and the player hasn't fetched a prize for it.</summary>
    public static bool IsOwed(LeaderboardSetting month) => Now > month.endDate && !Claimed.Contains(month.id);

    /// <summary>Last month's result is there, and the player hasn't looked at it.</summary>
    public bool HasNewResult => GetCurrentLeaderboardSetting() is { } month && IsOwed(month) && SaveManager.playerData.seenLeaderboardID != month.id;

    public static void SetSeen(LeaderboardSetting month)
    {
        SaveManager.playerData.seenLeaderboardID = month.id;
        SaveManager.SaveGame();
    }

    /// <summary>Pays a month's prize, once; false if it was fetched before.</summary>
    public static bool Claim(LeaderboardSetting month, IReadOnlyList<RegularData> prize)
    {
        if (prize.Count == 0 || !IsOwed(month)) return false;
        Claimed.Add(month.id);
        Utilities.AddRegular(prize);
        SaveManager.SaveGame();
        return true;
    }

    /// <summary>Forgets what was fetched of a month, since it has gone on.</summary>
    public void ForgetMonth(string id)
    {
        leaderboardDataFetchedDict.Remove(id);
        leaderboardDataDict.Remove(id);
    }

    static string IdOf(int month) => TimeManager.Instance.GetPreviousMonthAndYear(month).ToLowerInvariant();

    // Every month has its ranking as soon as there is somebody who keeps it.
    void MakeMonths()
    {
        if (Addresses.Current.Analytics.Length == 0) return;
        foreach (var back in (int[])[0, -1])
        {
            var id = IdOf(back);
            if (leaderboardSettingDict.ContainsKey(id)) continue;
            var month = DateTime.ParseExact(id, "MMMM_yyyy", CultureInfo.InvariantCulture);
            leaderboardSettingDict[id] = new()
            {
                id = id,
                startDate = month.AddDays(FirstDay - 1),
                endDate = month.AddMonths(1).AddMilliseconds(-1),
                leaderboardPrizes = [.. DataTable<TournamentPrize>.Load("events/leaderboard_prizes.tsv", row => new() { rank = row["rank"], prizes = [.. row.Texts("prizes")] }).Rows],
            };
        }
    }
}
