/*
 * Checks how a picture of the game is taken, kept and shown, with platforms made for the test.
 * Camera answers at once with the place of the picture, or with null if it wasn't kept, while
 * SlowCamera holds up the writing until the test lets it go. The game gets them when it starts,
 * and Screenshot reports the path to a callback.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public class ScreenshotTests
{
    sealed class Camera(string? path) : Platform
    {
        /// <summary>
        /// Four bytes per pixel, and half as high as wide: a width of 4 makes 4 by 2 pixels and 32
        /// bytes.
        /// </summary>
        public override Picture? Capture(int width, bool anew) => new(width, width / 2, new byte[width * (width / 2) * 4]);
        public override string? KeepPicture(Picture picture, string folder, string name) => path == null ? null : $"{path}/{folder}/{name}";
    }

    [Theory]
    [InlineData("/pictures", "Your picture is here: /pictures/Parlour/Screenshot 14-03-2026_10-00-")]
    [InlineData(null, "")]
    public void A_picture_is_shown_with_the_place_where_it_was_kept(string? folder, string text)
    {
        using var game = TestGame.Start(new() { Platform = () => new Camera(folder) });
        string? path = null;
        var isClosed = false;
        Screenshot.Instance.TakeScreenshot(p => path = p);
        // Even when KeepPicture gives null, the callback has to bring a path that isn't null, or
        // this wait fails.
        game.Until(() => path != null, limit: 2);
        Core.windowManager.ShowWindow("Decor/WScreenshotSaved", new ScreenshotData(path!, Screenshot.Instance.lastScreenshotSprite, () => isClosed = true));
        game.Seconds(.5);
        Assert.StartsWith(text, game.Text("Where").Replace('\n', ' '));
        Assert.Equal("last screenshot", game.App.Root.FindDeep("Photo")!.Get<Image>()!.SpriteName);

        game.Click("close");
        game.Until(() => isClosed);
        Assert.Null(Screenshot.Instance.lastScreenshotSprite);
    }

    sealed class SlowCamera : Platform
    {
        public ManualResetEventSlim HasTime { get; } = new();
        public bool IsBusy { get; set; }
        public bool IsKept { get; private set; }

        public override bool HasWorkers => IsBusy;
        public override Picture? Capture(int width, bool anew) => new(1, 1, new byte[4]);

        public override string? KeepPicture(Picture picture, string folder, string name)
        {
            // On the game's own thread this wait would stop the test before it could set HasTime,
            // and fail after a minute.
            Assert.True(HasTime.Wait(TimeSpan.FromMinutes(1)), "The game waits for the picture");
            Thread.Sleep(200);
            IsKept = true;
            return name;
        }
    }

    [Fact]
    public void The_flash_goes_on_while_the_picture_is_written_and_who_closes_the_game_then_has_it_all_the_same()
    {
        var camera = new SlowCamera();
        var isTold = false;
        using (var game = TestGame.Start(new() { Platform = () => camera }))
        {
            camera.IsBusy = true;
            Screenshot.Instance.TakeScreenshot(_ => isTold = true);
            game.Seconds(1);
            Assert.False(isTold);
            // The writing takes another 200 milliseconds from here, so the game is closed in the
            // middle of it and its disposal has to wait for the end.
            camera.HasTime.Set();
        }
        Assert.True(camera.IsKept);
    }
}
