using Parlour.Game.Levels;
using Parlour.Game.Online;
using Parlour.Game.Player;

namespace Parlour.Game.Tournaments;

// The tournaments: which there are, entering them, points and prizes.
public sealed partial class TournamentManager
{
    /// <summary>Levels, counted from 0, from which tournaments can be played.</summary>
    public const int LEVEL_TO_UNLOCK_MINI_TOURNAMENT = 5, LEVEL_TO_UNLOCK_REG_TOURNAMENT = 29;

    const int LastPromoted = 15, FirstDemoted = 36;

    readonly List<TournamentData> all = [];

    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>What the player was paid, by tournament: prizes on the way by its id, and the final one with a stroke after it.</summary>
    static Dictionary<string, int> Paid => SaveManager.playerData.publicData.tournamentParticipated;

    public ITournaments Service { get; set; } = new OnlineTournaments();

    public bool IsInitialized { get; private set; }

    /// <summary>In this run the player was told what is counted beside a level's goals.</summary>
    internal bool HasExplainedCounter { get; set; }

    public Signal<TournamentData> NewTournamentAdded { get; } = new();

    /// <summary>It is over for the player.</summary>
    public Signal<TournamentData> TournamentRemoved { get; } = new();

    /// <summary>Fetches all tournaments with the player's entries; false if nobody keeps any.</summary>
    public void Init(Action<bool>? onComplete = null)
    {
        IsInitialized = false;
        MakeMonths();
        Service.Load().Then(reply =>
        {
            if (!IsAlive) return;
            Forget();
            if (reply is { Error: null, Value: { } settings }) foreach (var (_, setting) in settings) Add(setting);
            IsInitialized = reply.Error == null;
            onComplete?.Invoke(IsInitialized);
        });
    }

    /// <summary>All tournaments are gone; another player begins anew.</summary>
    public void Forget()
    {
        foreach (var old in all.ToArray()) Remove(old);
    }

    void Add(TournamentSetting setting)
    {
        var tournament = new TournamentData(setting);
        all.Add(tournament);
        NewTournamentAdded.Raise(tournament);
        LoadMyProgress(tournament);
        CountParticipants(tournament);
    }

    void Remove(TournamentData tournament)
    {
        if (all.Remove(tournament)) TournamentRemoved.Raise(tournament);
    }

    public TournamentData? GetTournamentData(string id) => all.Find(t => t.settings.id == id);

    /// <summary>Those that the player sees. A small one that runs comes alone, for who has entered it or is new.</summary>
    public IReadOnlyList<TournamentData> GetAllTournamentData()
    {
        // One that is no longer kept holds nobody back from the next.
        var isNew = SaveManager.playerData.publicData.currentLevelPlayed <= LEVEL_TO_UNLOCK_REG_TOURNAMENT && GetTournamentData(Record.miniTournamentJoined) == null;
        if (all.Find(t => t.IsMini && t.IsTournamentOnGoing && (t.HasEntered || isNew)) is { } alone) return [alone];
        return [.. all.Where(t => !t.IsMini || t is { IsTournamentEnded: true, HasEntered: true })];
    }

    /// <summary>Those that count in a normal level; the first one shows there.</summary>
    public IReadOnlyList<TournamentData> Counting
    {
        get
        {
            var level = SaveManager.playerData.publicData.currentLevelPlayed;
            return [.. GetAllTournamentData().Where(t => t is { IsTournamentOnGoing: true, myTournamentData: not null } && level >= FromLevel(t) && (t.HasEntered || t.IsOpen) && IsNewEnough(t))];
        }
    }

    public static int FromLevel(TournamentData tournament) => tournament.IsMini ? LEVEL_TO_UNLOCK_MINI_TOURNAMENT : LEVEL_TO_UNLOCK_REG_TOURNAMENT;

    /// <summary>This program is new enough for it.</summary>
    public static bool IsNewEnough(TournamentData tournament)
        => !Version.TryParse(tournament.settings.androidVersion, out var needed) || Version.Parse(Utilities.GameVersion) >= needed;

    public Reply<UserTournamentData> LoadMyProgress(TournamentData tournament) => Service.ReadOwn(tournament.settings.id).Then(reply =>
    {
        if (reply is not { Error: null, Value: { } entry }) return;
        // Points that haven't reached the service yet aren't lost.
        if (tournament.Progress > entry.progress)
        {
            entry.progress = tournament.Progress;
            Tell(tournament);
        }
        tournament.myTournamentData = entry;
        tournament.Rank();
    });

    Reply<bool> Tell(TournamentData tournament) => Service.Write(tournament.settings.id, "progress", tournament.Progress);

