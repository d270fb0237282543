using Parlour.Game.Economy;

namespace Parlour.Game.Events;

/// <summary>Prizes that a table names by their event. One with several lines gives them one after the other, and the last one from then on.</summary>
public sealed class EventPrizes
{
    readonly ILookup<string, IReadOnlyList<RewardChance.PairList>> prizes = DataTable<(string Event, IReadOnlyList<RewardChance.PairList> Prize)>
        .Load("events/prizes.tsv", row => (row["event"], RewardChance.Read(row["prize"]))).Rows.ToLookup(row => row.Event, row => row.Prize);

    /// <param name="time">How often it was given before.</param>
    public static List<RegularData> Draw(string name, int time = 0)
    {
        List<IReadOnlyList<RewardChance.PairList>> given = [.. GameApp.Current.Single<EventPrizes>().prizes[name]];
        if (given.Count > 0) return RewardChance.GenerateRewards(given[Math.Clamp(time, 0, given.Count - 1)]);
        GameApp.Current.Log.Error($"events/prizes.tsv has no line for {name}, so it gives nothing");
        return [];
    }
}
