using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

// What is written down of a purchase.
public sealed partial class IAPManager
{
    // The store keeps the payment until the purchase is saved, and tells of it again if the program ends before.
    void Hear(Payment payment)
    {
        if (ShopData.Instance.Find(payment.ProductId) is not { } row)
        {
            // A newer program may know it.
            App.Log.Warn($"The paid product '{payment.ProductId}' is unknown; it stays with the store");
            return;
        }
        if (!IsBooked(payment)) Book(row, payment.Receipt);
        SaveManager.SavePerformed += Saved;
        SaveManager.SaveGame();

        void Saved(PlayerData atStart)
        {
            SaveManager.SavePerformed -= Saved;
            // A record that came from another machine meanwhile knows nothing of it.
            if (IsBooked(payment)) Store.Take(payment);
        }
    }

    static bool IsBooked(Payment payment) => Record.purchasedIAPs.Exists(p => p.receipt == payment.Receipt);

    void Book(ShopDataRow row, string receipt)
    {
        CountFirstDay();
        Record.unconsumedIAP.Add(row._Id);
        Record.purchasedIAPs.Add(new() { id = row._Id, purchaseDate = TimeManager.Now, receipt = receipt });
        Record.moneySpent += row._Price;
        WrapperClass.LogEvent("Purchase Success");
        EventBus.Instance.TriggerEvent("add_currency_points", new EventBusData.PointsManagerAddData(GetPoints(row, Core.IsPremiumUser), UseAnimation: true));
    }

    static void CountFirstDay()
    {
        if (Record.purchasedIAPs.Count > 0 || Record.daysPlayedFirstPurchase != 0) return;
        var day = (TimeManager.Now - Record.firstDayPlayed).Days + 1;
        if (day <= 0) return;
        Record.daysPlayedFirstPurchase = day;
        WrapperClass.LogEvent("First Purchase Made", ("day", day));
    }

    /// <summary>What was paid for and never arrived. An unknown product stays on the list: a newer program may know it.</summary>
    public IReadOnlyList<ShopDataRow> Owed
    {
        get
        {
            foreach (var id in Record.unconsumedIAP.Where(id => ShopData.Instance.Find(id) == null)) App.Log.Once($"The product '{id}' is paid for, but unknown");
            return [.. Record.unconsumedIAP.Select(ShopData.Instance.Find).OfType<ShopDataRow>()];
        }
    }
}
