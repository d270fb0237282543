using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>Sells everything for nothing, and says so: a card asks whether to buy, see <see cref="WTestPurchase"/>.</summary>
public sealed class TestStore : IStore
{
    // The card may stay open for as long as the player likes.
    const float Patience = 24 * 60 * 60;

    Action<Payment> paid = _ => { };

    public Action<Payment> Paid { set => paid = value; }

    // Nobody's money is lost with it.
    public void Take(Payment payment) { }

    public string? PriceOf(string productId) => null;

    public Reply<string> Buy(ShopDataRow product)
    {
        var reply = new Reply<string>(Patience);
        PurchaseFailureReason? failure = PurchaseFailureReason.UserCancelled;
        Core.windowManager.ShowWindow("AllScene/WTestPurchase", new TestPurchase(product, () =>
        {
            // While the card was open, the last day of the sale may have ended.
            failure = Sales.Instance.IsOpen(product._Id) ? null : PurchaseFailureReason.ProductUnavailable;
            if (failure == null) paid(new(product._Id, Guid.NewGuid().ToString()));
        }, () =>
        {
            if (failure is { } reason) reply.Fail(new(reason.ToString()));
            else reply.Answer(product._Id);
        }));
        return reply;
    }
}
