using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Parlour.Engine.Desktop;

/// <summary>The window that a game runs in.</summary>
public sealed class DesktopWindow : Game
{
    readonly GraphicsDeviceManager graphics;
    readonly DesktopPlatform platform = new();
    GameApp? app;
    long last;

    public DesktopWindow(int width, int height, string title)
    {
        graphics = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            SynchronizeWithVerticalRetrace = true,
            HardwareModeSwitch = false,
            GraphicsProfile = GraphicsProfile.HiDef,
        };
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.Title = title;
    }

    /// <summary>What the game is made with.</summary>
    public Platform Platform => platform;

    /// <summary>Saves what shows after some seconds, then closes the window.</summary>
    public (string File, float Seconds)? Picture { get; set; }

    /// <summary>Shows the game until it or the player ends it.</summary>
    public void Run(GameApp game)
    {
        app = game;
        Run();
    }

    protected override void Initialize()
    {
        base.Initialize();
        platform.SetDevice(GraphicsDevice);
        last = Stopwatch.GetTimestamp();
    }

    protected override void Draw(Microsoft.Xna.Framework.GameTime time)
    {
        if (app == null) return;
        var now = Stopwatch.GetTimestamp();
        var seconds = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        var size = GraphicsDevice.PresentationParameters;
        using (app.Enter()) app.Screen.Resize(size.BackBufferWidth, size.BackBufferHeight);
        platform.StepLoading();
        app.Step(seconds, () => platform.Draw());
        if (Picture is { } wanted && app.Time.RealNow >= wanted.Seconds)
        {
            Pictures.Write(platform.Capture(app.Screen.Width, app.Screen.Height), wanted.File);
            Exit();
        }
        if (app.QuitWanted) Exit();
    }
}
