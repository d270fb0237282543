/*
 * Hooks the announcements, calendar events, season and awards into the rest of the game through a
 * single call to Register. Their windows are registered first; then the calendar gets its sources
 * and the hub its buttons, start step, pop-ups and a check for each second. The lambdas handed
 * over read the shared managers when they are called, so captions, marks and visibility follow the
 * current state rather than that at registration. The news button and the news pop-up both end in
 * Tell.
 */
using Parlour.Game.Decor;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Events;

/// <summary>What goes by the calendar of the year, and the awards that count over all of them.</summary>
static class YearParts
{
    public static void Register(GameApp app)
    {
        WAnnouncement.Register(app);
        WCalendarEvent.Register(app);
        WAchievement.Register(app);
        WSeasonalAnnouncement.Register(app);
        WSeasonalInfo.Register(app);
        SeasonalManager.Join(app);
        // Holds the requirement against the text of a C# bool, "True" or "False", taken anew at
        // each check.
        app.Single<Requirements>().Register("season", r => r.Is(SeasonalManager.isActive.ToString()));
        Calendar.Instance.Add(Season.Instance);
        Calendar.Instance.Add(AnnouncementManager.Instance);
        Calendar.Instance.Add(CalendarEventManager.Instance);
        var hub = Hub.Instance;
        hub.Buttons.Add(new("achievement", HubSide.Bottom, 4, "purple", "icon_achievement")
        {
            Caption = () => Phrases.Of("ui_awards", "Awards"),
            Notice = () => Achievements.Instance.Rows.Any(Achievements.Instance.CanClaim) ? "!" : "",
            Window = "Decor/WAchievement",
            ClearsScreen = true,
        });
        hub.Buttons.Add(new("news", HubSide.Bottom, 8, "blue", "icon_news")
        {
            Caption = () => Phrases.Of("ui_news", "News"),
            Notice = () => AnnouncementManager.Instance.IsNew ? "!" : "",
            IsShown = () => AnnouncementManager.Instance.IsOpen,
            Pressed = Tell,
        });
        hub.Buttons.Add(HubButton.For(CalendarEventManager.Instance, HubSide.Bottom, 11, "teal", "icon_advent", "Decor/WCalendarEvent") with
        {
            Notice = () => CalendarEventManager.Instance.CanClaim ? "!" : "",
        });
        // The caption is the time left. The button hides unless the season is active and the shop
        // window's template exists, because a press opens just that window.
        hub.Buttons.Add(new("coupon", HubSide.Bottom, 10, "coral", "seasonal_coupon")
        {
            Caption = () => Season.Instance.TimeLeftText,
            IsShown = () => SeasonalManager.isActive && GameApp.Current.Templates.Has(WindowManager.Folder + "Decor/WShop"),
            Pressed = room => room.OpenAlone("Decor/WShop", ShopCategories.Seasonal),
        });
        hub.StartSteps.Add(_ => Achievements.Instance.Follow());
        hub.PopUps.Add(new(HubMoment.Calendar, room =>
        {
            if (CalendarEventManager.Instance.CanClaim) room.OpenAlone("Decor/WCalendarEvent");
            return null;
        }));
        hub.PopUps.Add(new(HubMoment.Season, room =>
        {
            if (Season.Instance.HasNews) room.OpenAlone("Decor/WSeasonalAnnouncement");
            return null;
        }));
        // It may end while the player stands in its room.
        hub.EachSecond.Add(() =>
        {
            // With no current scene the pattern fails and RoomAccess isn't asked. Otherwise the
            // notice waits until the check pop-up is complete, clicks aren't blocked and the scene
            // is quiet, and it opens only if the player may not stay in the current room.
            if (ClientRoomData.Instance.isSeasonalRoom && DecorSceneController.Current is { HasCompleteCheckPopup: true, blockClick: false } room && DecorSceneController.IsQuiet && !RoomAccess.MayStay(DecorManager.CurrentRoom))
                room.OpenAlone("Decor/WSeasonalAnnouncement");
        });
        // Whoever stands in the season's room for the first time hears how it works.
        hub.PopUps.Add(new(HubMoment.Prize, room =>
        {
            if (ClientRoomData.Instance.isSeasonalRoom && WSeasonalInfo.IsNew) room.OpenAlone("Decor/WSeasonalInfo");
            return null;
        }));
        hub.PopUps.Add(new(HubMoment.News, room =>
        {
            if (AnnouncementManager.Instance.IsNew) Tell(room);
            return null;
        }));
        Reminders.Instance.Add(new(LocalNotificationID.CalendarEvent, "", () => CalendarEventManager.Instance.UntilNextDoor)
        {
            TitleKey = "advent_calendar", TextKey = "advent_calendar_notif_body",
        });
    }

    static void Tell(DecorSceneController hub)
    {
        // Without an announcement nothing opens and nothing is marked as shown.
        if (AnnouncementManager.Instance.announcementData is not { } data) return;
        AnnouncementManager.Instance.SetShown();
        hub.OpenAlone("Decor/WAnnouncement", data);
    }
}
