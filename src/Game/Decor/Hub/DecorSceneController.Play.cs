using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

// The way into the next level.
public sealed partial class DecorSceneController
{
    void Play()
    {
        DialogueTrigger("play_button_clicked");
        if (!LifeManager.Instance.CanPlay) Open("Decor/WMoreLives");
        else if (IsEndNews()) ShowEndNews();
        else Prepare();
    }

    /// <summary>Opens the window before a level, a normal one unless its kind is given.</summary>
    public void Prepare(LevelKind? kind = null)
    {
        LevelData.Instance.Kind = kind;
        Open("Decor/WHeadStartBooster");
        // Its "Play" comes in the place of the one in an event's window.
        if (kind != null) StartTask(Calm.DropStrayTaps());
    }

    // Once a run, until the player has had enough of it.
    bool IsEndNews() => HasWindow("Decor/WMaxLevelNotif") && !Hub.Instance.HasShownEndNews && !SaveManager.playerData.privateData.dontShowMaxLevelNotif && HasPlayedAllLevels;

    void ShowEndNews()
    {
        Hub.Instance.HasShownEndNews = true;
        SaveManager.playerData.privateData.lastMaxLevelReached = LevelData.Instance.CurrentLevelCount;
        SaveManager.SaveGame();
        Open("Decor/WMaxLevelNotif");
    }

    static bool HasPlayedAllLevels => LevelData.Instance.HasPassedNormalLeveling();

    /// <summary>The player is on the way into a level.</summary>
    public bool isLoadingM3 { get; private set; }

    /// <summary>Starts the next level, a normal one unless its kind is given; for the window before it, once the player has chosen.</summary>
    public void PlayM3(LevelKind? kind = null)
    {
        if (isLoadingM3 || Core.isLoadingScene) return;
        LevelData.Instance.Kind = kind;
        isLoadingM3 = true;
        RemovePopUpCor();
        Hub.Instance.Later.Clear();
        Hub.Instance.HadBefore.Clear();
        LevelLaunch.Begin(this);
    }

    /// <summary>The level didn't begin; the room is there again.</summary>
    internal void EndLaunch()
    {
        isLoadingM3 = false;
        TweenInAllUI();
    }
}
