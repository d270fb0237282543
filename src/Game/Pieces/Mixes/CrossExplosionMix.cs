/*
 * Clears broad lines from one cell with a Sweep. The same sides and offset go to the effect and to
 * the Sweep, so there are as many rockets side by side as lanes cleared.
 */
using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Rockets, and rockets with a bomb: broad lines in several directions at once.</summary>
public sealed class CrossExplosionMix : IChipMix
{
    int2 position;
    ItemColor color = ItemColor.Unknown;

    /// <summary>Cells cleared on each side of a line.</summary>
    public int offset { get; init; }

    public IReadOnlyList<Side> sides { get; init; } = Utils.straightSides;

    public override void Prepare(IChip firstChip, IChip secondChip)
    {
        position = secondChip.slot!.position;
        // The first chip comes last, so its colour wins if both have a physical one.
        foreach (var chip in new[] { secondChip, firstChip })
            if (chip is IColored { color: var c } && c.IsPhysicalColor()) color = c;
    }

    public override void SetEmitPosition(int2 position) => this.position = position;

    protected override void OnCreateDestroyingEffect(IEffect effect)
    {
        (effect as LineExplosionEffect)?.SetSides(sides, offset);
        effect.Repaint(color);
    }

    protected override IEnumerator Destroying()
    {
        // Half the sides times the lanes: four sides with offset 1 give 2 * 3 = 6.
        Powers.EarnKeys(Level, sides.Count / 2 * (2 * offset + 1));
        return new Sweep(sides) { HalfWidth = offset, Push = (4, 20) }.Run(Level, position, first: 0);
    }
}
