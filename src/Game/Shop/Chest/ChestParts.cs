/*
 * Hooks the chest into lists that other code runs: won normal levels fill it, a start step may
 * begin the next one, and the shop gets its card. A purchase arrives through the delivery added
 * here.
 */
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>How the treasure chest joins the levels, the room and the store.</summary>
static class ChestParts
{
    public static void Register(GameApp app)
    {
        WIAPChest.Register(app);
        WIAPChestOpen.Register(app);
        app.Single<LevelNews>().Won.Add(result =>
        {
            if (result.Kind.IsNormal) IAPChest.Instance.Fill();
        });
        app.Single<WonShows>().All.Add(ChestShow.Won);
        Hub.Instance.StartSteps.Add(_ => IAPChest.Instance.Activate());
        var shelf = app.Single<ShopShelf>();
        shelf.UniqueCards["TreasureChest"] = ShopCard.Create<ChestCard>;
        // Between two chests Current is null, so this holds for every chest row.
        shelf.KeepsBack.Add(row => IsChest(row) && IAPChest.Instance.Current?.Id != row._Id);
        app.Single<Managers>().Add(_ => IAPManager.Instance.Deliveries.Add(new(IsChest)
        {
            Grant = row =>
            {
                // Bought ends by saving the game, so the items are granted before it.
                Delivery.GrantItems(row);
                IAPChest.Instance.Bought(row._Id);
            },
            Show = row => Core.windowManager.ShowWindow("Decor/WIAPChestOpen", row),
        }));
    }

    static bool IsChest(ShopDataRow row) => IAPChest.Instance.Rows.Any(r => r.Id == row._Id);
}
