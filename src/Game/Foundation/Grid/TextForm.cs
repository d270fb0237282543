using System.Globalization;
using System.Text.RegularExpressions;

namespace Parlour.Game.Foundation;

/// <summary>What the text forms of coordinates and ranges share, so that they read alike in every culture.</summary>
internal static class TextForm
{
    public static bool TryInt(Match match, string group, out int value)
        => int.TryParse(match.Groups[group].ValueSpan, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value);

    public static bool TryFloat(Match match, string group, out float value)
        => float.TryParse(match.Groups[group].ValueSpan, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out value);

    public static FormatException Unreadable(string text, string type, string form) => new($"Cannot read \"{text}\" as {type}. Expected form: {form}");
}
