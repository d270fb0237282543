using System.Collections;
using System.Globalization;
using Parlour.Game.Player;

namespace Parlour.Game.Decor;

/// <summary>The rooms behind the first ones come in two bundles each: a table of what can be bought, and the pictures.</summary>
public static class RoomBundle
{
    /// <summary>The version of the pictures that the game holds, by room.</summary>
    sealed class Loaded : Dictionary<int, string>;

    static Loaded Held => GameApp.Current.Single<Loaded>();

    public static KnownBundle Pictures(int room) => Of("decor", room);

    static KnownBundle Table(int room) => Of("decor_data", room);

    static KnownBundle Of(string kind, int room)
    {
        var number = room.ToString(CultureInfo.InvariantCulture);
        return new($"{kind}_{number}", $"{kind}_{number}", $"{kind}_hash_{number}");
    }

    static bool IsOwn(int room) => room < DecorData.DEFAULT_DECOR_ROOM_COUNT;

    /// <summary>All that the room needs is there.</summary>
    public static bool IsThere(int room) => IsOwn(room) || Pictures(room).IsThere && (DecorData.Instance.Has(room) || Table(room).IsThere);

    /// <summary>Newer pictures than those that are there can be fetched.</summary>
    public static bool IsOld(int room) => !IsOwn(room) && Pictures(room).IsOld;

    /// <summary>Brings in the player's room. A download may be damaged or deleted; then it is the first room, which is always there.</summary>
    public static IEnumerator LoadCurrent()
    {
        // A season may have ended meanwhile, and its room with it.
        Schedule.Calendar.Instance.Update();
        RoomAccess.ComeHome();
        if (SaveManager.playerData.privateData.isFreeDecorRoom) yield break;
        var room = DecorManager.CurrentRoom;
        var isThere = false;
        yield return Load(room, there => isThere = there);
        if (isThere) yield break;
        GameApp.Current.Log.Warn($"Room {room} can't be loaded");
        RoomAccess.MoveTo(0);
        Hub.Instance.HasLostRoom = true;
    }

    /// <summary>Brings the room's table and pictures into the game. <paramref name="done"/> hears whether that worked.</summary>
    public static IEnumerator Load(int room, Action<bool> done)
    {
        if (!IsOwn(room) && !DecorData.Instance.Has(room)) yield return Table(room).Load((_, table) => Read(room, table));
        if (!IsOwn(room) && DecorData.Instance.Has(room) && !HasPictures(room))
        {
            Bundle? pictures = null;
            yield return Pictures(room).Load((_, bundle) => pictures = bundle);
            if (pictures != null) yield return pictures.LoadSprites(sprites => { if (sprites.Count > 0) Held[room] = Pictures(room).LastHash; });
            pictures?.Unload();
        }
        done(IsOwn(room) || HasPictures(room));
    }

    static void Read(int room, Bundle? table)
    {
        var name = Table(room).Name;
        if (table?.Text(name) is { } text)
        {
            DecorData.Instance.Read(name, text);
            SaveManager.ModifyLoadedVariables(SaveManager.playerData);
        }
        table?.Unload();
    }

    static bool HasPictures(int room) => Held.TryGetValue(room, out var hash) && hash == Pictures(room).LastHash;
}
