/*
 * Goes through each room's decor table from top to bottom and compares every record with the one
 * above it. Neighbours with the same name are variants of one kind, so the order of records
 * carries meaning. Row reads the fields and works out the sprite names, and Check applies the
 * rules. Neither tests for missing fields: that throws, and Run turns the exception into a fault
 * of the line.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Parlour.Check;

/// <summary>The tables of rooms: kinds of furniture and their variants without gaps, readable places, and a picture for each.</summary>
static class RoomCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var texts = Phrases.Read(assets, "texts/en/ui.txt", []);
        foreach (var file in assets.Files("rooms", "decor_data_*.json"))
        {
            // The number in the file name is the room that the records must name:
            // decor_data_12.json holds room 12.
            var room = int.Parse(Path.GetFileNameWithoutExtension(file)["decor_data_".Length..], CultureInfo.InvariantCulture);
            Row? before = null;
            foreach (var (line, record) in assets.Records(file, faults))
            {
                // Arguments are evaluated from left to right, so Check gets the old row as before
                // and the new one as row. If the new Row can't be built, before keeps the last
                // readable one. Check is lazy but runs inside AddRange, so what it throws is
                // caught here too.
                try { faults.AddRange(Check(assets, texts, before, before = new Row(record, room)).Select(line.Fault)); }
                catch (Exception e) when (e is NullReferenceException or InvalidOperationException or FormatException) { faults.Add(line.Fault($"a field is missing or of a wrong kind: {e.Message}")); }
            }
        }
        return faults;
    }

    static IEnumerable<string> Check(Assets assets, Dictionary<string, Phrase> texts, Row? before, Row row)
    {
        var isNew = before?.Name != row.Name;
        // The first record must be category 0, from -1 + 1. After category 2 a new name needs 3,
        // and the same name stays at 2.
        var category = (before?.Category ?? -1) + (isNew ? 1 : 0);
        if (row.Record["_RoomIdx"]!.GetValue<int>() != row.Room) yield return $"the room is {row.Room}";
        if (isNew && !texts.ContainsKey(row.Name)) yield return $"the text '{row.Name}' is missing in texts/en/ui.txt";
        if (row.Category != category) yield return $"'{row.Name}' is category {category}";
        // Variants 0, 1, 2 and 1, 2, 3 are both good; 0, 2 is not. If isNew is false there is a
        // row before, so it can be read here.
        if (isNew ? row.Variant is not (0 or 1) : row.Variant != before!.Variant + 1) yield return "variants count up from 0, or from 1 where nothing stands at first";
        if (row.Record["_Price"]!.GetValue<double>() is not >= 0) yield return "the price is below 0";
        // Comparing neighbours is enough: if each variant equals the one above, the whole kind
        // agrees.
        if (!isNew && (row.Places.Count, row.Shadows.Count) != (before!.Places.Count, before.Shadows.Count)) yield return "all variants have as many places and shadows";
        // The longest list decides: 2 places, 2 shadows and 3 lines need at least 3 sorting
        // orders. More are allowed.
        if (row.Record["_SortingOrder"]!.AsArray().Count < Math.Max(row.Places.Count, Math.Max(row.Shadows.Count, row.Lines.Count))) yield return "a sorting order is missing";
        // A place is exactly two numbers with a point for decimals: 12.5,-3 passes, but 12,5,3 has
        // three parts and fails.
        foreach (var place in row.Places.Concat(row.Shadows).Concat(row.Lines).Append(row.Text("_IconPosition")).Append(row.Text("_ShopPanelPosition")))
            if (place.Split(',') is not [var x, var y] || !IsNumber(x) || !IsNumber(y)) yield return $"'{place}' is no place; write x,y";
        foreach (var sprite in row.Sprites)
            if (!assets.HasSprite(sprite)) yield return $"there is no sprite '{sprite}'";
    }

    static bool IsNumber(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    /// <summary>
    /// The fields are read when the row is built, so a missing one fails there; Text and Sprites
    /// read theirs only when Check asks.
    /// </summary>
    sealed record Row(JsonObject Record, int Room)
    {
        public readonly string Name = Record["_Category"]!.GetValue<string>();
        public readonly int Category = Record["_CategoryIdx"]!.GetValue<int>(), Variant = Record["_VariantIdx"]!.GetValue<int>();
        public readonly List<string> Places = Texts(Record, "_Position"), Shadows = Texts(Record, "_ShadowPosition"), Lines = Texts(Record, "_LinePosition");

        public string Text(string field) => Record[field]!.GetValue<string>();

        /// <summary>Each thing, its shadows, the outline and the bubble that invite to buy it, and its card; nobody buys variant 0.</summary>
        public IEnumerable<string> Sprites
        {
            get
            {
                var differ = Record["_DifferentSprite"]!.GetValue<bool>();
                var thing = Name.ToLowerInvariant().Replace(' ', '_');
                var start = $"decor_{Room}-{thing}";
                // In room 2 a 'Coffee Table' of variant 1 with two places gives
                // decor_2-coffee_table_1_0 and _1_1 if the sprites differ, otherwise
                // decor_2-coffee_table_1 for both.
                for (var i = 0; i < Places.Count; i++) yield return $"{start}_{Variant}{(differ ? $"_{i}" : "")}";
                for (var i = 0; i < Shadows.Count; i++) yield return $"{start}_{Variant}{(differ ? $"_{i}" : "")}_shadow";
                // The outline has no variant in its name, so all variants of a kind share it; it
                // gets an index only if there are several.
                for (var i = 0; i < Lines.Count; i++) yield return $"{start}{(differ && Lines.Count > 1 ? $"_{i}" : "")}_line";
                if (Variant == 0) yield break;
                yield return $"{start}_icon";
                yield return $"decor_{Room}-icons-{thing}_{Variant}";
            }
        }

        static List<string> Texts(JsonObject record, string field) => [.. record[field]!.AsArray().Select(t => t!.GetValue<string>())];
    }
}
