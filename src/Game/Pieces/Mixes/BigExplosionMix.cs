/*
 * Waits, then hits three rings around the cell of the second chip, or around the one
 * SetEmitPosition gives later. Prepare must run first, as it collects the position, colour and
 * reward that Destroying uses.
 */
using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Two bombs: half a second of nothing, then three rings.</summary>
public sealed class BigExplosionMix : IChipMix
{
    const int Rings = 3;
    const float Breath = .5f, ToNextRing = .1f;

    int2 position;
    int score;
    ItemColor color = ItemColor.Unknown;

    public override void Prepare(IChip firstChip, IChip secondChip)
    {
        position = secondChip.slot!.position;
        // A chip that isn't IDestroyable adds 0.
        foreach (var chip in new[] { firstChip, secondChip }) score += (chip as IDestroyable)?.destroyReward ?? 0;
        color = (firstChip as IColored)?.color ?? color;
    }

    public override void SetEmitPosition(int2 position) => this.position = position;

    protected override IEnumerator Destroying()
    {
        yield return Wait.Seconds(Breath);
        Powers.EarnKeys(Level, 5);
        sound.Play("Destroying");
        Level.Push(Position, 8, 60);
        var blast = new Blast(Level) { ReachesCovers = true };
        for (var distance = 1; distance <= Rings; distance++)
        {
            blast.HitRing(position, distance);
            yield return Wait.Seconds(ToNextRing);
        }
        // Comes after the wait of the last ring, so about .5 + 3 * .1 = .8 seconds from the start.
        Level.ShowScore(Field.CenterOf(position), score, color, 2);
    }
}
