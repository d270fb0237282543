/*
 * Gives Reminders one entry for each notification, with a function that tells how long it is until
 * then, or null for none. Weekday reminders get their time from Until, the token reminder from the
 * refill of the tokens.
 */
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Tells a player who is away that an event begins, or soon ends.</summary>
static class EventReminders
{
    // Nobody wants to be woken at midnight.
    const int Hour = 2;

    static WeekendEvent Weekend => WeekendEvent.Instance;

    public static void Register(Reminders to)
    {
        to.Add(new(LocalNotificationID.WeeklyEvent, "notif_weeklyevent", () => Until(Weekend, DayOfWeek.Friday)));
        to.Add(new(LocalNotificationID.WeeklyEvent2, "notif_weeklyevent2", () => Weekend.IsComplete ? null : Until(Weekend, DayOfWeek.Saturday)));
        to.Add(new(LocalNotificationID.WeeklyEvent3, "notif_weeklyevent3", () => Weekend.IsComplete ? null : Until(Weekend, DayOfWeek.Sunday)));
        // Only for a player who has a level to play but no token left for it.
        to.Add(new(LocalNotificationID.EventToken, "notif_eventtoken", () => Weekend.HasLevel && EventTokens.Count == 0 ? EventTokens.UntilRefill : null));
        to.Add(new(LocalNotificationID.MondayQuest, "monday_quest_start_notif", () => Until(MondayQuest.Instance, DayOfWeek.Monday, Hour)));
        to.Add(new(LocalNotificationID.WednesdayQuest, "wednesday_quest_start_notif", () => Until(WednesdayQuest.Instance, DayOfWeek.Wednesday, Hour)));
        to.Add(new(LocalNotificationID.MovesCollector, "moves_collector_start_notif", () => Until(MovesCollector.Instance, DayOfWeek.Friday, Hour)));
    }

    /// <summary>Until the next such weekday; null for who can't take part.</summary>
    static TimeSpan? Until(TimedEvent timed, DayOfWeek day, int hour = 0)
    {
        if (!timed.IsSwitchedOn || !Reminders.HasReached(timed.FromLevel)) return null;
        var now = TimeManager.Instance.GetCurrentTime();
        // Adding 7 keeps the difference from going negative: from Saturday (6) to Monday (1) it is
        // (1 - 6 + 7) % 7 = 2 days, and on the day itself 0.
        var next = now.Date.AddDays((day - now.DayOfWeek + 7) % 7).AddHours(hour);
        // If today's hour has come or gone, next week's counts: on Monday at 3:00, with hour 2,
        // that leaves 6 days and 23 hours.
        return (next > now ? next : next.AddDays(7)) - now;
    }
}
