using System.Collections;
using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Presents that come day by day: how they join the room and the clock.</summary>
static class BonusParts
{
    const string Window = "Decor/WBonus", Cards = "Decor/WDailyBonus", Wheel = "Decor/WFortuneWheel";

    static bool HasCalendar => SaveManager.playerData is { publicData.currentLevelPlayed: >= LoginBonus.FromLevel, privateData.totalLoginDays: > 0 };

    public static void Register(GameApp app)
    {
        WBonus.Register(app, Window);
        WDailyBonus.Register(app, Cards);
        RegisterWheel(app);
        DailyReward.Register(app);
        app.Single<Managers>().Add(_ => TimeManager.Instance.OnDayChanged.Add(() => LoginBonus.Instance.CountDay()));
        Reminders.Instance.Add(new(LocalNotificationID.Day1, "notif_day1", () => Reminders.HasReached(DailyBonus.FromLevel) ? Until(new(23, 59, 59), Here) : null));
        Reminders.Instance.Add(new(LocalNotificationID.Day1Plus, "notif_day1plus", () => Reminders.HasReached(DailyBonus.FromLevel) ? Until(new(1, 17, 59, 59), Here) : null));
        Reminders.Instance.Add(new(LocalNotificationID.LoginBonus, "notif_loginbonus", () => Reminders.HasReached(LoginBonus.FromLevel) ? Until(new(1, 7, 59, 59), TimeManager.Instance.GetCurrentTime()) : null));
        var hub = Hub.Instance;
        hub.StartSteps.Add(_ => LoginBonus.Instance.CountDay());
        hub.Buttons.Add(new("login bonus", HubSide.Left, 0, "teal", "icon_calendar")
        {
            Caption = () => HasCalendar ? Phrases.Of("day_txt", "Day {0}").Replace("{0}", Text(SaveManager.playerData.privateData.totalLoginDays)) : "",
            Notice = () => CountWaiting() is > 0 and var waiting ? Text(waiting) : "",
            IsShown = () => HasCalendar || DailyReward.Active.Count > 0,
            Window = Window,
            ClearsScreen = true,
        });
        hub.PopUps.Add(new(HubMoment.DailyBonus, room => Greet(room, DailyBonus.IsDue, Cards)));
        hub.PopUps.Add(new(HubMoment.DailyRewards, room => Greet(room, DailyReward.AnyRewardToClaim)));
        // Whoever has just come is left in peace until after the first level.
        hub.PopUps.Add(new(HubMoment.LoginBonus, room => Greet(room, hub.SessionCount == 1 && LoginBonus.Instance.IsDue)));
    }

    static void RegisterWheel(GameApp app)
    {
        WFortuneWheel.Register(app, Wheel);
        app.Single<Managers>().Add(_ => TimeManager.Instance.NewDay.Add(() => FortuneWheel.Instance.Renew()));
        Reminders.Instance.Add(new(LocalNotificationID.SpinWheel, "notif_spinwheel", () => FortuneWheel.Instance is { HasAd: true, TimeLeft: var left } && left > TimeSpan.Zero ? left : null));
        Hub.Instance.Buttons.Add(new("spinwheel", HubSide.Left, 1, "yellow", "icon_wheel")
        {
            Caption = () => FortuneWheel.Instance.TimeLeft is var left && left > TimeSpan.Zero ? CooldownManager.GetCooldownTextFromTimeLeft(left, shortened: true) : Phrases.Of("spin", "Spin"),
            Notice = () => FortuneWheel.Instance is { CanSpin: true } or { CanOpenBox: true } ? "!" : "",
            IsShown = () => FortuneWheel.IsThere,
            Window = Wheel,
            ClearsScreen = true,
        });
    }

    static IEnumerator? Greet(DecorSceneController room, bool isDue, string window = Window)
    {
        if (isDue) room.OpenAlone(window);
        return null;
    }

    /// <summary>The time of day where the player is; nobody wants to hear of a card in the middle of the night.</summary>
    static DateTime Here => RunningTime.Device.GetLocalNow().DateTime;

    /// <summary>To a time of this day; with a day more, of the next one.</summary>
    static TimeSpan Until(TimeSpan time, DateTime now) => time - now.TimeOfDay;

    static int CountWaiting() => (LoginBonus.Instance.IsDue ? 1 : 0) + DailyReward.Active.Count(DailyReward.RewardCanClaim);

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
