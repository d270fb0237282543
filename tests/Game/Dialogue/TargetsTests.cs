/*
 * Walks one game from the room through the window before a level into the level, and looks on each
 * of the three screens for the panels that the story's table lists there. The order matters, since
 * the level is started from that window.
 */
using Parlour.Check;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Dialogue;

public class TargetsTests
{
    /// <summary>What the story points at on a screen. Pieces and cells are checked with the levels.</summary>
    static List<string> PanelsOf(string screen) => [.. File.ReadLines(Path.Combine(Assets.Find(), "story", "targets.tsv")).Skip(1).Select(l => l.Split('\t'))
        .Where(l => l[2] == screen && !l[3].Contains("may be missing") && l[1] is not ("piece" or "board cell") && !l[1].StartsWith("ring ")).Select(l => l[0])];

    static IEnumerable<string> Missing(TestGame game, string screen)
    {
        var panels = PanelsOf(screen);
        // An empty list would pass unnoticed, for instance after a screen was renamed in the
        // table.
        Assert.NotEmpty(panels);
        return panels.Where(name => Targets.Find(game.App.Root, name).Count == 0);
    }

    [Fact]
    public void Every_panel_that_the_story_points_at_is_on_its_screen()
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.publicData.currentLevelPlayed = 30) });
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        // Events greet the player first.
        do
        {
            // Windows may come one after another, so Escape is pressed until none is open two
            // seconds later.
            game.Press(Key.Escape);
            game.Seconds(2);
        }
        while (Core.windowManager.currentActiveWindow != null);
        Assert.Empty(Missing(game, "room"));
        Core.windowManager.ShowWindow("Decor/WHeadStartBooster");
        game.Seconds(1);
        Assert.Empty(Missing(game, "window before a level"));
        game.Click("play");
        // There may be no session or level yet while the scene loads, and the panels are looked
        // for once the board waits for a move.
        game.Until(() => SessionController.main?.Level?.Rule.GetMode() == PlayingMode.Wait);
        Assert.Empty(Missing(game, "level"));
    }
}
