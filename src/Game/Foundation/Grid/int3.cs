/*
 * Holds a whole-number grid point with value equality, its unit directions and arithmetic.
 * ToString and Parse are a pair: both use the form "(x, y, z)", so what one writes the other reads
 * back.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Parlour.Game.Foundation;

/// <summary>The three-dimensional sibling of <see cref="int2"/>.</summary>
public readonly partial record struct int3(int x, int y, int z)
{
    public static readonly int3 zero = new(0, 0, 0);
    public static readonly int3 right = new(1, 0, 0);
    public static readonly int3 up = new(0, 1, 0);
    public static readonly int3 left = new(-1, 0, 0);
    public static readonly int3 down = new(0, -1, 0);
    public static readonly int3 forward = new(0, 0, 1);
    public static readonly int3 back = new(0, 0, -1);
    public static readonly int3 one = new(1, 1, 1);

    public static int3 operator +(int3 a, int3 b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static int3 operator -(int3 a, int3 b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static int3 operator *(int3 point, int factor) => new(point.x * factor, point.y * factor, point.z * factor);
    public static int3 operator *(int factor, int3 point) => point * factor;

    /// <summary>
    /// A float holds whole numbers exactly only up to 16,777,216 either way; coordinates beyond
    /// that may be rounded.
    /// </summary>
    public static implicit operator Vector3(int3 point) => new(point.x, point.y, point.z);

    /// <summary>
    /// Both ends count as inside on each axis, so a box whose minimum equals its maximum is one
    /// cell. A minimum above its maximum hits nothing.
    /// </summary>
    public bool IsItHit(int minX, int minY, int minZ, int maxX, int maxY, int maxZ) => x >= minX && x <= maxX && y >= minY && y <= maxY && z >= minZ && z <= maxZ;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"({x}, {y}, {z})");

    /// <summary>Reads the first "(x, y, z)" found anywhere in the text.</summary>
    public static int3 Parse(string text)
    {
        var match = Form().Match(text);
        return TextForm.TryInt(match, "x", out var x) && TextForm.TryInt(match, "y", out var y) && TextForm.TryInt(match, "z", out var z)
            ? new int3(x, y, z)
            : throw TextForm.Unreadable(text, nameof(int3), "(int,int,int)");
    }

    /// <summary>
    /// Blanks may follow a comma but not precede it: "(1,-2, 3)" matches, "(1 , 2, 3)" doesn't. The
    /// pattern doesn't limit the digits, so Parse must still check each number.
    /// </summary>
    [GeneratedRegex(@"\((?<x>-?[0-9]+),\s*(?<y>-?[0-9]+),\s*(?<z>-?[0-9]+)\)")]
    private static partial Regex Form();
}
