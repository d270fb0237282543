namespace Parlour.Game.Player;

/// <summary>
/// Puts the record's times right when the game clock jumps. Nobody can tell a clock that was set forward from a night in which the program was
/// closed, so time that was jumped over has passed, until the clock comes back: then all that it took is there again. A clock that goes back
/// further than it ever came takes all times along. Each jump can be taken back, until a server tells the time.
/// </summary>
/// <example>
/// At noon the player has endless lives until 14:00.
/// <list type="number">
/// <item>12:00 becomes 20:00. It may be evening: the lives have run out.</item>
/// <item>20:10 becomes 12:10. It wasn't: the two hours are there again, until 14:10.</item>
/// <item>12:20 becomes 9:20, where the clock has never been. All times go along: 1 h 50 min are left as before, until 11:10.</item>
/// <item>9:30 becomes 12:30. The last jump is taken back: the lives last until 14:10 again.</item>
/// </list>
/// </example>
public sealed class ClockHistory(PlayerData record)
{
    const int Remembered = 10;

    static readonly TimeSpan Slightly = TimeSpan.FromMinutes(1), Soon = TimeSpan.FromHours(1);

    List<ClockJump> Jumps => record.clockJumps;

    /// <summary>
    /// The program was closed meanwhile, somebody set the device's clock, or the device slept. False if the clock went back on its own: then the
    /// player's day goes on under another date.
    /// </summary>
    /// <param name="wasKnown">A server had told the time.</param>
    public bool Follow(DateTime before, DateTime now, bool wasKnown = false)
        => Explain(IsReturn(now - before) ? 1 : CountUndone(before, now), ref before, now, wasKnown) || Go(before, now, wasKnown);

    /// <summary>A server tells the time. If one did before, older times in the record are right; else they were all as wrong as the clock.</summary>
    public void Know(DateTime before, DateTime now)
    {
        if ((now - before).Duration() > Slightly) Correct(before, now);
        else if (now < before) Move(now - before);
        Jumps.Clear();
    }

    void Correct(DateTime before, DateTime now)
    {
        var known = Jumps.FindLastIndex(j => j.isKnown);
        if (!Explain(known >= 0 ? Jumps.Count - known : CountUndone(before, now), ref before, now)) Move(now - before);
    }

    /// <summary>Takes the last jumps back. The time that is left to explain passed with the first of them; false if there is none.</summary>
    bool Explain(int undone, ref DateTime before, DateTime now, bool wasKnown = false)
    {
        if (undone == 0) return false;
        var (first, seemed) = (Jumps[^undone], before);
        for (; undone > 0; undone--) before = TakeBack(before);
        if (now < before) return false;
        Pass(first, before, now - before, wasKnown, shortened: (seemed - now).TotalSeconds);
        return true;
    }

    // A clock that went back for a while stands where it would have been: the last jump was as long as it had seemed at first.
    bool IsReturn(TimeSpan passed)
        => Jumps is [.., { shortened: > 0 and var shortened }] && passed - TimeSpan.FromSeconds(shortened) is var rest && rest > -Slightly && rest < Soon;

    /// <summary>
    /// How many jumps the clock takes back: as many as explain best where it is now. That time has passed is likely, the less the more; that it goes
    /// back on its own isn't, and an hour back weighs as much as six that passed. Jumps are taken back only where that explains the clock more than
    /// twice as well as a new one.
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
        var jump = new ClockJump { from = from, to = to, isKnown = wasKnown };
        RecordTimes.Ends(record, (ref DateTime end) => jump.left.Add(Math.Max(0, (end - from).TotalSeconds)));
        if (to < from) Move(to - from);
        Note(jump);
        return to >= from;
    }

    // So much time had passed before the clock was read; what happened since then was later, and what was won since then lost nothing.
    void Pass(ClockJump first, DateTime before, TimeSpan passed, bool wasKnown, double shortened)
    {
        ShiftSince(first.from, passed);
        var place = 0;
        RecordTimes.Ends(record, (ref DateTime end) =>
        {
            var spared = passed.TotalSeconds - first.left.ElementAtOrDefault(place++);
            if (spared > 0 && end > before) end = RecordTimes.Moved(end, TimeSpan.FromSeconds(spared));
        });
        Note(new() { from = first.from, to = first.from + passed, isKnown = first.isKnown || wasKnown, left = first.left, shortened = Math.Max(0, shortened) });
    }

    void Note(ClockJump jump)
    {
        if ((jump.to - jump.from).Duration() <= Slightly && !jump.isKnown && jump.shortened <= Slightly.TotalSeconds) return;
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
            var left = Math.Max(0, (end - now).TotalSeconds) + Math.Min(jump.left.ElementAtOrDefault(place++), -by.TotalSeconds);
            // What had run out stays so.
            if (left > 0 || end > now + by) end = RecordTimes.Moved(now, by + TimeSpan.FromSeconds(left));
        });
        return now + by;
    }

    void ShiftSince(DateTime moment, TimeSpan by) => RecordTimes.Starts(record, (ref DateTime start) =>
    {
        if (start > moment) start = RecordTimes.Moved(start, by);
    });

    void Move(TimeSpan by)
    {
        RecordTimes.Starts(record, Along);
        RecordTimes.Ends(record, Along);

        void Along(ref DateTime time)
        {
            if (RecordTimes.IsSet(time)) time = RecordTimes.Moved(time, by);
        }
    }
}
