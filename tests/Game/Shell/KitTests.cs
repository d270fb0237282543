/*
 * Tries the controls of the kit one by one on a bare canvas, without the game around them. Show
 * sets up the scene and hands a Ui to the test, which builds its controls there and keeps hold of
 * them or of what they report. Clicks and drags go to screen positions worked out from the sizes
 * given.
 */
using Parlour.Engine;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public sealed class KitTests
{
    /// <summary>
    /// The build action has run when Show returns, so variables it assigns, which start as null!,
    /// can be used right after.
    /// </summary>
    static TestGame Show(Action<Ui> build) => TestGame.Show(scene =>
    {
        var canvas = scene.AddChild("Canvas");
        canvas.Add<Canvas>();
        build(new Ui(canvas));
    });

    /// <summary>
    /// A double click counts as one, so the switch goes off and stays off. "a" is chosen already
    /// and its click reports nothing. The half second keeps the last click apart from the earlier
    /// ones.
    /// </summary>
    [Fact]
    public void A_switch_and_a_choice_change_by_clicks_and_tell_it_once()
    {
        var heard = new List<string>();
        using var game = Show(ui =>
        {
            ui.Switch("music", true, 500, 300).Changed.Add(on => heard.Add($"music {on}"));
            var choice = new Choice();
            choice.Add(ui.Radio("a", true, 500, 500));
            choice.Add(ui.Radio("b", false, 600, 500));
            choice.Changed.Add(i => heard.Add($"choice {i}"));
        });
        Assert.Equal("On", game.Text("music"));
        game.DoubleClick("music");
        Assert.Equal("Off", game.Text("music"));
        game.Click("a");
        game.Click("b");
        game.Seconds(.5);
        game.Click("music");
        Assert.Equal(["music False", "choice 1", "music True"], heard);
    }

    /// <summary>
    /// FittedSize equals the style's size only while the words have room. The longer German text
    /// has to shrink at the same 390 width, and even then nothing may be cut off.
    /// </summary>
    [Theory]
    [InlineData("Alles abholen", 390, 106, "", true)]
    [InlineData("Alles auf einmal abholen", 390, 106, "", false)]
    [InlineData("Play", 330, 0, "icon_play", true)]
    public void Words_on_a_large_button_shrink_only_where_they_have_no_room(string words, float width, float height, string icon, bool fits)
    {
        Button button = null!;
        using var game = Show(ui => button = ui.BigButton("claim", words, 960, 540, icon: icon, width: width, height: height));
        var caption = button.Caption!;
        Assert.Equal(fits, caption.FittedSize == caption.Style.Size);
        Assert.False(caption.IsCut);
    }

    /// <summary>
    /// x 561 is 161 into a slider 318 wide, 5.06 on a scale of ten, so 5. The drag ends far to the
    /// right of it and stops at 10. No value is reported twice, and 2.4 set by code is reported as
    /// 2.
    /// </summary>
    [Fact]
    public void A_slider_follows_the_pointer_in_whole_steps_and_tells_changes_by_code_too()
    {
        var heard = new List<float>();
        using var game = Show(ui => ui.Slider("amount", 400, 400, 318, 0, 10, whole: true).Changed.Add(heard.Add));
        game.ClickAt(400 + 9 + 152, 416);
        game.Drag(561, 416, 2000, 500);
        var slider = game.App.Root.FindDeep("amount")!.Get<Slider>()!;
        Assert.Equal(10, slider.Value);
        Assert.Equal([5, 10], [heard[0], heard[^1]]);
        Assert.Equal(heard.Distinct().Count(), heard.Count);
        slider.Value = 2.4f;
        Assert.Equal(2, heard[^1]);
    }

    /// <summary>
    /// The filling has 578 of the 600 to grow in. At .5 it is 289 wide and its full 40 high; at .01
    /// it is 5.78 wide, and its height shrinks along to 6 so that it stays round.
    /// </summary>
    [Fact]
    public void A_bar_begins_as_a_dot_that_stays_within_its_round_end()
    {
        ProgressBar bar = null!;
        using var game = Show(ui => bar = ui.Bar(400, 400, 600));
        var filling = bar.Filling!.Object.Rect!;
        bar.Value = .01f;
        Assert.Equal((6, 6), (MathF.Round(filling.Width), MathF.Round(filling.Height)));
        bar.Value = .5f;
        Assert.Equal((289, 40), (MathF.Round(filling.Width), MathF.Round(filling.Height)));
    }

    [Fact]
    public void A_drop_down_opens_over_what_lies_below_it_and_closes_at_a_click_elsewhere()
    {
        var pressed = 0;
        DropDown drop = null!;
        using var game = Show(ui =>
        {
            drop = ui.DropDown("language", 400, 300, 240, ["English", "Français", "Deutsch"]);
            ui.Button("below", "Below", 520, 440).Clicked.Add(() => pressed++);
        });
        game.Click("language");
        Assert.False(game.CanClick("below"));
        // The middle of the second entry: the closed box is 72 high, then come a gap of 6, the
        // first entry of 56 and half of the second.
        game.ClickAt(520, 300 + 72 + 6 + 56 + 28);
        Assert.Equal("Français", game.Text("language"));
        Assert.Equal(1, drop.Index);
        game.Seconds(.5);
        game.Click("language");
        game.ClickAt(1500, 900);
        Assert.False(drop.IsOpen);
        game.Click("below");
        // Neither the choice in the list nor the click that closed it got through to the button
        // beneath.
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void Tabs_show_which_one_is_chosen()
    {
        TabBar tabs = null!;
        using var game = Show(ui => tabs = ui.TabbedPanel("Teams", 600, 300, 700, 500, 150, ("teams", "Teams"), ("search", "Search")).Tabs);
        Assert.Equal("teams", tabs.Selected);
        // Tabs begin 40 inside the panel and follow each other every 146, so 75 more is the middle
        // of the second one, just above the panel's edge.
        game.ClickAt(600 + 40 + 146 + 75, 270);
        Assert.Equal("search", tabs.Selected);
        // Face belongs to the tabs that are not chosen; the chosen one hides it.
        Assert.True(tabs["teams"].Face!.Object.Active);
        Assert.False(tabs["search"].Face!.Object.Active);
    }
}
