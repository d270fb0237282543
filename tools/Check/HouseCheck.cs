/*
 * Checks the room list, the prestige rewards and the table of room life against the sprites,
 * music, texts and decor tables among the assets. The rooms must come first: Room notes in kinds
 * how many sorts of furniture a room has, and both later rooms and the rewards are measured
 * against these counts. Room and Reward yield bare messages, which Run ties to the line of the
 * record they came from.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;

namespace Parlour.Check;

/// <summary>The list of rooms, the rewards for furnishing them, and what lives in them: names, order, a way in, and pictures for all of it.</summary>
static class HouseCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var kinds = new Dictionary<int, int>();
        var texts = Phrases.Read(assets, "texts/en/ui.txt", []);
        // AddRange runs through Room at once, so a room's count is in kinds before the next record
        // is looked at.
        foreach (var (line, room) in assets.Records("rooms/client_data.json", faults)) faults.AddRange(Room(assets, room, kinds, texts).Select(line.Fault));
        // A missing _Room reads as 0, so -1 stands apart from it and the first reward starts
        // afresh.
        var before = (Room: -1, No: 0, Prestige: 0);
        foreach (var (line, reward) in assets.Records("rooms/prestige_reward_data.json", faults))
        {
            var now = (Room: Number(reward, "_Room"), No: Number(reward, "_No"), Prestige: Number(reward, "_Prestige"));
            // In a new room the comparison starts from number 0 and prestige 0. After (2, 5, 12)
            // the reward (3, 1, 2) is held against (3, 0, 0), so its number 1 is right and the
            // lower prestige is no fault.
            faults.AddRange(Reward(before.Room == now.Room ? before : (now.Room, 0, 0), now, kinds).Select(line.Fault));
            before = now;
        }
        foreach (var line in assets.Table("rooms/life.tsv"))
        {
            if (!assets.HasSprite(line[0])) faults.Add(line.Fault($"there is no sprite '{line[0]}'"));
            // From the third cell on, exactly four must parse as numbers; cells with other text
            // are passed over, not reported.
            if (line.Cells.Skip(2).Count(c => float.TryParse(c, CultureInfo.InvariantCulture, out _)) != 4) faults.Add(line.Fault("left, top, width and height are four numbers"));
        }
        return faults;
    }

    static IEnumerable<string> Room(Assets assets, JsonObject room, Dictionary<int, int> kinds, Dictionary<string, Phrase> texts)
    {
        var index = Number(room, "_RoomIdx");
        if (!assets.HasSprite(Text(room, "_ClientSprite"))) yield return $"there is no sprite '{Text(room, "_ClientSprite")}'";
        // Without an index of 0 or more there is no decor table to look for, and nothing goes into
        // kinds.
        if (index < 0) yield break;
        var table = $"rooms/decor_data_{index}.json";
        if (!assets.Has(table))
        {
            yield return $"there is no {table}";
            yield break;
        }
        // Categories count from 0, so the highest one plus 1 is their number: 0, 0, 1, 2 gives 3,
        // and an empty table gives -1 + 1 = 0. If a room is listed twice, the first count stays.
        if (!kinds.TryAdd(index, assets.Records(table, []).Select(r => Number(r.Record, "_CategoryIdx")).DefaultIfEmpty(-1).Max() + 1)) yield return $"room {index} is listed twice";
        if (!assets.HasSprite($"client_bg_{index}")) yield return $"there is no sprite 'client_bg_{index}'";
        if (Text(room, "_Music") is { Length: > 0 } music && !assets.Has($"sound/music/{music}.ogg")) yield return $"there is no music '{music}'";
        foreach (var key in new[] { Text(room, "_Room").ToLowerInvariant(), $"room_desc_{index}", $"room_desc_{index}_done" })
            if (!texts.ContainsKey(key)) yield return $"the text '{key}' is missing in texts/en/ui.txt";
        if (index >= DecorData.DEFAULT_DECOR_ROOM_COUNT && !HasStory(assets, $"room_{index}")) yield return $"no dialogue_detail_data.json says that 'room_{index}' has its story: the list of rooms would say “Coming soon” for ever";
        // This room is in kinds by now, so it may ask about itself or one above it. A missing
        // _RequirementRoom means room 0.
        if (!kinds.TryGetValue(Number(room, "_RequirementRoom"), out var most)) yield return "it is asked about a room that comes later";
        else foreach (var asked in Texts(room, "_Requirement").Where(r => !CanHold(r, most))) yield return $"'{asked}' never holds: the room that it is asked about has {most} kinds of furniture";
    }

    static bool HasStory(Assets assets, string room)
        => assets.Bundles("dialogue_detail_data.json").Any(b => assets.Json(b + "/dialogue_detail_data.json", []) is JsonObject rooms && rooms[room]?.GetValueKind() == JsonValueKind.True);

    /// <summary>
    /// Tries each count that can be reached: with 3 kinds these are 0, 1, 2 and 3, and one that
    /// holds is enough. Requirements of another form pass unchecked.
    /// </summary>
    static bool CanHold(string requirement, int most)
    {
        if (requirement.Split(':') is not ["total_category_bought", var asked]) return true;
        try { return Enumerable.Range(0, most + 1).Any(bought => new Requirement(asked, 0).Holds(bought)); }
        catch (FormatException) { return false; }
    }

    /// <summary>
    /// Numbers go up by exactly 1, while prestige may stay the same. A room that isn't in kinds
    /// counts as having 0, so a prestige above 0 is reported there.
    /// </summary>
    static IEnumerable<string> Reward((int Room, int No, int Prestige) before, (int Room, int No, int Prestige) now, Dictionary<int, int> kinds)
    {
        if (now.No != before.No + 1) yield return $"it is number {before.No + 1} of its room";
        if (now.Prestige < before.Prestige) yield return "it comes before the one above";
        if (now.Prestige > kinds.GetValueOrDefault(now.Room)) yield return $"the room has only {kinds.GetValueOrDefault(now.Room)} kinds of furniture";
    }

    /// <summary>
    /// An absent field becomes 0, an empty text or an empty list, so the checks can't tell it from
    /// one written that way.
    /// </summary>
    static int Number(JsonObject of, string field) => of[field]?.GetValue<int>() ?? 0;
    static string Text(JsonObject of, string field) => of[field]?.GetValue<string>() ?? "";
    static IEnumerable<string> Texts(JsonObject of, string field) => of[field]?.AsArray().Select(t => t!.GetValue<string>()) ?? [];
}
