using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>How the cards of the day join the room, and call back who hasn't turned one.</summary>
static class CardParts
{
    const string Window = "Decor/WDailyBonus";

    public static void Register(GameApp app)
    {
        WDailyBonus.Register(app, Window);
        Hub.Instance.PopUps.Add(HubPopUp.When(HubMoment.DailyBonus, () => DailyBonus.IsDue, Window));
        Reminders.Instance.Add(new(LocalNotificationID.Day1, "notif_day1", () => Until(new(23, 59, 59))));
        Reminders.Instance.Add(new(LocalNotificationID.Day1Plus, "notif_day1plus", () => Until(new(1, 17, 59, 59))));
    }

    // By the time of day where the player is; nobody wants to hear of a card in the middle of the night.
    static TimeSpan? Until(TimeSpan time) => Reminders.HasReached(DailyBonus.FromLevel) ? time - RunningTime.Device.GetLocalNow().TimeOfDay : null;
}
