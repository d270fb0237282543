using Parlour.Game.Player;

namespace Parlour.Game.Economy;

/// <summary>How often a day each place may show an advertisement; few for some who have paid. A place that is missing has no limit.</summary>
static class AdLimits
{
    static readonly Dictionary<AdsTarget, (int Most, int Few)> Daily = new()
    {
        [AdsTarget.SpinWheel] = (30, 8),
        [AdsTarget.LoginBonus] = (1, 0),
        [AdsTarget.LevelFailed] = (20, 3),
        [AdsTarget.HammerBooster] = (10, 3),
        [AdsTarget.DailyBonus] = (2, 1),
        [AdsTarget.LevelOfTheDay] = (5, 0),
        [AdsTarget.WeeklyEvent] = (10, 0),
        [AdsTarget.CalendarBonus] = (1, 1),
        [AdsTarget.BoosterAdsHelper] = (int.MaxValue, 0),
    };

    public static int Of(AdsTarget target, bool areFew)
        => !Daily.TryGetValue(target, out var limit) ? int.MaxValue : areFew ? limit.Few : limit.Most;
}
