using System.Numerics;

namespace Parlour.Game.Pieces;

/// <summary>Turns a flying thing to where it flies. Drawings point to the right.</summary>
sealed class PointsAhead : Component
{
    Vector2 before;

    protected override void Created() => before = Object.Position;

    protected override void LateUpdate()
    {
        var way = Object.Position - before;
        before = Object.Position;
        if (way != default) Object.LocalRotation = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
    }
}
