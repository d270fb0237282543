using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>On Fridays the moves that are left in won levels go into a jar; a full one has a prize.</summary>
public sealed class MovesCollector : TimedEvent
{
    int? shown;

    static PrivateData Record => SaveManager.playerData.privateData;

    static RemoteEventData? Data => RemoteEventManager.Instance.remoteEventData;

    public static MovesCollector Instance => GameApp.Current.Single<MovesCollector>();

    public override string Name => "moves_collector";
    protected override string Switch => "MC";
    public override int FromLevel => 50;

    protected override Period? PeriodAt(DateTime now) => Period.Weekly(now, DayOfWeek.Friday, 1);

    public int Target => Math.Max(1, Data?.MCTarget ?? 0);
    public int Count => Math.Min(Record.movesCollectorCurrentMovesCount, Target);
    public bool IsComplete => Data != null && Count >= Target;
    public bool IsClaimed => Record.movesCollectorClaim;

    /// <summary>The prize waits for the player, also when the day is over.</summary>
    public bool CanClaim => IsComplete && !IsClaimed;

    /// <summary>A full jar was left behind when the day was over.</summary>
    public bool IsOwed => Current == null && IsComplete && !IsClaimed;

    /// <summary>What the player has seen in the jar; the rest is still to fly there. At first all that was there before this run.</summary>
    public int Shown { get => shown ?? Count; set => shown = value; }

    public IReadOnlyList<RegularData> Prize => Data is not { MCReward.Length: > 0 } data ? [] : [.. Utilities.ParseRegular(data.MCReward.Split('|')), .. PrizeExtras.Of(Name)];

    protected override void Collect(PeriodFields fields)
    {
        fields.Add(ref Record.movesCollectorCurrentMovesCount, 0);
        fields.Add(ref Record.movesCollectorClaim, IsPaid());
    }

    protected override bool IsCollecting(Period period) => Record.movesCollectorResetDate == period.End;

    /// <summary>What a full jar has paid that nobody came home for until another Friday, while the player doesn't know of it.</summary>
    public IReadOnlyList<RegularData> Settled { get; set; } = [];

    protected override void Settle() => Claim(prize => Utilities.AddRegular(Settled = prize));

    protected override void Began(Period period)
    {
        Record.movesCollectorResetDate = period.End;
        Shown = Count;
    }

    internal void Add(LevelResult result)
    {
        if (!result.Kind.IsNormal || !IsOpen || IsClaimed) return;
        Shown = Count;
        Record.movesCollectorCurrentMovesCount = Math.Min(Count + result.MovesLeft, Target);
        if (IsComplete) SetPaid();
    }

    /// <summary>Lets something pay the prize, once.</summary>
    public void Claim(Action<IReadOnlyList<RegularData>> pay)
    {
        if (IsClaimed || !IsComplete) return;
        Record.movesCollectorClaim = true;
        pay(Prize);
        SaveManager.SaveGame();
        WrapperClass.LogEvent("claim_move_collector");
        PrizeExtras.Report(Switch, Prize);
    }
}
