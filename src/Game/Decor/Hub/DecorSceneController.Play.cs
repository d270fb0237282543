using Parlour.Game.Board;
using Parlour.Game.Economy;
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
        else
        {
            LevelData.Instance.CurrentLevelType = BuildConfig.LevelType.Normal;
            Open("Decor/WHeadStartBooster");
        }
    }

    // Once a run, until the player has had enough of it.
    bool IsEndNews() => HasWindow("Decor/WMaxLevelNotif") && !Hub.Instance.HasShownEndNews && !SaveManager.playerData.privateData.dontShowMaxLevelNotif && HasPlayedAllLevels;

    void ShowEndNews()
    {
        Hub.Instance.HasShownEndNews = true;
        SaveManager.playerData.privateData.lastMaxLevelReached = LevelData.Instance.CurrentLevelCount;
        SaveManager.SaveGame("private/av");
        Open("Decor/WMaxLevelNotif");
    }

    static bool HasPlayedAllLevels => LevelData.Instance.HasPassedNormalLeveling();

    /// <summary>The player is on the way into a level.</summary>
    public bool isLoadingM3 { get; private set; }

    /// <summary>Starts the next level; for the window before it, once the player has chosen.</summary>
    public void PlayM3()
    {
        if (isLoadingM3 || Core.isLoadingScene) return;
        isLoadingM3 = true;
        RemovePopUpCor();
        Hub.Instance.Later.Clear();
        LevelLaunch.Begin(this);
    }

    /// <summary>The level didn't begin; the room is there again.</summary>
    internal void EndLaunch()
    {
        isLoadingM3 = false;
        TweenInAllUI();
    }
}
