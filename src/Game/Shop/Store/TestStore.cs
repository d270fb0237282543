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
        var isPaid = false;
        Core.windowManager.ShowWindow("AllScene/WTestPurchase", new TestPurchase(product, () =>
        {
            paid(new(product._Id, Guid.NewGuid().ToString()));
            isPaid = true;
        }, () =>
        {
            if (isPaid) reply.Answer(product._Id);
            else reply.Fail(new(nameof(PurchaseFailureReason.UserCancelled)));
        }));
        return reply;
    }
}
