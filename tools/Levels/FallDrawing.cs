using Parlour.Game.Board;
using Parlour.Game.Foundation;

namespace Parlour.Levels;

/// <summary>The ways in which chips leave the cells of a board, in characters: "v ^ &lt; &gt;", "/" and "\" for down or to that side, "+" for down or to either side, "o" for none.</summary>
static class FallDrawing
{
    static readonly Dictionary<char, Side[]> Signs = new()
    {
        ['v'] = [Side.Bottom], ['^'] = [Side.Top], ['<'] = [Side.Left], ['>'] = [Side.Right], ['o'] = [],
        ['/'] = [Side.Left, Side.Bottom], ['\\'] = [Side.Right, Side.Bottom], ['+'] = [Side.Right, Side.Left, Side.Bottom],
    };

    /// <summary>Gives the ways to a design that has its slots, and answers the slots that no other chip falls into.</summary>
    public static List<SlotSettings> Draw(LevelDesign into, Content content, IEnumerable<string> rows)
    {
        var cells = rows.Select(r => r.Replace(" ", "")).Reverse().ToArray();
        var slots = into.slots.ToDictionary(s => s.position);
        var ways = new LevelExtensionInfo(content.Need("AntiGravitation"));
        var entered = new HashSet<int2>();
        foreach (var at in slots.Keys)
        {
            var sign = at.y < cells.Length && at.x < cells[at.y].Length ? cells[at.y][at.x] : '.';
            if (!Signs.TryGetValue(sign, out var sides)) throw new FormatException($"'{sign}' at {at} is no way to fall; write one of {string.Join(' ', Signs.Keys)}");
            var slot = new SlotExtension(at);
            foreach (var side in sides)
            {
                slot[side.ToString()].Bool = true;
                // Holes are crossed.
                var next = at + side;
                while (into.area.IsItInclude(next) && !slots.ContainsKey(next)) next += side;
                entered.Add(next);
            }
            ways.slotParameters.Add(slot);
        }
        into.extensions.Add(ways);
        return into.slots.FindAll(s => !entered.Contains(s.position));
    }
}
