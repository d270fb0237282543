using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

// Blockers with layers.

public sealed class Crate() : LayeredBlocker(4, byDesign: true), IAntiGravity;

public sealed class Pineapple() : LayeredBlocker(3, byDesign: true);

public sealed class GoldbarCement() : LayeredBlocker(4, byDesign: true);

public sealed class BoltNut() : LayeredBlocker(4), IAntiGravity;

public sealed class LightBulb() : LayeredBlocker(2), IGeneratedWhileWanted<LightBulb>;

/// <summary>Only bombs crack its husk.</summary>
public sealed class SpikyFruit() : LayeredBlocker(2)
{
    public override bool Feels(ISlotContent matched) => layer < 2 && base.Feels(matched);
}

/// <summary>It falls while it is shut; once open, it would spill.</summary>
public sealed class PaintBucket() : LayeredBlocker(2), IAntiGravity
{
    public bool Stays => layer < 2;
}

/// <summary>It falls when it is out of its box.</summary>
public sealed class TeaCup() : LayeredBlocker(2), IAntiGravity
{
    public bool Stays => layer == 2;
}
