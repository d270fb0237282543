using Parlour.Game.Economy;
using Parlour.Game.Player;

namespace Parlour.Game.Shop;

/// <summary>A chest, how many gems fill it, and what it waits for. Its id is that of a product.</summary>
public sealed record TreasureChestRow(string Id, int Target, IReadOnlyList<string> Requirement);

/// <summary>
/// The treasure chest: each won level adds gems to it, and from half on the player may buy it and gets as many as would fill it. The next one,
/// which is larger, comes a day later.
/// </summary>
public sealed class IAPChest
{
    /// <summary>Gems that a won level adds.</summary>
    public const int FILL_VALUE = 10;

    const int DaysBetween = 1;

    public static IAPChest Instance => GameApp.Current.Single<IAPChest>();

    public IReadOnlyList<TreasureChestRow> Rows { get; } = DataTable<TreasureChestRow>.Load("shop/chests.tsv", r => new(r["id"], r.Int("target"), r.Texts("requirement"))).Rows;

    /// <summary>Gems that came into it since the player last saw it; whoever shows them takes them off.</summary>
    public int Unseen { get; set; }

    static List<TreasureChestOffer> Offers => SaveManager.playerData.privateData.treasureChestOffer;

    static bool IsBought(TreasureChestOffer offer) => offer.purchaseDate > Utilities.TimeStampMinValue;

    /// <summary>The chest that fills now; null between two of them.</summary>
    public TreasureChestRow? Current => Rows.FirstOrDefault(r => OfferOf(r) is { } offer && !IsBought(offer));

    /// <summary>The gems in it.</summary>
    public int Progress => Current is { } row ? OfferOf(row)!.itemCollected : 0;

    public bool IsFull => Current is { } row && Progress >= row.Target;

    public bool CanBuy => Current is { } row && Progress >= row.Target / 2;

    /// <summary>Since it held so many gems it has become half full, and so can be bought, or full.</summary>
    public bool IsNews(int before) => Current is { } row && (before < row.Target / 2 && CanBuy || before < row.Target && IsFull);

    /// <summary>What the player may do with it now.</summary>
    public string Explanation => !CanBuy ? Phrases.Of("treasure_chest_notenough2", "Collect gems to buy them at a great discount!")
        : !IsFull ? Phrases.Of("treasure_chest_min", "You can open this chest now or collect more gems until it’s full!")
        : Phrases.Of("treasure_chest_max", "Treasure Chest is full! Open it to get all the gems you collected!");

    static TreasureChestOffer? OfferOf(TreasureChestRow row) => Offers.Find(o => o.offerID == row.Id);

    /// <summary>Lets the next chest begin, if it is time.</summary>
    public void Activate()
    {
        if (Current != null || Offers.Exists(o => IsBought(o) && IsRecent(o))) return;
        if (Rows.FirstOrDefault(r => OfferOf(r) == null) is not { } next || !Utilities.CheckRequirements(SaveManager.playerData.publicData.currentRoom, next.Requirement)) return;
        Offers.Add(new() { offerID = next.Id });
        SaveManager.SaveGame();
    }

    static bool IsRecent(TreasureChestOffer bought)
    {
        var now = TimeManager.Now;
        // The clock was set back meanwhile.
        if (bought.purchaseDate > now) bought.purchaseDate = now;
        return now - bought.purchaseDate < TimeSpan.FromDays(DaysBetween);
    }

    /// <summary>A level was won.</summary>
    public void Fill()
    {
        if (Current is not { } row || IsFull) return;
        OfferOf(row)!.itemCollected += FILL_VALUE;
        Unseen += FILL_VALUE;
        SaveManager.SaveGame();
    }

    /// <summary>Notes that a chest was bought.</summary>
    public void Bought(string id)
    {
        if (Offers.Find(o => o.offerID == id) is not { } offer) Offers.Add(offer = new() { offerID = id });
        offer.purchaseDate = TimeManager.Now;
        Unseen = 0;
        SaveManager.SaveGame();
    }
}
