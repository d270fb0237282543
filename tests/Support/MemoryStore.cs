using Parlour.Game.Foundation;
using Parlour.Game.Shop;

namespace Parlour.Tests.Support;

/// <summary>A store in memory, which takes every payment at once.</summary>
public sealed class MemoryStore : IStore
{
    Func<string, bool> paid = _ => false;

    public Func<string, bool> Paid { set => paid = value; }

    public string? PriceOf(string productId) => null;

    public Reply<string> Buy(ShopDataRow product) => Report(product._Id) ? Reply<string>.Of(product._Id) : Reply<string>.Failed(new("ProductUnavailable"));

    /// <summary>Tells of a paid product; true if it was written down.</summary>
    public bool Report(string productId) => paid(productId);
}
