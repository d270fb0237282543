/*
 * Walks the record's lists and appends default entries until each is as long as its table or enum,
 * then gives the one-time starting points and first day. The per-room lists must grow before the
 * loop over the rooms, which indexes them and pads the inner lists by decor category. Nothing is
 * shortened when a table shrinks. RecordCompletion must have run before, because null outer lists
 * aren't handled here.
 */
namespace Parlour.Game.Player;

/// <summary>Lengthens the lists of a complete record to the present size of the tables; what they hold stays.</summary>
public static class RecordUpgrade
{
    const int FirstPoints = 40;

    /// <summary>True when something changed that a copy elsewhere should learn of.</summary>
    public static bool Upgrade(PlayerData record, RecordTables tables, DateTime now)
    {
        var data = record.privateData;
        var rooms = tables.AvailableRoomCount;
        // The single | matters: it runs every call, whereas || would stop at the first list that
        // grew and leave the rest short, so that the loop below could index past their end.
        var changed = Pad(data.limitAdsBonusCounter, Enum.GetValues<AdsTarget>().Length, _ => 0)
            | Pad(data.currentNormalLvlSpending, Enum.GetValues<LevelSpendingType>().Length, _ => 0)
            | Pad(data.ownedBoosters, BoosterData.Instance.Rows.Length, _ => 0)
            | Pad(data.dialogueShowed, tables.DialogueEvents(), _ => false)
            | Pad(record.publicData.roomUnlocked, rooms, _ => false)
            | Pad(data.prestigePoint, rooms, _ => 0)
            | Pad(data.allDecorPrestigeClaimed, rooms, _ => false)
            | PadRooms(data.decorBoughtOrder, rooms, -1)
            | PadRooms(data.prestigeRewardClaimed, rooms)
            | PadRooms(data.decorItemLevel, rooms)
            | PadRooms(data.decorItemBought, rooms)
            | PadRooms(data.decorItemUnlocked, rooms)
            | PadRooms(data.decorCategoryUnlocked, rooms)
            | GiveFirstPoints(data)
            | SetFirstDay(data, now);

        for (var room = 0; room < rooms; room++)
        {
            // Growth here is left out of the result.
            Pad(data.prestigeRewardClaimed[room], tables.PrestigeRewards(room), _ => false);
            if (tables.Decor(room) is { } hasFirstVariant) changed |= UpgradeDecor(data, room, hasFirstVariant) | SeedFreeDecor(data, tables);
        }

        return changed;
    }

    /// <summary>
    /// With variant 0 in the first category only, an empty room gets bought 1, 0, unlocked 1, 0 and
    /// level 0, -1.
    /// </summary>
    static bool UpgradeDecor(PrivateData data, int room, IReadOnlyList<bool> hasFirstVariant)
        => Pad(data.decorItemBought[room], hasFirstVariant.Count, category => hasFirstVariant[category] ? 1 : 0)
        | Pad(data.decorItemUnlocked[room], hasFirstVariant.Count, category => hasFirstVariant[category] ? 1 : 0)
        | Pad(data.decorItemLevel[room], hasFirstVariant.Count, category => hasFirstVariant[category] ? 0 : -1)
        | Pad(data.decorCategoryUnlocked[room], hasFirstVariant.Count, _ => false);

    /// <summary>
    /// Runs for each room with decor, but fills only an empty dictionary, so after the first
    /// successful filling it returns false.
    /// </summary>
    static bool SeedFreeDecor(PrivateData data, RecordTables tables)
    {
        if (data.hasBoughtFreeDecorFreeItem.Count > 0) return false;
        foreach (var category in tables.FreeDecorCategories()) data.hasBoughtFreeDecorFreeItem.TryAdd(FormattableString.Invariant($"{category}"), false);
        return data.hasBoughtFreeDecorFreeItem.Count > 0;
    }

    static bool GiveFirstPoints(PrivateData data)
    {
        // The flag is stored with the record, so points spent later aren't reset to 40 at the next
        // start.
        if (data.hasReceivedDefaultValuePoints) return false;
        data.hasReceivedDefaultValuePoints = true;
        data.totalPoints = FirstPoints;
        return true;
    }

    static bool SetFirstDay(PrivateData data, DateTime now)
    {
        if (data.firstDayPlayed > Utilities.TimeStampMinValue) return false;
        data.firstDayPlayed = now;
        data.shouldReportCustomAnalytics = true;
        return true;
    }

    static bool PadRooms<T>(List<List<T>> lists, int rooms, params T[] first)
    {
        // A null room list is filled without counting as a change. The spread copies first, so no
        // two rooms share one list.
        for (var room = 0; room < lists.Count; room++) lists[room] ??= [.. first];
        return Pad(lists, rooms, _ => [.. first]);
    }

    /// <summary>
    /// The maker receives the index about to be filled: two entries and size 4 call it with 2 and
    /// 3.
    /// </summary>
    static bool Pad<T>(List<T> list, int size, Func<int, T> make)
    {
        if (list.Count >= size) return false;
        while (list.Count < size) list.Add(make(list.Count));
        return true;
    }
}
