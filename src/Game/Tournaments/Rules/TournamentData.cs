using Parlour.Game.Online;
using Parlour.Game.Player;

namespace Parlour.Game.Tournaments;

/// <summary>One tournament: its settings, the player's entry and the rivals.</summary>
public sealed class TournamentData(TournamentSetting settings)
{
    const string Mini = "mini_tournament";

    public TournamentSetting settings { get; } = settings;

    /// <summary>The player's entry; null until it is known.</summary>
    public UserTournamentData? myTournamentData { get; internal set; }

    /// <summary>All in the player's room with the player, the best first.</summary>
    public IReadOnlyList<UserTournamentData> participantRank { get; private set; } = [];

    /// <summary>-1 while nobody has counted them.</summary>
    public int numOfTournamentParticipants { get; internal set; } = -1;

    static DateTime Now => TimeManager.Now;

    public bool IsMini => settings.id.Contains(Mini, StringComparison.Ordinal);
    public bool IsPointsCup => settings.type == "designer";
    public bool IsSeasonal => settings.tournamentPrizes?.FirstOrDefault()?.prizes?.Any(p => p?.Contains("seasonal", StringComparison.Ordinal) == true) == true;

    public bool IsTournamentInCountdown => settings.countdownStartDate <= Now && Now <= settings.startDate;
    public bool IsTournamentOnGoing => settings.startDate <= Now && Now <= settings.endDate;
    public bool IsTournamentEnded => settings.endDate < Now;
    public bool IsActive => settings.countdownStartDate <= Now && Now <= settings.endDate;

    /// <summary>The time to enter is over, and the tournament isn't.</summary>
    public bool IsTournamentClosed => settings.closeDate != settings.endDate && settings.closeDate < Now;
    public TimeSpan CountdownTournamentTimeLeft => settings.startDate - Now;
    public TimeSpan TournamentTimeLeft => settings.endDate - Now;
    public bool IsMaxParticipantExceeded => settings.maxParticipant != -1 && numOfTournamentParticipants >= settings.maxParticipant;

    /// <summary>Who hasn't entered still can.</summary>
    public bool IsOpen => !IsTournamentClosed && !IsMaxParticipantExceeded;

    public bool HasEntered => !string.IsNullOrEmpty(myTournamentData?.room);

    /// <summary>The final rank is known.</summary>
    public bool HasResult => IsTournamentEnded && HasEntered && myTournamentData!.rank > 0;

    /// <summary>What counts for this player now: the way in, or the way up.</summary>
    public List<TournamentTarget>? CountingTargets => HasEntered ? settings.targets : settings.tournamentRequirements?.tournamentTargetRequirements;

    /// <summary>What the player's record keeps of it.</summary>
    internal TournamentEdition Kept => Editions.Of(settings);

    /// <summary>The service knows all points.</summary>
    internal bool IsTold { get; set; } = true;

    /// <summary>The answer to "Enter" was lost, so only the service knows whether the player is in.</summary>
    internal bool MayBeIn { get; set; }

    public int Progress => myTournamentData?.progress ?? 0;

    /// <summary>Something must be done before one may enter.</summary>
    public bool HasTask => settings.progressRequiredToJoin > 0;

    public bool HasProgressToJoin => Progress >= settings.progressRequiredToJoin;

    /// <summary>Sorts everybody anew, with the player's own entry as it is now.</summary>
    internal void Rank(IEnumerable<UserTournamentData?>? rivals = null)
    {
        var mine = myTournamentData;
        var others = (rivals ?? participantRank).OfType<UserTournamentData>().Where(p => p != mine && (string.IsNullOrEmpty(p.userId) || p.userId != mine?.userId));
        var order = (HasEntered && !HasResult ? others.Prepend(mine!) : others).OrderByDescending(p => p.progress).ToList();
        // The final rank holds, whatever the points say.
        if (HasResult) order.Insert(Math.Min(mine!.rank - 1, order.Count), mine);
        participantRank = order;
    }

    static string League => SaveManager.playerData.privateData.currentLeague;

    /// <summary>What the player's league receives of a prize, in percent.</summary>
    int Share => settings.rewardReduceRate?.TryGetValue(League, out var percent) == true && percent > 0 ? percent : 100;

    /// <summary>Prizes as the player's league receives them. A piece stays at least one; times aren't cut.</summary>
    public IReadOnlyList<RegularData> ForLeague(IReadOnlyList<RegularData> prizes)
        => [.. prizes.Select(p => p.type == RegularType.InfiniteLife ? p : p.WithAmount((int)Math.Max(1, (long)p.amount * Share / 100)))];

    public IReadOnlyList<RegularData> PrizeOf(int rank) => ForLeague(TournamentPrize.For(rank, settings.tournamentPrizes));

    /// <summary>Those on the way through a points cup, with the points they ask for.</summary>
    public IReadOnlyList<(int Target, IReadOnlyList<RegularData> Prizes)> PrizesOnTheWay
        => [.. (IsPointsCup ? settings.tournamentProgressPrizes ?? [] : []).Where(p => p is { Target: > 0 }).Select(p => (p.Target, ForLeague(PrizeTexts.Read(p.prizes)))).Where(p => p.Item2.Count > 0)];
}
