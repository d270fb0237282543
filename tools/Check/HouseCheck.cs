using System.Globalization;
using System.Text.Json.Nodes;

namespace Parlour.Check;

/// <summary>The list of rooms, the rewards for furnishing them, and what lives in them: names, order, and pictures for all of it.</summary>
static class HouseCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var kinds = new Dictionary<int, int>();
        foreach (var (line, room) in assets.Records("rooms/client_data.json", faults)) faults.AddRange(Room(assets, room, kinds).Select(line.Fault));
        var before = (Room: -1, No: 0, Prestige: 0);
        foreach (var (line, reward) in assets.Records("rooms/prestige_reward_data.json", faults))
        {
            var now = (Room: Number(reward, "_Room"), No: Number(reward, "_No"), Prestige: Number(reward, "_Prestige"));
            faults.AddRange(Reward(before.Room == now.Room ? before : (now.Room, 0, 0), now, kinds).Select(line.Fault));
            before = now;
        }
        foreach (var line in assets.Table("rooms/life.tsv"))
        {
            if (!assets.HasSprite(line[0])) faults.Add(line.Fault($"there is no sprite '{line[0]}'"));
            if (line.Cells.Skip(2).Count(c => float.TryParse(c, CultureInfo.InvariantCulture, out _)) != 4) faults.Add(line.Fault("left, top, width and height are four numbers"));
        }
        return faults;
    }

    static IEnumerable<string> Room(Assets assets, JsonObject room, Dictionary<int, int> kinds)
    {
        var index = Number(room, "_RoomIdx");
        if (!assets.HasSprite(Text(room, "_ClientSprite"))) yield return $"there is no sprite '{Text(room, "_ClientSprite")}'";
        if (index < 0) yield break;
        var table = $"rooms/decor_data_{index}.json";
        if (!assets.Has(table))
        {
            yield return $"there is no {table}";
            yield break;
        }
        if (!kinds.TryAdd(index, assets.Records(table, []).Select(r => Number(r.Record, "_CategoryIdx")).DefaultIfEmpty(-1).Max() + 1)) yield return $"room {index} is listed twice";
        if (!assets.HasSprite($"client_bg_{index}")) yield return $"there is no sprite 'client_bg_{index}'";
        if (!kinds.ContainsKey(Number(room, "_RequirementRoom"))) yield return "it is asked about a room that comes later";
    }

    static IEnumerable<string> Reward((int Room, int No, int Prestige) before, (int Room, int No, int Prestige) now, Dictionary<int, int> kinds)
    {
        if (now.No != before.No + 1) yield return $"it is number {before.No + 1} of its room";
        if (now.Prestige < before.Prestige) yield return "it comes before the one above";
        if (now.Prestige > kinds.GetValueOrDefault(now.Room)) yield return $"the room has only {kinds.GetValueOrDefault(now.Room)} kinds of furniture";
    }

    static int Number(JsonObject of, string field) => of[field]?.GetValue<int>() ?? 0;
    static string Text(JsonObject of, string field) => of[field]?.GetValue<string>() ?? "";
}
