/*
 * Ties the weekend, the daily level, the quests, the moves collector and first tries to the rest
 * of the game. Register takes the shared services from the app, puts the events into the calendar
 * and hands callbacks to level news, stakes, hub and tools; AddWindows and AddWays then add
 * windows, side panels, hub buttons and pop-ups. Little happens to the events while this runs: the
 * lambdas read their state later, when called, and so follow its changes.
 */
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Events;

/// <summary>The events around levels: the weekend, the level of the day, the quests of the week and what is collected in passing.</summary>
static class LevelEvents
{
    public static void Register(GameApp app)
    {
        var calendar = app.Single<Calendar>();
        var news = app.Single<LevelNews>();
        var hub = app.Single<Hub>();
        var (weekend, day) = (calendar.Add(app.Single<WeekendEvent>()), calendar.Add(app.Single<DailyLevel>()));
        DayQuest[] quests = [calendar.Add(app.Single<MondayQuest>()), calendar.Add(app.Single<WednesdayQuest>())];
        var collector = calendar.Add(app.Single<MovesCollector>());
        var firstTries = calendar.Add(app.Single<FirstTries>());
        var kinds = app.Single<LevelKinds>();
        kinds.Add(weekend.Kind);
        kinds.Add(day.Kind);
        app.Single<RewardKinds>().Register(new TokenReward());

        var results = new QuestResults(quests);
        results.Join(news);
        // Join lets a quest register its own window, hub pop-up, helper jar, stake and reminder.
        foreach (var quest in quests) quest.Join(app);
        // A lambda and not the value, so the stake is read when the source is asked and not fixed
        // here.
        app.Single<Stakes>().Sources.Add(_ => weekend.Stake);
        news.Won.Add(collector.Add);
        news.Won.Add(firstTries.Count);

        // Home again: what was begun and has no end is lost.
        hub.StartSteps.Add(_ => results.CountAbandoned());
        hub.StartSteps.Add(_ => weekend.FallBack());
        hub.StartSteps.Add(_ => day.CountAbandoned());
        hub.EachSecond.Add(EventTokens.Update);
        EventReminders.Register(app.Single<Reminders>());
        foreach (var code in RemoteEventData.ForTesters) app.Single<TesterSwitches>().All.Add((code, () => RemoteEventManager.Instance.RunToday(code)));
        // Each code has to match a quest's switch: "MQ" is what MondayQuest returns as its Switch,
        // so the two must change together. The loop variables are new in each round, so each
        // button keeps its own code.
        foreach (var (name, text, code) in new[] { ("off_monday_quest", "Monday quest off", "MQ"), ("off_wednesday_quest", "Wednesday quest off", "WQ") })
            app.Single<MakerTools>().Buttons.Add((name, text, () => RemoteEventManager.Instance.SwitchOff(code)));
        // IAPManager.Instance is first touched here when the managers' callback runs, not during
        // registration.
        app.Single<Managers>().Add(_ => IAPManager.Instance.Delivered.Add(WeekendDeal.CountDelivered));
        AddWindows(app);
        AddWays(app, hub);
    }

    static void AddWindows(GameApp app)
    {
        WWeeklyEvent.Register(app);
        WOpenEventBox.Register(app);
        WEventHelp.Register(app);
        WLevelOfTheDay.Register(app);
        WMovesCollector.Register(app);
        WDayQuest.Register(app);
        // The methods themselves are handed over, not their results, so no side is built at this
        // point.
        app.Single<HeadStartSides>().Right.Add(QuestSide.Create);
        app.Single<HeadStartSides>().Right.Add(CollectorStrip.CreateSide);
        app.Single<WonSides>().Sources.Add(CollectorStrip.CreateWon);
        app.Single<LostSides>().Sources.Add(QuestSide.CreateLost);
        app.Single<WonShows>().All.Add(QuestSide.Won);
    }

    static void AddWays(GameApp app, Hub hub)
    {
        var (weekend, day, collector) = (WeekendEvent.Instance, DailyLevel.Instance, MovesCollector.Instance);
        // StartsIn goes before the time left: while it has a value, the caption counts down to the
        // start and the button shows even without a current period.
        hub.Buttons.Add(HubButton.For(weekend, HubSide.Left, 4, "teal", "icon_weekend", "AllScene/WWeeklyEvent") with
        {
            Caption = () => weekend.StartsIn is { } wait ? CooldownManager.GetCooldownTextFromTimeLeft(wait, shortened: true) : weekend.TimeLeftText,
            IsShown = () => weekend.Current != null || weekend.StartsIn != null,
        });
        hub.Buttons.Add(HubButton.For(day, HubSide.Left, 5, "yellow", "icon_day", "Decor/WLevelOfTheDay") with { IsShown = () => day.Current != null && !day.IsWon });
        // While locked, the caption gives the time left in place of the count; otherwise a count
        // of 7 with a target of 20 reads 7/20.
        hub.Buttons.Add(HubButton.For(collector, HubSide.Right, 4, "purple", "icon_collector", "Decor/WMovesCollector") with
        {
            IsShown = () => collector.Current != null && !collector.IsClaimed,
            Caption = () => collector.IsLocked ? collector.TimeLeftText : $"{collector.Count}/{collector.Target}",
            Notice = () => collector.CanClaim ? "!" : "",
        });

        // What is owed comes before all news of events.
        hub.PopUps.Add(new(HubMoment.Prize, app.Single<FirstTries>().Show));
        hub.PopUps.Add(new(HubMoment.Prize, room => Open(room, Chests.Next != null, "Decor/WOpenEventBox", Chests.Next)));
        // Pays what is owed without the collector's own window: the claim window opens from the
        // callback that receives the prize. The null gives the hub no coroutine to run.
        hub.PopUps.Add(new(HubMoment.Prize, room =>
        {
            if (collector.IsOwed) collector.Claim(prize => room.Open("AllScene/WClaimReward", new WClaimRewardData(Phrases.Of("moves_collector", "Moves Collector"), prize)));
            return null;
        }));
        hub.PopUps.Add(new(HubMoment.Prize, room => Open(room, collector.CanClaim, "Decor/WMovesCollector")));
        hub.PopUps.Add(HubPopUp.Once(HubMoment.WeeklyEvent, weekend, "AllScene/WWeeklyEvent", () => weekend.HasLevel));
        // Held back while SessionCount is 0, even if the day has a level.
        hub.PopUps.Add(HubPopUp.Once(HubMoment.LevelOfTheDay, day, "Decor/WLevelOfTheDay", () => hub.SessionCount > 0 && day.HasLevel));
        hub.PopUps.Add(HubPopUp.Once(HubMoment.MovesCollector, collector, "Decor/WMovesCollector", () => !collector.IsComplete && !collector.IsClaimed));
        hub.PopUps.Add(HubPopUp.Once(HubMoment.WednesdayQuest, WednesdayQuest.Instance, "Decor/WWednesdayQuest"));
        hub.PopUps.Add(HubPopUp.Once(HubMoment.MondayQuest, MondayQuest.Instance, "Decor/WMondayQuest"));
    }

    /// <summary>
    /// Returns null whether or not it opens the window; the return type only fits the shape of a
    /// hub pop-up. The caller's lambda works out isDue and data each time it is asked.
    /// </summary>
    static System.Collections.IEnumerator? Open(DecorSceneController room, bool isDue, string window, object? data = null)
    {
        if (isDue) room.OpenAlone(window, data);
        return null;
    }
}
