using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>What rooms and their furniture bring into the game.</summary>
static class DecorParts
{
    public static void Register(GameApp app)
    {
        var tables = app.Single<DataResources>();
        tables.Tables.Add(ClientRoomData.Instance.Load);
        tables.Tables.Add(DecorData.Instance.Load);
        tables.Readers["decor_data"] = DecorData.Instance.Read;
        var record = app.Single<RecordTables>();
        record.Rooms = () => ClientRoomData.Instance.Rows.Count;
        record.Decor = DecorData.Instance.HasFirstVariant;
        RoomRequirements.Register(app.Single<Requirements>());
        app.Scenes.Register(new((int)SceneID.DecorScene, "decor", DecorSceneController.Build)
        {
            SpriteGroups = ["ui"],
            FirstSprites = () => DecorController.FirstSprites(DecorManager.CurrentRoom),
        });
    }
}
