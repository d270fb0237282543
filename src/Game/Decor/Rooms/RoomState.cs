using Parlour.Game.Dialogue;
using Parlour.Game.FreeDecor;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

public enum RoomState
{
    /// <summary>It will come one day.</summary>
    Coming,
    Locked,

    /// <summary>Its pictures have to be fetched first, or there are newer ones.</summary>
    ToDownload, ToUpdate,
    Enterable,
}

/// <summary>What the player can do with a room, and the way into it.</summary>
public static class RoomAccess
{
    static PlayerData Record => SaveManager.playerData;

    /// <summary>A room that can be entered for the first time is unlocked by this, for ever.</summary>
    public static RoomState StateOf(ClientRoomDataRow row)
    {
        var state = Find(row);
        if (state == RoomState.Enterable && !row.IsFree) Unlock(row.RoomIdx);
        return state;
    }

    static RoomState Find(ClientRoomDataRow row)
        => row.RoomIdx < 0 ? RoomState.Coming
            : row.IsFree ? row.MeetsRequirements ? RoomState.Enterable : RoomState.Locked
            : !IsOpen(row) ? RoomState.Locked
            : !RoomBundle.IsThere(row.RoomIdx) ? RoomState.ToDownload
            : RoomBundle.IsOld(row.RoomIdx) ? RoomState.ToUpdate
            : HasStory(row.RoomIdx) ? RoomState.Enterable : RoomState.Coming;

    /// <summary>The stories of later rooms come in a bundle, as the rooms do.</summary>
    public static bool HasStory(int room)
        => room < DecorData.DEFAULT_DECOR_ROOM_COUNT || DialogueEventData.Instance.AvailableDialogueRoom.GetValueOrDefault(FormattableString.Invariant($"room_{room}"));

    /// <summary>A room can be entered that the player has not seen in the list yet.</summary>
    public static bool HasNews => ClientRoomData.Instance.Rows.Any(IsNew);

    /// <inheritdoc cref="HasNews"/>
    public static bool IsNew(ClientRoomDataRow row)
        => !row.IsFree && !Record.publicData.roomUnlocked.ElementAtOrDefault(row.RoomIdx) && row.MeetsRequirements && Find(row) != RoomState.Coming;

    static bool IsOpen(ClientRoomDataRow row) => row.MeetsRequirements || DecorManager.Instance.IsAllDecorCategoryBought(row.RoomIdx);

    static void Unlock(int room)
    {
        var unlocked = Record.publicData.roomUnlocked;
        while (unlocked.Count <= room) unlocked.Add(false);
        if (unlocked[room]) return;
        unlocked[room] = true;
        SaveManager.SaveGame();
        WrapperClass.LogEvent("Room Start", ("Room", room));
    }

    /// <summary>A room that the player may be in by now: a season's own closes with it, unless all of it is furnished.</summary>
    public static bool MayStay(int room) => ClientRoomData.Instance.Find(room) is not { Type: RoomType.SEASONAL } row || IsOpen(row);

    /// <summary>Brings a player home whose room is gone: into the last regular one that is open.</summary>
    public static void ComeHome()
    {
        // Who is in the free room stays there, and finds another one behind its door.
        var isFree = Record.privateData.isFreeDecorRoom;
        var isClosed = !MayStay(DecorManager.CurrentRoom);
        Hub.Instance.HasClosedRoom = isClosed && !isFree;
        if (!isClosed) return;
        MoveTo(ClientRoomData.Instance.Rows.LastOrDefault(r => r.Type == RoomType.REGULAR && r.RoomIdx >= 0 && Record.publicData.roomUnlocked.ElementAtOrDefault(r.RoomIdx) && StateOf(r) == RoomState.Enterable)?.RoomIdx ?? 0);
        Record.privateData.isFreeDecorRoom = isFree;
    }

    public static bool IsCurrent(ClientRoomDataRow row)
        => row.IsFree == Record.privateData.isFreeDecorRoom && row.RoomIdx == (row.IsFree ? Record.publicData.currentRoomFreeDecor : Record.publicData.currentRoom);

    /// <summary>Makes this the player's room and goes there. False if it can't be entered.</summary>
    public static bool Enter(ClientRoomDataRow row)
    {
        if (StateOf(row) != RoomState.Enterable) return false;
        DialogueEvent.Raise("change_room_button_clicked");
        if (row.IsFree) MoveToFree(row.RoomIdx);
        else MoveTo(row.RoomIdx);
        Core.LoadScene(SceneID.DecorScene, withLoadingScreen: true);
        return true;
    }

    /// <summary>Makes this the player's room; it shows when the room screen is entered next.</summary>
    public static void MoveTo(int room)
    {
        (Record.publicData.currentRoom, Record.privateData.isFreeDecorRoom) = (room, false);
        SaveManager.SaveGame();
    }

    static void MoveToFree(int room)
    {
        (Record.publicData.currentRoomFreeDecor, Record.privateData.isFreeDecorRoom) = (room, true);
        SaveManager.SaveGame();
    }

    /// <summary>How far a room is furnished: kinds first, then variants; in the free room the things that stand there.</summary>
    public static (string Text, float Share) Progress(ClientRoomDataRow row)
    {
        var (decor, room) = (DecorManager.Instance, row.RoomIdx);
        if (row.IsFree)
        {
            var (placed, most) = (FreeDecorSceneController.CountIn(room), FreeDecorSceneController.MAX_FREE_DECOR_ITEM);
            return ($"{placed}/{most}", placed / (float)most);
        }
        var isComplete = decor.IsAllDecorCategoryBought(room);
        var (done, all) = isComplete ? decor.CountVariants(room) : (decor.GetCategoryDecorBoughtCount(room), decor.GetTotalCategoryInRoom(room));
        var word = isComplete ? Phrases.Of("total", "Total") : Phrases.Of("complete", "Complete");
        return (Phrases.Pair(word, $"{done}/{all}"), all > 0 ? done / (float)all : 0);
    }
}
