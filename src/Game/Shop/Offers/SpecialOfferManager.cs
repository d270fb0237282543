using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Shop;

/// <summary>
/// Decides which special offer the shop has, one at a time, each time the player comes into the room. Another one never begins while the monthly
/// pass is offered, nor before the last one has rested.
/// </summary>
public sealed class SpecialOfferManager : Singleton<SpecialOfferManager>
{
    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>In the order of the product table.</summary>
    public IReadOnlyList<RecordedOffer> allOffers { get; private set; } = [];

    /// <summary>The one that runs, or null.</summary>
    public RecordedOffer? currentActiveOffer => allOffers.FirstOrDefault(o => o.IsRunning);

    protected override void Created()
    {
        allOffers = [.. ShopData.Instance.Rows.Where(r => r.Variety == ShopVariety.SpecialOffer)
            .Select(row => Calendar.Instance.Add(new RecordedOffer(row, r => r.specialOffers)))];
        Record.specialOffers.RemoveAll(o => ShopData.Instance.Find(o.offerID) == null);
        IAPManager.Instance.Delivered.Add(BoughtOffer);
    }

    /// <summary>Begins the first offer whose time has come, if none runs.</summary>
    public void ActivateAvailableOffer()
    {
        if (MonthlyPassOffer.Instance.IsActive || currentActiveOffer != null) return;
        allOffers.FirstOrDefault(o => o.IsDue && Utilities.CheckRequirements(SaveManager.playerData.publicData.currentRoom, o.Row._Requirement) && (o.Record != null || HaveOthersRested(o)))?.Begin();
    }

    bool HaveOthersRested(RecordedOffer next)
    {
        var rest = TimeSpan.FromMinutes(next.Row._RestockCooldown);
        return allOffers.All(o => o.Record is not { } shown || TimeManager.Now - shown.lastShown.AddMinutes(o.Row._Duration) >= rest);
    }

    void BoughtOffer(ShopDataRow row)
    {
        if (allOffers.FirstOrDefault(o => o.Row == row)?.Record is not { } record) return;
        record.boughtCount++;
        SaveManager.SaveGame();
        WrapperClass.LogEvent("buy_starter_pack", ("Id", row._Id));
    }
}
