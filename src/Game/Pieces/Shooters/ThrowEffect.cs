using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A piece on its way through the air. The board falls meanwhile, but the turn doesn't end before it has arrived.</summary>
public sealed class ThrowEffect : StrikeEffect
{
    const float Seconds = .45f, Height = 1.2f;

    public ThrowEffect() => gravityLocker = false;

    public ContentTemplate? Cargo { get; init; }

    /// <summary>The chip that it flies to, wherever that falls.</summary>
    public IChip? Aim { get; private set; }

    public void SetTarget(IChip chip)
    {
        Aim = chip;
        SetTarget(() => chip.Position);
    }

    protected override void Launch()
    {
        Level.targetCollectionLockers.Add(this);
        base.Launch();
    }

    protected override IEnumerator Fly()
    {
        var from = Position;
        for (var t = 0f; t < 1; t += Level.App.Time.Delta / Seconds)
        {
            Position = Vector2.Lerp(from, TargetPosition, t) + new Vector2(0, Height * 4 * t * (1 - t));
            yield return null;
        }
        Position = TargetPosition;
    }
}
