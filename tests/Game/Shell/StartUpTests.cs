using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public class StartUpTests
{
    [Fact]
    public void The_program_starts_on_the_title_and_saves_the_session()
    {
        using var game = TestGame.Start();
        Assert.Equal("title", game.Scene);
        Assert.Equal("Ada", SaveManager.playerData.publicData.playerName);
        var sessions = SaveManager.playerData.todayTotalSession;
        game.Frames(2);
        game.Restart();
        Assert.Equal(sessions + 1, SaveManager.playerData.todayTotalSession);
        Core.Init(null);
        game.Frames(5);
        Assert.Equal("Ada", SaveManager.playerData.publicData.playerName);
    }

    [Fact]
    public void A_damaged_save_is_set_aside_and_the_one_before_it_is_used()
    {
        using var game = TestGame.Start();
        game.Frames(2);
        SaveManager.playerData.privateData.totalCoins = 777;
        SaveManager.SaveGame();
        game.Frames(2);
        SaveManager.SaveGame();
        game.Frames(2);
        game.App.Options.Files.Write("playerData.sav", [1, 2, 3]);
        game.Restart();
        Assert.Equal(777, SaveManager.playerData.privateData.totalCoins);
        Assert.Contains(game.App.Options.Files.List(), f => f.Contains("damaged"));
    }
}
