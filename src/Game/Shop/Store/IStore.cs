namespace Parlour.Game.Shop;

/// <summary>Why a purchase came to nothing. The player reads the name.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
}

/// <summary>Where the player pays with money.</summary>
public interface IStore
{
    /// <summary>
    /// Hears of each product that is paid, also of one that was paid when the program ended. Its answer says whether the purchase stands in the
    /// player's record; while it doesn't, the store keeps it, and tells of it again at the next start.
    /// </summary>
    Func<string, bool> Paid { set; }

    /// <summary>The price as the player reads it there, or null.</summary>
    string? PriceOf(string productId);

    /// <summary>Lets the player pay. The answer comes after <see cref="Paid"/> has heard of it; a failure's message names its reason.</summary>
    Reply<string> Buy(ShopDataRow product);
}

/// <summary>Nothing can be paid for.</summary>
public sealed class NoStore : IStore
{
    public Func<string, bool> Paid { set { } }

    public string? PriceOf(string productId) => null;

    public Reply<string> Buy(ShopDataRow product) => Reply<string>.Failed(new(nameof(PurchaseFailureReason.PurchasingUnavailable)));
}
