/*
 * Tests the TestGame harness that other tests rely on: finding objects by name, clicking, typing,
 * reading texts, explaining failures and restarting. The tests of input build a small canvas
 * through Show, while those of saved games use TestGame.Start with a scene that adds nothing. Most
 * failures are checked by the words in the GameFailure, so a change to those messages shows up
 * here.
 */
using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Workshop;

public class TestGameTests
{
    /// <summary>
    /// A minimal text field. A press gives it the focus, and what is typed is appended to the Label
    /// on the same object, which must therefore exist. Keys are written in brackets, so that Enter
    /// can be read back as "(Enter)".
    /// </summary>
    sealed class Field : Drawable, IPressable, ITypable
    {
        public Field() => CatchesPointer = true;
        public override void Draw(DrawContext to) { }
        public void Pressed(PointerPress press) => App.Input.Focus = this;
        public void Released(PointerPress press, bool click) { }
        public void Typed(string text) => Object.Get<Label>()!.Text += text;
        public void KeyPressed(Key key) => Typed($"({key})");
        public void Focused(bool focused) { }
    }

    static TestGame Show(Action<Ui> build) => TestGame.Show(scene =>
    {
        var canvas = scene.AddChild("canvas");
        canvas.Add<Canvas>();
        build(new Ui(canvas));
    });

    [Fact]
    public void A_player_presses_types_and_reads()
    {
        using var game = Show(ui =>
        {
            var count = 0;
            var plus = ui.Button("plus", "0", 300, 200);
            plus.Clicked.Add(() => plus.Caption!.Text = $"{++count}");
            ui.Add<Label>("name", 1200, 500, 300, 80).Object.Add<Field>();
        });
        game.Click("plus");
        game.ClickAt(300, 200);
        // This click meets neither object, so only two of the three count and the caption reads 2.
        game.ClickAt(960, 540);
        Assert.Equal("2", game.Text("plus"));
        game.Click("name");
        game.Type("Ada");
        game.Press(Key.Enter);
        Assert.Equal("Ada(Enter)", game.Text("name"));
    }

    [Fact]
    public void What_cannot_be_pressed_is_explained()
    {
        using var game = Show(ui =>
        {
            ui.Button("covered", "", 960, 540, 200);
            ui.Button("edge shows", "", 1160, 540, 300);
            ui.Button("outside", "", 5000, 540);
            ui.Button("hidden", "", 960, 100).Object.Active = false;
            ui.Button("disabled", "", 960, 100).Usable = false;
            // Added last, it lies above the others. It hides covered entirely but leaves enough of
            // edge shows free for a click.
            ui.Button("cover", "Hello", 960, 540, 300, height: 200);
        });
        string Failure(string name) => Assert.Throws<GameFailure>(() => game.Click(name)).Message;
        Assert.StartsWith("'Scene/canvas/covered' is covered by 'Scene/canvas/cover'", Failure("covered"));
        Assert.Contains("Scene/canvas/cover/Content/Text \"Hello\"", Failure("covered"));
        Assert.Contains("outside the window", Failure("outside"));
        Assert.Contains("is hidden", Failure("hidden"));
        Assert.Contains("is disabled", Failure("disabled"));
        Assert.Contains("There is no 'nothing'", Failure("nothing"));
        game.Click("edge shows");
        // Blocked only now, because it would stop the earlier clicks too. The button cover could
        // be pressed until here, so the block alone explains the failure.
        game.App.Input.IsBlocked = true;
        Assert.Contains("input is blocked", Failure("cover"));
    }

    [Fact]
    public void A_logged_error_fails_the_test_unless_it_is_expected()
    {
        using var game = Show(ui => ui.Button("faulty", "", 960, 540).Clicked.Add(() => throw new InvalidOperationException("on purpose")));
        // The same click passes inside ExpectError and fails outside it. ExpectError in turn fails
        // when its action logs no error.
        game.ExpectError("on purpose", () => game.Click("faulty"));
        Assert.Contains("on purpose", Assert.Throws<GameFailure>(() => game.Click("faulty")).Message);
        Assert.Contains("No error", Assert.Throws<GameFailure>(() => game.ExpectError("on purpose", () => game.Frames(1))).Message);
        // The message quotes the condition as it is written in the source.
        Assert.Contains("1 > 2", Assert.Throws<GameFailure>(() => game.Until(() => 1 > 2)).Message);
    }

    [Fact]
    public void A_restart_keeps_the_saved_game_and_the_time_of_day()
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(ada => ada.privateData.totalGems = 70), Scene = _ => { } });
        Assert.Equal(("Ada", 70), (SaveManager.playerData.publicData.playerName, SaveManager.playerData.privateData.totalGems));
        var before = game.Options.Clock.GetUtcNow();
        // Differs from the 70 in the options, so 71 after the restart can only come from what
        // SaveGame wrote.
        SaveManager.playerData.privateData.totalGems = 71;
        SaveManager.SaveGame();
        game.Seconds(90);
        var old = game.App;
        game.Restart();
        Assert.NotSame(old, game.App);
        Assert.Equal(71, SaveManager.playerData.privateData.totalGems);
        // The clock must run on through the restart: 90 seconds were played, and 0.2 are left for
        // the frames around them.
        Assert.InRange((game.Options.Clock.GetUtcNow() - before).TotalSeconds, 90, 90.2);
    }

    [Fact]
    public void A_first_start_finds_no_saved_game()
    {
        using var game = TestGame.Start(new TestOptions { FirstStart = true, Scene = _ => { } });
        Assert.False(SaveManager.DoesSaveGameExist());
    }
}
