/*
 * Holds a pair of decimal ends in the order given, tests and blends values between them, and
 * converts to and from "(min,max)".
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Parlour.Game.Foundation;

/// <summary>Numbers between two ends, both included; either end may be the larger.</summary>
public readonly partial record struct FloatRange(float min, float max)
{
    public float interval => Math.Abs(max - min);

    public static implicit operator FloatRange(float value) => new(value, value);

    public bool IsInRange(float value) => value >= Math.Min(min, max) && value <= Math.Max(min, max);

    /// <summary>
    /// Runs from min to max even when min is larger: (5,1) at 0.25 gives 4. Beyond 0 to 1, t stops
    /// at the ends.
    /// </summary>
    public float Lerp(float t) => min + (max - min) * Math.Clamp(t, 0, 1);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"({min},{max})");

    public static FloatRange Parse(string text)
    {
        var match = Form().Match(text);
        return TextForm.TryFloat(match, "min", out var min) && TextForm.TryFloat(match, "max", out var max)
            ? new FloatRange(min, max)
            : throw TextForm.Unreadable(text, nameof(FloatRange), "(float,float)");
    }

    /// <summary>
    /// Takes neither signs nor spaces: "(.5,2)" reads, "(-1,2)" makes Parse throw.
    /// </summary>
    [GeneratedRegex(@"\((?<min>[0-9]*\.?[0-9]+),(?<max>[0-9]*\.?[0-9]+)\)")]
    private static partial Regex Form();
}
