using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Parlour.Game.Foundation;

public static partial class Utilities
{
    static readonly TextInfo English = CultureInfo.GetCultureInfo("en-US").TextInfo;

    /// <summary>"infinite life" becomes "Infinite Life".</summary>
    public static string ToTitleCase(string text) => English.ToTitleCase(text);

    /// <summary>"Infinite Life" becomes "infinite_life".</summary>
    public static string TitleCaseToSnakeCase(string text) => text.ToLowerInvariant().Replace(' ', '_');

    /// <summary>"LevelComplete" becomes "level_complete".</summary>
    public static string PascalCaseToSnakeCase(string text) => LaterCapital().Replace(text, "_$0").ToLowerInvariant();

    /// <summary>"level_complete" becomes "LevelComplete".</summary>
    public static string SnakeCaseToPascalCase(string text) => string.Concat(text.Split('_').Select(ToSentenceCase));

    /// <summary>The first character in upper case, the rest as it is.</summary>
    public static string ToSentenceCase(string word) => word == "" ? "" : char.ToUpperInvariant(word[0]) + word[1..];

    /// <summary>"no_ads" becomes "No Ads". A separator before the last character stays.</summary>
    public static string ToTitleCaseWithSpaces(string word)
    {
        var text = new StringBuilder(ToSentenceCase(word));
        for (var i = 1; i < text.Length - 2; i++)
        {
            if (text[i] is not ('_' or ' ')) continue;
            text[i] = ' ';
            text[i + 1] = char.ToUpperInvariant(text[i + 1]);
        }
        return text.ToString();
    }

    /// <summary>"MonthlyPass" becomes "Monthly Pass".</summary>
    public static string AddSpacesToSentence(string? text) => text == null ? "" : CapitalAfterNoBlank().Replace(text, " $0");

    public static string RemoveSpacesAndApostrophes(string text) => text.Replace(" ", "").Replace("_", "").Replace("'", "");

    /// <summary>The number with thousands separators and no decimals.</summary>
    public static string AddCommas(double number) => number.ToString("N0", CultureInfo.InvariantCulture).Replace(',', Phrases.Of("thousand", "1,000")[1]);

    /// <summary>The markup that puts a sprite into a line of text.</summary>
    public static string GetIcon(string spriteName) => $"<sprite name=\"{spriteName}\">";

    /// <summary>A price, an amount or a few words with their picture before them; no line ends between the two.</summary>
    public static string WithIcon(string spriteName, string words) => $"{GetIcon(spriteName)}\u00A0{words}";

    public static string WithIcon(string spriteName, double number) => WithIcon(spriteName, AddCommas(number));

    [GeneratedRegex(@"(?<=.)\p{Lu}")]
    private static partial Regex LaterCapital();

    [GeneratedRegex(@"(?<=[^ ])\p{Lu}")]
    private static partial Regex CapitalAfterNoBlank();
}
