using Parlour.Game.Foundation;
using Parlour.Game.Shop;

namespace Parlour.Tests.Support;

/// <summary>A store that outlives the program. Everybody can pay at once.</summary>
public sealed class MemoryStore : IStore
{
    Action<Payment> paid = _ => { };

    /// <summary>What was paid for, and not taken yet.</summary>
    public List<Payment> Kept { get; } = [];

    /// <summary>The program ends before the store hears from it.</summary>
    public bool IsDeaf { get; set; }

    public Action<Payment> Paid
    {
        set
        {
            paid = value;
            foreach (var payment in Kept.ToArray()) paid(payment);
        }
    }

    public void Take(Payment payment)
    {
        if (!IsDeaf) Kept.Remove(payment);
    }

    public string? PriceOf(string productId) => null;

    public Reply<string> Buy(ShopDataRow product)
    {
        Pay(product._Id);
        return Reply<string>.Of(product._Id);
    }

    public void Pay(string productId)
    {
        Kept.Add(new(productId, $"receipt {Guid.NewGuid()}"));
        paid(Kept[^1]);
    }
}
