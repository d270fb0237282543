using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Schedule;

/// <summary>From a moment of the game clock until another, which no longer belongs to it.</summary>
public readonly record struct Period(DateTime Start, DateTime End)
{
    public bool Contains(DateTime time) => time >= Start && time < End;

    /// <summary>The whole days from a date on, in UTC.</summary>
    public static Period Days(DateTime first, int count = 1) => new(first.Date, first.Date.AddDays(count));

    /// <summary>The days from a weekday on that a time falls into; null if it doesn't.</summary>
    public static Period? Weekly(DateTime time, DayOfWeek first, int count)
    {
        var days = Days(time.AddDays(-(time.DayOfWeek - first + 7) % 7), count);
        return days.Contains(time) ? days : null;
    }
}

/// <summary>
/// Something that runs for a while and then ends: a weekend, a season, an offer. It says when; the <see cref="Calendar"/> begins and ends it,
/// so a change comes only while the player is in the room, never in a running level. Each period begins once, whatever happens to the
/// clock: one that the player has had before goes on, with all that was collected and paid in it.
/// </summary>
public abstract class TimedEvent
{
    /// <summary>Under this name the calendar remembers its periods.</summary>
    public abstract string Name { get; }

    /// <summary>Its code in the switchboard, such as "WE"; one without a code is always on.</summary>
    protected virtual string Switch => "";

    /// <summary>The player's level, counted from 0, from which it is open.</summary>
    public virtual int FromLevel => 0;

    /// <summary>The period that a time falls into; null if there is none.</summary>
    protected abstract Period? PeriodAt(DateTime now);

    /// <summary>
    /// Names the fields of the record in which the event counts. Each period begins with their first values; a player who comes back to one, since the
    /// clock was set, finds all that was collected there.
    /// </summary>
    protected virtual void Collect(PeriodFields fields) { }

    /// <summary>The fields of the record are those of this period already, for progress that may come from another machine.</summary>
    protected virtual bool IsCollecting(Period period) => false;

    /// <summary>Another period is about to begin, and with it the count: what is still owed of the last one is paid.</summary>
    protected virtual void Settle() { }

    /// <summary>A period begins, or runs again since the clock was set back. It is saved afterwards.</summary>
    protected virtual void Began(Period period) { }

    /// <summary>The period that runs, or null.</summary>
    public Period? Current { get; private set; }

    /// <summary>It runs, and the player takes part. A level that brings the player far enough doesn't count for it yet.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>The player hasn't come far enough.</summary>
    public bool IsLocked => SaveManager.playerData.publicData.currentLevelPlayed < FromLevel;

    public TimeSpan TimeLeft => Current is { } period && period.End > Now ? period.End - Now : TimeSpan.Zero;

    /// <summary>"2d 4h", for a button.</summary>
    public string TimeLeftText => CooldownManager.GetCooldownTextFromTimeLeft(TimeLeft, shortened: true);

    EventPeriods Known
    {
        get
        {
            var all = SaveManager.playerData.eventPeriods;
            return all.TryGetValue(Name, out var known) ? known : all[Name] = new();
        }
    }

    /// <summary>A prize of the running period, by its place among several, is the player's already.</summary>
    protected bool IsPaid(int prize = 0) => Current is { } period && Known.IsPaid(period.Start, prize);

    /// <summary>Notes that a prize of the running period is the player's. Whoever calls saves.</summary>
    internal void SetPaid(int prize = 0)
    {
        if (Current is { } period) Known.SetPaid(period.Start, prize);
    }

    /// <summary>The fields of <see cref="Collect"/> as they were at the end of the period before; null if there was none.</summary>
    protected PeriodFields? Before(Period period) => Known.Before(period.Start) is { } fields ? new(fields) : null;

    /// <summary>
    /// How far the player has come in it, for an event that has no field of its own in the record. <see cref="Collect"/> names it, with 0 as its
    /// first value; a 0 set in <see cref="Began"/> would also wipe what was collected in a period that comes back.
    /// </summary>
    protected int Reached { get => Known.reached; set => Known.reached = value; }

    protected static DateTime Now => TimeManager.Now;

    static RemoteEventData? Switches => GameApp.Current.SingleOrNone<RemoteEventManager>()?.remoteEventData;

    public bool IsSwitchedOn => Switch == "" || Switches?.CanRun(Switch) == true;

    // A tester wants it today.
    protected bool IsForced => Switches?.IsForced(Switch) == true;

    /// <summary>Nobody wants to be woken at midnight.</summary>
    internal const int WakingHour = 2;

    /// <summary>Until the next such weekday, for a reminder; null for who can't take part.</summary>
    internal TimeSpan? UntilNext(DayOfWeek day, int hour = 0)
    {
        if (!IsSwitchedOn || !Reminders.HasReached(FromLevel)) return null;
        var now = Now;
        var next = now.Date.AddDays((day - now.DayOfWeek + 7) % 7).AddHours(hour);
        return (next > now ? next : next.AddDays(7)) - now;
    }

    /// <summary>Testers can have it on any day, in place of the others that they can choose.</summary>
    internal void OfferToTesters(GameApp app) => app.Single<TesterSwitches>().All.Add((Switch, () => RemoteEventManager.Instance.RunToday(Switch)));

    void Bring(EventPeriods known, Period period)
    {
        if (known.begun.Count > 0) known.owner ??= known.begun[^1];
        if (IsCollecting(period)) known.owner = period.Start;
        if (known.owner == period.Start) return;
        Settle();
        known.Bring(period.Start, Collect);
    }

    /// <summary>For makers: the player hasn't taken part yet.</summary>
    internal void Forget()
    {
        SaveManager.playerData.eventPeriods.Remove(Name);
        Collect(new PeriodFields([]));
    }

    /// <summary>Brings it up to the game clock. True if something began or ended.</summary>
    internal bool Update()
    {
        Current = !IsSwitchedOn ? null : PeriodAt(Now) ?? (IsForced ? Period.Days(Now) : null);
        // Who can't take part yet hasn't had it either.
        var running = IsLocked ? null : Current;
        IsOpen = running != null;
        var known = Known;
        if (running?.Start == known.start) return false;
        known.start = running?.Start;
        if (running is { } period)
        {
            Bring(known, period);
            known.Begin(period.Start);
            Began(period);
        }
        return true;
    }
}
