/*
 * Checks the XML in which a level in progress is kept, and when it is kept at all. The first test
 * builds a board by hand and compares its saved form piece by piece. The second runs the game
 * until a level waits for a move, then quits and sees the preference go.
 */
using System.Xml.Linq;
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board.Design;

public class SavedLevelTests
{
    const string Key = "lastSession";

    [Fact]
    public void The_saved_level_tells_what_stands_where()
    {
        using var board = new BoardTest("r r / o #", ('o', "Bubble + SimpleChip color=Blue"), ('#', "Crate layer=3")).Refill().Goal("ColorGoal", "count=2 count_0=5 count_1=7");
        board.Design.colorCount = 4;
        var saved = XElement.Parse(board.Session.ToXml());
        // Values are compared in the order they are written, so a moved attribute fails too. The
        // fourth pairs each of the four colours with itself.
        Assert.Equal(["1", "0", "30", "0:0,1:1,2:2,3:3", "False", "0"], saved.Attributes().Select(a => a.Value));
        Assert.Equal(["rule", "slots", "goals", "reactions", "extensions"], saved.Elements().Select(e => e.Name.LocalName));
        Assert.Equal("""<ColorGoal count="5,7" />""", saved.Element("goals")!.Elements().Single().ToString());
        // Generators are left out because the refilled board has them besides the pieces under
        // test; the rest of each slot is joined in its written order, block before chip.
        var slots = saved.Element("slots")!.Elements().ToDictionary(s => s.Attribute("position")!.Value, s => string.Concat(s.Elements().Where(e => e.Name != "Generator")));
        Assert.Equal("""<Bubble /><SimpleChip color="2" />""", slots["(0, 0)"]);
        Assert.Equal("""<Crate layer="3" />""", slots["(1, 0)"]);
        Assert.Equal("0.00", saved.Descendants("probability_GiftBox").First().Attribute("value")!.Value);
    }

    [Fact]
    public void A_running_level_is_saved_and_one_that_was_left_is_not()
    {
        using var game = TestGame.Start(new TestOptions { Level = 3 });
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        Assert.StartsWith("<session level_number=\"3\"", game.App.Preferences.GetText(Key));
        // The static main controller is reached inside the app's scope, which is closed again
        // before the preferences are checked.
        using (game.App.Enter()) SessionController.main!.Quit();
        Assert.False(game.App.Preferences.Has(Key));
    }
}
