using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.FreeDecor;

namespace Parlour.Game.Shell;

// The way from the title into the room.
public sealed partial class TitleSceneController
{
    // The loading screen opens when the way through the house has nearly ended.
    const float WayIn = 1.25f, LoadsAfter = .7f;

    FrameTask? entry;

    /// <summary>Goes into the room. A second call while the first is under way changes nothing.</summary>
    public void CheckAndLoadDecor()
    {
        if (entry is not { IsDone: false }) entry = StartTask(LoadDecorScene());
    }

    IEnumerator LoadDecorScene()
    {
        App.Platform.Prepare(App.Sprites.PagesOf(LoadingPicture.SpriteGroups));
        yield return LoadData();
        var canProceed = false;
        Core.InitAmazonRequiredManagers(() => canProceed = true);
        yield return Wait.Until(() => canProceed && !Core.isLoadingScene);
        UpdateText();
        var freeRoom = new FreeDecorCheck();
        yield return freeRoom.Run();
        if (!freeRoom.MayEnter) yield break;
        if (!Core.Instance.IsRoomReady())
        {
            OfferOtherRoom();
            yield break;
        }
        // The task ends with the title, or earlier if something else took the player away.
        using var _ = Core.BlockInput(this);
        face.Leave();
        // The story begins in this garden, so a new player stays there.
        var way = DialogueManager.Instance.IsDialogueShown(DialogueID.Game_Opening) ? picture.Enter(WayIn) : null;
        yield return Wait.Seconds(LoadsAfter);
        Core.LoadScene(SceneID.DecorScene, () => way is not { IsDone: false }, withLoadingScreen: way != null);
        yield return Wait.While(() => Core.isLoadingScene);
    }

    // Trying again may fail for ever where there is no network, so the way to the first room stands open, too.
    void OfferOtherRoom() => Core.windowManager.ShowInfo(new(Phrases.Of("dependency_failed", "Connection Failed"), Phrases.Of("dependency_failed_info", "Failed to retrieve data."), Plate.Offline)
    {
        posButtonText = Phrases.Of("try_again", "Try Again"),
        posAction = () => Core.LoadScene(SceneID.TitleScene, withLoadingScreen: true),
        negButtonText = Phrases.Of("living_room", "Living Room"),
        negAction = GoToFirstRoom,
        hasCloseButton = false,
    });

    void GoToFirstRoom()
    {
        RoomAccess.MoveTo(0);
        CheckAndLoadDecor();
    }
}
