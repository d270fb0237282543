using Parlour.Game.Economy;
using Parlour.Game.Player;

namespace Parlour.Game.Shop;

/// <summary>Knows what the shop has now. A feature with products of its own names them here.</summary>
public sealed class ShopShelf
{
    public static ShopShelf Instance => GameApp.Current.Single<ShopShelf>();

    /// <summary>Further reasons not to show a product.</summary>
    public List<Predicate<ShopDataRow>> KeepsBack { get; } = [];

    /// <summary>Cards of products that look like no other, by the names in the table: what makes one at a place of the strip.</summary>
    public Dictionary<string, Func<Ui, ShopDataRow, float, float, ShopCard>> UniqueCards { get; } = [];

    static IEnumerable<ShopOffer> Offers => [.. SpecialOfferManager.Instance.allOffers, MonthlyPassOffer.Instance.Offer, .. CashbackOffer.Instance.All];

    /// <summary>What the shop shows, by sections.</summary>
    public IReadOnlyList<IGrouping<ShopCategories, ShopDataRow>> Sections => [.. ShopData.Instance.Rows.Where(IsShown).GroupBy(r => r._Category).OrderBy(g => g.Key)];

    public bool IsShown(ShopDataRow row)
        => row._ShowInShop && HasCard(row) && Sales.Instance.IsOpen(row._Id)
        && (row._PurchasedLimit <= 0 || IAPManager.Instance.TimesBought(row._Id) < row._PurchasedLimit)
        && Utilities.CheckRequirements(SaveManager.playerData.publicData.currentRoom, row._Requirement)
        && OfferOf(row) is null or { IsRunning: true }
        && !KeepsBack.Exists(keeps => keeps(row));

    bool HasCard(ShopDataRow row) => row._Type switch
    {
        ShopTypes.Small or ShopTypes.Normal => true,
        ShopTypes.Unique => UniqueCards.ContainsKey(row._SpecialPrefab),
        _ => false,
    };

    static ShopOffer? OfferOf(ShopDataRow row) => Offers.FirstOrDefault(o => o.Row == row);

    /// <summary>For how long a product is still sold; null if that has no end.</summary>
    public static TimeSpan? TimeLeft(ShopDataRow row) => OfferOf(row)?.Left ?? Sales.Instance.Of(row._Id)?.End - TimeManager.Now;

    /// <summary>Whether the player has enough coins or points. Money is the store's concern.</summary>
    public static bool CanPay(ShopDataRow row)
        => row.IsForMoney || (row.IsForCoins ? CoinsManager.Instance.HasAmount(row._Price) : PointsManager.Instance.HasAmount(row._Price));
}
