using System.Collections.Immutable;

namespace Parlour.Game.Foundation;

public static partial class Utils
{
    public const float sin45 = 0.7071f;

    public static readonly ImmutableArray<Side> allSides =
        [Side.Right, Side.TopRight, Side.Top, Side.TopLeft, Side.Left, Side.BottomLeft, Side.Bottom, Side.BottomRight];

    public static readonly ImmutableArray<Side> straightSides = [Side.Right, Side.Top, Side.Left, Side.Bottom];

    public static readonly ImmutableArray<Side> slantedSides =
        [Side.TopRight, Side.TopLeft, Side.BottomLeft, Side.BottomRight];

    static readonly int2[] Steps =
        [new(1, 0), new(1, 1), new(0, 1), new(-1, 1), new(-1, 0), new(-1, -1), new(0, -1), new(1, -1)];

    /// <summary>The step to the neighbour on that side; no step for <see cref="Side.Null"/>.</summary>
    public static int2 ToInt2(this Side side) => (uint)side < (uint)Steps.Length ? Steps[(int)side] : default;

    public static int X(this Side side) => side.ToInt2().x;
    public static int Y(this Side side) => side.ToInt2().y;

    public static float Cos(this Side side) => side.IsStraight() ? side.X() : side.X() * sin45;
    public static float Sin(this Side side) => side.IsStraight() ? side.Y() : side.Y() * sin45;

    /// <summary>Degrees, counter-clockwise from the right.</summary>
    public static float ToAngle(this Side side) => side.IsNotNull() ? (int)side * 45f : 0;

    /// <summary>The side that many eighth turns further counter-clockwise; negative steps turn clockwise.</summary>
    public static Side RotateSide(this Side side, int steps) => (Side)(((int)side + steps) & 7);

    public static Side MirrorSide(this Side side) => side.RotateSide(4);

    public static bool IsStraight(this Side side) => side >= 0 && ((int)side & 1) == 0;

    public static bool IsNotNull(this Side side) => side != Side.Null;

    /// <summary>The left or right part of the side, if it has one.</summary>
    public static Side Horizontal(this Side side) => side.X() switch { > 0 => Side.Right, < 0 => Side.Left, _ => Side.Null };

    /// <summary>The upper or lower part of the side, if it has one.</summary>
    public static Side Vertical(this Side side) => side.Y() switch { > 0 => Side.Top, < 0 => Side.Bottom, _ => Side.Null };
}
