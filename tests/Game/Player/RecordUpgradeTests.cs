/*
 * Checks how a player record is fitted to the game's tables of rooms, decor, dialogues and
 * rewards. Each test first lets RecordCompletion prepare the record and then runs RecordUpgrade,
 * which reports whether it changed anything. The tables read from the decor dictionary when asked,
 * so a test can enlarge or empty it between two upgrades as if the game had grown.
 */
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

public sealed class RecordUpgradeTests
{
    /// <summary>
    /// Passed in as the current time, so the first day played can be compared exactly.
    /// </summary>
    static readonly DateTime Now = new(2026, 2, 3, 4, 5, 6, DateTimeKind.Utc);

    /// <summary>
    /// One array per room with one flag per item. A true item starts bought, unlocked and at level
    /// 0; a false one starts at level -1.
    /// </summary>
    readonly Dictionary<int, bool[]> decor = new() { [0] = [true, false], [1] = [true], [2] = [false, true, true] };
    readonly RecordTables tables;

    /// <summary>
    /// Five rooms are announced but only three have decor, and Decor gives null for the others. New
    /// records get lists for those three only.
    /// </summary>
    public RecordUpgradeTests() => tables = new()
    {
        Rooms = () => 5,
        Decor = room => decor.GetValueOrDefault(room),
        DialogueEvents = () => 4,
        PrestigeRewards = room => room,
        FreeDecorCategories = () => [12, 3],
    };

    [Fact]
    public void A_name_that_takes_minutes_to_draw_is_asked_for_anew()
    {
        // Three letters followed by 999,997 combining accents. Completion drops such a name to
        // null instead of shortening it.
        var record = new PlayerData { publicData = new() { playerName = "Zoe".PadRight(1_000_000, '\u0301') } };
        RecordCompletion.Complete(record);
        Assert.Null(record.publicData.playerName);
    }

    [Fact]
    public void A_new_record_fits_the_tables()
    {
        var record = new PlayerData();
        Assert.True(Upgrade(record));

        var data = record.privateData;
        Assert.Equal([true, false, false], record.publicData.roomUnlocked);
        Assert.Equal([[-1], [-1], [-1]], data.decorBoughtOrder);
        // PrestigeRewards returns the room's number, so rooms 0, 1 and 2 have none, one and two
        // rewards.
        Assert.Equal([[], [false], [false, false]], data.prestigeRewardClaimed);
        Assert.Equal([[0, -1], [0], [-1, 0, 0]], data.decorItemLevel);
        Assert.Equal([[1, 0], [1], [0, 1, 1]], data.decorItemBought);
        Assert.Equal([[1, 0], [1], [0, 1, 1]], data.decorItemUnlocked);
        Assert.Equal([[false, false], [false], [false, false, false]], data.decorCategoryUnlocked);
        Assert.Equal([4, 4, 4, 4, 3, 3, 3], data.ownedBoosters);
        Assert.Equal((13, 16, 4), (data.limitAdsBonusCounter.Count, data.currentNormalLvlSpending.Count, data.dialogueShowed.Count));
        Assert.Equal(["12", "3"], data.hasBoughtFreeDecorFreeItem.Keys);
        Assert.Equal((40, Now, true), (data.totalPoints, data.firstDayPlayed, data.shouldReportCustomAnalytics));
        Assert.Equal(("Wooden", "", 25), (data.currentLeague, data.miniTournamentJoined, data.totalAvailableFreeDecorInventory));

        // A second run finds nothing to change and says so.
        Assert.False(Upgrade(record));
    }

    [Fact]
    public void What_the_player_has_stays_when_the_tables_grow()
    {
        var record = new PlayerData();
        Upgrade(record);
        var data = record.privateData;
        (data.totalCoins, data.totalPoints, data.lives) = (1000, 3, 0);
        data.decorItemLevel[1] = [2];
        data.decorItemLevel[2] = null!;
        data.ownedBoosters.RemoveRange(4, 3);

        decor[1] = [true, true];
        decor[3] = [true];
        Assert.True(Upgrade(record));
        // Room 1 keeps its level 2 and gains a 0 for the new item, the null list of room 2 is
        // rebuilt from the table, and room 3 is new.
        Assert.Equal([[0, -1], [2, 0], [-1, 0, 0], [0]], data.decorItemLevel);
        // Missing boosters are filled up with 0 here, not with the 3 that a new record receives.
        Assert.Equal([4, 4, 4, 4, 0, 0, 0], data.ownedBoosters);
        Assert.Equal((1000, 3, 0), (data.totalCoins, data.totalPoints, data.lives));
    }

    [Fact]
    public void Without_decor_there_are_no_rooms()
    {
        decor.Clear();
        var record = new PlayerData();
        Upgrade(record);
        Assert.Equal([true], record.publicData.roomUnlocked);
        Assert.Empty(record.privateData.decorItemLevel);
    }

    bool Upgrade(PlayerData record)
    {
        RecordCompletion.Complete(record);
        return RecordUpgrade.Upgrade(record, tables, Now);
    }
}
