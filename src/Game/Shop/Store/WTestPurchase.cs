using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>The product, and who hears that the player has paid, at once, and that the card is gone.</summary>
public sealed record TestPurchase(ShopDataRow Product, Action Paid, Action Closed);

/// <summary>The card that stands in for the store's own.</summary>
public sealed class WTestPurchase : WindowBase
{
    Ui panel;
    TestPurchase purchase = null!;

    public static void Register(GameApp app) => Register<WTestPurchase>(app, "AllScene/WTestPurchase", (w, ui) =>
    {
        w.panel = ui.Panel("Panel", 630, 250, 660, 580);
        w.panel.Ribbon(Phrases.Of("test_purchase", "Test purchase"), Theme.Blue, 500);
    });

    public override void InitWithData(object data)
    {
        purchase = (TestPurchase)data;
        var product = purchase.Product;
        var card = panel.Card("Product", 690, 340, 540, 180, "blue");
        card.Picture(product.Picture, 780, 424, 130, 130).KeepAspect = true;
        card.TextBox(product.Title, 870, 356, 340, 84, Theme.Strong with { Size = 32 });
        card.Text(IAPManager.Instance.GetProductLocalizedPrice(product._Id), 1040, 472, Theme.Heading, width: 320).Object.Name = "price";
        panel.TextBox(Phrases.Of("test_purchase_info", "This is only a test. You get the goods, and nobody gets your money."), 690, 538, 540, 110, Theme.Body);
        panel.Button("cancel", Phrases.Of("cancel", "Cancel"), 822, 738, 250, Theme.Coral);
        panel.Button("pay", Phrases.Of("buy", "Buy"), 1098, 738, 250);
    }

    public override void OnWindowActivated() => StartTask(Calm.GuardDecision());

    protected override void OnButton(string name)
    {
        // First, so that reward points fly to the counters of the window below.
        Close();
        if (name == "pay") purchase.Paid();
    }

    public override void OnWindowClosed() => purchase.Closed();
}
