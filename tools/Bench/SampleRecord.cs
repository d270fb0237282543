/*
 * Builds a large player record for measuring what saving costs. Large makes a new record on each
 * call and fills its rooms, decorations and friends in turn; the values it fills in come from
 * constants and loop counters, not from chance or the clock, so runs can be compared.
 */
using Parlour.Game.Player;

namespace Parlour.Bench;

/// <summary>The record of somebody who has played for years: whose lists are as full as they get.</summary>
static class SampleRecord
{
    const int Rooms = 40, Categories = 14, Items = 500, Friends = 100;

    public static PlayerData Large()
    {
        var record = new PlayerData();
        RecordCompletion.Complete(record);
        record.publicData.playerName = "Ada";
        record.publicData.roomUnlocked = [.. Enumerable.Repeat(true, Rooms)];
        FillRooms(record.privateData);
        for (var number = 0; number < Items; number++) record.privateData.freeDecorSaveDatas.Add(Item(number));
        // The L makes the product 64 bits wide: from friend 25 on, 25 * 86,400,000 is more than an
        // int holds.
        for (var number = 0; number < Friends; number++)
            record.socialData.friends[$"friend{number}"] = new() { name = $"Friend {number}", level = $"{number * 7}", friendSince = number * 86_400_000L };
        return record;
    }

    static void FillRooms(PrivateData data)
    {
        // Each pass adds one entry to each of seven lists, which keeps them in step by room.
        for (var room = 0; room < Rooms; room++)
        {
            data.prestigePoint.Add(room * 31);
            data.prestigeRewardClaimed.Add([.. Enumerable.Repeat(true, 8)]);
            data.decorItemLevel.Add([.. Enumerable.Range(0, Categories).Select(category => (room + category) % 4)]);
            data.decorItemBought.Add([.. Enumerable.Range(1, Categories)]);
            data.decorItemUnlocked.Add([.. Enumerable.Repeat(15, Categories)]);
            data.decorCategoryUnlocked.Add([.. Enumerable.Repeat(true, Categories)]);
            data.decorBoughtOrder.Add([-1, .. Enumerable.Range(0, Categories)]);
        }
    }

    /// <summary>
    /// Item 1 gets the id "9e3779b1-0001" and the position "(1.37, 0.73)". An int times a uint is a
    /// long, so later ids have more than eight digits before the dash. The position is written
    /// invariantly because a decimal comma would blur with the comma between the two numbers.
    /// </summary>
    static FreeDecorSaveData Item(int number) => new()
    {
        uniqueId = $"{number * 2654435761u:x8}-{number:0000}",
        categoryIdx = number % 37,
        variantIdx = number % 5,
        position = FormattableString.Invariant($"({number * 1.37f:0.00}, {number * .73f:0.00})"),
        sortingOrder = number,
        scale = "(1.0, 1.0)",
        flip = number % 2 == 0,
        hasPlaced = true,
        dateBought = new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddHours(number),
    };
}
