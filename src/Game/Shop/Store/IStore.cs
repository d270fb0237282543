namespace Parlour.Game.Shop;

/// <summary>Why a purchase came to nothing. The player reads the name.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
}

/// <summary>A product that is paid for. No two payments have the same receipt.</summary>
public sealed record Payment(string ProductId, string Receipt);

/// <summary>Where the player pays with money.</summary>
public interface IStore
{
    /// <summary>Hears of each payment, and at every start again of those that nobody has taken.</summary>
    Action<Payment> Paid { set; }

    /// <summary>The purchase stands in the saved game, so the store need not keep the payment any longer.</summary>
    void Take(Payment payment);

    /// <summary>The price as the player reads it there, or null.</summary>
    string? PriceOf(string productId);

    /// <summary>Lets the player pay. The answer comes after <see cref="Paid"/> has heard of it; a failure's message names its reason.</summary>
    Reply<string> Buy(ShopDataRow product);
}

/// <summary>Nothing can be paid for.</summary>
public sealed class NoStore : IStore
{
    public Action<Payment> Paid { set { } }

    public void Take(Payment payment) { }

    public string? PriceOf(string productId) => null;

    public Reply<string> Buy(ShopDataRow product) => Reply<string>.Failed(new(nameof(PurchaseFailureReason.PurchasingUnavailable)));
}
