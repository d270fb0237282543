/*
 * Shows the treasure chest in its own window, within the shop, and as it opens. All three helpers
 * start over a room with a save made by Filled, so only the number of gems and the window differ.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Gallery.Shop;

/// <summary>The treasure chest.</summary>
static class ChestExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Chest("chest", 90), Chest("chest-low", 40), Chest("chest-full", 150),
        InShop("chest-in-shop", 90), InShop("chest-in-shop-low", 40),
        Opened("chest-opens", 0) with { Times = Exhibit.Every(12, 12) },
        Opened("chest-open", 5),
    ];

    static Exhibit Chest(string name, int gems) => Exhibit.OverRoom(name, game =>
    {
        Core.windowManager.ShowWindow("Decor/WIAPChest");
        game.Seconds(1.6);
    }, Filled(gems));

    /// <summary>
    /// The chest is reached through the Special category here, not through its own window.
    /// </summary>
    static Exhibit InShop(string name, int gems) => Exhibit.OverRoom(name, game =>
    {
        WShop.Open(ShopCategories.Special);
        game.Seconds(1.5);
    }, Filled(gems));

    /// <summary>
    /// With after at 0 the pictures start as the window opens; 5 shows it when the movement has
    /// gone on for a while.
    /// </summary>
    static Exhibit Opened(string name, double after) => Exhibit.OverRoom(name, game =>
    {
        Core.windowManager.ShowWindow("Decor/WIAPChestOpen", ShopData.Instance.Find("treasure_chest_1"));
        game.Seconds(after);
    }, Filled(90));

    /// <summary>
    /// Returns the change to the save and doesn't run it; the exhibit applies it to its player.
    /// </summary>
    static Action<PlayerData> Filled(int gems) => a => a.privateData.treasureChestOffer.Add(new() { offerID = "treasure_chest_1", itemCollected = gems });
}
