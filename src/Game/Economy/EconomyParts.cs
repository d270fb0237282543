/*
 * Hooks the economy into the game's shared registries in one pass: managers, reward kinds,
 * requirements, a reminder, the makers' tools and windows. Most of what is registered is a
 * function that looks up its manager when it is called, so it reads the state of that moment.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>What the economy brings into the game.</summary>
static class EconomyParts
{
    /// <summary>
    /// 366 days in minutes, 527,040; the most that the endless lives tool grants at once.
    /// </summary>
    const int MostMinutes = 60 * 24 * 366;

    static readonly Color Gain = "#A6EE6B";

    public static void Register(GameApp app)
    {
        var managers = app.Single<Managers>();
        managers.Add<CoinsManager>();
        managers.Add<GemsManager>();
        managers.Add<SeasonalCurrencyManager>();
        managers.Add<PointsManager>();
        managers.Add<LifeManager>();
        var rewards = app.Single<RewardKinds>();
        rewards.Register(new CurrencyReward<CoinsManager>(RegularType.Money));
        rewards.Register(new CurrencyReward<GemsManager>(RegularType.Gem));
        rewards.Register(new CurrencyReward<SeasonalCurrencyManager>(RegularType.SeasonalCurrency));
        rewards.Register(new NoAdsReward());
        rewards.Register(new LivesReward());
        rewards.Register(new InfiniteLifeReward());
        rewards.Travels.Add(FlyTo.Reward);
        // The place is in the world and the tooltip wants it on the screen, hence the conversion.
        rewards.Gained.Add((text, place) => TooltipManager.Instance.ShowGotSomethingText(text, app.Camera.WorldToScreen(place), Gain, showDuration: 4));

        var requirements = app.Single<Requirements>();
        // Fails during infinite life, whatever the count; otherwise the row's condition is tested
        // against the current lives.
        requirements.Register("energy_count", r => !LifeManager.Instance.IsInfiniteLife && r.Holds(LifeManager.Instance.CurrentLives));
        // These two ask the same whatever value they are given.
        requirements.Register("noads_status", _ => !Advertisements.NoAdsStatus);
        // None has no entry in AdLimits, so its limit is int.MaxValue, and in practice this asks
        // only whether advertisements are disabled.
        requirements.Register("ads_available", _ => Advertisements.Instance.IsAdReady(AdsTarget.None));

        Reminders.Instance.Add(new(LocalNotificationID.LifeFull, "notif_lifefull", () => LifeManager.Instance.UntilFull));

        var tools = app.Single<MakerTools>();
        tools.Amounts.Add(("Money", "1000", amount => CoinsManager.Instance.Add(amount, useAnimation: true)));
        tools.Amounts.Add(("Coupon", "", amount => SeasonalCurrencyManager.Instance.Add(Math.Truncate(amount), useAnimation: true)));
        tools.Amounts.Add(("gem", "", amount => GemsManager.Instance.Add(Math.Truncate(amount), useAnimation: true)));
        // Goes through the event that PointsManager listens to; a premium user gets three times
        // the amount, so 10 becomes 30.
        tools.Amounts.Add(("points", "", amount => EventBus.Instance.TriggerEvent("add_currency_points", new EventBusData.PointsManagerAddData(MakerTools.Whole(Core.IsPremiumUser ? amount * 3 : amount), UseAnimation: true))));
        // Clamped before the cast, so a negative entry gives 0 and a huge one can't overflow the
        // int.
        tools.Amounts.Add(("endless lives", "60", minutes => LifeManager.Instance.AddInfiniteLife((int)Math.Clamp(minutes, 0, MostMinutes))));

        WMoreLives.Register(app);
        // Advertisements opens this window and the next by their path names.
        WAdvertisement.Register(app);
        WAdsConfirmation.Register(app);
        WClaimReward.Register(app);
    }
}