    /// <summary>Asks again for entries that never arrived, and for results.</summary>
    public void LoadWhatIsMissing()
    {
        foreach (var tournament in all.Where(t => t.myTournamentData == null || t is { IsTournamentEnded: true, HasEntered: true, HasResult: false }).ToList()) LoadMyProgress(tournament);
    }

    public Reply<int> CountParticipants(TournamentData tournament) => Service.CountParticipants(tournament.settings.id).Then(reply =>
    {
        if (reply.Error == null) tournament.numOfTournamentParticipants = reply.Value;
    });

    public Reply<IReadOnlyList<UserTournamentData>> LoadRivals(TournamentData tournament) => Service.ReadRivals(tournament.settings.id, tournament.myTournamentData?.room ?? "").Then(reply =>
    {
        if (reply is { Error: null, Value: { } rivals }) tournament.Rank(rivals);
    });

    // What can't be counted isn't asked for.
    static bool CanPay(TournamentData tournament) => tournament.settings.tournamentRequirements?.Cost.All(c => Utilities.GetRegularOwned(c) is var owned && (owned < 0 || owned >= c.amount)) != false;

    public static bool CanEnter(TournamentData tournament)
        => tournament is { HasEntered: false, IsTournamentOnGoing: true, IsOpen: true, HasProgressToJoin: true } && CanPay(tournament);

    /// <summary>Enters it; the price is paid when the player is in.</summary>
    public Reply<UserTournamentData> Enter(TournamentData tournament) => Service.Join(tournament.settings.id).Then(reply =>
    {
        if (reply is not { Error: null, Value: { } entry } || tournament.HasEntered) return;
        Utilities.SubtractRegular(tournament.settings.tournamentRequirements?.Cost ?? [], "tournament");
        tournament.myTournamentData = entry;
        if (tournament.IsMini) Record.miniTournamentJoined = tournament.settings.id;
        SaveManager.SaveGame();
        tournament.Rank();
    });

    /// <summary>What the last won level brought for the tournament, without and with the bonus of furnished rooms; null without a bonus.</summary>
    public (string Sign, int Points, int Total)? LastBonus { get; private set; }

    /// <summary>Counts a won level.</summary>
    public void AddProgressIfConditionMet(LevelResult result)
    {
        LastBonus = null;
        if (!result.Kind.IsNormal) return;
        foreach (var tournament in Counting) AddProgress(tournament);
    }

    void AddProgress(TournamentData tournament)
    {
        var gain = (tournament.CountingTargets ?? []).Where(t => IsConditionMet(t.conditions)).Sum(GetGainedProgress);
        if (gain <= 0) return;
        if (tournament.HasEntered && GetBonusPointValue(gain) is > 0 and var bonus)
        {
            LastBonus ??= (TournamentTarget.FirstOf(tournament.CountingTargets)?.Sign ?? "gold_trophy", gain, gain + bonus);
            gain += bonus;
        }
        tournament.myTournamentData!.progress += gain;
        tournament.Rank();
        Tell(tournament);
    }

    static int PaidOnTheWay(TournamentData tournament) => Math.Max(Paid.GetValueOrDefault(tournament.settings.id), tournament.myTournamentData?.progressClaimed ?? 0);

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
        Paid[tournament.settings.id] = next.Number + 1;
        Utilities.AddRegular(next.Prizes);
        SaveManager.SaveGame();
        Service.Write(tournament.settings.id, "progressClaimed", next.Number + 1);
        return next.Prizes;
    }

    static string Final(TournamentData tournament) => tournament.settings.id + "/";

    /// <summary>The result is there, and the player hasn't taken note of it.</summary>
    public static bool IsOwed(TournamentData tournament) => tournament.HasResult && !tournament.myTournamentData!.hasClaimed && !Paid.ContainsKey(Final(tournament));

    /// <summary>What the end brings: the prize of the rank, and those on the way that were reached and never handed out.</summary>
    public static IReadOnlyList<RegularData> PrizeAtEnd(TournamentData tournament)
        => [.. tournament.PrizeOf(tournament.myTournamentData!.rank), .. tournament.PrizesOnTheWay.Skip(PaidOnTheWay(tournament)).TakeWhile(p => tournament.Progress >= p.Target).SelectMany(p => p.Prizes)];

    /// <summary>Ends a tournament for the player: pays what it still owes and moves the player to another league, once.</summary>
    public TournamentEnd? Finish(TournamentData tournament)
    {
        if (!IsOwed(tournament)) return null;
        var rank = tournament.myTournamentData!.rank;
        var prize = PrizeAtEnd(tournament);
        Paid[Final(tournament)] = rank;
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
