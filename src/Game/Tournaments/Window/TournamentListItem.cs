/*
 * Shows a rival's row, with an emblem and an arrow if the place would change the player's league.
 * BuildMiddle creates both pictures, and Show sets them from the league now and the one that
 * LeagueAfter gives for the rank.
 */
using Parlour.Game.Online;

namespace Parlour.Game.Tournaments;

/// <summary>A player in a tournament's list.</summary>
sealed record Rival(UserTournamentData Entry, int Rank, TournamentData Tournament)
{
    public bool IsOwn => Entry == Tournament.myTournamentData;
}

/// <summary>A player in a tournament, and the league to which the place leads.</summary>
sealed class TournamentListItem : RankRow<Rival>
{
    Image emblem = null!, arrow = null!;

    protected override void BuildMiddle(Ui row, float x, float y)
    {
        emblem = row.Picture("league_gold", x, y, 88);
        arrow = row.Picture("arrow_up_green", x + 62, y, 40);
    }

    protected override void Show(Rival rival)
    {
        var (entry, rank, tournament) = rival;
        Sign.SpriteName = TournamentTarget.FirstOf(tournament.settings.targets)?.Sign ?? "gold_trophy";
        Show(entry.userId, entry.playerName, entry.progress, rank, TournamentManager.Instance.MedalOf(entry.userId), rival.IsOwn, tournament.PrizeOf(rank));
        // A mini tournament moves nobody: next stays the same as now, which hides emblem and
        // arrow.
        TournamentLeague now = TournamentManager.League, next = tournament.IsMini ? now : TournamentManager.LeagueAfter(now, rank);
        emblem.Object.Active = arrow.Object.Active = next != now;
        emblem.SpriteName = Leagues.Sprite(next);
        // Relies on the enum running from the lowest league to the highest.
        arrow.SpriteName = next > now ? "arrow_up_green" : "arrow_down_red";
    }
}
