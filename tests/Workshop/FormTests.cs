/*
 * Checks the repository's own source text with regular expressions. One test looks for short
 * statements left on the line below their condition, the other for phrases in src that the English
 * texts lack. Both read the .cs files that Code yields and gather their messages in queries, so a
 * failure names every offender with its path relative to Root.
 */
using System.Text.RegularExpressions;
using Parlour.Check;

namespace Parlour.Tests.Workshop;

public partial class FormTests
{
    const int LineLength = 180;

    static readonly string Root = Path.Combine(Assets.Find(), "..");

    static IEnumerable<string> Code(params string[] parts)
        => from part in parts
           from file in Directory.GetFiles(Path.Combine(Root, part), "*.cs", SearchOption.AllDirectories)
           where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal)
           select file;

    /// <summary>Code looks the same wherever one reads. The build says the same of arrows.</summary>
    [Fact]
    public void A_short_statement_stands_beside_its_condition()
    {
        var found = from file in Code("src", "tools", "tests")
                    from fault in Split(File.ReadAllLines(file))
                    select $"{Path.GetRelativePath(Root, file)}:{fault}: the statement belongs on the line of its condition";
        Assert.Empty(found);
    }

    /// <summary>Without the phrase, players read the English words of the code in every language.</summary>
    [Fact]
    public void Whatever_code_says_is_among_the_texts()
    {
        var texts = Phrases.Read(new Assets(Assets.Find()), "texts/en/ui.txt", []);
        var missing = from file in Code("src")
                      from Match phrase in PhraseOf().Matches(File.ReadAllText(file))
                      where !texts.ContainsKey(phrase.Groups[1].Value)
                      select $"{Path.GetRelativePath(Root, file)}: '{phrase.Groups[1].Value}' is missing in texts/en/ui.txt";
        Assert.True(!missing.Any(), string.Join('\n', missing));
    }

    /// <summary>
    /// Yields the one-based number of the condition's line. Unequal counts of parentheses mean that
    /// the condition goes on below, so such lines are passed over. The space between the joined
    /// parts is not counted: 100 characters and a trimmed 79 are reported, 100 and 80 are not.
    /// </summary>
    static IEnumerable<int> Split(string[] lines)
    {
        for (var i = 0; i + 1 < lines.Length; i++)
            if (Condition().IsMatch(lines[i]) && lines[i].Count(c => c == '(') == lines[i].Count(c => c == ')') && Statement().IsMatch(lines[i + 1]) && lines[i].Length + lines[i + 1].Trim().Length < LineLength)
                yield return i + 1;
    }

    /// <summary>
    /// Only a literal followed by a comma is found; a phrase that is the sole argument goes
    /// unchecked.
    /// </summary>
    [GeneratedRegex(@"\b(?:Phrases\.Of|Translate)\(\s*""([^""]+)"",")]
    private static partial Regex PhraseOf();

    [GeneratedRegex(@"^\s*((else )?if \(.*\)|else)$")]
    private static partial Regex Condition();

    /// <summary>
    /// A nested if or loop may stay on its own line.
    /// </summary>
    [GeneratedRegex(@"^\s*(?!(if|for|foreach|while|using|lock|try|switch|do)\b)\S.*;$")]
    private static partial Regex Statement();
}
