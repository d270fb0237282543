using System.Collections;

namespace Parlour.Game.Pieces;

/// <summary>A stroke of lightning: it stays where it starts and reaches its target a moment later, however far that is.</summary>
public sealed class BoltEffect : StrikeEffect
{
    const float Seconds = .06f;

    protected override IEnumerator Fly()
    {
        var way = TargetPosition - Position;
        if (View is { } view)
        {
            view.LocalRotation = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
            view.Get<BoltPicture>()?.Reach(way.Length());
        }
        yield return Wait.Seconds(Seconds);
    }
}
