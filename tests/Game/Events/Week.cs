/*
 * Starts a game on a chosen day of one fixed week and carries the player through it with extension
 * methods. InRoom is Enter followed by ComeHome; Play is Begin, a win or a surrender, then
 * ComeHome again, so a test gets the player back in the room with no window open. Nothing is kept
 * here but the starting date: progress is read from the static scene, level and session objects,
 * so a game must be running.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Events;

/// <summary>A player who has won sixty levels goes through a week.</summary>
static class Week
{
    /// <summary>
    /// Day 0 of the count; day 5 is Saturday, 25 April, at ten.
    /// </summary>
    public static readonly DateTimeOffset Monday = new(2026, 4, 20, 10, 0, 0, TimeSpan.Zero);

    /// <summary>In the room on a day of the week, counted from Monday, with all that greets there closed.</summary>
    public static TestGame InRoom(int day, Action<PlayerData>? change = null)
    {
        var game = Enter(day, change);
        game.ComeHome();
        return game;
    }

    /// <summary>On the way into the room.</summary>
    public static TestGame Enter(int day, Action<PlayerData>? change = null)
    {
        // The change runs after the sixty levels are set, so it can override them.
        var game = TestGame.Start(new() { Now = Monday.AddDays(day), Save = Players.Ada(a => { a.publicData.currentLevelPlayed = 60; change?.Invoke(a); }) });
        game.Click("play");
        return game;
    }

    /// <summary>Closes all that greets the player.</summary>
    public static void ComeHome(this TestGame game)
    {
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(.5);
        // Both conditions are needed: a window may still be open when the check is complete, and
        // none may be open while the check goes on.
        while (DecorSceneController.Current is not { HasCompleteCheckPopup: true } || Core.windowManager.currentActiveWindow != null)
        {
            if (Core.windowManager.currentActiveWindow != null) game.Press(Key.Escape);
            if (game.CanClick("ok")) game.Click("ok");
            if (game.CanClick("claim")) game.Click("claim");
            game.Seconds(.5);
        }
    }

    public static void Begin(this TestGame game, string kind)
    {
        DecorSceneController.Current!.PlayM3(game.App.Single<LevelKinds>().Find(kind));
        game.AwaitBoard();
    }

    /// <summary>
    /// The scene's name is not enough; the rule must also wait for a move before a test may act.
    /// </summary>
    public static void AwaitBoard(this TestGame game)
        => game.Until(() => game.Scene == "level" && !Core.isLoadingScene && Level.Current is { } level && level.Rule.GetMode() == PlayingMode.Wait);

    public static void Win(this TestGame game)
    {
        Level.Current!.Rule.Complete();
        // The result comes some time after Complete, and Quit has to wait for it.
        game.Until(() => SessionController.main!.Result != null);
        SessionController.main!.Quit();
    }

    /// <summary>Plays a level to its end and comes home.</summary>
    public static void Play(this TestGame game, string kind, bool wins)
    {
        game.Begin(kind);
        if (wins) game.Win();
        else SessionController.main!.GiveUp();
        game.ComeHome();
    }

    public static void Pass(this TestGame game, TimeSpan time)
    {
        game.Clock.Advance(time);
        // Gives the running game time to notice the new hour.
        game.Seconds(1.5);
    }

    public static bool Shows(this TestGame _, string window) => Core.windowManager.currentActiveWindow?.Name == window;
}
