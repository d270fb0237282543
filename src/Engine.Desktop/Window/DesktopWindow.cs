using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Parlour.Engine.Desktop;

/// <summary>The window that a game runs in.</summary>
public sealed class DesktopWindow : Game
{
    const int SmallestWidth = 320, SmallestHeight = 188;

    readonly GraphicsDeviceManager graphics;
    readonly DesktopPlatform platform;
    readonly string title;
    readonly Action draw;
    GameApp? app;
    WindowInput? input;
    Point windowed;
    bool isPaused, hasChanged;
    long last;

    /// <summary>In a size in pixels, or as large as other programs would be with 1024 x 600.</summary>
    public DesktopWindow((int Width, int Height)? size, string title)
    {
        var (width, height) = size ?? ((int)(1024 * Sdl.Enlargement), (int)(600 * Sdl.Enlargement));
        windowed = new(Math.Max(width, SmallestWidth), Math.Max(height, SmallestHeight));
        graphics = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = windowed.X,
            PreferredBackBufferHeight = windowed.Y,
            PreferredDepthStencilFormat = DepthFormat.None,
            SynchronizeWithVerticalRetrace = true,
            HardwareModeSwitch = false,
            GraphicsProfile = GraphicsProfile.HiDef,
        };
        // What the window shows must outlast a picture that is taken of it in the same frame.
        graphics.PreparingDeviceSettings += (_, e) => e.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;
        platform = new DesktopPlatform { Window = this };
        draw = () => hasChanged = platform.Draw(input!.NeedsRedraw);
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.Title = this.title = title;
    }

    /// <summary>What the game is made with.</summary>
    public Platform Platform => platform;

    /// <summary>False if the machine has no screen: nobody would see the window.</summary>
    public static bool HasScreen => Sdl.HasScreen;

    /// <summary>Says why there is no game, in a small window of the system's, and returns when that was closed.</summary>
    public static void ShowError(string title, string text) => Sdl.ShowError(title, text);

    /// <summary>Saves what shows after some seconds, then closes the window.</summary>
    public (string File, float Seconds)? Picture { get; set; }

    /// <summary>Covers the screen, or goes back to the window as it was before.</summary>
    public bool IsFullScreen
    {
        get => graphics.IsFullScreen;
        set
        {
            if (value == graphics.IsFullScreen) return;
            graphics.IsFullScreen = value;
            (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (windowed.X, windowed.Y);
            graphics.ApplyChanges();
        }
    }

    /// <summary>Puts the game together while the graphics card gets ready, which takes as long.</summary>
    public GameApp Make(Func<GameApp> create)
    {
        var making = Task.Run(create);
        try { ((IGraphicsDeviceManager)graphics).CreateDevice(); }
        catch (NoSuitableGraphicsDeviceException e) { throw new PlatformNotSupportedException("it needs OpenGL, which this machine's graphics driver doesn't offer.", e); }
        var made = making.GetAwaiter().GetResult();
        // From here on it belongs to this thread.
        _ = made.Enter();
        return made;
    }

    /// <summary>Shows the game until it or the player ends it.</summary>
    public void Run(GameApp game)
    {
        app = game;
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var closed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        Run();

        // The system wants the program to end: the game gets to save first.
        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            game.Quit();
        }
    }

    protected override void Initialize()
    {
        base.Initialize();
        platform.SetDevice(GraphicsDevice);
        input = new WindowInput(app!.Input);
        input.FullScreenToggled += () => app.Post(() => IsFullScreen = !IsFullScreen);
        Sdl.SetMinimumSize(Window.Handle, SmallestWidth, SmallestHeight);
        Sdl.UseProgramIcon(Window.Handle);
        last = Stopwatch.GetTimestamp();
    }

    protected override void Update(Microsoft.Xna.Framework.GameTime time)
    {
        var away = !input!.HasFocus || !input.IsVisible;
        if (away != isPaused) Pause(away);
        if (away) Remind();
        platform.PauseAudio(!input.IsVisible);
        if (input.IsVisible) Step();
        else Rest();
        if (app!.QuitWanted) Exit();
    }

    void Pause(bool away)
    {
        app!.SetPaused(isPaused = away);
        if (!away) Window.Title = title;
    }

    // The minimised game gets no frames, so the window itself calls the player.
    void Remind()
    {
        if (platform.Reminders.Take(isSeen: input!.IsVisible) is not { } due) return;
        platform.Ring(platform.Reminders.Sound);
        Window.Title = $"{due.Title} {due.Text}";
        Sdl.CallForAttention(Window.Handle);
    }

    void Step()
    {
        // Behind other windows half as many pictures will do.
        WaitForTurn(isPaused ? 1 / 30.0 : hasChanged ? .9 / Sdl.RefreshRate(Window.Handle) : 1 / 60.0);
        var now = Stopwatch.GetTimestamp();
        var seconds = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        Fit();
        platform.Step();
        app!.Step(seconds, draw);
        input!.NeedsRedraw = false;
        if (!hasChanged) SuppressDraw();
        if (Picture is not { } wanted || app.Time.RealNow < wanted.Seconds) return;
        Pictures.Write(platform.Capture(app.Screen.Width, app.Screen.Height), wanted.File);
        Exit();
    }

    // Time stands still for the game as long as nobody can see it.
    void Rest()
    {
        Thread.Sleep(50);
        SuppressDraw();
        last = Stopwatch.GetTimestamp();
    }

    /// <summary>Waits where the screen doesn't: it sets the pace only of pictures that are shown, and not on every machine.</summary>
    void WaitForTurn(double seconds)
    {
        var wait = seconds - Stopwatch.GetElapsedTime(last).TotalSeconds;
        if (wait > .001) Thread.Sleep((int)(wait * 1000));
    }

    void Fit()
    {
        var size = GraphicsDevice.PresentationParameters;
        var screen = app!.Screen;
        if (!IsFullScreen) windowed = new(size.BackBufferWidth, size.BackBufferHeight);
        if ((screen.Width, screen.Height) == (size.BackBufferWidth, size.BackBufferHeight)) return;
        using (app.Enter()) screen.Resize(size.BackBufferWidth, size.BackBufferHeight);
    }

    protected override void Dispose(bool disposing)
    {
        input?.Dispose();
        input = null;
        base.Dispose(disposing);
    }
}
