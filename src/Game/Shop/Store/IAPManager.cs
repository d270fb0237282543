using System.Globalization;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>
/// Stands between the store and whoever sells something for money. <see cref="BuyIAP"/> is all that a price button has to call. A paid product is
/// written down at once, with its reward points, and stays on the list of what is owed until <see cref="Deliver"/> hands it over; so it arrives
/// exactly once, whenever the program ends.
/// </summary>
public sealed partial class IAPManager : Singleton<IAPManager>
{
    const int POINTS_GAINED_NORMAL = 3, POINTS_GAINED_PREMIUM = 10;

    static readonly Delivery Usual = new(_ => true);

    IStore store = new NoStore();
    bool isBuying;

    /// <summary>Products that come to the player in a way of their own; the first that fits counts.</summary>
    public List<Delivery> Deliveries { get; } = [];

    /// <summary>After a product was handed over, within the same action.</summary>
    public Signal<ShopDataRow> Delivered { get; } = new();

    public IStore Store
    {
        get => store;
        set
        {
            store = value;
            store.Paid = Hear;
        }
    }

    static PrivateData Record => SaveManager.playerData.privateData;

    protected override void Created() => Store = App.Single<GameOptions>().HasTestStore ? new TestStore() : new NoStore();

    /// <summary>Lets the player pay for a product, and shows it. One purchase at a time: presses during one are dropped.</summary>
    /// <param name="closes">The window that makes way for what was bought; by default nothing does.</param>
    public void BuyIAP(string productID, WindowBase? closes = null)
    {
        if (isBuying) return;
        if (ShopData.Instance.Find(productID) is not { IsForMoney: true } row)
        {
            App.Log.Error($"'{productID}' is nothing that is sold for money");
            return;
        }
        isBuying = true;
        Store.Buy(row).Then(answer =>
        {
            isBuying = false;
            if (answer.Error is { } error) Fail(error);
            else if (closes is { IsAlive: true } && !closes.WindowController.isClosing) closes.WindowController.CloseWindow(closedAction: () => WayOf(row).Show(row));
            else WayOf(row).Show(row);
        });
    }

    void Fail(WebRequestError error)
    {
        // Who leaves the scene or the program needs no explanation, and what the store had sold before is on its way already.
        if (App.IsQuitting || Core.isLoadingScene || error.message == nameof(PurchaseFailureReason.DuplicateTransaction)) return;
        var reason = Enum.IsDefined(typeof(PurchaseFailureReason), error.message) ? error.message : nameof(PurchaseFailureReason.Unknown);
        Core.windowManager.ShowInfo(new(Phrases.Of("purchase_failed", "That didn’t work"),
            Phrases.Of("purchase_failed_reason", "The purchase didn’t go through, and nothing was charged. ({0})").Replace("{0}", reason), Plate.Oops) { hasCloseButton = false });
    }

    Delivery WayOf(ShopDataRow row) => Deliveries.Find(d => d.IsFor(row)) ?? Usual;

    /// <summary>Gives a paid product to the player and strikes it off the list of what is owed. Does nothing if it isn't owed any more.</summary>
    public void Deliver(ShopDataRow row)
    {
        if (!Record.unconsumedIAP.Remove(row._Id)) return;
        WayOf(row).Grant(row);
        SaveManager.SaveGame();
        Delivered.Raise(row);
    }

    /// <summary>How often the player has bought a product.</summary>
    public int TimesBought(string productID) => Record.purchasedIAPs.Count(p => p.id == productID);

    /// <summary>The price as the player reads it.</summary>
    public string GetProductLocalizedPrice(string productID)
        => Store.PriceOf(productID) ?? "$ " + (ShopData.Instance.Find(productID)?._Price ?? 0).ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>The reward points that come with a purchase.</summary>
    public int GetPoints(ShopDataRow row, bool usePremiumFormula) => (int)Math.Ceiling(row._Price) * (usePremiumFormula ? POINTS_GAINED_PREMIUM : POINTS_GAINED_NORMAL);
}
