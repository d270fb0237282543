using System.Text.RegularExpressions;

namespace Parlour.Tests.Game;

public partial class FoldersTests
{
    /// <summary>Boards and pieces are rules of their own, which can be played without the game around them; what all ask for the day or a server knows none of them.</summary>
    [Theory]
    [InlineData("Board", "Foundation Pieces")]
    [InlineData("Pieces", "Foundation Board")]
    [InlineData("Schedule", "Foundation Player Shell")]
    [InlineData("Online", "Foundation Player Shell")]
    public void A_folder_uses_only_what_lies_below_it(string folder, string uses)
    {
        var game = Path.Combine(Parlour.Check.Assets.Find(), "..", "src", "Game");
        var others = Directory.GetDirectories(game).Select(d => Path.GetFileName(d)!).Where(d => char.IsUpper(d[0])).Append("Player")
            .Except(uses.Split(' ').Append(folder)).ToHashSet();
        var found = from file in Directory.GetFiles(Path.Combine(game, folder), "*.cs", SearchOption.AllDirectories)
                    from line in File.ReadLines(file)
                    from Match name in Name().Matches(line)
                    where others.Contains(name.Groups[1].Value)
                    select $"{Path.GetFileName(file)}: {line.Trim()}";
        Assert.Empty(found);
    }

    // "using Parlour.Game.Shell;" and "Shell.Core", but not "level.Shell" or a text.
    [GeneratedRegex(@"(?:Parlour\.Game\.|(?<![\w.""])(?=[A-Z]\w+\.[A-Z]))([A-Z]\w+)")]
    private static partial Regex Name();
}
