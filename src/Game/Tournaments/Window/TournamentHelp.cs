using Parlour.Game.Board;
using Parlour.Game.Events;

namespace Parlour.Game.Tournaments;

/// <summary>What "?" says in a tournament: how to get points where that needs words, and what the leagues are where they count.</summary>
static class TournamentHelp
{
    static (string, string) Climb => ("arrow_up_green", Phrases.Of("ui_league_help_2", "Do well in tournaments and you move up."));
    static (string, string) Better => ("league_sapphire", Phrases.Of("ui_league_help_3", "Higher leagues, better prizes."));

    public static EventHelp Of(TournamentData tournament)
    {
        var counted = TournamentTarget.FirstOf(tournament.settings.targets);
        var rules = Phrases.Of("tournament_rules", "Tournament rules");
        if (tournament.IsPointsCup || counted?.Status == Status.earn_points) return new(rules, [.. Points, .. tournament.IsMini ? [] : (ReadOnlySpan<(string, string)>)[Climb, Better]]);
        return tournament.IsMini
            ? new(rules, (counted?.Sign ?? "gold_trophy", Phrases.Of("ui_tournament_help", "Win levels, and these bring you points.")), ("gold_medal", Phrases.Of("ui_leaderboard_help_2", "The best players win prizes.")))
            : new(Phrases.Of("ui_leagues", "Leagues"), ("league_wooden", Phrases.Of("ui_league_help_1", "There are six leagues, from Wooden to Sapphire.")), Climb, Better);
    }

    // Of the whole text, the lines that begin with a picture.
    static IEnumerable<(string, string)> Points => Phrases.Of("points_cup_help", "").Split('\n').Where(l => l.StartsWith("<sprite", StringComparison.Ordinal))
        .Select(l => (l.Split('=', '>')[1].Trim('"'), l[(l.IndexOf('>') + 1)..].Trim()));
}
