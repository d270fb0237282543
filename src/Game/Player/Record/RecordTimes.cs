namespace Parlour.Game.Player;

/// <summary>
/// The times in the record that go by the game clock: since when something counts, and until when something lasts. They are corrected together
/// when the clock was wrong. Dates of the calendar, such as the end of a week, aren't among them.
/// </summary>
public static class RecordTimes
{
    public delegate void Change(ref DateTime time);

    /// <summary>Times at which something happened.</summary>
    public static void Starts(PlayerData record, Change change)
    {
        var data = record.privateData;
        Visit(ref record.lastShowInterstitial);
        Visit(ref record.freeDecorVisitUploadTime);
        Visit(ref data.firstDayPlayed);
        Visit(ref data.lastClosedApp);
        Visit(ref data.appLastInactive);
        Visit(ref data.lastTimeLivesChanged);
        Visit(ref data.lastDailyBonusShowed);
        Visit(ref data.lastLoginBonusIncrease);
        var spin = data.fortuneWheelData.LastSpin;
        Visit(ref spin);
        data.fortuneWheelData.LastSpin = spin;
        if (data.weeklyEventProgress is { } weekend) Visit(ref weekend.lastTimeCharged);
        foreach (var timer in data.cooldowns) Visit(ref timer.startDate);
        foreach (var purchase in data.purchasedIAPs) Visit(ref purchase.purchaseDate);
        foreach (var chest in data.treasureChestOffer) Visit(ref chest.purchaseDate);
        foreach (var item in data.dailyRewards.Values) Visit(ref item.lastClaim);
        foreach (var offer in data.specialOffers.Concat(data.monthlyPassOffers))
        {
            Visit(ref offer.lastShown);
            Visit(ref offer.greeted);
        }
        foreach (var promo in data.cashbackPromoOffer ?? []) Visit(ref promo.startDate);
        if (data.activeCashbackPromo is { } old) Visit(ref old.startDate);

        void Visit(ref DateTime time)
        {
            if (IsSet(time)) change(ref time);
        }
    }

    /// <summary>Times at which something ends. Always as many, in the same order.</summary>
    public static void Ends(PlayerData record, Change change)
    {
        var data = record.privateData;
        var endless = data.infiniteLife;
        change(ref data.infiniteLife);
        // Endless lives last as long as before.
        if (IsSet(data.infiniteLifeStart)) data.infiniteLifeStart = Moved(data.infiniteLifeStart, data.infiniteLife - endless);
        change(ref data.temporaryNoAdsEndDate);
        change(ref data.boosterShopProgress.resetDate);
        change(ref data.timeToShowFreeDecorPromo);
    }

    /// <summary>A damaged record may hold any time; none is moved out of what there is.</summary>
    public static DateTime Moved(DateTime time, TimeSpan by) => new(Math.Clamp(time.Ticks + by.Ticks, 0, DateTime.MaxValue.Ticks), time.Kind);

    public static bool IsSet(DateTime time) => time > Utilities.TimeStampMinValue;
}
