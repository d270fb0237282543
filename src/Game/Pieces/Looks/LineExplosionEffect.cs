using Parlour.Game.Board;
using Parlour.Game.Foundation;

namespace Parlour.Game.Pieces;

/// <summary>What is seen of lines that run over the board, one part for each direction.</summary>
public sealed class LineExplosionEffect : IEffect, IPictureEffect
{
    IReadOnlyList<Side> sides = [];
    public void SetSides(IReadOnlyList<Side> all) => sides = all;
    public override bool IsComplete() => true;
    protected override void Launch() { }
}
public sealed class GlowEffect : IEffect, IPictureEffect
{
    public void End() { }
    public override bool IsComplete() => true;
    protected override void Launch() { }
}
