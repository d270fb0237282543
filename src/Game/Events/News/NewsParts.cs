/*
 * Puts announcements into the calendar and gives them a hub button and a pop-up, which both go
 * through Tell, so either way of opening the window also marks the announcement as shown.
 */
using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>How announcements join the year and the room.</summary>
static class NewsParts
{
    public static void Register(GameApp app)
    {
        WAnnouncement.Register(app);
        var news = Calendar.Instance.Add(AnnouncementManager.Instance);
        Hub.Instance.Buttons.Add(new("news", HubSide.Bottom, 8, "blue", "icon_news")
        {
            Caption = () => Phrases.Of("ui_news", "News"),
            Notice = () => news.IsNew ? "!" : "",
            IsShown = () => news.IsOpen,
            Pressed = room => Tell(room),
        });
        Hub.Instance.PopUps.Add(new(HubMoment.News, room => news.IsNew ? Tell(room) : null));
    }

    /// <summary>
    /// With no announcement it leaves before anything is marked. SetShown makes IsNew false and
    /// saves, so the button's "!" goes and the pop-up does not come again for it.
    /// </summary>
    static IEnumerator? Tell(DecorSceneController room)
    {
        if (AnnouncementManager.Instance.announcementData is not { } data) return null;
        AnnouncementManager.Instance.SetShown();
        room.OpenAlone("Decor/WAnnouncement", data);
        return null;
    }
}
