using System.Text.RegularExpressions;
using Parlour.Check;

namespace Parlour.Tests.Workshop;

public partial class FormTests
{
    const int LineLength = 180;

    /// <summary>Code looks the same wherever one reads. The build says the same of arrows.</summary>
    [Fact]
    public void A_short_statement_stands_beside_its_condition()
    {
        var root = Path.Combine(Assets.Find(), "..");
        var found = from part in new[] { "src", "tools", "tests" }
                    from file in Directory.GetFiles(Path.Combine(root, part), "*.cs", SearchOption.AllDirectories)
                    where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal)
                    from fault in Split(File.ReadAllLines(file))
                    select $"{Path.GetRelativePath(root, file)}:{fault}: the statement belongs on the line of its condition";
        Assert.Empty(found);
    }

    static IEnumerable<int> Split(string[] lines)
    {
        for (var i = 0; i + 1 < lines.Length; i++)
            if (Condition().IsMatch(lines[i]) && lines[i].Count(c => c == '(') == lines[i].Count(c => c == ')') && Statement().IsMatch(lines[i + 1]) && lines[i].Length + lines[i + 1].Trim().Length < LineLength)
                yield return i + 1;
    }

    [GeneratedRegex(@"^\s*((else )?if \(.*\)|else)$")]
    private static partial Regex Condition();

    [GeneratedRegex(@"^\s*(?!(if|for|foreach|while|using|lock|try|switch|do)\b)\S.*;$")]
    private static partial Regex Statement();
}
