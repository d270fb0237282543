using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Parlour.Engine.Desktop;

/// <summary>Draws games into picture files without showing a window. Needs a display all the same, if only a virtual one.</summary>
public sealed class Pictures : IDisposable
{
    readonly Studio studio = new();

    public Pictures() => studio.RunOneFrame();

    /// <summary>A platform for one game whose pictures are wanted. It answers like a window: letters and pages are there when they are drawn.</summary>
    public Platform CreatePlatform()
    {
        // The graphics card lets go of an earlier game's textures only when frames end, and no window does that here.
        for (var i = 0; i < 2; i++) studio.GraphicsDevice.Present();
        var platform = new DesktopPlatform { LoadsAtOnce = true };
        platform.SetDevice(studio.GraphicsDevice);
        return platform;
    }

    /// <summary>What the game shows now. Its platform must come from <see cref="CreatePlatform"/>; step it before, so that everything is in place.</summary>
    public Picture Draw(GameApp app, int width = 1920, int height = 1080)
    {
        using var entered = app.Enter();
        if ((app.Screen.Width, app.Screen.Height) != (width, height))
        {
            app.Screen.Resize(width, height);
            app.Step(0);
        }
        return ((DesktopPlatform)app.Platform).Capture(width, height);
    }

    /// <summary>Draws what the game shows now on a target of the caller's, shrunk to its width.</summary>
    public static void Draw(GameApp app, RenderTarget2D target) => ((DesktopPlatform)app.Platform).DrawOn(target);

    /// <summary>The graphics card, for whoever makes targets or draws by hand.</summary>
    public GraphicsDevice Device => studio.GraphicsDevice;

    /// <summary>Writes a picture as a PNG file.</summary>
    public static void Write(Picture picture, string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        File.WriteAllBytes(file, Png.Encode(picture));
    }

    public void Dispose() => studio.Dispose();

    sealed class Studio : Game
    {
        public Studio() => _ = new GraphicsDeviceManager(this) { PreferredBackBufferWidth = 64, PreferredBackBufferHeight = 36, GraphicsProfile = GraphicsProfile.HiDef };
    }
}
