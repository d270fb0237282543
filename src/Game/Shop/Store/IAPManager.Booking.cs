using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

// What is written down of a purchase.
public sealed partial class IAPManager
{
    // False for a product that this program doesn't know: a newer one may.
    bool Book(string productID)
    {
        if (ShopData.Instance.Find(productID) is not { } row)
        {
            App.Log.Warn($"The paid product '{productID}' is unknown; it stays with the store");
            return false;
        }
        CountFirstDay();
        Record.unconsumedIAP.Add(productID);
        Record.purchasedIAPs.Add(new() { id = productID, purchaseDate = TimeManager.Now });
        Record.moneySpent += row._Price;
        SaveManager.SaveGame();
        WrapperClass.LogEvent("Purchase Success");
        EventBus.Instance.TriggerEvent("add_currency_points", new EventBusData.PointsManagerAddData(GetPoints(row, Core.IsPremiumUser), UseAnimation: true));
        return true;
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
