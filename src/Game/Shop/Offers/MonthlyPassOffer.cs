using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Shop;

/// <summary>
/// Offers the monthly pass for a day at a time, never beside a special offer and not within thirty days after it was bought. A bought pass is told
/// to the daily rewards, which pay it, with "buy_monthly_pass".
/// </summary>
public sealed class MonthlyPassOffer : Singleton<MonthlyPassOffer>
{
    public const string Id = "monthly_pass";

    static PrivateData Record => SaveManager.playerData.privateData;

    public RecordedOffer Offer { get; private set; } = null!;

    public bool IsActive => Offer.IsRunning;

    /// <summary>What the pass pays: for so many days, such a reward a day.</summary>
    public RegularData Reward => Offer.Row.Rewards[0];

    static RegularData Daily => Utilities.ParseRegular(Instance.Reward.additionalData!)[0];

    /// <summary>What it pays in all.</summary>
    public static RegularData Total => Daily.WithAmount(Daily.amount * Instance.Reward.amount);

    /// <summary>"20 gems daily (30 days)" in two lines.</summary>
    public static string DailyText
        => $"{Phrases.Of("gems_daily", "{0} gems daily").Replace("{0}", Daily.amountString)}\n({Phrases.Of("cooldown_long_d", "(x) days").Replace("(x)", Utilities.AddCommas(Instance.Reward.amount))})";

    protected override void Created()
    {
        Offer = Calendar.Instance.Add(new RecordedOffer(ShopData.Instance.Find(Id)!, r => r.monthlyPassOffers));
        IAPManager.Instance.Deliveries.Add(new(row => row._Id == Id) { Grant = BoughtOffer, Show = Show });
    }

    /// <summary>Offers it, if its time has come.</summary>
    public void RefreshOffers()
    {
        if (IsActive || SpecialOfferManager.Instance.currentActiveOffer != null || !Offer.IsDue || HasBoughtLately) return;
        if (Utilities.CheckRequirements(SaveManager.playerData.publicData.currentRoom, Offer.Row._Requirement)) Offer.Begin();
    }

    bool HasBoughtLately => Record.purchasedIAPs.Exists(p => p.id == Id && TimeManager.Now - p.purchaseDate < TimeSpan.FromDays(Reward.amount));

    static void Show(ShopDataRow row)
    {
        IAPManager.Instance.Deliver(row);
        DailyGoods.Open(row);
    }

    void BoughtOffer(ShopDataRow row)
    {
        Offer.End();
        Utilities.AddRegular(Utilities.ParseRegular($"{Reward.amount} no_ads"));
        DailyGoods.Start("buy_monthly_pass", row);
        WrapperClass.LogEvent("buy_monthlypass", ("Id", row._Id));
    }
}
