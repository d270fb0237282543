/*
 * Opens the screens named in the story's table of targets and waits until the targets listed for
 * them can be found with a box on the overlay canvas. Table reads the file, Screens turns it into
 * test cases, and Ways knows how to reach a screen.
 */
using System.Text.RegularExpressions;
using Parlour.Engine;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Dialogue;

/// <summary>Everything that tutorials point at is where they point.</summary>
public partial class TargetTests
{
    /// <summary>
    /// The keys must match the screen column of the table word for word. The number is the level to
    /// play, which matters to "level" alone.
    /// </summary>
    static readonly Dictionary<string, Action<TestGame, int>> Ways = new()
    {
        ["room"] = (_, _) => Core.LoadScene(SceneID.DecorScene),
        ["room, bar of variants"] = (game, _) =>
        {
            Core.LoadScene(SceneID.DecorScene);
            game.Seconds(1);
            game.Click("Window Marker");
        },
        ["window before a level"] = (_, _) => Core.windowManager.ShowWindow("Decor/WHeadStartBooster"),
        ["level"] = (_, level) =>
        {
            Parlour.Game.Player.SaveManager.playerData.publicData.currentLevelPlayed = level - 1;
            Core.LoadScene(SceneID.Match3Scene);
        },
    };

    public static TheoryData<string, int> Screens()
    {
        var all = new TheoryData<string, int>();
        // Many targets share a screen and level, so each pair is tested once. A screen without an
        // entry in Ways makes no case.
        foreach (var screen in Table().Select(t => (t.Screen, t.Level)).Distinct()) if (Ways.ContainsKey(screen.Screen)) all.Add(screen.Screen, screen.Level);
        return all;
    }

    [Theory]
    [MemberData(nameof(Screens))]
    public void What_a_tutorial_points_at_is_there(string screen, int level)
    {
        using var game = TestGame.Start();
        Ways[screen](game, level);
        var names = Table().Where(t => t.Screen == screen && t.Level == level).Select(t => t.Name).ToList();
        // All names must be found at the same moment, within ten seconds, as scenes and windows
        // take time to appear.
        game.Until(() => names.TrueForAll(name => Targets.Find(game.App.Root, name).Exists(o => o.BoxOn(Core.overlayCanvas) != null)), limit: 10);
    }

    /// <summary>The list of all targets, with the level that they are wanted in. Pieces have a check of their own, which knows the levels' designs.</summary>
    static IEnumerable<(string Name, string Screen, int Level)> Table()
    {
        // The first line holds the headings. On the level screen the first number in the fourth
        // column is the level, so "from level 12" gives 12. Without a number, and on other
        // screens, it is 1.
        foreach (var line in File.ReadLines(Path.Combine(ContentFolder.Find(), "story", "targets.tsv")).Skip(1).Select(l => l.Split('\t')))
            if (line[1] != "piece") yield return (line[0], line[2], line[2] == "level" && Number().Match(line[3]) is { Success: true } m ? int.Parse(m.ValueSpan) : 1);
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
