/*
 * Checks how a UIController changes between three pages, each with one panel of the same name. The
 * constructor builds them in a running game; Show changes the page and waits until nothing moves,
 * whereas a direct ShowPage leaves the test in the middle of the change. The tests then read
 * Shown, which joins the names of the active panels.
 */
using Parlour.Engine;
using Parlour.Game.Levels;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

public sealed class PageTests : IDisposable
{
    static readonly Clip In = new Clip("in").Fade((0, 0), (200, 1)), Out = new Clip("out").Fade((0, 1), (200, 0));

    readonly TestGame game;
    UIController pages = null!;

    public PageTests() => game = TestGame.Show(scene =>
    {
        pages = scene.AddChild("Pages").Add<UIController>();
        foreach (var name in (string[])["a", "b", "c"])
        {
            var panel = CPanel.Create(pages.Object.AddChild(name), In, Out);
            pages.panels.Add(panel);
            // Page b has the time scale 0 and so stops the game's time while it is shown; the
            // others set it to 1.
            pages.pages.Add(new(name) { panels = [panel], timeScale = name == "b" ? 0 : 1 });
        }
    });

    public void Dispose() => game.Dispose();

    string Shown => string.Concat(pages.panels.Where(p => p.Object.Active).Select(p => p.Name));

    void Show(string page)
    {
        pages.ShowPage(page);
        game.Until(() => !pages.isAnimating);
        game.Frames(1);
    }

    [Fact]
    public void Pages_change_one_at_a_time_and_go_back_one_by_one()
    {
        Show("a");
        pages.ShowPage("b");
        // Both move now, so this comes too soon and is not remembered.
        pages.ShowPage("c");
        game.Seconds(1);
        Assert.Equal("b", Shown);
        Show("c");
        // The history is a, b, c; the third step back finds nothing before a and stays there.
        foreach (var before in (string[])["b", "a", "a"])
        {
            pages.ShowPreviousPage();
            game.Seconds(1);
            Assert.Equal(before, Shown);
        }
    }

    [Fact]
    public void Panels_move_while_a_page_stops_the_game_and_the_next_one_lets_it_run()
    {
        Show("b");
        Assert.Equal((0, "b"), (game.App.Time.Scale, Shown));
        Show("a");
        Assert.Equal((1, "a"), (game.App.Time.Scale, Shown));
    }

    [Fact]
    public void A_panel_that_is_switched_off_while_it_moves_does_not_hold_up_the_next_page()
    {
        pages.ShowPage("a");
        game.Frames(2);
        // Switched off after two frames, in the middle of its fade; Show must still see
        // isAnimating end.
        pages.panels[0].Object.Active = false;
        Show("c");
        Assert.Equal("c", Shown);
    }

    [Fact]
    public void A_frozen_panel_stays_until_it_is_shown_again()
    {
        Show("a");
        pages.FreezePanel("a", true);
        Show("b");
        Assert.Equal("ab", Shown);
        // Hiding the panel and showing it again with its page ends the freeze, so a goes away when
        // c comes.
        pages.SetPanelVisible("a", false, immediate: true);
        Show("a");
        Show("c");
        Assert.Equal("c", Shown);
    }
}
