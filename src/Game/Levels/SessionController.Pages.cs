using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

// Pause, new start and the way back to the room.
public sealed partial class SessionController
{
    internal bool WaitsForMove => Level is { Session.isPlaying: true } level && level.Rule.GetMode() == PlayingMode.Wait && !host.IsAnimating;

    public void Pause() => Kind.Pause(this);

    /// <summary>Shows a page over the board while the level waits for a move.</summary>
    public void ShowPage(string page)
    {
        if (!WaitsForMove || paused) return;
        paused = true;
        App.Audio.Play("window_appears");
        host.ShowPage(page);
    }

    /// <summary>Pages come and go.</summary>
    public bool IsTurning => host.IsAnimating;

    /// <summary>Back to the board.</summary>
    public void Continue()
    {
        if (!paused || host.IsAnimating) return;
        paused = false;
        host.ShowPage("Field");
        Level!.Rule.SetMode(PlayingMode.Matching, force: true);
    }

    /// <summary>Back to the board, to the end of its movement.</summary>
    public IEnumerator ContinueWhole()
    {
        yield return Wait.While(() => IsTurning);
        Continue();
        yield return Wait.While(() => IsTurning);
    }

    /// <summary>Begins the level anew, at the price of the first time.</summary>
    public void RestartLevel()
    {
        if (isQuitting) return;
        isQuitting = true;
        Kind.Enter();
        Core.LoadScene(SceneID.Match3Scene, withLoadingScreen: true);
    }

    /// <summary>Leaves the level for the room, where the action runs, or the window opens from which the player came.</summary>
    public void Quit(Action? then = null) => Leave(then ?? (() => { if (Kind.Home() is { Length: > 0 } home) Core.windowManager.ShowWindow(home); }));

    /// <summary>The player leaves a level that isn't over.</summary>
    public void GiveUp()
    {
        LevelRecord.GiveUp(Level!, Kind);
        Quit();
    }

    /// <summary>The player has seen enough of the bonus.</summary>
    public void SkipCompleteBonusAnim() { if (Level != null) Level.Session.bonusSkipped = true; }

    /// <summary>Wins the level; for makers.</summary>
    public void CheatComplete() { if (Settings.cheatActivate) End(rule => rule.Complete()); }

    /// <summary>Lets makers end the level. A paused one goes on first: its time stands still.</summary>
    internal void End(Action<LevelRule> how) { if (Level != null) StartTask(EndOnBoard(Level.Rule, how)); }

    IEnumerator EndOnBoard(LevelRule rule, Action<LevelRule> how)
    {
        yield return ContinueWhole();
        yield return Wait.Until(() => WaitsForMove);
        how(rule);
    }

    void Leave(Action then)
    {
        if (isQuitting) return;
        isQuitting = true;
        SessionInfo.RemoveSavedSession();
        if (Level != null) Level.Session.isPlaying = false;
        Kind.Leave(this, then);
    }

    internal void GoToRoom(Action then) => StartTask(LoadRoom(then));

    // The level may turn out to be unplayable while its own scene is still appearing.
    static IEnumerator LoadRoom(Action then)
    {
        yield return Wait.While(() => Core.isLoadingScene);
        Core.LoadScene(SceneID.DecorScene, withLoadingScreen: true, onLoadComplete: then);
    }

    bool OnBack()
    {
        if (Core.isLoadingScene || host.IsAnimating) return false;
        if (paused) Continue();
        else Pause();
        return true;
    }
}
