using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>What other parts of the game ask about seasons, and the coupons that events bring while one runs.</summary>
public static class SeasonalManager
{
    const int DailyReward = 30, StarBoxReward = 10;

    static readonly int[] WeekendReward = [10, 20, 30];

    public static bool isActive => Season.Instance.IsOpen;

    static SeasonalProgress Progress => Season.ProgressOf(Season.Instance.currentSeasonType);
    static DateTime Tomorrow => TimeManager.Instance.GetCurrentTime().Date.AddDays(1);

    internal static void Join(GameApp app)
    {
        app.Single<PrizeExtras>().Sources.Add(Extra);
        app.Single<PrizeExtras>().Taken.Add(Take);
    }

    static RegularData? Extra(string name, int place) => !isActive ? null : name switch
    {
        "weekend" => Coupons(WeekendReward[Math.Clamp(place, 0, WeekendReward.Length - 1)]),
        "star_box" => Coupons(StarBoxReward),
        "daily_level" or "moves_collector" or "first_tries" => Coupons(DailyReward),
        "monday_quest" when !(Progress.mondayQuestSeasonalClaimed && Progress.mondayQuestSeasonalResetDate == Tomorrow) => Coupons(DailyReward),
        "wednesday_quest" when !(Progress.wednesdayQuestSeasonalClaimed && Progress.wednesdayQuestSeasonalResetDate == Tomorrow) => Coupons(DailyReward),
        _ => null,
    };

    // Those of the quests come once a day.
    static void Take(string name)
    {
        if (!isActive) return;
        if (name == "monday_quest") (Progress.mondayQuestSeasonalClaimed, Progress.mondayQuestSeasonalResetDate) = (true, Tomorrow);
        if (name == "wednesday_quest") (Progress.wednesdayQuestSeasonalClaimed, Progress.wednesdayQuestSeasonalResetDate) = (true, Tomorrow);
    }

    static RegularData Coupons(int amount) => Utilities.ParseRegular(FormattableString.Invariant($"{amount} seasonal_currency"))[0];
}
