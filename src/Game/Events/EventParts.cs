using Parlour.Engine;

namespace Parlour.Game.Events;

/// <summary>The windows of events and daily presents.</summary>
static class EventParts
{
    public static void Register(GameApp app)
    {
        WOpenStarBox.Register(app);
        WStarBoxInfo.Register(app);
    }
}
