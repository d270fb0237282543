using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>
/// How paid products of a kind come to the player. A feature with a way of its own adds it to <see cref="IAPManager.Deliveries"/>; everything else
/// is the player's at once, and a window says thank you.
/// </summary>
/// <param name="IsFor">Whether a product goes this way.</param>
public sealed record Delivery(Func<ShopDataRow, bool> IsFor)
{
    /// <summary>
    /// Gives what was paid for, within the action that strikes it off the list of what is owed.
    /// </summary>
    public Action<ShopDataRow> Grant { get; init; } = row => GrantItems(row);

    /// <summary>Shows it to whoever has just paid; sooner or later that calls <see cref="IAPManager.Deliver"/>.</summary>
    public Action<ShopDataRow> Show { get; init; } = row => Thank(row, isLate: false);

    /// <summary>Says thank you. What is late was paid for earlier, and never arrived.</summary>
    public static void Thank(ShopDataRow row, bool isLate) => Core.windowManager.ShowWindow("Decor/WPurchaseSuccess", new WPurchaseSuccessData(row, isLate));

    /// <summary>Gives a product's items, which fly from its pictures if any show.</summary>
    public static void GrantItems(ShopDataRow row, params IReadOnlyList<SceneObject> pictures)
    {
        if (row._NoAds) SaveManager.playerData.privateData.noAdsStatus = true;
        if (pictures.Count > 0) Utilities.AddRegular(row.Rewards, pictures);
        else Utilities.AddRegular(row.Rewards);
    }
}
