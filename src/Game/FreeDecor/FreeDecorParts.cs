/*
 * Hooks the free room into the game's start, its windows and the hub's buttons. Register mostly
 * hands over delegates, so the catalogue isn't read here but when one of them first needs it.
 */
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>What the free room brings into the game.</summary>
static class FreeDecorParts
{
    public static void Register(GameApp app)
    {
        // Naming the method on Instance creates the downloads object right now, so GameApp.Current
        // must already be set.
        app.Single<DataResources>().Tables.Add(FreeDecorDownloads.Instance.LoadDownloadedAsset);
        app.Single<RecordTables>().FreeDecorCategories = () => FreeDecorData.freeItemCategoryList;
        // Outside the free room the first test decides and leaves the catalogue unread; inside, an
        // empty catalogue keeps the room from being ready.
        app.Single<Managers>().Add(_ => Core.Instance.IsRoomReady = () => !FreeDecorSceneController.IsHere || FreeDecorData.Instance.allData.Count > 0);
        WFreeDecorShop.Register(app);
        WBuyFreeDecorConfirmation.Register(app);
        WClaimFreeDecor.Register(app);
        WFreeDecorHelp.Register(app);
        WDownloadDecor.Register(app);
        WFreeDecorPromo.Register(app);
        Hub.Instance.StartSteps.Add(MysterySale.Arrive);
        // With |= this step can only switch visits on. The right side is evaluated even if they
        // are on already, so gameConfig must be there by then.
        Hub.Instance.StartSteps.Add(_ => Settings.enableVisitDecor |= Core.gameConfig!.GetSessionConfig().enableVisitDecor || app.Single<GameOptions>().Addresses.Content.Length > 0);
        Hub.Instance.Buttons.Add(SubmitDecor.Button);
        Hub.Instance.Buttons.Add(new("shop_inventory", HubSide.Bottom, 2, "blue", "icon_furniture")
        {
            Caption = () => Phrases.Of("ui_catalogue", "Catalogue"),
            IsShown = () => FreeDecorSceneController.IsHere,
            Window = "Decor/WFreeDecorShop/WFreeDecorShop",
            ClearsScreen = true,
        });
    }
}
