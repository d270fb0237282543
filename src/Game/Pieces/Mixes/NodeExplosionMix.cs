/*
 * Waits for the charge, then hits ring after ring around the second chip's cell, or the one set by
 * SetEmitPosition.
 */
using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Two batteries: they charge for a second, then a wave runs over the whole board.</summary>
public sealed class NodeExplosionMix : IChipMix
{
    const float Charge = 1, ToNextRing = .1f;

    int2 position;

    public override void Prepare(IChip firstChip, IChip secondChip) => position = secondChip.slot!.position;
    public override void SetEmitPosition(int2 position) => this.position = position;

    protected override IEnumerator Destroying()
    {
        yield return Wait.Seconds(Charge);
        Powers.EarnKeys(Level, 20);
        Level.Push(Position, 8, 60);
        var blast = new Blast(Level) { ReachesCovers = true };
        // The longer side sets the number of rings, wherever the mix stands: a board of 9 by 7
        // gets nine, which takes about .9 seconds.
        for (var distance = 1; distance <= Math.Max(Level.Design.width, Level.Design.height); distance++)
        {
            blast.HitRing(position, distance);
            yield return Wait.Seconds(ToNextRing);
        }
    }
}
