/*
 * Runs the same clicks in two fresh games, one of which gets a second tap after the last button,
 * and compares the texts that can be read at the end. A difference means that the second tap undid
 * something or hit what had just appeared.
 */
using Parlour.Engine;
using Parlour.Game.Social;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Game.FreeDecor;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game;

/// <summary>Some click twice on everything, and not with the steadiest hand. They see the same as everybody else.</summary>
public class DoubleClickTests
{
    /// <summary>
    /// The first word is the place to start from, the others are buttons pressed in turn. The last
    /// of them is the one that is tapped twice.
    /// </summary>
    [Theory]
    [InlineData("room", "settings", "close")]
    [InlineData("room", "mail", "close")]
    [InlineData("room", "lives", "close")]
    [InlineData("room", "play", "close")]
    [InlineData("room", "observe")]
    [InlineData("room", "settings", "language")]
    [InlineData("room", "mail", "letter_cat")]
    [InlineData("room", "mail", "accept")]
    [InlineData("room", "changeroom", "Client Item 1")]
    [InlineData("room", "team", "browse")]
    [InlineData("room", "team", "browse", "team_badge_crown")]
    [InlineData("room", "team", "team_type_right")]
    [InlineData("square", "team")]
    [InlineData("level", "help")]
    [InlineData("loft", "Sleeping cat")]
    [InlineData("loft", "10-1")]
    [InlineData("loft", "shop_inventory", "filter")]
    [InlineData("loft", "shop_inventory", "filter", "Style", "Cottage", "Close filter", "filter")]
    [InlineData("loft", "shop_inventory", "inventory", "place")]
    public void The_second_click_neither_takes_back_what_the_first_did_nor_presses_what_came_there(string where, params string[] buttons)
        => Assert.Equal(Shown(where, buttons, isDouble: false), Shown(where, buttons, isDouble: true));

    /// <summary>
    /// Gives the visible texts in the order they are drawn, so a window that came on top shows as
    /// well as one that went away.
    /// </summary>
    static List<string> Shown(string where, string[] buttons, bool isDouble)
    {
        using var game = where == "loft" ? FreeRoomTests.Furnished(1) : Week.InRoom(1, a => a.publicData.facebookId = "ada");
        // Has to be in place before a button opens the teams, so that they come from memory.
        TeamManager.Instance.Service = new MemoryTeams();
        if (where == "level") game.Begin("normal");
        if (where == "square") game.App.Screen.Resize(1080, 1080);
        foreach (var button in buttons)
        {
            // With a second before each button, the clicks on the way there don't count as double
            // themselves.
            game.Seconds(1);
            game.Click(button);
        }
        game.Seconds(.4);
        // The second tap lands 20 to the side of the first. The other run lets two frames pass in
        // its place.
        if (isDouble) game.TapAgain(aside: 20);
        else game.Frames(2);
        game.Seconds(2);
        // What is more than half faded doesn't count as seen.
        return [.. game.App.DrawOrder.Collect().Where(i => i.Opacity > .5f).Select(i => i.Drawable).OfType<Label>().Select(l => l.PlainText).Where(t => t.Length > 0)];
    }
}
