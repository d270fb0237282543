/*
 * Leads from an ended tournament to its present or, without a prize, straight to the league
 * window.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>What follows a tournament: its present, and then the league.</summary>
static class TournamentResult
{
    public static void Show(TournamentData tournament)
    {
        if (!TournamentManager.IsOwed(tournament)) return;
        // The present's window calls Finish itself, so only the branch without a prize does it
        // here.
        if (TournamentManager.PrizeAtEnd(tournament).Count > 0) Core.windowManager.ShowWindow("Decor/WOpenTournamentPrize", tournament);
        else ShowLeague(TournamentManager.Instance.Finish(tournament));
    }

    /// <summary>
    /// Also called by WOpenTournamentPrize when it closes. A null end or a mini tournament shows
    /// nothing.
    /// </summary>
    public static void ShowLeague(TournamentEnd? end)
    {
        if (end is { IsMini: false }) Core.windowManager.ShowWindow("Decor/WLeagueInfo", end);
    }
}
