using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Shop;

/// <summary>A product that is cheaper for a day, because another one was bought.</summary>
public sealed class CashbackPromo(ShopDataRow row) : ShopOffer(row)
{
    static List<CashbackPromoData> All => SaveManager.playerData.privateData.cashbackPromoOffer ??= [];

    protected override DateTime? Shown
    {
        get => All.Find(p => p.id == Row._Id)?.startDate;
        set
        {
            All.RemoveAll(p => p.id == Row._Id);
            if (value is { } start) All.Add(new() { id = Row._Id, startDate = start });
            All.Sort((a, b) => a.startDate.CompareTo(b.startDate));
        }
    }
}

/// <summary>Rewards purchases with a cheaper price on something bigger. Several promotions may run at once, one for each product.</summary>
public sealed class CashbackOffer : Singleton<CashbackOffer>
{
    /// <summary>In the order of the product table.</summary>
    public IReadOnlyList<CashbackPromo> All { get; private set; } = [];

    /// <summary>The running one that ends first, or null.</summary>
    public CashbackPromo? Next => All.Where(p => p.IsRunning).MinBy(p => p.Left);

    protected override void Created()
    {
        TakeOver(SaveManager.playerData.privateData);
        All = [.. ShopData.Instance.Rows.Where(r => r.Variety == ShopVariety.CashbackPromo).Select(row => Calendar.Instance.Add(new CashbackPromo(row)))];
        IAPManager.Instance.Delivered.Add(CheckToDeactivateOffer);
    }

    // There used to be a single one.
    static void TakeOver(PrivateData record)
    {
        record.cashbackPromoOffer ??= record.activeCashbackPromo is { } old ? [old] : [];
        record.activeCashbackPromo = null;
        record.cashbackPromoOffer.RemoveAll(p => ShopData.Instance.Find(p.id) is not { Variety: ShopVariety.CashbackPromo });
    }

    /// <summary>Starts what a purchase opens, unless it runs already: another purchase doesn't make it longer. Null if it opens nothing.</summary>
    public CashbackPromo? CheckToActivateOffer(string boughtId)
    {
        if (All.FirstOrDefault(p => p.Row._CashbackFrom == boughtId) is not { } promo) return null;
        if (!promo.IsRunning) promo.Begin();
        return promo;
    }

    void CheckToDeactivateOffer(ShopDataRow bought)
    {
        if (All.FirstOrDefault(p => p.Row == bought) is not { IsRunning: true } promo) return;
        promo.End();
        WrapperClass.LogEvent("Bought CashbackOffer", ("Offer", bought._Id));
    }
}
