using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;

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
        kinds.Add(weekend.MakeKind());
        kinds.Add(day.MakeKind());
        app.Single<RewardKinds>().Register(new TokenReward());

        var results = new QuestResults(quests);
        results.Join(news);
        foreach (var quest in quests) quest.Join(app);
        news.Won.Add(collector.Add);
        news.Won.Add(firstTries.Count);

        // Home again: what was begun and has no end is lost.
        hub.StartSteps.Add(_ => results.CountAbandoned());
        hub.StartSteps.Add(_ => weekend.FallBack());
        hub.StartSteps.Add(_ => day.CountAbandoned());
        hub.EachSecond.Add(EventTokens.Update);
        hub.PopUps.Add(new(HubMoment.Prize, FirstTries.Show));
    }
}
