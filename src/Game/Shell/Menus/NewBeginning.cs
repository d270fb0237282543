/*
 * Adds a "New beginning" entry to the maker tools that wipes the saved game. The entry calls Ask,
 * which shows a confirmation and hands it ResetGame as the action. ResetGame holds on to the old
 * record, deletes the save, copies a few values into the new record and loads the title scene.
 */
using Parlour.Game.FreeDecor;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Testers can find the game as a new player does. What belongs to the device stays: sound, screen, language and downloads.</summary>
static class NewBeginning
{
    public static void Register(GameApp app) => app.Single<MakerTools>().Buttons.Add(("reset_game", "New beginning", Ask));

    static void Ask() => Core.windowManager.ShowWindow("AllScene/WConfirmation",
        new WConfirmationData("Begin anew?", "All that was won, bought and furnished here will be gone.", ResetGame, plate: Plate.Save));

    static void ResetGame()
    {
        // Must be fetched before the delete, because SaveManager.playerData is read again below as
        // the new record.
        var old = SaveManager.playerData;
        // A new record wipes the preferences.
        var versions = FreeDecorDownloads.Instance.Versions;
        // If the delete fails, the method ends here with nothing copied and no scene change.
        if (!SaveManager.DeleteSaveGame()) return;
        var record = SaveManager.playerData;
        (record.muteMusic, record.muteSound, record.isWindowed, record.disableCustomCursor) = (old.muteMusic, old.muteSound, old.isWindowed, old.disableCustomCursor);
        (record.freeDecorDownloadedId, record.freeDecorLatestDownloadId, record.freeDecorLatestUpdateTimeStamp)
            = (old.freeDecorDownloadedId, old.freeDecorLatestDownloadId, old.freeDecorLatestUpdateTimeStamp);
        FreeDecorDownloads.Instance.Versions = versions;
        record.currentLanguage = old.currentLanguage;
        GameApp.Current.Preferences.SetText("language", old.currentLanguage ?? "");
        SaveManager.SaveGame();
        Core.ReAddAllInternetRequiredManagers();
        Core.LoadScene(SceneID.TitleScene, withLoadingScreen: true);
    }
}
