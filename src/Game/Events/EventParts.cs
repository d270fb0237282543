using Parlour.Game.Decor;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The windows of events and daily presents.</summary>
static class EventParts
{
    public static void Register(GameApp app)
    {
        app.Single<Managers>().Add<RemoteEventManager>();
        // Before anybody else looks at what is on.
        Hub.Instance.StartSteps.Insert(0, _ => Calendar.Instance.Update());
        Hub.Instance.EachSecond.Add(Calendar.Instance.Update);
        MakerClock.Register(app.Single<MakerTools>());
        YearParts.Register(app);
        WOpenStarBox.Register(app);
        WStarBoxInfo.Register(app);
        LevelEvents.Register(app);
        BonusParts.Register(app);
    }
}
