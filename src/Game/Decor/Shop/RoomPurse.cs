/*
 * Bundles a currency's panel type, icon and payment reason with delegates that read and charge its
 * manager, so that the shop needn't know which currency applies.
 */
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>What a room's furniture is paid with: coins, or coupons in the room of a season.</summary>
sealed record RoomPurse(GlobalPanelType Type, string Icon, string Action, Func<double> Total, Func<double, string, bool> Pay)
{
    /// <summary>
    /// The lambdas fetch the manager at each call, so these records can be built before either
    /// manager exists.
    /// </summary>
    static readonly RoomPurse
        Coins = new(GlobalPanelType.Money, "money", "buy_decor", () => CoinsManager.Instance.GetTotalValue(), (price, why) => CoinsManager.Instance.TrySubtract(price, true, why)),
        Coupons = new(GlobalPanelType.SeasonalCurrency, "seasonal_coupon", "buy_seasonal_decor",
            () => SeasonalCurrencyManager.Instance.GetTotalValue(), (price, why) => SeasonalCurrencyManager.Instance.TrySubtract(price, true, why));

    public static RoomPurse Current => ClientRoomData.Instance.isSeasonalRoom ? Coupons : Coins;

    public bool Has(double price) => Total() >= price;
    public bool TryPay(double price) => Pay(price, Action);
}
