using System.Collections;
using Parlour.Game.Foundation;

namespace Parlour.Game.Board;

// Which swaps are moves, how a board comes to have some, and who points one out.
public sealed partial class MatchThreeSwapRule
{
    /// <summary>Seconds without a move after which one is pointed out; 0 for never.</summary>
    public float hint_delay { get; init; } = 10;

    static readonly Side[] Pairs = [Side.Right, Side.Top];

    public override IEnumerable<Move> FindMoves()
    {
        // The board stays as it is; only what is asked of it changes places.
        int2 from = default, to = default;
        var lines = new Lines(at => ColorOf(Level.Field[at == from ? to : at == to ? from : at]), squares);
        foreach (var slot in Level.Field.allActive)
            foreach (var side in Pairs)
            {
                if (slot[side] is not { } near || !CanMove(slot) || !CanMove(near) || !Level.Field.IsInteractive(slot) || !Level.Field.IsInteractive(near)) continue;
                if (MixOf(slot.chip!, near.chip!) != null) yield return new([slot, near], [slot, near]);
                else if (ColorOf(slot) is var color && color.IsMatchableColor() && color == ColorOf(near)) continue;
                else
                {
                    (from, to) = (slot.position, near.position);
                    var found = new[] { lines.Through(from), lines.Through(to) }.OfType<Solution>().ToList();
                    if (found.Count == 0) continue;
                    yield return new([slot, near], [.. found.SelectMany(s => s.cells).Distinct().Select(c => Level.Field[c == from ? to : c == to ? from : c]!)])
                    {
                        Bomb = found.Select(s => combinations.FirstOrDefault(c => c.IsSuitable(s))).FirstOrDefault(c => c != null) is { } fits ? Level.Content.Need(fits.bomb) : null,
                    };
                }
            }
    }

    IEnumerator ShowHint()
    {
        if (hint_delay <= 0 || Level.Field.interactive != null) yield break;
        for (var end = Level.App.Time.Now + hint_delay; Level.App.Time.Now < end;)
        {
            yield return null;
            if (GetMode() != PlayingMode.Wait) yield break;
        }
        var moves = FindMoves().ToArray();
        if (moves.Length == 0) yield break;
        foreach (var slot in moves[Level.App.Random.Next(moves.Length)].Burst)
        {
            slot.chip?.animator.Play("Flashing");
            slot.chip?.sound.Play("Flashing");
        }
    }

    public override IEnumerable<ItemColor> ColorGeneration(IReadOnlyList<ItemColor> colors, int2 at, IReadOnlyDictionary<int2, ItemColor> known)
    {
        var lines = new Lines(cell => known.GetValueOrDefault(cell, ItemColor.Unknown), squares);
        return colors.Where(c => lines.Through(at, c) == null);
    }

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

    // Two in a line, and a third one that only has to slip in beside them.
    protected override bool PlaceMove(List<Slot> places, List<IChip> chips)
    {
        if (chips.GroupBy(c => ((IColored)c).color).MaxBy(g => g.Count())?.Take(3).ToList() is not { Count: 3 } equal) return false;
        var rest = chips.Except(equal).ToList();
        var index = places.Select((slot, i) => (slot.position, i)).ToDictionary(p => p.position, p => p.i);
        foreach (var gap in places)
            foreach (var side in Utils.straightSides)
                foreach (var (one, two) in ((int2, int2)[])[(gap.position + side, gap.position + 2 * side.ToInt2()), (gap.position + side.RotateSide(2), gap.position + side.RotateSide(-2))])
                    foreach (var third in Utils.straightSides.Select(s => gap.position + s))
                    {
                        if (third == one || third == two || !index.TryGetValue(one, out var a) || !index.TryGetValue(two, out var b) || !index.TryGetValue(third, out var c)) continue;
                        var others = places.Where((_, i) => i != a && i != b && i != c).ToList();
                        Arrange(others, rest);
                        var order = new IChip[chips.Count];
                        (order[a], order[b], order[c]) = (equal[0], equal[1], equal[2]);
                        for (var i = 0; i < others.Count; i++) order[index[others[i].position]] = rest[i];
                        if (Place(places, order)) return true;
                    }
        return false;
    }
}
