namespace Parlour.Engine;

/// <summary>
/// A running game: one fresh world with its tree, clocks, tasks and managers. Nothing of it is static, so several can run side by side.
/// </summary>
public sealed partial class GameApp : IDisposable
{
    [ThreadStatic] static GameApp? current;

    readonly Dictionary<Type, object> singles = [];
    readonly Camera mainCamera;
    Camera? newestCamera;
    bool isDisposed;

    public GameApp(AppOptions? options = null)
    {
        current = this;
        Options = options ?? new();
        Log.Written += Options.Logged;
        Random = new Random(Options.Seed ?? Guid.NewGuid().GetHashCode());
        Preferences = new(Options.Files, Log.Warn);
        Root = SceneObject.Root(this);
        Tasks = new(this);
        Delays = new(this);
        Tweens = new(this);
        Clips = new(this);
        Screen = new(this);
        DrawOrder = new(this);
        Sprites = new(this);
        Templates = new(this);
        Scenes = new(this);
        Input = new(this);
        Audio = new(this);
        Web = new(this);
        Bundles = new(this);
        mainCamera = Root.AddChild("Main Camera").Add<Camera>();
        Platform.Attach(this);
    }

    /// <summary>The game that runs on this thread.</summary>
    public static GameApp Current => current ?? throw new InvalidOperationException("No game runs on this thread");

    /// <summary>The game that runs on this thread, or null.</summary>
    public static GameApp? CurrentOrNone => current;

    public AppOptions Options { get; }
    public Platform Platform => Options.Platform;

    /// <summary>Small named values that belong to this device.</summary>
    public Preferences Preferences { get; }

    public SceneObject Root { get; }
    public GameTime Time { get; } = new();
    public Log Log { get; } = new();
    public FrameTasks Tasks { get; }
    public Delays Delays { get; }
    public Tweens Tweens { get; }
    public PlayingClips Clips { get; }
    public ScreenSpace Screen { get; }
    public SpriteLibrary Sprites { get; }
    public SceneDirector Scenes { get; }
    public InputRouter Input { get; }
    public DrawOrder DrawOrder { get; }
    public Templates Templates { get; }
    public AudioPlayer Audio { get; }
    public WebClient Web { get; }
    public BundleStore Bundles { get; }

    /// <summary>Chance for everything that the rules don't draw from a generator of their own.</summary>
    public Random Random { get; set; }

    /// <summary>The camera that shows the world; the newest living one.</summary>
    public Camera Camera { get => newestCamera is { IsAlive: true } c ? c : mainCamera; internal set => newestCamera = value; }

    /// <summary>Set before the end is announced to anybody.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>The program asked to end; the host closes the window after this frame.</summary>
    public bool QuitWanted { get; private set; }

    /// <summary>The game's single instance of a class, made at the first call.</summary>
    public T Single<T>() where T : class, new()
    {
        if (singles.TryGetValue(typeof(T), out var found)) return (T)found;
        var made = new T();
        singles.TryAdd(typeof(T), made);
        return (T)singles[typeof(T)];
    }

    /// <summary>The game's single instance of a class, or null.</summary>
    public T? SingleOrNone<T>() where T : class => singles.TryGetValue(typeof(T), out var found) ? (T)found : null;

    /// <summary>Names the game's single instance of a class; null takes it away.</summary>
    public void SetSingle<T>(T? instance) where T : class
    {
        if (instance == null) singles.Remove(typeof(T));
        else singles[typeof(T)] = instance;
    }

    /// <summary>
    /// Runs something long beside the frames; a frame task can wait for it. Without a window it runs inside this call, since game time
    /// may race ahead of real time there.
    /// </summary>
    public Task<T> Work<T>(Func<T> job)
    {
        if (Platform.HasWorkers) return Task.Run(job);
        try { return Task.FromResult(job()); }
        catch (Exception e) { return Task.FromException<T>(e); }
    }

    /// <summary>Makes this the thread's current game until the result is disposed.</summary>
    public Entered Enter() => new(this);

    public readonly ref struct Entered
    {
        readonly GameApp? before;
        internal Entered(GameApp app) { before = current; current = app; }
        public void Dispose() => current = before;
    }

    /// <summary>Tells everybody that the program was put aside or came back.</summary>
    public void SetPaused(bool paused)
    {
        using var entered = Enter();
        foreach (var c in Root.GetAllBelow<Component>(inactive: false)) if (c.IsOn) c.RunPaused(paused);
        if (!paused) Platform.Reminders.Return();
    }

    /// <summary>Asks the host to close the window.</summary>
    public void Quit() => QuitWanted = true;

    /// <summary>Ends the game: announces it, removes everything and returns when all is saved.</summary>
    public void End()
    {
        if (IsQuitting) return;
        using var entered = Enter();
        IsQuitting = true;
        foreach (var c in Root.GetAllBelow<Component>()) c.RunQuitting();
        Root.DestroyNow();
        foreach (var s in singles.Values.ToArray()) (s as IDisposable)?.Dispose();
        Preferences.Close();
    }

    /// <summary>Ends the game, if that has not happened yet, and gives back what it holds of the machine.</summary>
    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        End();
        using (Enter())
        {
            Web.Dispose();
            Platform.Dispose();
        }
        if (current == this) current = null;
    }
}
