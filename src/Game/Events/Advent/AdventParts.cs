/*
 * Enters the calendar event in the schedule, then gives it a hub button, a pop-up and a reminder.
 * Button and pop-up lead to the same window.
 */
using Parlour.Game.Decor;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>How the advent calendar joins the year and the room.</summary>
static class AdventParts
{
    const string Window = "Decor/WCalendarEvent";

    public static void Register(GameApp app)
    {
        WCalendarEvent.Register(app);
        var advent = Calendar.Instance.Add(CalendarEventManager.Instance);
        // Notice is a function, so the mark follows CanClaim later instead of keeping its value
        // from registration.
        Hub.Instance.Buttons.Add(HubButton.For(advent, HubSide.Bottom, 11, "teal", "icon_advent", Window) with { Notice = () => advent.CanClaim ? "!" : "" });
        Hub.Instance.PopUps.Add(HubPopUp.When(HubMoment.Calendar, () => advent.CanClaim, Window));
        Reminders.Instance.Add(new(LocalNotificationID.CalendarEvent, "", () => advent.UntilNextDoor) { TitleKey = "advent_calendar", TextKey = "advent_calendar_notif_body" });
    }
}
