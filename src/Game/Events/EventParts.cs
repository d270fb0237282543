using Parlour.Game.Decor;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Everything that goes by the calendar or counts over the days. Each has a folder and a line here; without both, it is gone.</summary>
static class EventParts
{
    public static void Register(GameApp app)
    {
        app.Single<Managers>().Add<RemoteEventManager>();
        // Before anybody else looks at what is on.
        Hub.Instance.StartSteps.Insert(0, _ => Calendar.Instance.Update());
        Hub.Instance.EachSecond.Add(Calendar.Instance.Update);
        MakerClock.Register(app.Single<MakerTools>());
        WEventHelp.Register(app);

        // In this order they begin, and hand over what is owed. The season comes first: it adds to what the others pay.
        SeasonParts.Register(app);
        NewsParts.Register(app);
        AdventParts.Register(app);
        AwardParts.Register(app);
        StarBoxParts.Register(app);
        FirstTriesParts.Register(app);
        QuestParts.Register(app);
        WeekendParts.Register(app);
        DailyParts.Register(app);
        CollectorParts.Register(app);
        WheelParts.Register(app);
        CardParts.Register(app);
        BonusParts.Register(app);
    }
}
