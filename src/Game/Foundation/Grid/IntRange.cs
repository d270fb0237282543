/*
 * Holds a pair of whole ends in the order given; tests, counting and enumeration go by the sorted
 * Min and Max, while Lerp and the text keep the given order.
 */
using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Parlour.Game.Foundation;

/// <summary>Whole numbers between two ends, both included; either end may be the larger.</summary>
public readonly partial record struct IntRange(int min, int max) : IEnumerable<int>
{
    public int Min => Math.Min(min, max);
    public int Max => Math.Max(min, max);
    public int interval => Max - Min;
    /// <summary>
    /// Both ends count: (3,7) has an interval of 4 but 5 numbers.
    /// </summary>
    public int count => interval + 1;

    public static implicit operator IntRange(int value) => new(value, value);

    public bool IsInRange(int value) => value >= Min && value <= Max;

    /// <summary>
    /// Halves round to the even number: (0,5) at 0.5 is 2.5 and gives 2.
    /// </summary>
    public int Lerp(float t) => (int)MathF.Round(min + (max - min) * Math.Clamp(t, 0, 1));

    public IEnumerator<int> GetEnumerator() => Enumerable.Range(Min, count).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"({min},{max})");

    public static IntRange Parse(string text)
    {
        // Without a match the groups are empty and TryInt fails, as it does for digits beyond int,
        // so both end in the FormatException.
        var match = Form().Match(text);
        return TextForm.TryInt(match, "min", out var min) && TextForm.TryInt(match, "max", out var max)
            ? new IntRange(min, max)
            : throw TextForm.Unreadable(text, nameof(IntRange), "(int,int)");
    }

    [GeneratedRegex(@"\((?<min>[0-9]+),(?<max>[0-9]+)\)")]
    private static partial Regex Form();
}
