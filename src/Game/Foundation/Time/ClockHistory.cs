using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

/// <summary>
/// Puts the record's times right when the game clock jumps. Nobody can tell a clock that was set forward from a night in which the program was
/// closed, so time that was jumped over has passed, until the clock comes back: then all that it took is there again. A clock that goes back
/// further than it ever came takes all times along. Each jump can be taken back, until a server tells the time.
/// </summary>
public sealed class ClockHistory(PlayerData record)
{
    const int Remembered = 10;

    public static readonly TimeSpan Slightly = TimeSpan.FromMinutes(1);

    List<ClockJump> Jumps => record.clockJumps;

    /// <summary>The program was closed meanwhile. False if the clock went back on its own: then the player's day goes on under another date.</summary>
    /// <param name="wasKnown">A server had told the time.</param>
    public bool Start(DateTime before, DateTime now, bool wasKnown)
    {
        for (var undone = CountUndone(before, now); undone > 0; undone--) before = TakeBack(before);
        return Go(before, now, wasKnown);
    }

    /// <summary>The device's clock was set, or the device slept. False as for <see cref="Start"/>.</summary>
    public bool Set(DateTime before, DateTime now)
    {
        DateTime? since = null;
        for (var undone = CountUndone(before, now); undone > 0; undone--, before = TakeBack(before)) since = Jumps[^1].from;
        if (since is not { } start || now < before) return Go(before, now, wasKnown: false);
        return GoFrom(start, now - before);
    }

    /// <summary>A server tells the time. If one did before, older times in the record are right; else they were all as wrong as the clock.</summary>
    public void Know(DateTime before, DateTime now)
    {
        if ((now - before).Duration() > Slightly) Correct(before, now);
        else if (now < before) Move(now - before);
        Jumps.Clear();
    }

    void Correct(DateTime before, DateTime now)
    {
        DateTime? since = null;
        var known = Jumps.FindLastIndex(j => j.isKnown);
        for (var undone = known >= 0 ? Jumps.Count - known : CountUndone(before, now); undone > 0; undone--, before = TakeBack(before)) since = Jumps[^1].from;
        if (since is { } start && now >= before) GoFrom(start, now - before);
        else Move(now - before);
    }

    /// <summary>
    /// How many jumps the clock takes back: as many as explain best where it is now. That time has passed is likely, the less the more; that it goes
    /// back on its own isn't.
    /// </summary>
    int CountUndone(DateTime before, DateTime now)
    {
        var (best, least) = (0, Cost(now - before));
        for (var count = 1; count <= Jumps.Count; count++)
        {
            before += Jumps[^count].from - Jumps[^count].to;
            if (Cost(now - before) * 2 is var cost && cost < least) (best, least) = (count, cost);
        }
        return best;
    }

    static double Cost(TimeSpan passed) => passed > -Slightly ? passed.Duration().TotalMinutes : -6 * passed.TotalMinutes;

    bool Go(DateTime from, DateTime to, bool wasKnown)
    {
        if (to < from) Move(to - from);
        if ((to - from).Duration() > Slightly || wasKnown) Note(from, to, wasKnown);
        return to >= from;
    }

    // So much time had passed before the wrong clock was first read; what happened since then was later.
    bool GoFrom(DateTime start, TimeSpan passed)
    {
        ShiftSince(start, passed);
        if (passed > Slightly) Note(start, start + passed, wasKnown: false);
        return true;
    }

    void Note(DateTime from, DateTime to, bool wasKnown)
    {
        var jump = new ClockJump { from = from, to = to, isKnown = wasKnown };
        if (to > from) RecordTimes.Ends(record, (ref DateTime end) => jump.taken.Add(Math.Clamp((end - from).TotalSeconds, 0, (to - from).TotalSeconds)));
        Jumps.Add(jump);
        // The clock comes back from long ways.
        if (Jumps.Count > Remembered) Jumps.Remove(Jumps.MinBy(j => (j.isKnown, (j.to - j.from).Duration()))!);
    }

    /// <summary>Takes the last jump back, and answers where the clock would stand without it.</summary>
    DateTime TakeBack(DateTime now)
    {
        var jump = Jumps[^1];
        Jumps.RemoveAt(Jumps.Count - 1);
        var by = jump.from - jump.to;
        if (by > TimeSpan.Zero)
        {
            Move(by);
            return now + by;
        }
        ShiftSince(jump.from, by);
        var place = 0;
        RecordTimes.Ends(record, (ref DateTime end) =>
        {
            var left = Math.Max(0, (end - now).TotalSeconds) + jump.taken.ElementAtOrDefault(place++);
            if (left > 0) end = now + by + TimeSpan.FromSeconds(left);
        });
        return now + by;
    }

    static DateTime Moved(DateTime time, TimeSpan by) => new(Math.Clamp(time.Ticks + by.Ticks, 0, DateTime.MaxValue.Ticks), time.Kind);

    void ShiftSince(DateTime moment, TimeSpan by) => RecordTimes.Starts(record, (ref DateTime start) =>
    {
        if (start > moment) start = Moved(start, by);
    });

    void Move(TimeSpan by)
    {
        RecordTimes.Starts(record, Along);
        RecordTimes.Ends(record, Along);

        void Along(ref DateTime time)
        {
            if (RecordTimes.IsSet(time)) time = Moved(time, by);
        }
    }
}
