using System.Globalization;
using System.Numerics;

namespace Parlour.Game.Foundation;

public static partial class Utilities
{
    public static bool Approximately(double a, double b, double tolerance) => a >= b - tolerance && a <= b + tolerance;

    /// <summary>Whether a bit is set; the sign bit never counts as set.</summary>
    public static bool TestBinaryIntValue(int value, int bit) => (value & (1 << bit)) > 0;

    public static int SetBinaryIntValue(int value, int bit) => value | (1 << bit);

    /// <summary>The number of set bits; none for a negative value.</summary>
    public static int BitCount(int value) => value > 0 ? BitOperations.PopCount((uint)value) : 0;

    public static string Vector2ToString(Vector2 vector) => string.Create(CultureInfo.InvariantCulture, $"{vector.X},{vector.Y}");

    /// <summary>Reads "x,y". What can't be read is 0.</summary>
    public static Vector2 ToVector2(string? text)
    {
        return text?.Split(',') is [var x, var y] ? new Vector2(Read(x), Read(y)) : default;

        static float Read(string part) => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    /// <summary>The value of that name in any case, or of that number.</summary>
    public static T ParseEnum<T>(string text) where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    /// <summary>The number in "7", or one from 2 to 4 for "2-4".</summary>
    public static int GetAmountFromRange(string text)
    {
        var ends = text.Split('-').Select(end => int.Parse(end, CultureInfo.InvariantCulture)).ToList();
        return ends.Count == 1 ? ends[0] : GameApp.Current.Random.Next(ends[0], ends[1] + 1);
    }
}
