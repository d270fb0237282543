using System.Collections;
using System.Globalization;
using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>Where the pictures and the table of a room lie that doesn't ship with the program. Preferences remember place and version.</summary>
public static class RoomBundle
{
    static Preferences Kept => GameApp.Current.Preferences;

    static string Key(string kind, int room) => kind + room.ToString(CultureInfo.InvariantCulture);

    public static string NameOf(int room) => Key("decor_", room);

    /// <summary>All that the room needs is there, in the version that was loaded.</summary>
    public static bool IsThere(int room) => room < DecorData.DEFAULT_DECOR_ROOM_COUNT || Has(room, "decor") && (DecorData.Instance.Has(room) || Has(room, "decor_data"));

    /// <summary>There is a newer version than the one that was loaded.</summary>
    public static bool IsOld(int room)
        => room >= DecorData.DEFAULT_DECOR_ROOM_COUNT && DataResources.Instance.Manifest?.Hash(NameOf(room)) is { } newest && newest != Kept.GetText(Key("decor_hash_", room));

    /// <summary>Notes the version that is about to be loaded, and answers its place.</summary>
    public static string Remember(int room, string version)
    {
        var place = Kept.GetText(NameOf(room), DataResources.GetBundleLocalPath(NameOf(room)));
        Kept.SetText(NameOf(room), place);
        Kept.SetText(Key("decor_hash_", room), version);
        Kept.Flush();
        return place;
    }

    /// <summary>Brings the room's table and pictures into the game. <paramref name="done"/> hears whether that worked.</summary>
    public static IEnumerator Load(int room, Action<bool> done)
    {
        if (room < DecorData.DEFAULT_DECOR_ROOM_COUNT)
        {
            done(true);
            yield break;
        }
        if (!DecorData.Instance.Has(room))
        {
            Bundle? table = null;
            yield return Load("decor_data", room, b => table = b);
            if (table?.Text(Key("decor_data_", room)) is { } text)
            {
                DecorData.Instance.Read(Key("decor_data_", room), text);
                SaveManager.ModifyLoadedVariables(SaveManager.playerData);
            }
            table?.Unload();
        }
        Bundle? pictures = null;
        if (DecorData.Instance.Has(room)) yield return Load("decor", room, b => pictures = b);
        if (pictures != null) yield return pictures.LoadSprites();
        pictures?.Unload();
        done(pictures != null);
    }

    static bool Has(int room, string kind) => GameApp.Current.Bundles.Has(Kept.GetText(Key(kind + "_", room)), Kept.GetText(Key(kind + "_hash_", room)));

    static FrameTask Load(string kind, int room, Action<Bundle?> done)
        => GameApp.Current.Bundles.Load(Kept.GetText(Key(kind + "_", room)), Kept.GetText(Key(kind + "_hash_", room)), (_, bundle) => done(bundle));
}
