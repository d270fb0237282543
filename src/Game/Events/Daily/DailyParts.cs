using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>How the level of the day joins the other levels and the room.</summary>
static class DailyParts
{
    const string Window = "Decor/WLevelOfTheDay";

    public static void Register(GameApp app)
    {
        WLevelOfTheDay.Register(app);
        var day = Calendar.Instance.Add(DailyLevel.Instance);
        app.Single<LevelKinds>().Add(day.Kind);
        app.Single<MakerTools>().Buttons.Add(("renew_daily_level", "Day’s level again", () => day.Renew(DailyLevel.Tries)));
        var hub = Hub.Instance;
        // Home again: a try that was begun and has no end is lost.
        hub.StartSteps.Add(_ => day.CountAbandoned());
        hub.Buttons.Add(HubButton.For(day, HubSide.Left, 5, "yellow", "icon_day", Window) with { IsShown = () => day.Current != null && !day.IsWon });
        hub.PopUps.Add(HubPopUp.Once(HubMoment.LevelOfTheDay, day, Window, () => hub.SessionCount > 0 && day.HasLevel));
    }
}
