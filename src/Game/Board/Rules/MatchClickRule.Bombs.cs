/*
 * Sets off a tapped bomb, alone or mixed with bombs it touches. SetOff is the coroutine for the
 * tap: FindChain collects the connected bombs, FindMix looks for a recipe among their pairs, and
 * NameOf picks the content to run. Without a recipe only the tapped slot is hit; with one, the
 * whole chain goes to BombMixes.Run. Either way one move is burned.
 */
using System.Collections;

namespace Parlour.Game.Board;

// Tapped bombs.
public sealed partial class MatchClickRule
{
    readonly HashSet<BombMix> grown = [];

    /// <summary>The first mix that fits counts.</summary>
    public IReadOnlyList<BombMix> bombMixes { get; init; } = [];

    IEnumerator SetOff(Slot tapped, IChip bomb)
    {
        matchDate++;
        var chain = FindChain(tapped);
        if (FindMix(tapped, bomb, chain) is not { } found)
        {
            Level.Session.BurnMove();
            tapped.HitAndScore(HitReason.Matching);
            SetMode(PlayingMode.Matching);
            Level.Project.onStoryEvent.Raise("bomb_triggered");
            yield break;
        }
        matching = true;
        try
        {
            Level.Project.onStoryEvent.Raise("bomb_mix_triggered");
            SetMode(PlayingMode.Matching);
            Level.Session.BurnMove();
            yield return BombMixes.Run(Level, Level.Content.Need(NameOf(found.Mix, chain)), chain, found.Second, found.First);
        }
        finally
        {
            matching = false;
        }
        Level.Project.onStoryEvent.Raise("bomb_triggered");
        Level.Project.onBombsMixed.Raise(found.Mix.firstBomb, found.Mix.secondBomb);
    }

    // The bombs that touch, with the tapped one first; only itself if there are no others.
    static List<IChip> FindChain(Slot tapped)
    {
        var chain = new List<IChip> { tapped.chip! };
        // The list grows while it is walked, so neighbours of a bomb just added are reached too.
        // Contains keeps the walk from going round in circles.
        for (var i = 0; i < chain.Count; i++)
            foreach (var side in Utils.straightSides)
                if (BombMixes.BombIn(chain[i].slot![side]) is { } next && !chain.Contains(next)) chain.Add(next);
        return chain;
    }

    // A pair with the tapped bomb and its neighbour goes before pairs further along the chain.
    (BombMix Mix, IChip First, IChip Second)? FindMix(Slot tapped, IChip bomb, List<IChip> chain)
    {
        var pairs = new Dictionary<Pair<string>, (IChip, IChip)>();
        foreach (var side in Utils.straightSides)
            if (tapped[side]?.chip is { } near && chain.Contains(near)) pairs.TryAdd(new(bomb.Name, near.Name), (bomb, near));
        foreach (var one in chain)
            foreach (var two in chain)
                if (one != two) pairs.TryAdd(new(one.Name, two.Name), (one, two));
        // The order of bombMixes decides between different mixes. Nearness only decides which two
        // chips stand for the same pair of names, since TryAdd keeps the first.
        foreach (var mix in bombMixes)
            if (pairs.TryGetValue(mix.pair, out var found)) return (mix, found.Item1, found.Item2);
        return null;
    }

    string NameOf(BombMix mix, List<IChip> chain)
    {
        if (mix.chainMix == null) return mix.mix;
        // With A as firstBomb, a chain of A, B, B puts the mix into grown, but A, A, B does not.
        // The set outlives the tap, so later even a plain A and B get chainMix.
        if (chain.Count > 2 && chain.Count(c => c.Name == mix.firstBomb) == 1) grown.Add(mix);
        return grown.Contains(mix) ? mix.chainMix : mix.mix;
    }
}
