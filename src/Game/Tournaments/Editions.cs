using Parlour.Game.Player;

namespace Parlour.Game.Tournaments;

/// <summary>What the record keeps of each edition of a tournament: the points and what was paid. One that comes back with other dates begins anew.</summary>
static class Editions
{
    const int Remembered = 20;

    static List<TournamentEdition> All => SaveManager.playerData.tournaments;

    public static TournamentEdition Of(TournamentSetting tournament)
    {
        if (All.Find(e => IsOf(e, tournament)) is { } known) return known;
        var edition = new TournamentEdition { id = tournament.id, start = tournament.startDate, end = tournament.endDate };
        // Old records don't say when they paid; it counts for the first edition that comes.
        var old = SaveManager.playerData.publicData.tournamentParticipated;
        old.Remove(tournament.id, out edition.paidOnTheWay);
        edition.isPaid = old.Remove(tournament.id + "/");
        All.Add(edition);
        return edition;
    }

    // Its service may put one off a little, or let it last longer.
    static bool IsOf(TournamentEdition edition, TournamentSetting tournament)
        => edition.id == tournament.id && (edition.start == tournament.startDate || edition.start < tournament.endDate && tournament.startDate < edition.end);

    /// <summary>Forgets the oldest. Those that a service still lists would be paid again, so they stay.</summary>
    public static void ForgetOld(IEnumerable<TournamentSetting> listed)
    {
        foreach (var old in All.Where(e => !listed.Any(t => IsOf(e, t))).SkipLast(Remembered).ToList()) All.Remove(old);
    }
}
