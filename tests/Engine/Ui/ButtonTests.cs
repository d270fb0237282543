/*
 * Tests buttons from the pointer to the listener. A GameApp is built for each test, with a window
 * component that records the names of pressed buttons, and Ui creates the buttons beneath that
 * window. The tests feed pointer events into app.Input and call app.Step, because states and
 * animations advance with the frames.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Tests.Engine;

public sealed class ButtonTests : IDisposable
{
    sealed class Window : Component, IButtonListener
    {
        public readonly List<string> Heard = [];
        public void ButtonPressed(string name) => Heard.Add(name);
    }

    readonly GameApp app = new(new AppOptions { ContentFolder = ContentFolder.Find() });
    readonly Window window;
    readonly Ui ui;

    public ButtonTests()
    {
        app.Root.AddChild("Canvas").Add<Canvas>();
        window = app.Root.Find("Canvas")!.AddChild("Window").Add<Window>();
        ui = new Ui(window.Object);
    }

    public void Dispose() => app.Dispose();

    void Click(float x, float y)
    {
        app.Input.PointerMoved(new(x, y));
        app.Input.PointerDown(new(x, y));
        app.Input.PointerUp(new(x, y));
        // A few frames are needed for the press and its effects to be worked off. Tests that look
        // at an animation count on them being only three.
        for (var i = 0; i < 3; i++) app.Step(1 / 60f);
    }

    [Fact]
    public void A_click_at_the_drawn_place_reaches_the_handlers_and_the_window()
    {
        var panel = ui.Panel("Panel", 300, 200, 600, 500);
        var button = panel.Button("yes", "Yes", 500, 400);
        var clicks = 0;
        button.Clicked.Add(() => clicks++);
        button.Clicked.Add(() => clicks++);
        // The same numbers as for the button, although it lies in a panel that begins at 300, 200:
        // positions are those of the drawn screen, not relative to the panel.
        Click(500, 400);
        Assert.Equal(2, clicks);
        Assert.Equal(["yes"], window.Heard);
        button.SetHandler(() => clicks = 100);
        Click(600, 430);
        Assert.Equal(100, clicks);
    }

    [Theory]
    [InlineData("rests", true)]
    [InlineData("slides away", true)]
    [InlineData("is covered", false)]
    [InlineData("is hidden", false)]
    public void A_press_at_the_edge_counts_though_the_button_shrinks_under_it_or_slides_away(string what, bool counts)
    {
        var button = ui.Button("yes", "Yes", 500, 400);
        // One unit inside the right edge. Once the pressed button has shrunk, this point lies
        // outside what is drawn, and the click must count all the same.
        var edge = new Vector2(500 + button.Object.Rect!.Size.X / 2 - 1, 400);
        app.Input.PointerMoved(edge);
        app.Input.PointerDown(edge);
        // Gives the button time to reach its pressed state before anything happens to it.
        for (var i = 0; i < 6; i++) app.Step(1 / 60f);
        Assert.Equal(ButtonState.Pressed, button.State);
        if (what == "slides away") button.Object.LocalPosition += new Vector2(0, 300);
        if (what == "is covered") ui.Button("cover", "", 600, 400);
        if (what == "is hidden") button.Object.Active = false;
        app.Input.PointerUp(edge);
        app.Step(1 / 60f);
        // An empty list also rules out that "cover" was pressed: it got the release but not the
        // press.
        Assert.Equal(counts ? ["yes"] : [], window.Heard);
    }

    [Fact]
    public void A_disabled_button_takes_no_click_and_lets_none_through()
    {
        // Created first, so it lies beneath the second button at the same place.
        ui.Button("behind", "", 500, 400);
        var button = ui.Button("front", "No", 500, 400);
        button.Usable = false;
        var place = button.Object.LocalPosition;
        Click(500, 400);
        Assert.Empty(window.Heard);
        // The refused click makes the button move, and this must be checked straight after the
        // click: 15 frames later it is back in its place.
        Assert.NotEqual(place, button.Object.LocalPosition);
        for (var i = 0; i < 15; i++) app.Step(1 / 60f);
        Assert.Equal(place.X, button.Object.LocalPosition.X, .001f);
        Assert.Equal(ButtonState.Disabled, button.State);
        Assert.Equal("green_button_disabled", button.Face!.SpriteName);
    }

    [Fact]
    public void A_button_hidden_while_pressed_comes_back_as_it_was()
    {
        var button = ui.Button("yes", "Yes", 500, 400);
        app.Input.PointerDown(new Vector2(500, 400));
        for (var i = 0; i < 4; i++) app.Step(1 / 60f);
        Assert.Equal(ButtonState.Pressed, button.State);
        button.Object.Active = false;
        app.Step(1 / 60f);
        button.Object.Active = true;
        // Checked without another frame, so state, scale and the shift of the content must have
        // been reset by then. A leftover of the press would show at once.
        Assert.Equal(ButtonState.Normal, button.State);
        Assert.Equal(Vector2.One, button.Object.LocalScale);
        Assert.Equal(default, button.Content!.Rect!.AnchoredPosition);
    }

    [Fact]
    public void A_group_can_be_dead_to_presses_or_let_them_through()
    {
        ui.Button("behind", "", 500, 400);
        var group = ui.Box("Group", 0, 0, 1000, 1000);
        var input = group.Object.Add<InputGroup>();
        group.Button("front", "", 500, 400);
        Click(500, 400);
        // An unusable group still catches the pointer, so this click reaches neither button and
        // the list below stays at "front".
        input.Usable = false;
        Click(500, 400);
        Assert.Equal(["front"], window.Heard);
        // Now the group is passed over entirely, and the same click arrives at the button behind
        // it.
        input.CatchesPointer = false;
        Click(500, 400);
        Assert.Equal(["front", "behind"], window.Heard);
    }
}
