namespace Parlour.Game.Board;

// Boards on which nothing goes off by itself and yet something goes.
public sealed partial class MatchThreeSwapRule
{
    // Chance alone hardly ever lays out a large board on which nothing goes off.
    protected override void Arrange(List<Slot> places, List<IChip> chips)
    {
        var laid = new Dictionary<int2, ItemColor>();
        var open = places.Select(p => p.position).ToHashSet();
        var lines = new Lines(cell => laid.TryGetValue(cell, out var color) ? color : open.Contains(cell) ? ItemColor.Unknown : ColorOf(Level.Field[cell]), squares);
        for (var i = 0; i < places.Count; i++)
        {
            var at = places[i].position;
            var k = Math.Max(i, chips.FindIndex(i, c => lines.Through(at, ((IColored)c).color) == null));
            (chips[i], chips[k]) = (chips[k], chips[i]);
            laid[at] = ((IColored)chips[i]).color;
        }
    }

    // Three chips of the most frequent colour, laid so that one swap brings them together.
    protected override bool PlaceMove(List<Slot> places, List<IChip> chips)
    {
        if (chips.GroupBy(c => ((IColored)c).color).MaxBy(g => g.Count())?.Take(3).ToList() is not { Count: 3 } equal) return false;
        var rest = chips.Except(equal).ToList();
        var all = places.ToDictionary(p => p.position);
        foreach (var three in places.SelectMany(p => AlmostLines(p.position)))
        {
            if (!three.All(all.ContainsKey)) continue;
            var others = places.FindAll(p => !three.Contains(p.position));
            Arrange(others, rest);
            if (Place([.. three.Select(at => all[at]), .. others], [.. equal, .. rest])) return true;
        }
        return false;
    }

    // Two cells that make a line with this one, and a third from which a chip can slip in.
    static IEnumerable<int2[]> AlmostLines(int2 gap)
        => from side in Utils.straightSides
           from pair in (int2[][])[[gap + side, gap + 2 * side.ToInt2()], [gap + side, gap + side.MirrorSide()]]
           from third in Utils.straightSides
           where !pair.Contains(gap + third)
           select (int2[])[.. pair, gap + third];
}
