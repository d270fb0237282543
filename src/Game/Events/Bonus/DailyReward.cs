using Parlour.Game.Player;

namespace Parlour.Game.Events;

/// <summary>
/// What was bought to be paid day by day, such as a monthly pass. Days on which the player doesn't come are not lost: the next claim pays them,
/// too.
/// </summary>
public static class DailyReward
{
    static Dictionary<string, DailyRewardItem> Items => SaveManager.playerData.privateData.dailyRewards;

    /// <summary>Those that still pay, by their ids.</summary>
    public static IReadOnlyList<DailyRewardItem> Active => [.. Items.Where(i => i.Value.count > 0).OrderBy(i => i.Key, StringComparer.Ordinal).Select(i => i.Value)];

    public static bool AnyRewardToClaim => Items.Values.Any(RewardCanClaim);

    public static bool RewardCanClaim(DailyRewardItem item) => DaysDue(item) > 0;

    /// <summary>Whoever sells such a thing tells it on the event bus.</summary>
    public static void Register(GameApp app)
    {
        var bus = app.Single<EventBus>();
        bus.Subscribe<EventBusData.DailyRewardData>("buy_monthly_pass", AddDailyReward);
        bus.Subscribe<EventBusData.DailyRewardData>("purchase_daily_reward_item", AddDailyReward);
    }

    /// <summary>A purchase begins to pay today; of something that pays already, its days are added.</summary>
    public static void AddDailyReward(EventBusData.DailyRewardData bought)
    {
        if (Items.TryGetValue(bought.ItemId, out var item)) (item.max, item.count) = (item.max + bought.Max, item.count + bought.Max);
        else
            Items[bought.ItemId] = new()
            {
                id = bought.ItemId,
                lastClaim = TimeManager.Now.AddDays(-1),
                count = bought.Max,
                max = bought.Max,
                reward = [.. bought.Reward.Split(',', StringSplitOptions.TrimEntries)],
            };
        SaveManager.SaveGame();
    }

    /// <summary>Days that can be claimed now.</summary>
    public static int DaysDue(DailyRewardItem item) => Math.Min(TimeManager.Instance.DaysSince(ref item.lastClaim), Math.Max(0, item.count));

    /// <summary>Notes that all that is due is the player's, and answers what it is.</summary>
    public static List<RegularData> Take(DailyRewardItem item)
    {
        var days = DaysDue(item);
        if (days == 0) return [];
        var reward = RewardOf(item, days);
        item.count -= days;
        item.lastClaim = TimeManager.Now;
        if (item.count < 1) Items.Remove(item.id!);
        SaveManager.SaveGame();
        return reward;
    }

    /// <summary>What so many days pay.</summary>
    public static List<RegularData> RewardOf(DailyRewardItem item, int days = 1) => Utilities.ParseRegular(Enumerable.Repeat(item.reward ?? [], days).SelectMany(r => r));

    /// <summary>The day that a claim now would reach, of all: "6 / 30".</summary>
    public static string GetDayString(DailyRewardItem item) => FormattableString.Invariant($"{item.max - item.count + DaysDue(item)} / {item.max}");
}
