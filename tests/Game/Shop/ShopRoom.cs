using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shop;

/// <summary>Brings players into the room, where the shop is, and lets them buy.</summary>
static class ShopRoom
{
    public static PrivateData Owned => SaveManager.playerData.privateData;
    public static string? TopWindow => Core.windowManager.currentActiveWindow?.Name;

    public static TestGame Start(Action<PlayerData>? change = null, DateTimeOffset? now = null) => Start(Players.Ada(change), now);

    public static TestGame Start(PlayerData save, DateTimeOffset? now = null)
    {
        var game = TestGame.Start(new() { Save = save, Now = now ?? new TestOptions().Now });
        Enter(game);
        return game;
    }

    /// <summary>Comes into the room, and waits until something greets the player or all is quiet.</summary>
    public static void Enter(TestGame game)
    {
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene && (TopWindow != null || DecorSceneController.Current is { HasCompleteCheckPopup: true }));
        game.Seconds(.5);
    }

    /// <summary>Comes back at another time.</summary>
    public static void EnterAt(TestGame game, DateTimeOffset time)
    {
        game.Clock.Set(time);
        game.Seconds(1.2);
        Enter(game);
    }

    /// <summary>Closes whatever is open.</summary>
    public static void CloseAll(TestGame game)
    {
        Core.windowManager.CloseAllWindow();
        game.Seconds(.5);
    }

    /// <summary>Presses a price, and confirms the payment.</summary>
    public static void Pay(TestGame game, string price)
    {
        game.Click(price);
        game.Click("pay");
        game.Until(() => TopWindow is not "WTestPurchase");
    }
}
