using Parlour.Game.Player;

namespace Parlour.Game.Tournaments;

// What tournaments pay: on the way, and at the end.
public sealed partial class TournamentManager
{
    const int LastPromoted = 15, FirstDemoted = 36;

    static int PaidOnTheWay(TournamentData tournament) => Math.Max(tournament.Kept.paidOnTheWay, tournament.myTournamentData?.progressClaimed ?? 0);

    /// <summary>The next prize on the way, and how many came before it; null if there are no more.</summary>
    public static (int Number, int Target, IReadOnlyList<RegularData> Prizes)? NextPrize(TournamentData tournament)
    {
        var (prizes, number) = (tournament.PrizesOnTheWay, PaidOnTheWay(tournament));
        return number < prizes.Count ? (number, prizes[number].Target, prizes[number].Prizes) : null;
    }

    /// <summary>Pays the next prize on the way if it is reached; nothing otherwise.</summary>
    public IReadOnlyList<RegularData> TakeNextPrize(TournamentData tournament)
    {
        if (!tournament.HasEntered || NextPrize(tournament) is not { } next || tournament.Progress < next.Target) return [];
        tournament.Kept.paidOnTheWay = next.Number + 1;
        Utilities.AddRegular(next.Prizes);
        SaveManager.SaveGame();
        Service.Write(tournament.settings.id, "progressClaimed", next.Number + 1);
        return next.Prizes;
    }

    /// <summary>The result is there, and the player hasn't taken note of it.</summary>
    public static bool IsOwed(TournamentData tournament) => tournament.HasResult && !tournament.myTournamentData!.hasClaimed && !tournament.Kept.isPaid;

    /// <summary>What the end brings: the prize of the rank, and those on the way that were reached and never handed out.</summary>
    public static IReadOnlyList<RegularData> PrizeAtEnd(TournamentData tournament)
        => [.. tournament.PrizeOf(tournament.myTournamentData!.rank), .. tournament.PrizesOnTheWay.Skip(PaidOnTheWay(tournament)).TakeWhile(p => tournament.Progress >= p.Target).SelectMany(p => p.Prizes)];

    /// <summary>Ends a tournament for the player: pays what it still owes and moves the player to another league, once.</summary>
    public TournamentEnd? Finish(TournamentData tournament)
    {
        if (!IsOwed(tournament)) return null;
        var rank = tournament.myTournamentData!.rank;
        var prize = PrizeAtEnd(tournament);
        tournament.Kept.isPaid = true;
        var before = League;
        var after = tournament.IsMini ? before : LeagueAfter(before, rank);
        Record.currentLeague = after.ToString();
        if (tournament.settings.id == Record.miniTournamentJoined) Record.miniTournamentJoined = "";
        Utilities.AddRegular(prize);
        SaveManager.SaveGame();
        Service.Write(tournament.settings.id, "hasClaimed", 1);
        Remove(tournament);
        return new(rank, prize, before, after, tournament.IsMini);
    }

    /// <summary>The player's.</summary>
    public static TournamentLeague League => Enum.TryParse<TournamentLeague>(Record.currentLeague, out var league) && Enum.IsDefined(league) ? league : TournamentLeague.Wooden;

    /// <summary>The league that a final rank leads to.</summary>
    public static TournamentLeague LeagueAfter(TournamentLeague league, int rank)
        => (TournamentLeague)Math.Clamp((int)league + (rank is > 0 and <= LastPromoted ? 1 : rank >= FirstDemoted ? -1 : 0), (int)TournamentLeague.Wooden, (int)TournamentLeague.Sapphire);
}

/// <summary>How a tournament ended for the player. The prize is paid.</summary>
public sealed record TournamentEnd(int Rank, IReadOnlyList<RegularData> Prize, TournamentLeague Before, TournamentLeague After, bool IsMini);
