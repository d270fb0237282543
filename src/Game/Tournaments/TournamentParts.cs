using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>The month's ranking, and tournaments.</summary>
static class TournamentParts
{
    public static void Register(GameApp app)
    {
        app.Single<Managers>().Add<TournamentManager>();
        WLeaderboard.Register(app);
        WLeaderboardClaim.Register(app);
        Hub.Instance.Buttons.Add(new("leaderboard", HubSide.Right, 1, "purple", "icon_leaderboard")
        {
            Caption = () => WLeaderboard.MonthName(TimeManager.Instance.currentMonth.ToLowerInvariant()),
            Locked = () => SaveManager.playerData.publicData.currentLevelPlayed < TournamentManager.LEVEL_TO_UNLOCK_LEADERBOARD ? HubButton.UnlockAt(TournamentManager.LEVEL_TO_UNLOCK_LEADERBOARD) : "",
            Pressed = hub =>
            {
                var month = TournamentManager.Instance.GetCurrentLeaderboardSetting();
                hub.OpenAlone("Decor/WLeaderboard", new MonthToShow(month, month != null && TournamentManager.IsOwed(month)));
            },
        });
    }
}
