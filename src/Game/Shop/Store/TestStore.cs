using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>Sells everything for nothing, and says so: a card asks whether to buy, see <see cref="WTestPurchase"/>.</summary>
public sealed class TestStore : IStore
{
    // The card may stay open for as long as the player likes.
    const float Patience = 24 * 60 * 60;

    Func<string, bool> paid = _ => false;

    public Func<string, bool> Paid { set => paid = value; }

    public string? PriceOf(string productId) => null;

    public Reply<string> Buy(ShopDataRow product)
    {
        var reply = new Reply<string>(Patience);
        PurchaseFailureReason? failure = PurchaseFailureReason.UserCancelled;
        Core.windowManager.ShowWindow("AllScene/WTestPurchase", new TestPurchase(product, () => failure = paid(product._Id) ? null : PurchaseFailureReason.ProductUnavailable, () =>
        {
            if (failure is { } reason) reply.Fail(new(reason.ToString()));
            else reply.Answer(product._Id);
        }));
        return reply;
    }
}
