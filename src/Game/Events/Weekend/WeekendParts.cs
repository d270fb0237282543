/*
 * Hooks the weekend into the calendar, levels, stakes, rewards, shop, room and reminders. Register
 * is the way in and ends with JoinRoom and Remind. Most of what it hands over are lambdas that ask
 * WeekendEvent or Chests when they are called, so they follow the state of the moment and not that
 * of registration.
 */
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Events;

/// <summary>How the weekend joins the levels, the shop and the room.</summary>
static class WeekendParts
{
    const string Window = "AllScene/WWeeklyEvent";

    static WeekendEvent Weekend => WeekendEvent.Instance;

    public static void Register(GameApp app)
    {
        WWeeklyEvent.Register(app);
        WOpenEventBox.Register(app);
        WEventHelp.Register(app, "Decor/WWeeklyEventHelp", () => new(Phrases.Of("weeklyevent_title", "Weekend Event"),
            ("icon_weekend", Phrases.Of("ui_weekend_help_1", "From Friday to Sunday there are extra levels. Win them one by one.")),
            ("large_chest", Phrases.Of("ui_weekend_help_2", "Three chests wait along the way.")),
            ("event_bypass_icon", Phrases.Of("ui_weekend_help_3", "A lost level costs a token. New tokens arrive by themselves."))));
        Calendar.Instance.Add(Weekend).OfferToTesters(app);
        app.Single<LevelKinds>().Add(Weekend.Kind);
        app.Single<Stakes>().Sources.Add(_ => Weekend.Stake);
        app.Single<RewardKinds>().Register(new TokenReward());
        // Without this hook a delivered deal would not raise the week's count, and it could be
        // bought again.
        app.Single<Managers>().Add(_ => IAPManager.Instance.Delivered.Add(WeekendDeal.CountDelivered));
        JoinRoom(Hub.Instance);
        Remind(Reminders.Instance);
    }

    static void JoinRoom(Hub hub)
    {
        // Home again: a level that was begun and has no end is lost.
        hub.StartSteps.Add(_ => Weekend.FallBack());
        hub.EachSecond.Add(EventTokens.Update);
        // StartsIn has a value only on a Thursday without a running weekend, so the caption counts
        // down to the start then, and to the end otherwise.
        hub.Buttons.Add(HubButton.For(Weekend, HubSide.Left, 4, "teal", "icon_weekend", Window) with
        {
            Caption = () => Weekend.StartsIn is { } wait ? CooldownManager.GetCooldownTextFromTimeLeft(wait, shortened: true) : Weekend.TimeLeftText,
            IsShown = () => Weekend.Current != null || Weekend.StartsIn != null,
        });
        hub.PopUps.Add(HubPopUp.When(HubMoment.Prize, () => Chests.Next != null, "Decor/WOpenEventBox", () => Chests.Next));
        // HasLevel keeps the window from coming up by itself once the way is complete or the time
        // is over.
        hub.PopUps.Add(HubPopUp.Once(HubMoment.WeeklyEvent, Weekend, Window, () => Weekend.HasLevel));
    }

    static void Remind(Reminders reminders)
    {
        // Friday needs no look at the levels won, since the next one brings a new way.
        reminders.Add(new(LocalNotificationID.WeeklyEvent, "notif_weeklyevent", () => Weekend.UntilNext(DayOfWeek.Friday)));
        // With all levels won, 20 hours to wait and 60 hours of weekend left, UntilLevelsOn
        // answers 7 days and 20 hours; a day beyond this weekend keeps its plain wait.
        reminders.Add(new(LocalNotificationID.WeeklyEvent2, "notif_weeklyevent2", () => UntilLevelsOn(DayOfWeek.Saturday)));
        reminders.Add(new(LocalNotificationID.WeeklyEvent3, "notif_weeklyevent3", () => UntilLevelsOn(DayOfWeek.Sunday)));
        reminders.Add(new(LocalNotificationID.EventToken, "notif_eventtoken", () => EventTokens.AreComing ? EventTokens.UntilRefill : null));
    }

    // Who has won all levels of a weekend is called to the next one.
    static TimeSpan? UntilLevelsOn(DayOfWeek day)
        => Weekend.UntilNext(day) is not { } wait ? null : Weekend.IsComplete && wait < Weekend.TimeLeft ? wait + TimeSpan.FromDays(7) : wait;
}
