/*
 * Fills DayQuests first, then lets QuestResults follow levels begun, won and lost, with abandoned
 * ones counted when the hub starts, and hands QuestSide's makers to the lists for head starts,
 * losses and wins.
 */
using Parlour.Game.Decor;
using Parlour.Game.Levels;

namespace Parlour.Game.Events;

/// <summary>How the quests of the week join the levels and the room.</summary>
static class QuestParts
{
    public static void Register(GameApp app)
    {
        var quests = DayQuests.Instance;
        foreach (var quest in DayQuests.Make()) quests.Add(quest);
        var results = new QuestResults(quests);
        results.Join(LevelNews.Instance);
        Hub.Instance.StartSteps.Add(_ => results.CountAbandoned());
        app.Single<HeadStartSides>().Right.Add(QuestSide.Create);
        app.Single<LostSides>().Sources.Add(QuestSide.CreateLost);
        app.Single<WonShows>().All.Add(QuestSide.Won);
    }
}
