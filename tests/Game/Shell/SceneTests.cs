/*
 * Covers the change of scenes through Core.LoadScene, the blocking of input, and the fit of camera
 * and pictures to the window. The scene tests start a change, let frames run until
 * Core.isLoadingScene falls, and look at the scene reached and the order of callbacks. The last
 * test needs no running game and works on a bare GameApp.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public class SceneTests
{
    [Fact]
    public void A_scene_appears_when_it_may_and_only_one_change_runs_at_a_time()
    {
        using var game = TestGame.Start();
        var (may, progress, log) = (false, 0f, new List<string>());
        DialogueEvent.Heard.Add(e => log.Add($"{e}, loading {Core.isLoadingScene}"));
        Core.LoadScene(SceneID.DecorScene, () => may, p => progress = p, () => log.Add(game.Scene), withLoadingScreen: true);
        // Asked for while the first change is still waiting, this one is dropped, and its callback
        // must not show up in the log.
        Core.LoadScene(SceneID.InitScene, onLoadComplete: () => log.Add("never"));
        game.Seconds(1);
        // Loading is complete at progress 1, yet the title stays until the condition gives true.
        Assert.Equal(("title", 1f, true), (game.Scene, progress, Core.loadingController.Object.ActiveInTree));
        may = true;
        game.Until(() => !Core.isLoadingScene);
        // The caller's callback runs in the new scene before the event is heard, and both come
        // before the loading flag falls.
        Assert.Equal(["decor", "scene_loaded, loading True"], log);
        Assert.False(Core.loadingController.Object.Active);
    }

    [Fact]
    public void A_fault_in_what_the_caller_hands_in_does_not_hold_the_change()
    {
        using var game = TestGame.Start();
        game.ExpectError("on purpose", () =>
        {
            // The condition is asked while frames run, so the wait belongs inside ExpectError as
            // well. A condition that throws doesn't keep the scene from appearing.
            Core.LoadScene(SceneID.DecorScene, () => throw new InvalidOperationException("on purpose"));
            game.Until(() => !Core.isLoadingScene);
        });
        Assert.Equal("decor", game.Scene);
    }

    [Fact]
    public void While_input_is_blocked_only_chosen_things_can_be_pressed()
    {
        var pressed = new List<string>();
        using var game = TestGame.Show(scene =>
        {
            var canvas = scene.AddChild("canvas");
            canvas.Add<Canvas>();
            foreach (var (name, x) in new[] { ("chosen", 300f), ("other", 900f) }) new Ui(canvas).Button(name, name, x, 500).Clicked.Add(() => pressed.Add(name));
        });
        Core.BlockInput("test", true);
        Core.SetUnblockableObject(game.App.Root.FindDeep("chosen")!);
        game.Click("chosen");
        Assert.False(game.CanClick("other"));
        // A change of scene in between must not lift the block that was set before it.
        Core.LoadScene(SceneID.TitleScene);
        game.Until(() => !Core.isLoadingScene);
        Core.ClearUnblockableObjects();
        Assert.True(game.App.Input.IsBlocked);
        Assert.Equal(["chosen"], pressed);
    }

    /// <summary>
    /// The view keeps a half width of 10 but no less than 5.625 in half height: 1024 by 768 gives
    /// 10 * 768 / 1024 = 7.5, whereas 2700 by 1000 would give 3.7 and stays at 5.625.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 5.625f)]
    [InlineData(1024, 768, 7.5f)]
    [InlineData(2700, 1000, 5.625f)]
    public void The_view_fits_every_window_however_often_it_was_resized(int width, int height, float half)
    {
        using var app = new GameApp();
        app.Camera.Object.Add<CameraFitScreen>();
        // Tall and wide windows come first, so a fit that built on the one before would end up
        // wrong.
        foreach (var (w, h) in new[] { (300, 900), (2000, 400), (1024, 600), (width, height) }) app.Screen.Resize(w, h);
        Assert.Equal(half, app.Camera.HalfHeight, .001f);
        var picture = app.Scenes.Root.AddChild("picture").Add<CoverScreen>();
        // The smaller of both sizes equals the canvas only if the picture is at least as large in
        // both directions. The .1 allows for rounding.
        Assert.True(Vector2.Min(picture.Object.LocalScale * picture.Size + new Vector2(.1f), app.Screen.CanvasSize) == app.Screen.CanvasSize);
    }
}
