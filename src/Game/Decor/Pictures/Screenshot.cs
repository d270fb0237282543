using System.Collections;
using System.Globalization;

namespace Parlour.Game.Decor;

/// <summary>Takes pictures of the screen for the player.</summary>
public sealed class Screenshot : Singleton<Screenshot>
{
    const string SpriteName = "last screenshot", Folder = "Parlour";
    const float Shows = .5f;

    /// <summary>The last picture, until it is let go; null where there is no screen.</summary>
    public Sprite? lastScreenshotSprite { get; private set; }

    /// <summary>Takes a picture of what shows now and keeps it among the player's. The action hears its path, or "" if it could not be kept.</summary>
    public FrameTask TakeScreenshot(Action<string>? onComplete = null) => StartTask(Take(onComplete));

    IEnumerator Take(Action<string>? onComplete)
    {
        yield return Wait.EndOfFrame;
        var keeping = Task.FromResult<string?>(null);
        if (App.Platform.Capture(App.Screen.Width) is { } picture)
        {
            lastScreenshotSprite = App.Sprites.Add(SpriteName, picture, ScreenSpace.BaseWidth / picture.Width);
            var name = $"Screenshot {App.Single<GameOptions>().Clock.GetLocalNow().ToString("dd-MM-yyyy_HH-mm-ss", CultureInfo.InvariantCulture)}.jpg";
            var platform = App.Platform;
            keeping = App.Work(() => platform.KeepPicture(picture, Folder, name));
        }
        App.Audio.Play("camera_shutter");
        try
        {
            yield return Wait.RealSeconds(Shows);
            yield return keeping;
        }
        finally
        {
            // Whoever closes the game meanwhile finds the picture all the same.
            keeping.Wait();
        }
        onComplete?.Invoke(keeping.Result ?? "");
    }

    /// <summary>Lets go of the last picture.</summary>
    public void ClearLastScreenshotTextureData()
    {
        lastScreenshotSprite = null;
        App.Sprites.Remove(SpriteName);
    }
}
