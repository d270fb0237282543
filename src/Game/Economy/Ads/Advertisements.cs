using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>
/// Advertisements that the player watches for a reward. No network sends any yet: a card of the game's own stands in, see
/// <see cref="WAdvertisement"/>. Offer one only while <see cref="IsAdReady"/>, which asks and changes nothing.
/// </summary>
public sealed class Advertisements : Singleton<Advertisements>
{
    /// <summary>What the makers hear of one that was granted at a place. Who has more to tell does it there.</summary>
    static readonly Dictionary<AdsTarget, string> Reports = new()
    {
        [AdsTarget.SpinWheel] = "Watch FortuneWheel Ad",
        [AdsTarget.HammerBooster] = "Watch Ads BoosterHammer",
        [AdsTarget.StarBox] = "Watch StarBox Ad",
        [AdsTarget.DailyBonus] = "Complete DailyLogin Video",
        [AdsTarget.LevelOfTheDay] = "Watch LOTD ad",
        [AdsTarget.WeeklyEvent] = "Watch weekly event ad",
        [AdsTarget.LevelCompleteBonus] = "Watch LevelComplete Ad",
        [AdsTarget.BoosterAdsHelper] = "Watch Booster Ads",
        [AdsTarget.FreeDecorPromo] = "Watch FreeDecorPromo Ad",
    };

    static List<int> Watched => SaveManager.playerData.privateData.limitAdsBonusCounter;

    /// <summary>There are none at all. The program's settings decide at the start.</summary>
    public bool disableAllAds { get; set; }

    /// <summary>The player has paid, or won some days, not to be bothered by any.</summary>
    public static bool NoAdsStatus => SaveManager.playerData.privateData is var r && (r.noAdsStatus || r.temporaryNoAdsEndDate > TimeManager.Now);

    /// <summary>There are fewer for a player who has paid; but whoever is spared them gets what the others get for theirs.</summary>
    public static bool AreFew => Core.IsSpenderBaseOnStatus && !NoAdsStatus;

    protected override void Created() => disableAllAds = App.SingleOrNone<GameOptions>() is { HasAds: false };

    /// <summary>How many the player may still watch today at a place.</summary>
    public int AdsAvailableCount(AdsTarget target) => AdLimits.Of(target, AreFew) - Watched[(int)target];

    public bool IsAdReady(AdsTarget target) => !disableAllAds && AdsAvailableCount(target) > 0;

    /// <summary>Asks whether the player wants to watch one, and shows it after a yes. Who is spared them has nothing to be asked.</summary>
    public void OfferAd(AdsTarget target, string title, string question, Action granted)
    {
        if (NoAdsStatus) ShowAd(target, granted);
        else Core.windowManager.ShowWindow("AllScene/WAdsConfirmation", new WConfirmationData(title, question, () => ShowAd(target, granted)));
    }

    /// <summary>
    /// Shows one; who is spared them gets the reward at once, as often a day as everybody. Exactly one of the actions runs, once, when it is
    /// gone: the first if it was watched to its end, the other if it was closed, or none was ready.
    /// </summary>
    public void ShowAd(AdsTarget target, Action granted, Action? declined = null)
    {
        if (!IsAdReady(target))
        {
            declined?.Invoke();
            return;
        }
        if (NoAdsStatus)
        {
            Grant(target, granted);
            return;
        }
        Core.windowManager.ShowWindow("AllScene/WAdvertisement", (Action<bool>)(watched =>
        {
            if (!watched)
            {
                Decline(declined);
                return;
            }
            SaveManager.playerData.privateData.adsViewed++;
            Grant(target, granted);
        }));
    }

    static void Grant(AdsTarget target, Action granted)
    {
        Watched[(int)target]++;
        SaveManager.SaveGame();
        if (Reports.TryGetValue(target, out var report)) WrapperClass.LogEvent(report);
        granted();
    }

    void Decline(Action? declined)
    {
        // Who leaves the scene or the program needs no explanation.
        if (App.IsQuitting || Core.isLoadingScene) declined?.Invoke();
        else Core.windowManager.ShowInfo(new("", Phrases.Of("wait_ads_until_complete", "Watch the ad until it’s complete to get your reward.")), declined);
    }
}
