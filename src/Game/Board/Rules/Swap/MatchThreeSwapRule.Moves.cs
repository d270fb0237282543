/*
 * Finds the swaps that count as moves, points one out after a quiet spell, and picks colours that
 * complete no match. FindMoves and ColorGeneration both ask Lines, each through its own view of
 * the board, so no chip has to move for it. ShowHint waits as long as the mode stays Wait, then
 * flashes what a random move from FindMoves would burst.
 */
using System.Collections;

namespace Parlour.Game.Board;

// Which swaps are moves, and who points one out.
public sealed partial class MatchThreeSwapRule
{
    /// <summary>Seconds without a move after which one is pointed out; 0 for never.</summary>
    public float hint_delay { get; init; } = 10;

    /// <summary>
    /// Two sides are enough: each neighbouring pair is met once, from its left or lower slot. All
    /// four would yield every swap twice.
    /// </summary>
    static readonly Side[] Pairs = [Side.Right, Side.Top];

    public override IEnumerable<Move> FindMoves()
    {
        // The board stays as it is; only what is asked of it changes places.
        int2 from = default, to = default;
        // The lambda captures the variables, not their values, so from and to must be set before
        // each search. While both are equal, it shows the board unchanged.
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
                    // Matches are found on the swapped board, but Burst names the slots where the
                    // chips lie now. With from (2,3) and to (3,3), a line on (3,3), (4,3), (5,3)
                    // becomes (2,3), (4,3), (5,3).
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
        // The filter runs only when the result is walked, so known must not change before then.
        // The result is empty if each colour would complete a match.
        return colors.Where(c => lines.Through(at, c) == null);
    }
}
