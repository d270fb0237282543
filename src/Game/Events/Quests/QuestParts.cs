using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>How the quests of the week join the levels and the room.</summary>
static class QuestParts
{
    public static void Register(GameApp app)
    {
        WDayQuest.Register(app);
        DayQuest[] quests = [Calendar.Instance.Add(MondayQuest.Instance), Calendar.Instance.Add(WednesdayQuest.Instance)];
        var results = new QuestResults(quests);
        results.Join(LevelNews.Instance);
        Hub.Instance.StartSteps.Add(_ => results.CountAbandoned());
        foreach (var quest in quests)
        {
            quest.Join(app);
            quest.OfferToTesters(app);
        }
        app.Single<HeadStartSides>().Right.Add(QuestSide.Create);
        app.Single<LostSides>().Sources.Add(QuestSide.CreateLost);
        app.Single<WonShows>().All.Add(QuestSide.Won);
        Hub.Instance.PopUps.Add(HubPopUp.Once(HubMoment.WednesdayQuest, WednesdayQuest.Instance, "Decor/WWednesdayQuest"));
        Hub.Instance.PopUps.Add(HubPopUp.Once(HubMoment.MondayQuest, MondayQuest.Instance, "Decor/WMondayQuest"));
        Reminders.Instance.Add(new(LocalNotificationID.MondayQuest, "monday_quest_start_notif", () => MondayQuest.Instance.UntilNext(DayOfWeek.Monday, TimedEvent.WakingHour)));
        Reminders.Instance.Add(new(LocalNotificationID.WednesdayQuest, "wednesday_quest_start_notif", () => WednesdayQuest.Instance.UntilNext(DayOfWeek.Wednesday, TimedEvent.WakingHour)));
        foreach (var (name, text, code) in new[] { ("off_monday_quest", "Monday quest off", "MQ"), ("off_wednesday_quest", "Wednesday quest off", "WQ") })
            app.Single<MakerTools>().Buttons.Add((name, text, () => RemoteEventManager.Instance.SwitchOff(code)));
    }
}
