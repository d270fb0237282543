/*
 * Hooks the wheel's window, daily prizes, reminder and room button into the game; the lambdas read
 * FortuneWheel anew at each call.
 */
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>How the fortune wheel joins the clock and the room.</summary>
static class WheelParts
{
    const string Window = "Decor/WFortuneWheel";

    public static void Register(GameApp app)
    {
        WFortuneWheel.Register(app, Window);
        app.Single<MakerTools>().Buttons.Add(("free_spin", "Free spin", FortuneWheel.Instance.GiveSpin));
        // Renews the prizes with the day, which WFortuneWheel then shows if it is open.
        app.Single<Managers>().Add(_ => TimeManager.Instance.NewDay.Add(() => FortuneWheel.Instance.Renew()));
        // Answers a time only while a cooldown runs and an advertisement is ready to follow it;
        // otherwise null, as there is nothing to wait for.
        Reminders.Instance.Add(new(LocalNotificationID.SpinWheel, "notif_spinwheel", () => FortuneWheel.Instance is { HasAd: true, TimeLeft: var left } && left > TimeSpan.Zero ? left : null));
        Hub.Instance.Buttons.Add(new("spinwheel", HubSide.Left, 1, "yellow", "icon_wheel")
        {
            Caption = () => FortuneWheel.Instance.TimeLeft is var left && left > TimeSpan.Zero ? CooldownManager.GetCooldownTextFromTimeLeft(left, shortened: true) : Phrases.Of("spin", "Spin"),
            Notice = () => FortuneWheel.Instance is { CanSpin: true } or { CanOpenBox: true } ? "!" : "",
            IsShown = () => FortuneWheel.IsThere,
            Window = Window,
            ClearsScreen = true,
        });
    }
}
