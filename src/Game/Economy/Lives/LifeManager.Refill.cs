using Parlour.Game.Player;

namespace Parlour.Game.Economy;

// How lives come back with time, counted from the clock in the record.
public sealed partial class LifeManager
{
    /// <summary>Seconds until the next life; -1 when there is none to wait for.</summary>
    public double GetNextLiveTimeLeft() => IsFull ? -1 : (Record.lastTimeLivesChanged + Rest + LifeCooldown - Now).TotalSeconds;

    /// <summary>Seconds until the last life; -1 when all are there.</summary>
    public double GetFullLiveTimeLeft() => IsFull ? -1 : GetNextLiveTimeLeft() + (MaxLives - CurrentLives - 1) * LifeCooldown.TotalSeconds;

    /// <summary>Seconds until lives count again; negative when they do.</summary>
    public double GetInfiniteLiveTimeLeft() => (Record.infiniteLife - Now).TotalSeconds;

    /// <summary>Endless lives that ran since the clock began; none came back meanwhile.</summary>
    static TimeSpan Rest => Record.infiniteLife < Now ? Endless : TimeSpan.Zero;

    static TimeSpan Endless => Record.infiniteLifeStart > Record.lastTimeLivesChanged ? Record.infiniteLife - Record.infiniteLifeStart : TimeSpan.Zero;

    /// <summary>When a player who is away has all lives again, after the endless ones; null if none is missing.</summary>
    public TimeSpan? UntilFull => IsFull ? null
        : !IsInfiniteLife ? TimeSpan.FromSeconds(GetFullLiveTimeLeft())
        : TimeSpan.FromSeconds(Math.Max(GetInfiniteLiveTimeLeft(), GetFullLiveTimeLeft() + Endless.TotalSeconds));

    protected override void Created()
    {
        Refresh();
        App.Delays.Every(this, "lives", 1, 1, Refresh);
    }

    // Who comes back sees at once what came meanwhile.
    protected override void Paused(bool paused)
    {
        if (!paused) Refresh();
    }

    void Refresh()
    {
        if (!IsFull && !IsInfiniteLife) Refill(Now);
        Updated.Raise();
    }

    void Refill(DateTime now)
    {
        var latest = now + MaxLives * LifeCooldown;
        // A record that never lost a life has no clock yet. A device that was set back must not wait for the day from which it came.
        if (Record.lastTimeLivesChanged == Utilities.TimeStampMinValue) Record.lastTimeLivesChanged = now;
        if (Record.lastTimeLivesChanged > latest) Record.lastTimeLivesChanged = latest;
        var rest = Rest;
        var due = (now - Record.lastTimeLivesChanged - rest) / LifeCooldown;
        if (due < 1) return;
        var next = Record.lastTimeLivesChanged + rest + (int)due * LifeCooldown;
        AddLives((int)due);
        // From a time after the rest on it must not be counted again.
        if (!IsFull && next >= Record.infiniteLife) Record.lastTimeLivesChanged = next;
    }
}
