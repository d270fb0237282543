using System.Collections;

namespace Parlour.Game.Decor;

/// <summary>All rooms of the house, in the order in which they are furnished.</summary>
public sealed class ClientRoomData
{
    public static ClientRoomData Instance => GameApp.Current.Single<ClientRoomData>();

    public IReadOnlyList<ClientRoomDataRow> Rows { get; private set; } = [];

    /// <summary>Rooms without a plan. Their numbers begin at 0 again.</summary>
    public IReadOnlyList<ClientRoomDataRow> FreeRows { get; private set; } = [];

    /// <summary>Where the player is.</summary>
    public ClientRoomDataRow? Current => Rows.Concat(FreeRows).FirstOrDefault(RoomAccess.IsCurrent);

    /// <summary>The last room that was asked about belongs to a season: it is paid for in coupons.</summary>
    public bool isSeasonalRoom { get; private set; }

    /// <summary>One more than the highest number of a room.</summary>
    public int Count => Rows.Count == 0 ? 0 : Rows.Max(r => r.RoomIdx) + 1;

    public ClientRoomDataRow? Find(int room) => Rows.FirstOrDefault(r => r.RoomIdx == room && room >= 0);

    /// <summary>A room by the name that requirements use, in any case.</summary>
    public ClientRoomDataRow? Find(string name) => Rows.FirstOrDefault(r => r.RoomIdx >= 0 && r.Room.Equals(name, StringComparison.OrdinalIgnoreCase));

    public bool CheckSeasonalRoom(int room) => isSeasonalRoom = Find(room) is { Type: RoomType.SEASONAL };

    public IEnumerator Load()
    {
        Rows = DecorJson.ReadFile("client_data", DecorJson.Default.ListClientRoomDataRow);
        FreeRows = DecorJson.ReadFile("free/free_decor_client_data", DecorJson.Default.ListClientRoomDataRow);
        yield break;
    }
}
