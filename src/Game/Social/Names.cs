using System.Globalization;
using System.Text;

namespace Parlour.Game.Social;

/// <summary>What other players wrote, made fit to be shown: it may be anything at all. Labels that show it are literal.</summary>
public static class Names
{
    const int Longest = 20, LongestText = 600;

    /// <summary>A name on one line; "-" if nothing readable is left.</summary>
    public static string Of(string? name) => Line(name, Longest) is { Length: > 0 } line ? line : "-";

    /// <summary>A name within a text that has marks of its own: none of its letters can make one.</summary>
    public static string Unmarked(string? name) => Of(name).Replace('<', '‹').Replace('>', '›').Replace('\\', '/');

    /// <summary>Any text on one line, with dots where it was cut.</summary>
    public static string Line(string? text, int longest) => Cut(text, longest, keepLines: false);

    /// <summary>A letter or description, with its own line breaks.</summary>
    public static string Text(string? text) => Cut(text?.Replace("\\n", "\n", StringComparison.Ordinal), LongestText, keepLines: true);

    /// <summary>When an entry was written, which its key tells in milliseconds; 0 if it doesn't.</summary>
    public static long TimeOf(string? key) => long.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out var time) ? time : 0;

    static string Cut(string? text, int longest, bool keepLines)
    {
        if (string.IsNullOrEmpty(text)) return "";
        // Nobody reads further, and a million characters would cost a frame.
        if (text.Length > 8 * longest) text = text[..(8 * longest)];
        var (clean, fonts) = (new StringBuilder(), GameApp.Current.Fonts);
        // Broken letters are marked first, and accents put on theirs.
        foreach (var rune in string.Concat(text.EnumerateRunes()).Normalize().EnumerateRunes())
        {
            if (keepLines && rune.Value == '\n') clean.Append('\n');
            else if (Rune.IsWhiteSpace(rune)) clean.Append(' ');
            else if (!IsInvisible(rune) && fonts.Shows(rune)) clean.Append(rune);
        }
        var letters = new StringInfo(clean.ToString().Trim());
        return letters.LengthInTextElements <= longest ? letters.String : letters.SubstringByTextElements(0, longest - 1).TrimEnd() + "…";
    }

    // Some of them turn the direction of all that follows.
    static bool IsInvisible(Rune rune) => Rune.IsControl(rune) || Rune.GetUnicodeCategory(rune) == UnicodeCategory.Format;
}
