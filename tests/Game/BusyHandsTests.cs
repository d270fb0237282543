using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game;

/// <summary>A child taps three times a second, on and on, and rests only where grey buttons say that something is asked.</summary>
public class BusyHandsTests
{
    // What leads on comes first; "Give up" stands before the price of more moves.
    static readonly string[] Buttons = ["continue", "claim", "ok", "pos", "confirm", "giveup", "play", "quit", "close"];

    [Fact]
    public void Who_never_rests_plays_on_all_the_same()
    {
        using var game = TestGame.Start(new TestOptions { FirstStart = true });
        game.Click("play");
        game.Click("name");
        game.Type("Ada");
        game.Click("ok");
        while (SaveManager.playerData.publicData.currentLevelPlayed < 4)
        {
            // With quiet hands it takes as long.
            Assert.InRange(game.App.Time.RealNow, 0, 200);
            if (Core.windowManager.topWindow?.GetAllBelow<Button>(inactive: false).Any(b => b.Grey) == true) game.Seconds(.6);
            Tap(game);
            game.Seconds(.3);
        }
    }

    static void Tap(TestGame game)
    {
        if (DialogueManager.Instance.IsShowing) game.PressWanted();
        else if (Buttons.FirstOrDefault(game.CanClick) is { } button) game.Click(button);
        else if (Move() is { } slot && game.CanClick(slot)) game.Click(slot);
        else game.TapAgain();
    }

    static string? Move() => Level.Current is { } level && level.Rule.GetMode() == PlayingMode.Wait ? LevelPlayers.Greedy(level)?.Way[0].View!.Name : null;
}
