/*
 * Searches the source of the game for window paths in quotes and checks that a template is
 * registered for each, so a misspelt path fails here.
 */
using System.Text.RegularExpressions;
using Parlour.Check;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public partial class WindowPathTests
{
    [Fact]
    public void Every_window_that_the_code_names_exists()
    {
        using var game = TestGame.Start();
        var named = Directory.GetFiles(Path.Combine(Assets.Find(), "..", "src", "Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => WindowPath().Matches(File.ReadAllText(file))).Select(m => m.Groups[1].Value).Distinct().ToList();
        // Guards against a search that finds nothing, with which the next assertion would pass.
        Assert.True(named.Count > 20);
        Assert.Empty(named.FindAll(path => !game.App.Templates.Has(WindowManager.Folder + path)));
    }

    [GeneratedRegex("\"((?:AllScene|Decor|Game)/W\\w+)\"")]
    private static partial Regex WindowPath();
}
