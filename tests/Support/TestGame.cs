using System.Globalization;
using System.Runtime.CompilerServices;
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Shell;
using Parlour.Game.Player;

namespace Parlour.Tests.Support;

/// <summary>
/// The whole game without a window, driven the way a player drives it. Whatever goes wrong, an error in the log too, fails the test and
/// says what was on the screen.
/// </summary>
public sealed partial class TestGame : IDisposable
{
    /// <summary>Length of a frame in seconds.</summary>
    public const float Frame = 1 / 60f;

    // Drawing is part of the game, too, and may fail; looking at a few frames a second finds that out.
    const int FramesPerDrawing = 10;

    readonly TestOptions options;
    readonly MemoryFiles downloads = new();
    LogWatch log = null!;
    double lastFree;

    TestGame(TestOptions options)
    {
        this.options = options;
        Clock = new(options.Now);
        if (!options.FirstStart) Disk.Write("playerData.sav", SavedText.CompressAndEncode(RecordJson.Write(options.Save)));
        Open();
    }

    /// <summary>Starts the game and waits until its first scene shows.</summary>
    public static TestGame Start(TestOptions? options = null) => new(options ?? new());

    /// <summary>Starts the game on a scene of the test's own.</summary>
    public static TestGame Show(Action<SceneObject> scene) => new(new TestOptions { Scene = scene });

    /// <summary>The running game; another one after <see cref="Restart"/>.</summary>
    public GameApp App { get; private set; } = null!;

    /// <summary>What the game was started with: its files, its clock.</summary>
    public GameOptions Options => App.SingleOrNone<GameOptions>()!;

    /// <summary>The device's clock.</summary>
    public DeviceClock Clock { get; }

    /// <summary>Where progress is kept.</summary>
    public TestDisk Disk { get; } = new();

    /// <summary>Name of the scene that shows.</summary>
    public string Scene => App.Scenes.Current?.Name ?? "";

    /// <summary>For how many seconds the player has not been able to do anything, save with what passes the block.</summary>
    public double BlockedFor => App.Time.RealNow - lastFree;

    /// <summary>Closes the program and starts it on the same files, at the same time of day.</summary>
    public void Restart()
    {
        Dispose();
        Open();
    }

    /// <summary>Steps frames of 1/60 s.</summary>
    public void Frames(int count)
    {
        for (; count > 0; count--)
        {
            Clock.Advance(TimeSpan.FromSeconds(Frame));
            App.Step(Frame, App.Time.Frame % FramesPerDrawing == 0 ? () => App.DrawOrder.Draw() : null);
            if (!App.Input.IsBlocked && !App.Scenes.IsLoading) lastFree = App.Time.RealNow;
            if (log.TakeError() is { } error) throw Failure($"The game logged an error.\n{error}");
        }
    }

    /// <summary>Lets real time pass for the player; game time may be paused or slowed.</summary>
    public void Seconds(double seconds) => Frames((int)Math.Ceiling(seconds / Frame - .001));

    /// <summary>Steps frames until the condition holds.</summary>
    public void Until(Func<bool> condition, double limit = 30, [CallerArgumentExpression(nameof(condition))] string? what = null)
    {
        for (var left = limit / Frame; !condition(); left--)
        {
            if (left <= 0) throw Failure($"This didn't come true within {limit:0.#} s: {what}");
            Frames(1);
        }
    }

    /// <summary>The last lines of the log.</summary>
    public string LastLogged(int count = 12) => log.Last(count);

    /// <summary>Does something that must log an error with this text, which then doesn't fail the test.</summary>
    public void ExpectError(string text, Action cause)
    {
        log.Expected = text;
        cause();
        if (log.Expected != null) throw Failure($"No error with '{text}' was logged");
    }

    public void Dispose()
    {
        App.Dispose();
        if (log.TakeError() is { } error) throw new GameFailure($"The game logged an error when it closed.\n{error}");
    }

    void Open()
    {
        log = new LogWatch();
        lastFree = 0;
        App = ParlourGame.Create(new GameOptions
        {
            Platform = options.Platform(),
            Files = Disk,
            Cache = downloads,
            Clock = Clock,
            Seed = options.Seed,
            Level = options.Level?.ToString(CultureInfo.InvariantCulture),
            Logged = log.Take,
            Addresses = options.Addresses,
            IsDebugBuild = options.IsDebugBuild,
        });
        if (options.Scene is { } build) App.Scenes.Load(new SceneInfo(-1, "test", build));
        Until(() => App.Scenes is { Current: not null, IsLoading: false } && (options.Scene != null || Core.alreadyInit && !Core.isLoadingScene), what: "the first scene after the start-up shows");
        if (options.Level != null) Until(() => App.Scenes is { Current.Id: 0, IsLoading: false }, what: "a level shows");
        Frames(1);
    }

    GameFailure Failure(string what) => new($"{what}\n\n{Sight.Describe(App)}\n\nLast in the log:\n{LastLogged()}");
}

/// <summary>What a test of the running game fails with.</summary>
public sealed class GameFailure(string message) : Exception(message);
