using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>The advent calendar: a door for each day, which opens on that day only.</summary>
public sealed class CalendarEventManager : TimedEvent
{
    readonly Lazy<DataTable<(DaysOfYear Day, RegularData Prize)>> doors = new(()
        => DataTable<(DaysOfYear, RegularData)>.Load("events/advent.tsv", row => (DaysOfYear.Parse(row["door"], row["door"]), Utilities.ParseRegular(row["prize"])[0])));

    public static CalendarEventManager Instance => GameApp.Current.Single<CalendarEventManager>();

    static PrivateData Record => SaveManager.playerData.privateData;

    public override string Name => "advent";
    public override int FromLevel => 30;

    /// <summary>What is behind each door, from the first day on.</summary>
    public IReadOnlyList<RegularData> rewards => [.. doors.Value.Rows.Select(door => door.Prize)];

    protected override Period? PeriodAt(DateTime now)
    {
        var rows = doors.Value.Rows;
        if (rows.Count == 0) return null;
        DaysOfYear first = rows[0].Day, last = rows[^1].Day;
        return new DaysOfYear(first.FirstMonth, first.FirstDay, last.LastMonth, last.LastDay).At(now);
    }

    // Last year's open doors are closed again.
    protected override void Collect(PeriodFields fields)
    {
        fields.Add(ref Record.calendarEventRewardClaimed, []);
        fields.Add(ref Record.lastTimeClaimCalendarEvent, default);
    }

    protected override bool IsCollecting(Period period) => period.Contains(Record.lastTimeClaimCalendarEvent);

    /// <summary>Today's door, counted from 0; -1 while there is no calendar.</summary>
    public int CurrentRewardIndex => Current is { } period ? (TimeManager.Now.Date - period.Start).Days : -1;

    /// <summary>Until tomorrow afternoon; null if there is no door then.</summary>
    public TimeSpan? UntilNextDoor
    {
        get
        {
            var now = TimeManager.Now;
            var next = now.Date.AddDays(1).AddHours(14);
            return IsOpen && Current!.Value.Contains(next) ? next - now : null;
        }
    }

    public bool IsClaimed(int door) => Record.calendarEventRewardClaimed.ElementAtOrDefault(door);

    /// <summary>Today's door is still closed.</summary>
    public bool CanClaim => IsOpen && CurrentRewardIndex is var today && today >= 0 && today < rewards.Count && !IsClaimed(today);

    /// <summary>Opens today's door and gives what is behind it. False if it is open already.</summary>
    public bool ClaimTodayReward()
    {
        if (!CanClaim) return false;
        var (today, claimed) = (CurrentRewardIndex, Record.calendarEventRewardClaimed);
        while (claimed.Count <= today) claimed.Add(false);
        claimed[today] = true;
        SetPaid(today);
        Record.lastTimeClaimCalendarEvent = TimeManager.Now;
        Utilities.AddRegular([rewards[today]]);
        SaveManager.SaveGame();
        WrapperClass.LogEvent(FormattableString.Invariant($"Claim AdventCalendar_{today + 1}"));
        return true;
    }
}
