using System.Numerics;

namespace Parlour.Engine;

public static class Bow
{
    /// <summary>The place after a part of the way, 0 to 1, on a bow that leaves towards a corner and arrives from there.</summary>
    public static Vector2 At(Vector2 from, Vector2 corner, Vector2 to, float t) => Vector2.Lerp(Vector2.Lerp(from, corner, t), Vector2.Lerp(corner, to, t), t);
}
