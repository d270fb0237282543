/*
 * Checks where tooltips and floating texts stand, how long they stay and what they say. The tests
 * put a box or button on the title's canvas, let TooltipManager explain it, and look for the
 * result on Core.topLayerCanvas. Time and presses are then played through to see what makes a tip
 * go.
 */
using Parlour.Engine;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public class TooltipTests
{
    /// <summary>
    /// Forty words don't fit on one line at a width of 400, so the tip becomes tall as well.
    /// </summary>
    static readonly string Long = string.Join(' ', Enumerable.Repeat("word", 40));

    [Theory]
    [InlineData(20, 20)]
    [InlineData(1900, 20)]
    [InlineData(960, 540)]
    [InlineData(20, 1060)]
    [InlineData(1900, 1060)]
    public void It_stands_beside_what_it_explains_and_inside_the_window(float x, float y)
    {
        using var game = TestGame.Start();
        game.App.Screen.Resize(2560, 1080);
        var thing = new Ui(game.App.Scenes.Root.Find("Canvas")!).BoxAround("thing", x, y, 40, 40).Object;
        TooltipManager.Instance.ShowTooltip(thing, "Title", Long, width: 400);
        var tip = Core.topLayerCanvas.FindDeep("Tooltip")!;
        // Screen heights grow downwards while those of the rectangle grow upwards, so max.Y is the
        // upper edge of the tip and min.Y the lower one.
        var (min, max) = (tip.OnScreen(tip.Rect!.Min), tip.OnScreen(tip.Rect.Max));
        Assert.True(min.X >= 0 && max.X <= 2560 && max.Y >= 0 && min.Y <= 1080, $"{min} {max}");
        // The box is 40 high, so 20 is half of it: the tip lies wholly below the box or wholly
        // above it.
        Assert.True(max.Y > thing.ScreenPoint.Y + 20 || min.Y < thing.ScreenPoint.Y - 20);
    }

    [Fact]
    public void It_goes_by_itself_at_a_press_and_with_what_it_explains()
    {
        using var game = TestGame.Start();
        var tips = TooltipManager.Instance;
        var thing = new Ui(game.App.Scenes.Root.Find("Canvas")!).Box("thing", 900, 500, 40, 40).Object;
        tips.ShowTooltip(thing, "", "Text", duration: 4);
        game.Seconds(4);
        // A tip of 4 seconds is still there at 4 and gone at 4.6.
        Assert.True(tips.IsShowing);
        game.Seconds(.6);
        Assert.False(tips.IsShowing);

        tips.ShowTooltip(thing, "Title", "");
        game.ClickAt(100, 1000);
        Assert.False(tips.IsShowing);

        // An endless duration also makes the tip ignore presses. It goes when the thing it
        // explains is switched off, noticed in the next frame.
        tips.ShowTooltip(thing, "Title", "", float.PositiveInfinity);
        game.ClickAt(100, 1000);
        game.Seconds(20);
        Assert.True(tips.IsShowing);
        thing.Active = false;
        game.Frames(1);
        Assert.False(tips.IsShowing);
    }

    [Fact]
    public void Floating_texts_from_one_place_stand_below_each_other()
    {
        using var game = TestGame.Start();
        var tips = TooltipManager.Instance;
        for (var i = 0; i < 3; i++) tips.ShowGotSomethingText($"+{i}");
        // Kept as a list, because the same three objects are looked at again after they have gone.
        var texts = Core.topLayerCanvas.Children.Where(c => c.Name == "Got Something Text").ToList();
        // Each text stands 72 below the one before while that one is still showing.
        Assert.Equal([0, -72, -144], texts.Select(t => t.LocalPosition.Y));
        game.Seconds(2.1);
        Assert.DoesNotContain(texts, t => t.Active);
        tips.ShowGotSomethingText("again");
        tips.KillAllTweenAndDeactivate();
        // There are still three objects, so "again" reused one that had gone instead of adding a
        // fourth.
        Assert.Equal((3, 0), (Core.topLayerCanvas.Children.Count(c => c.Name == "Got Something Text"), texts.Count(t => t.Active)));
    }

    [Theory]
    [InlineData("hammer", "Hammer")]
    [InlineData("icon_gear", "Icon Gear")]
    public void A_button_explains_the_reward_that_it_shows(string picture, string title)
    {
        using var game = TestGame.Start();
        var ui = new Ui(game.App.Scenes.Root.Find("Canvas")!);
        var button = ui.Button("what", "?", 960, 100);
        // No text is given: the title is made from the picture's name, as "icon_gear" becomes
        // "Icon Gear".
        button.Object.Add<ShowTooltipOnClick>(t => t.Reward = ui.Picture(picture, 1200, 100, 60));
        game.Click("what");
        Assert.Equal(title, game.Text("Tooltip"));
    }
}
