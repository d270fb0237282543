using System.Numerics;

namespace Parlour.Game.Pieces;

/// <summary>A stroke of lightning: it stays where it starts and reaches its target a moment later, however far that is.</summary>
public sealed class BoltEffect : StrikeEffect
{
    public const float Seconds = .06f;

    double? arrives;

    protected override Vector2 GetNewPosition(Vector2 targetPosition)
    {
        var now = Level.App.Time.Now;
        arrives ??= now + Seconds;
        return now >= arrives - .0005 ? targetPosition : Position;
    }
}
