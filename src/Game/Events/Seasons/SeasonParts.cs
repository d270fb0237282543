using Parlour.Game.Decor;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Events;

/// <summary>How seasons join the year, the prizes of other events and the room.</summary>
static class SeasonParts
{
    const string Announcement = "Decor/WSeasonalAnnouncement";

    public static void Register(GameApp app)
    {
        WSeasonalAnnouncement.Register(app);
        WSeasonalInfo.Register(app);
        SeasonalManager.Join(app);
        var season = Calendar.Instance.Add(Season.Instance);
        var requirements = app.Single<Requirements>();
        // Whether one runs; who may take part is asked by the level.
        requirements.Register("season", r => r.Is((season.Current != null).ToString()));
        requirements.Register("seasonaltype", r => r.Number == (int)season.currentSeasonType && SeasonalManager.isActive);
        var hub = Hub.Instance;
        hub.Buttons.Add(new("coupon", HubSide.Bottom, 10, "coral", "seasonal_coupon")
        {
            Caption = () => season.TimeLeftText,
            IsShown = () => SeasonalManager.isActive && GameApp.Current.Templates.Has(WindowManager.Folder + WShop.Path),
            Pressed = room => room.OpenAlone(WShop.Path, ShopCategories.Seasonal),
        });
        hub.Counters.Add((GlobalPanelType.SeasonalCurrency, () => SeasonalManager.isActive));
        // Whoever stands in the season's room for the first time hears how it works.
        hub.PopUps.Add(HubPopUp.When(HubMoment.Prize, () => ClientRoomData.Instance.isSeasonalRoom && WSeasonalInfo.IsNew, "Decor/WSeasonalInfo"));
        hub.PopUps.Add(HubPopUp.When(HubMoment.OtherRoom, () => hub.HasClosedRoom && season.HasNews, Announcement));
        // Nobody is invited to where they are, and a furnished room stays when its season is over.
        hub.PopUps.Add(HubPopUp.When(HubMoment.Season, () => season.HasNews && !ClientRoomData.Instance.isSeasonalRoom, Announcement));
        // It may end while the player stands in its room.
        hub.EachSecond.Add(() =>
        {
            if (ClientRoomData.Instance.isSeasonalRoom && DecorSceneController.Current is { IsFree: true } room && !RoomAccess.MayStay(DecorManager.CurrentRoom))
                room.OpenAlone(Announcement);
        });
    }
}
