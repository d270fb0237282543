/*
 * Cells and the steps between them share this one value type, so moving is plain addition, and a
 * Side is turned into its step first. It compares by value, and its operators return new cells.
 * Parse reads back the text that ToString writes.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Parlour.Game.Foundation;

/// <summary>A cell of the board: x grows to the right, y grows upward.</summary>
public readonly partial record struct int2(int x, int y)
{
    public static readonly int2 zero = new(0, 0);
    public static readonly int2 right = new(1, 0);
    public static readonly int2 up = new(0, 1);
    public static readonly int2 left = new(-1, 0);
    public static readonly int2 down = new(0, -1);
    public static readonly int2 one = new(1, 1);

    public static int2 operator +(int2 a, int2 b) => new(a.x + b.x, a.y + b.y);
    public static int2 operator -(int2 a, int2 b) => new(a.x - b.x, a.y - b.y);
    /// <summary>
    /// Side.Null has no step, so the point stays where it is.
    /// </summary>
    public static int2 operator +(int2 point, Side side) => point + side.ToInt2();
    public static int2 operator *(int2 point, int factor) => new(point.x * factor, point.y * factor);
    public static int2 operator *(int factor, int2 point) => point * factor;

    public static implicit operator Vector2(int2 point) => new(point.x, point.y);

    /// <summary>Steps to the other cell when moving only straight.</summary>
    public int FourSideDistanceTo(int2 other) => Math.Abs(x - other.x) + Math.Abs(y - other.y);

    /// <summary>Steps to the other cell when moving also diagonally.</summary>
    public int EightSideDistanceTo(int2 other) => Math.Max(Math.Abs(x - other.x), Math.Abs(y - other.y));

    /// <summary>
    /// The bounds belong to the rectangle; if a minimum exceeds its maximum, nothing hits.
    /// </summary>
    public bool IsItHit(int minX, int minY, int maxX, int maxY) => x >= minX && x <= maxX && y >= minY && y <= maxY;

    public int2 XtoY() => new(y, x);

    /// <summary>
    /// On YZ the first number goes to z and the second to y: (2, 5) becomes (0, 5, 2), or (0, 2, 5)
    /// with swap. On XZ it becomes (2, 0, 5).
    /// </summary>
    public Vector3 ToVector(Axis2 plane, bool swap = false)
    {
        var (first, second) = swap ? (y, x) : (x, y);
        return plane switch
        {
            Axis2.XY => new Vector3(first, second, 0),
            Axis2.XZ => new Vector3(first, 0, second),
            Axis2.YZ => new Vector3(0, second, first),
            _ => Vector3.Zero,
        };
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"({x}, {y})");

    /// <summary>Reads the first "(x, y)" found anywhere in the text.</summary>
    public static int2 Parse(string text)
    {
        var match = Form().Match(text);
        return TextForm.TryInt(match, "x", out var x) && TextForm.TryInt(match, "y", out var y)
            ? new int2(x, y)
            : throw TextForm.Unreadable(text, nameof(int2), "(int,int)");
    }

    /// <summary>
    /// Signs are allowed, and white space only after the comma: "(-1, 2)" and "(-1,2)" read alike,
    /// "( 1,2)" doesn't match.
    /// </summary>
    [GeneratedRegex(@"\((?<x>-?[0-9]+),\s*(?<y>-?[0-9]+)\)")]
    private static partial Regex Form();
}
