/*
 * Connects rooms and furniture to the rest of the game: managers, tables, records, windows, the
 * hub's button, the makers' tools and the scene. Register mostly hands over delegates that others
 * call later, so it reads no table itself.
 */
using Parlour.Game.Economy;
using Parlour.Game.FreeDecor;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>What rooms and their furniture bring into the game.</summary>
static class DecorParts
{
    public static void Register(GameApp app)
    {
        app.Single<Managers>().Add<PrestigeManager>();
        var tables = app.Single<DataResources>();
        tables.Tables.Add(ClientRoomData.Instance.Load);
        tables.Tables.Add(DecorData.Instance.Load);
        tables.Tables.Add(PrestigeRewardData.Instance.Load);
        tables.Tables.Add(RoomLife.Instance.Load);
        tables.Readers["decor_data"] = DecorData.Instance.Read;
        var record = app.Single<RecordTables>();
        // Asked through a function, because the tables are only registered above and the count has
        // to be read after loading.
        record.Rooms = () => ClientRoomData.Instance.Count;
        record.Decor = DecorData.Instance.HasFirstVariant;
        record.PrestigeRewards = room => PrestigeRewardData.Instance[room].Count;
        RoomRequirements.Register(app.Single<Requirements>());
        DecorBoughtEffect.Register(app);
        WChangeRoom.Register(app);
        WPrestige.Register(app);
        WCoreLoop.Register(app);
        WMoreButtons.Register(app);
        WMaxLevelNotif.Register(app);
        WSurveyOffer.Register(app);
        WScreenshotSaved.Register(app);
        var hub = Hub.Instance;
        // Caption and notice are functions, so they can follow the language and the news.
        // ClearsScreen makes the room's controls leave before the window opens.
        hub.Buttons.Add(new("changeroom", HubSide.Bottom, 0, "teal", "icon_rooms")
        {
            Caption = () => Phrases.Of("ui_rooms", "Rooms"),
            Notice = () => RoomAccess.HasNews ? "!" : "",
            Window = "Decor/WChangeRoom",
            ClearsScreen = true,
        });
        var tools = app.Single<MakerTools>();
        tools.Amounts.Add(("prestige", "1", amount => PrestigeManager.Instance.Add(amount)));
        tools.Amounts.Add(("Star", "100", amount =>
        {
            LevelStar.Instance.IncreaseCounter(MakerTools.Whole(amount));
            // The star is added in any case; it is shown only if a room scene is there.
            DecorSceneController.Current?.ShowEarnedStar();
        }));
        RoomViews.Register(hub);
        DecorSceneController.RegisterPopUps(hub);
        app.Scenes.Register(new((int)SceneID.DecorScene, "decor", DecorSceneController.Build)
        {
            SpriteGroups = ["kit", "ui", "effects"],
            Bring = RoomBundle.LoadCurrent,
            FirstSprites = () => FreeDecorSceneController.IsHere ? FreeDecorSceneController.FirstSprites() : DecorController.FirstSprites(DecorManager.CurrentRoom),
        });
    }
}
