/*
 * Builds a fixed window that needs no data, logs that it was shown, and sends the player on to the
 * shop.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>Tells whoever has watched many advertisements how to be spared them.</summary>
public sealed class WAdsRemoveOffer : WindowBase
{
    public static void Register(GameApp app) => Register<WAdsRemoveOffer>(app, "Decor/WAdsRemoveOffer", (_, ui) =>
    {
        var panel = ui.Panel("Panel", 640, 210, 640, 660);
        panel.Ribbon(Phrases.Of("no_ads", "No ads"), Theme.Coral, 480, 50);
        panel.CloseButton();
        panel.Rays(960, 440, 420);
        panel.Picture("no_ads", 960, 440, 230);
        panel.TextBox(Phrases.Of("ui_no_ads_offer", "No time for ads? With any bundle that wears this sign, the prize comes at once."), 690, 580, 540, 126, Theme.Strong with { Size = 32 });
        panel.Button("shop", Phrases.Of("ui_shop", "Shop"), 960, 782, 300, size: 40, height: 104);
        WrapperClass.LogEvent("Show Offer RemoveAds");
    });

    /// <summary>
    /// The name isn't looked at: a button that arrives here closes the window, and the callback
    /// given to Close opens the shop at the bundles.
    /// </summary>
    protected override void OnButton(string name) => Close(() => WShop.Open(ShopCategories.Bundles));
}
