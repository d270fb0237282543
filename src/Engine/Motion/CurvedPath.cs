/*
 * Turns points into a table of short straight pieces with the way covered up to each, so that a
 * part of the whole length can be looked up. The constructor fills both arrays and takes the
 * places between two points from Between. At only reads them, so later changes to the list have no
 * effect.
 */
using System.Numerics;

namespace Parlour.Engine;

/// <summary>A smooth curve through points (Catmull-Rom), walked at an even speed.</summary>
public sealed class CurvedPath
{
    const int StepsBetweenPoints = 10;

    readonly Vector2[] places;
    readonly float[] lengths;

    public CurvedPath(IReadOnlyList<Vector2> points)
    {
        if (points.Count == 0) throw new ArgumentException("A path needs a point", nameof(points));
        // Three points make 21 places, with the points themselves at 0, 10 and 20.
        places = new Vector2[(points.Count - 1) * StepsBetweenPoints + 1];
        lengths = new float[places.Length];
        places[0] = points[0];
        for (var i = 1; i < places.Length; i++)
        {
            var (at, step) = ((i - 1) / StepsBetweenPoints, (i - 1) % StepsBetweenPoints + 1);
            places[i] = step == StepsBetweenPoints ? points[at + 1] : Between(points, at, step / (float)StepsBetweenPoints);
            lengths[i] = lengths[i - 1] + Vector2.Distance(places[i - 1], places[i]);
        }
    }

    public float Length => lengths[^1];

    /// <summary>The place after a part of the way, 0 to 1; straight on beyond the ends.</summary>
    public Vector2 At(float t)
    {
        if (t == 1 || places.Length == 1) return places[^1];
        var way = t * Length;
        var i = Array.BinarySearch(lengths, way);
        if (i < 0) i = ~i;
        // Before the start or past the end, the first or last piece is kept, and Lerp extends it.
        i = Math.Clamp(i, 1, places.Length - 1);
        var step = lengths[i] - lengths[i - 1];
        // Points in the same spot make a piece without length, which must not divide.
        return step > 0 ? Vector2.Lerp(places[i - 1], places[i], (way - lengths[i - 1]) / step) : places[i];
    }

    static Vector2 Between(IReadOnlyList<Vector2> points, int at, float t)
    {
        Vector2 b = points[at], c = points[at + 1];
        // The ends lead straight in and out.
        var a = at > 0 ? points[at - 1] : 2 * b - c;
        var d = at + 2 < points.Count ? points[at + 2] : 2 * c - b;
        return .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - 3 * c + d - a) * t * t * t);
    }
}
