using System.Collections;
using System.Globalization;
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Presents that come day by day: how they join the room and the clock.</summary>
static class BonusParts
{
    const string Window = "Decor/WBonus";

    static bool HasCalendar => SaveManager.playerData is { publicData.currentLevelPlayed: >= LoginBonus.FromLevel, privateData.totalLoginDays: > 0 };

    public static void Register(GameApp app)
    {
        WBonus.Register(app, Window);
        DailyReward.Register(app);
        app.Single<Managers>().Add(_ => TimeManager.Instance.OnDayChanged.Add(() => LoginBonus.Instance.CountDay()));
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
        hub.PopUps.Add(new(HubMoment.DailyRewards, room => Greet(room, DailyReward.AnyRewardToClaim)));
        // Whoever has just come is left in peace until after the first level.
        hub.PopUps.Add(new(HubMoment.LoginBonus, room => Greet(room, hub.SessionCount == 1 && LoginBonus.Instance.IsDue)));
    }

    static IEnumerator? Greet(DecorSceneController room, bool isDue)
    {
        if (isDue) room.OpenAlone(Window);
        return null;
    }

    static int CountWaiting() => (LoginBonus.Instance.IsDue ? 1 : 0) + DailyReward.Active.Count(DailyReward.RewardCanClaim);

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
