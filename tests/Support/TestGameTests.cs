/*
 * Tries out TestGame itself on small scenes that the tests build, not on the game's own. The tests
 * hand TestGame.Show a canvas, with TestKey buttons on it where something is to be pressed, act by
 * name or by position as a player would, and then read the keys' texts or the message of the
 * GameFailure. Disposing of the game when a test ends fails the test too if the log still holds an
 * error.
 */
using Parlour.Engine;

namespace Parlour.Tests.Support;

public class TestGameTests
{
    /// <summary>
    /// Writes down in Shows what reaches it, so that a test can read the input back: typed letters
    /// as they are, other keys in angle brackets. A press takes the focus, which is why a test
    /// clicks a key before typing into it.
    /// </summary>
    sealed class TestKey : Drawable, IPressable, IShowsText, ITypable
    {
        public string Shows = "";
        public Action Clicked = () => { };
        public TestKey() => CatchesPointer = true;
        public string ShownText => Shows;
        public override void Draw(DrawContext to) { }
        public void Pressed(PointerPress press) => App.Input.Focus = this;
        public void Released(PointerPress press, bool click) { if (click) Clicked(); }
        public void Typed(string text) => Shows += text;
        public void KeyPressed(Key key) => Shows += $"<{key}>";
        public void Focused(bool focused) { }
    }

    /// <summary>
    /// x and y count from the middle of the canvas, with y going up: (-300, 200) is the point (660,
    /// 340) of a window whose middle is (960, 540).
    /// </summary>
    static TestKey AddKey(SceneObject to, string name, float x, float y, float size = 100)
    {
        var o = new SceneObject(name) { Rect = new UiRect(size, size) { AnchoredPosition = new(x, y) } };
        var key = o.Add<TestKey>();
        to.AddChild(o);
        return key;
    }

    static SceneObject AddCanvas(SceneObject scene)
    {
        var canvas = scene.AddChild("canvas");
        canvas.Add<Canvas>();
        return canvas;
    }

    [Fact]
    public void A_player_presses_types_and_reads()
    {
        using var game = TestGame.Show(scene =>
        {
            var canvas = AddCanvas(scene);
            var count = 0;
            var plus = AddKey(canvas, "plus", -300, 200);
            plus.Clicked = () => plus.Shows = $"{++count}";
            AddKey(canvas, "name", 300, 0);
        });
        game.Click("plus");
        game.ClickAt(960 - 300, 540 - 200);
        // The middle lies in the gap between the two keys, so the count must stay at 2.
        game.ClickAt(960, 540);
        Assert.Equal("2", game.Text("plus"));
        game.Click("name");
        game.Type("Ada");
        game.Press(Key.Enter);
        Assert.Equal("Ada<Enter>", game.Text("name"));
    }

    [Fact]
    public void What_cannot_be_pressed_is_explained()
    {
        using var game = TestGame.Show(scene =>
        {
            var canvas = AddCanvas(scene);
            AddKey(canvas, "covered", 0, 0);
            AddKey(canvas, "edge shows", 80, 0);
            AddKey(canvas, "outside", 5000, 0);
            AddKey(canvas, "hidden", 0, 0).Object.Active = false;
            // Added last and lying on top, it reaches 75 to each side. That hides all of
            // 'covered', which reaches 50, while 'edge shows' goes from 30 to 130 and stays free
            // beyond 75.
            AddKey(canvas, "cover", 0, 0, 150).Shows = "Hello";
        });
        var failure = Assert.Throws<GameFailure>(() => game.Click("covered")).Message;
        Assert.Contains("'Scene/canvas/covered' is covered by 'Scene/canvas/cover'", failure);
        Assert.Contains("Scene/canvas/cover \"Hello\" (to press)", failure);
        Assert.Contains("outside the window", Assert.Throws<GameFailure>(() => game.Click("outside")).Message);
        Assert.Contains("is hidden", Assert.Throws<GameFailure>(() => game.Click("hidden")).Message);
        Assert.Contains("There is no 'nothing'", Assert.Throws<GameFailure>(() => game.Click("nothing")).Message);
        game.Click("edge shows");
        // Blocking comes last because nothing here lifts it again.
        game.App.Input.IsBlocked = true;
        Assert.Contains("input is blocked", Assert.Throws<GameFailure>(() => game.Click("cover")).Message);
    }

    [Fact]
    public void A_logged_error_fails_the_test_unless_it_is_expected()
    {
        using var game = TestGame.Show(scene => AddKey(AddCanvas(scene), "faulty", 0, 0).Clicked = () => throw new InvalidOperationException("on purpose"));
        // The logged error uses up the expectation, so the same error fails the next click.
        game.ExpectError("on purpose", () => game.Click("faulty"));
        Assert.Contains("on purpose", Assert.Throws<GameFailure>(() => game.Click("faulty")).Message);
        Assert.Contains("No error", Assert.Throws<GameFailure>(() => game.ExpectError("on purpose", () => game.Frames(1))).Message);
        // The message quotes the source text of the condition. The limit of 30 s is game time,
        // about 1800 frames.
        Assert.Contains("1 > 2", Assert.Throws<GameFailure>(() => game.Until(() => 1 > 2)).Message);
    }

    [Fact]
    public void A_restart_keeps_files_and_the_time_of_day()
    {
        using var game = TestGame.Show(scene => AddCanvas(scene));
        var before = game.Options.Clock.GetUtcNow();
        game.Options.Files.Write("note", [7]);
        game.Seconds(90);
        var old = game.App;
        game.Restart();
        Assert.NotSame(old, game.App);
        Assert.Equal([7], game.Options.Files.Read("note"));
        // 90 s are 5400 frames, and opening again steps the same clock a little further; .2 s
        // leaves room for about twelve frames.
        Assert.InRange((game.Options.Clock.GetUtcNow() - before).TotalSeconds, 90, 90.2);
    }
}
