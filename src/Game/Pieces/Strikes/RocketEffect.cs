using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A strike at an even speed that aims beside its target at first, and so comes in on a curve.</summary>
public sealed class RocketEffect : StrikeEffect
{
    float drawnSpeed;
    Vector2 offset;
    float? stretch;

    /// <summary>World units a second.</summary>
    public FloatRange speed { get; init; } = 10;

    /// <summary>How far beside the target it aims.</summary>
    public FloatRange offsetDistance { get; init; }

    /// <summary>To which side, in degrees anticlockwise from the right.</summary>
    public FloatRange offsetAngle { get; init; }

    public override void Initialize()
    {
        drawnSpeed = speed.Lerp(Level.Random.NextSingle());
        var (sin, cos) = MathF.SinCos(offsetAngle.Lerp(Level.Random.NextSingle()) * (MathF.PI / 180));
        offset = new Vector2(cos, sin) * offsetDistance.Lerp(Level.Random.NextSingle());
        base.Initialize();
    }

    protected override IEnumerator Fly()
    {
        while ((Position = GetNewPosition(TargetPosition)) != TargetPosition) yield return null;
    }

    Vector2 GetNewPosition(Vector2 targetPosition)
    {
        var way = drawnSpeed * Level.App.Time.Delta;
        stretch ??= offset == default ? 0 : Vector2.Distance(Position, targetPosition) / offset.Length();
        if (stretch > 0) offset = Towards(offset, default, way / stretch.Value);
        return Towards(Position, targetPosition + offset, way);
    }

    static Vector2 Towards(Vector2 from, Vector2 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most ? to : from + way * (most / length);
    }
}
