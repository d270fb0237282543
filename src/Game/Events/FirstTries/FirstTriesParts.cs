/*
 * Puts the first-tries event into the calendar and hooks the instance that Add returns to level
 * begins, wins and the hub's prize moment.
 */
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>How first tries join the levels and the room.</summary>
static class FirstTriesParts
{
    public static void Register(GameApp app)
    {
        var firstTries = Calendar.Instance.Add(app.Single<FirstTries>());
        LevelNews.Instance.Begun.Add(firstTries.Begin);
        LevelNews.Instance.Won.Add(firstTries.Count);
        Hub.Instance.PopUps.Add(new(HubMoment.Prize, firstTries.Show));
    }
}
