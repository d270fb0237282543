using Parlour.Game.Levels;
using Parlour.Game.Online;
using Parlour.Game.Player;

namespace Parlour.Game.Tournaments;

// The tournaments: which there are, entering them, and points.
public sealed partial class TournamentManager
{
    /// <summary>Levels, counted from 0, from which tournaments can be played.</summary>
    public const int LEVEL_TO_UNLOCK_MINI_TOURNAMENT = 5, LEVEL_TO_UNLOCK_REG_TOURNAMENT = 29;

    readonly List<TournamentData> all = [];

    static PrivateData Record => SaveManager.playerData.privateData;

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
            if (reply is { Error: null, Value: { } settings })
            {
                Editions.ForgetOld(settings.Values);
                foreach (var (_, setting) in settings) Add(setting);
            }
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
        // One that is no longer kept, or has come back since, holds nobody back from the next.
        var isNew = SaveManager.playerData.publicData.currentLevelPlayed <= LEVEL_TO_UNLOCK_REG_TOURNAMENT && GetTournamentData(Record.miniTournamentJoined) is not ({ myTournamentData: null } or { HasEntered: true });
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
        // An answer from before the player entered comes too late.
        if (reply is not { Error: null, Value: { } entry } || tournament.HasEntered && string.IsNullOrEmpty(entry.room)) return;
        var (kept, isIn) = (tournament.Kept, !string.IsNullOrEmpty(entry.room));
        // Older records hold the way in as points.
        if (!isIn) (kept.wayIn, kept.points) = (Math.Max(kept.wayIn, kept.points), 0);
        var won = isIn ? kept.points : kept.wayIn;
        var isBehind = won > entry.progress;
        if (isBehind) entry.progress = won;
        tournament.myTournamentData = entry;
        if (isIn && tournament.MayBeIn) PayEntry(tournament);
        tournament.MayBeIn = false;
        tournament.Rank();
        if (isBehind) Tell(tournament);
    });

    // What the service misses stays in the record, and is told later.
    Reply<bool> Tell(TournamentData tournament)
    {
        tournament.IsTold = false;
        // To who is in, the way there would count as points.
        if (tournament.MayBeIn) return Reply<bool>.Of(true);
        var points = tournament.Progress;
        return Service.Write(tournament.settings.id, "progress", points).Then(reply => tournament.IsTold = reply.Error == null && points == tournament.Progress);
    }

    /// <summary>Asks again for entries that never arrived, and for results, and tells points that didn't get through.</summary>
    public void LoadWhatIsMissing()
    {
        foreach (var tournament in all.Where(t => t is { IsTold: false, IsTournamentOnGoing: true })) Tell(tournament);
        foreach (var tournament in all.Where(t => t.myTournamentData == null || t.MayBeIn || t is { IsTournamentEnded: true, HasEntered: true, HasResult: false }).ToList()) LoadMyProgress(tournament);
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

    /// <summary>Enters it, once the service knows that the player may; the price is paid when the player is in.</summary>
    public Reply<UserTournamentData> Enter(TournamentData tournament) => (tournament.IsTold ? Reply<bool>.Of(true) : Tell(tournament)).Next(_ => Service.Join(tournament.settings.id)).Then(reply =>
    {
        if (tournament.HasEntered) return;
        tournament.MayBeIn = reply.Error != null;
        if (reply is { Error: null, Value: { } entry })
        {
            (tournament.myTournamentData, tournament.Kept.points) = (entry, entry.progress);
            PayEntry(tournament);
            tournament.Rank();
        }
        else LoadMyProgress(tournament);
    });

    static void PayEntry(TournamentData tournament)
    {
        // Who learns late to be in may have spent it.
        if (CanPay(tournament)) Utilities.SubtractRegular(tournament.settings.tournamentRequirements?.Cost ?? [], "tournament");
        if (tournament.IsMini) Record.miniTournamentJoined = tournament.settings.id;
        SaveManager.SaveGame();
    }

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
        var points = tournament.myTournamentData!.progress += gain;
        if (tournament.HasEntered) tournament.Kept.points = points;
        else tournament.Kept.wayIn = points;
        tournament.Rank();
        Tell(tournament);
    }
}
