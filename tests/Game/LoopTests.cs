using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game;

/// <summary>The way that every player goes, again and again: a level, the room, a new thing for it, the next level.</summary>
public class LoopTests
{
    static PlayerData Record => SaveManager.playerData;
    static Level Level => Level.Current!;

    [Fact]
    public void A_new_player_wins_buys_loses_tries_again_and_finds_all_of_it_the_next_day()
    {
        using var game = TestGame.Start(new TestOptions { FirstStart = true });
        game.Click("play");
        game.Click("name");
        game.Type("Ada");
        game.Click("ok");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1);
        game.HearOut();
        EnterLevel(game);
        while (Level.Outcome == LevelOutcome.Open && Level.Rule.GetMode() != PlayingMode.Bonus) Tap(game);
        game.Until(() => game.CanClick("continue"));
        game.Seconds(1);
        game.Click("continue");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Until(() => game.Text("Pill") == "1 / 3");
        var coins = Record.privateData.totalCoins;
        Assert.InRange(coins, 105, 130);
        Assert.Equal((1, 5), (Record.publicData.currentLevelPlayed, Record.privateData.lives));

        game.Until(() => DialogueManager.Instance.IsShowing);
        game.HearOut();
        game.Click("confirm");
        game.Until(() => DialogueManager.Instance.IsShowing);
        game.HearOut();
        var left = Record.privateData.totalCoins;
        Assert.True(left < coins);

        PlayLevel(game);
        Level.Session.AddMoves(1 - Level.Session.GetMovesCount());
        Tap(game);
        game.Until(() => game.CanClick("quit"));
        game.Click("quit");
        game.Until(() => Core.windowManager.currentActiveWindow?.Name == "WRetryLevel");
        game.Seconds(.5);
        game.Click("play");
        game.Until(() => !Core.isLoadingScene && Core.windowManager.currentActiveWindow == null && SessionController.main?.Level?.Rule.GetMode() == PlayingMode.Wait);
        Assert.Equal(3, Record.privateData.lives);

        game.Restart();
        Assert.Equal("Ada", Record.publicData.playerName);
        Assert.Equal((1, 1, 3, left), (Record.publicData.currentLevelPlayed, Record.privateData.totalStars, Record.privateData.lives, Record.privateData.totalCoins));
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        Assert.False(game.CanClick("Window Marker"));
    }

    static void PlayLevel(TestGame game)
    {
        game.Seconds(3);
        game.Click("play");
        game.Seconds(.5);
        EnterLevel(game);
    }

    static void EnterLevel(TestGame game)
    {
        game.Click("play");
        game.Until(() => game.Scene == "level" && !Core.isLoadingScene && Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        game.Seconds(.5);
        game.HearOut();
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
    }

    static void Tap(TestGame game)
    {
        if (LevelPlayers.Greedy(Level) is { } move) game.Make(move);
        game.Until(() => Level.Rule.GetMode() != PlayingMode.Matching && Level.Rule.GetMode() is PlayingMode.Wait or PlayingMode.Bonus or PlayingMode.YouLose || Level.Outcome != LevelOutcome.Open);
    }
}
