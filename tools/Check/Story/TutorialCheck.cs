/*
 * Checks what dialogue rows highlight against the level designs themselves. Run reads all levels,
 * then walks the rows of every story folder in order: lit cells go to IsGroup, and a piece lit for
 * the first time must belong to the lowest level that contains it. The set met carries over from
 * row to row and folder to folder, so their order affects the result.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Foundation;

namespace Parlour.Check;

/// <summary>What the story points at in a level is there: cells as one whole group, and pieces that the player meets for the first time.</summary>
static class TutorialCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        using var app = new GameApp(new AppOptions());
        var content = LevelCheck.Contents(app);
        // Sorted by number, because the search for a piece's first level takes the first match.
        var levels = new SortedDictionary<int, LevelDesign>();
        var faults = new List<Fault>();
        // Stops at the first number without a file. A level that can't be read is reported and
        // left out, and rows that belong to it are then skipped.
        for (var i = 1; assets.Has($"levels/{i}.xml"); i++)
            try { levels[i] = DesignReader.Read(content, $"levels/{i}.xml", assets.Read($"levels/{i}.xml")); }
            catch (DesignFault fault) { faults.Add(new("assets/" + fault.File, fault.Line, fault.What)); }
        var met = new HashSet<string>();
        foreach (var (line, row) in StoryBook.Folders(assets).SelectMany(folder => assets.Records(folder + "/dialogue_data.json", faults)))
        {
            // A row without a level becomes 0, which isn't in the list since levels start at 1.
            if (!levels.TryGetValue((int?)row["_Level"] ?? 0, out var level)) continue;
            var shown = row["_Highlight"]?.AsArray().Select(n => (string)n!).ToList() ?? [];
            // "Slot_3x1" becomes the cell (3, 1).
            var cells = shown.Where(n => n.StartsWith("Slot_", StringComparison.Ordinal)).Select(n => n[5..].Split('x')).Select(n => new int2(int.Parse(n[0]), int.Parse(n[1]))).ToHashSet();
            if (cells.Count > 0 && !IsGroup(level, cells)) faults.Add(line.Fault($"these cells of level {level.number} are no group of their own"));
            // met.Add stands last, so it runs for real pieces alone and lets each through once. A
            // key of 0 means that no level was found.
            foreach (var piece in shown.Where(n => content.GetTemplate<ISlotContent>(n) != null && met.Add(n)))
                if (levels.FirstOrDefault(l => l.Value.slots.Exists(s => s.HasContent(piece))).Key is var first && first != level.number)
                    faults.Add(line.Fault($"'{piece}' is introduced in level {level.number}, but {(first == 0 ? "no level has it" : $"first stands in level {first}")}"));
        }
        return faults;
    }

    // Chips of one colour that no other chip of that colour touches, or bombs.
    static bool IsGroup(LevelDesign level, HashSet<int2> cells)
    {
        var chips = level.slots.Where(s => s.chip != null).ToDictionary(s => s.position, s => s.chip!);
        if (!cells.All(chips.ContainsKey)) return false;
        // Cells that all hold something other than a SimpleChip pass without having to touch.
        if (cells.All(c => chips[c].name != "SimpleChip")) return true;
        var color = chips[cells.First()]["color"].ItemColor;
        var group = new HashSet<int2> { cells.First() };
        // Spreads from the first cell over straight neighbours of its colour until a round adds
        // nothing. ToList finishes reading the group before Add changes it.
        for (var more = true; more;)
            more = group.SelectMany(c => Utils.straightSides.Select(side => c + side)).Where(c => chips.TryGetValue(c, out var chip) && chip["color"].ItemColor == color).ToList().Count(group.Add) > 0;
        // The sets must be equal: with three touching reds of which two are lit, the group has
        // three cells and the check fails. Two separate groups fail as well.
        return color.IsPhysicalColor() && group.SetEquals(cells);
    }
}
