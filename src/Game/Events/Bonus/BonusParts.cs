/*
 * Wires the login bonus and the bought daily rewards to the clock, the reminders and the hub. Both
 * share one window, one button and one number on it, so the button is there as soon as either has
 * something to show. Days are counted at the hub's start steps and when the clock reports a new
 * day, which covers a session that runs on into the next day.
 */
using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>How the presents that come day by day join the room and the clock.</summary>
static class BonusParts
{
    const string Window = "Decor/WBonus";

    static bool HasCalendar => Reminders.HasReached(LoginBonus.FromLevel) && SaveManager.playerData.privateData.totalLoginDays > 0;

    public static void Register(GameApp app)
    {
        WBonus.Register(app, Window);
        DailyReward.Register(app);
        app.Single<Managers>().Add(_ => TimeManager.Instance.OnDayChanged.Add(() => LoginBonus.Instance.CountDay()));
        // UntilTomorrow ends at 07:59:59 the next day: at 20:00 it gives 11:59:59. With null there
        // is no time to remind at.
        Reminders.Instance.Add(new(LocalNotificationID.LoginBonus, "notif_loginbonus", () => Reminders.HasReached(LoginBonus.FromLevel) && LoginBonus.Instance.IsDueTomorrow ? UntilTomorrow : null));
        var hub = Hub.Instance;
        hub.StartSteps.Add(_ => LoginBonus.Instance.CountDay());
        hub.Buttons.Add(new("login bonus", HubSide.Left, 0, "teal", "icon_calendar")
        {
            Caption = () => HasCalendar ? Phrases.Of("day_txt", "Day {0}").Replace("{0}", Text(SaveManager.playerData.privateData.totalLoginDays)) : "",
            Notice = () => CountWaiting() is > 0 and var waiting ? Text(waiting) : "",
            IsShown = () => HasCalendar || DailyReward.Active.Count > 0,
            Pressed = room =>
            {
                WrapperClass.LogEvent("Click Login Bonus");
                room.OpenAlone(Window);
            },
        });
        hub.PopUps.Add(HubPopUp.When(HubMoment.DailyRewards, () => DailyReward.AnyRewardToClaim, Window));
        // Whoever has just come is left in peace until after the first level.
        hub.PopUps.Add(HubPopUp.When(HubMoment.LoginBonus, () => hub.SessionCount > 0 && LoginBonus.Instance.IsDue, Window));
    }

    /// <summary>Until tomorrow morning.</summary>
    static TimeSpan UntilTomorrow => new TimeSpan(1, 7, 59, 59) - TimeManager.Now.TimeOfDay;

    /// <summary>
    /// A bought reward counts once however many days it owes: a due login bonus and two passes with
    /// three days each make 3.
    /// </summary>
    static int CountWaiting() => (LoginBonus.Instance.IsDue ? 1 : 0) + DailyReward.Active.Count(DailyReward.RewardCanClaim);

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
