using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

/// <summary>What can be had once a day. It is noted under the day, so that a clock that is set brings it neither twice nor later.</summary>
public enum OnceADay { LoginDay, Card }

/// <summary>The player's day: what was had today, and how many advertisements were watched.</summary>
public static class Today
{
    const string Name = "today";

    static PlayerData Record => SaveManager.playerData;

    static EventPeriods Days
    {
        get
        {
            if (Record.eventPeriods.TryGetValue(Name, out var days)) return days;
            var last = Record.publicData.lastTimePlayed.Date;
            days = Record.eventPeriods[Name] = new() { owner = last, begun = [last] };
            days.SetPaid(Record.privateData.lastDailyBonusShowed.Date, (int)OnceADay.Card);
            days.SetPaid(Record.privateData.lastLoginBonusIncrease.Date, (int)OnceADay.LoginDay);
            return days;
        }
    }

    static DateTime Date => TimeManager.Now.Date;

    public static bool IsHad(OnceADay what) => Days.IsPaid(Date, (int)what);

    /// <summary>Whoever calls saves.</summary>
    public static void SetHad(OnceADay what) => Days.SetPaid(Date, (int)what);

    /// <summary>The record is another machine's now: its own times say what was had last.</summary>
    internal static void Forget() => Record.eventPeriods.Remove(Name);

    /// <summary>The player comes into a day. True if it is one that the player hasn't been to.</summary>
    internal static bool Begin()
    {
        Days.Bring(Date, Visit);
        return Days.Begin(Date);
    }

    /// <summary>The clock went back on its own: it is the same day, under another date.</summary>
    internal static void GoOn(DateTime before, DateTime now)
    {
        foreach (var what in Enum.GetValues<OnceADay>()) if (Days.IsPaid(before.Date, (int)what)) Days.SetPaid(now.Date, (int)what);
        if (Days.owner != before.Date) return;
        Days.owner = now.Date;
        Days.Begin(now.Date);
    }

    static void Visit(PeriodFields fields)
    {
        var watched = Record.privateData.limitAdsBonusCounter.Count;
        fields.Add(ref Record.todayTotalSession, 1);
        fields.Add(ref Record.privateData.limitAdsBonusCounter, []);
        while (Record.privateData.limitAdsBonusCounter.Count < watched) Record.privateData.limitAdsBonusCounter.Add(0);
    }
}
