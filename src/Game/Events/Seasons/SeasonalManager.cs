namespace Parlour.Game.Events;

/// <summary>What other parts of the game ask about seasons, and the coupons that events bring while one runs.</summary>
public static class SeasonalManager
{
    const int DailyReward = 30, StarBoxReward = 10;

    static readonly int[] WeekendReward = [10, 20, 30];

    public static bool isActive => Season.Instance.IsOpen;

    internal static void Join(GameApp app) => app.Single<PrizeExtras>().Sources.Add(Extra);

    static RegularData? Extra(string name, int place) => !isActive ? null : name switch
    {
        "weekend" => Coupons(WeekendReward[Math.Clamp(place, 0, WeekendReward.Length - 1)]),
        "star_box" => Coupons(StarBoxReward),
        _ => Coupons(DailyReward),
    };

    static RegularData Coupons(int amount) => Utilities.ParseRegular(FormattableString.Invariant($"{amount} seasonal_currency"))[0];
}
