/*
 * Checks the free room's catalogue record by record and ties each fault to its line. Run first
 * collects the names of the areas, then passes them to Piece for each piece, along with the keys
 * and kinds seen so far. Piece yields bare texts, which Run turns into faults.
 */
using System.Text.Json.Nodes;

namespace Parlour.Check;

/// <summary>The catalogue of the free room: each piece once, with pictures, a price in coins or gems, and a place to rest.</summary>
static class FreeRoomCheck
{
    static readonly string[] Sides = ["top", "bottom", "left", "right"];

    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var areas = assets.Records("rooms/free/free_decor_colliders.json", faults).Select(a => (string)a.Record["name"]!).ToHashSet();
        var (keys, kinds) = (new HashSet<string>(), new Dictionary<int, string>());
        // Piece runs only as its results are taken. AddRange takes them all before the next piece,
        // so keys and kinds are up to date by then.
        foreach (var (line, piece) in assets.Records("rooms/free/free_decor_data.json", faults)) faults.AddRange(Piece(assets, piece, areas, keys, kinds).Select(line.Fault));
        foreach (var (line, room) in assets.Records("rooms/free/free_decor_client_data.json", faults))
            foreach (var sprite in new[] { $"bg_{room["_RoomIdx"]}", $"free_decor_client_bg_{room["_RoomIdx"]}" })
                if (!assets.HasSprite(sprite)) faults.Add(line.Fault($"there is no sprite '{sprite}'"));
        return faults;
    }

    static IEnumerable<string> Piece(Assets assets, JsonObject piece, HashSet<string> areas, HashSet<string> keys, Dictionary<int, string> kinds)
    {
        var (kind, name) = ((int)piece["_CategoryIdx"]!, (string)piece["_Category"]!);
        // Kind 3 with variant 2 makes "3-2", which needs the sprites "3-2_image" and
        // "3-2_preview".
        var key = $"{kind}-{piece["_VariantIdx"]}";
        if (!keys.Add(key)) yield return $"{key} is listed twice";
        // The first piece of a kind sets its name, and later ones are held to it.
        if (!kinds.TryAdd(kind, name) && kinds[kind] != name) yield return $"kind {kind} is called '{kinds[kind]}' above";
        foreach (var sprite in new[] { key + "_image", key + "_preview" }) if (!assets.HasSprite(sprite)) yield return $"there is no sprite '{sprite}'";
        if ((string)piece["_Currency"]! is not ("money" or "gem")) yield return $"nobody can pay in '{piece["_Currency"]}'";
        // Selling for exactly the buying price is allowed. Both prices must be there, as casting a
        // missing one throws.
        if ((float)piece["_BuyPrice"]! <= 0 || (float)piece["_SellPrice"]! > (float)piece["_BuyPrice"]!) yield return "who buys and sells it must not gain by it";
        foreach (var area in Texts(piece, "_Colliders").Where(a => !areas.Contains(a))) yield return $"there is no area '{area}'";
        // One entry may name several sides, as in "top:in,left:out". Nothing is trimmed, so a
        // space after the comma makes the side unknown.
        foreach (var side in Texts(piece, "_ColliderDirection").SelectMany(d => d.Split(',')))
            if (side.Split(':') is not [var where, "in" or "out"] || !Sides.Contains(where)) yield return $"'{side}' is no side with \"in\" or \"out\"";
        // Only requirements on the game level are looked at, and the space after ">=" is part of
        // the form: "game_level:>= 10" passes, "game_level:10" doesn't.
        foreach (var level in Texts(piece, "_Requirements").Where(r => r.StartsWith("game_level:", StringComparison.Ordinal) && !r.StartsWith("game_level:>= ", StringComparison.Ordinal))) yield return $"the catalogue would name a wrong level for '{level}': write '>='";
        foreach (var attribute in Texts(piece, "_Attribute").Where(a => !a.Contains(':'))) yield return $"'{attribute}' has no value";
    }

    /// <summary>
    /// A missing field counts as an empty list, so pieces may leave these fields out.
    /// </summary>
    static IEnumerable<string> Texts(JsonObject of, string field) => of[field]?.AsArray().Select(t => (string)t!) ?? [];
}
