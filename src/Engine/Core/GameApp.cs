namespace Parlour.Engine;

/// <summary>What a game needs from outside; everything has a headless stand-in.</summary>
public sealed class AppOptions
{
    /// <summary>The window, sound device and so on; none by default.</summary>
    public Platform Platform { get; init; } = new();

    /// <summary>The folder with everything that ships with the program.</summary>
    public string ContentFolder { get; init; } = "";

    /// <summary>Where the game keeps what must outlast the run; in memory only by default.</summary>
    public IFiles Files { get; init; } = new MemoryFiles();

    /// <summary>Names of the sorting layers, lowest first.</summary>
    public IReadOnlyList<string> SortingLayers { get; init; } = ["Default"];

    /// <summary>Keeps downloads from run to run; in memory only by default.</summary>
    public IFiles Cache { get; init; } = new MemoryFiles();

    /// <summary>Hears the log from the very beginning.</summary>
    public Action<LogEntry>? Logged { get; init; }

    /// <summary>Seed of <see cref="GameApp.Random"/>; a new one for each run by default.</summary>
    public int? Seed { get; init; }
}

/// <summary>
/// A running game: one fresh world with its tree, clocks, tasks and managers. Nothing of it is static, so several can run side by side.
/// </summary>
public sealed partial class GameApp : IDisposable
{
    [ThreadStatic] static GameApp? current;

    readonly List<Component?> watched = [];
    readonly List<Action> posted = [];
    readonly Dictionary<Type, object> singles = [];
    readonly List<Action> running = [];
    readonly Camera mainCamera;
    Camera? newestCamera;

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

    internal List<SceneObject> Removals { get; } = [];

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

    /// <summary>Runs an action in the next frame; for other threads.</summary>
    public void Post(Action action)
    {
        lock (posted) posted.Add(action);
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

    /// <summary>One frame, in the fixed order that all code may rely on. <paramref name="draw"/> runs when everything is in place.</summary>
    public void Step(float seconds, Action? draw = null)
    {
        using var entered = Enter();
        Time.Step(seconds);
        RunPosted();
        Input.Deliver();
        UpdateComponents();
        Delays.Step();
        Tasks.Step(endOfFrame: false);
        Tweens.Step();
        Clips.Step();
        Audio.Music.Step();
        LateUpdateComponents();
        Layout();
        draw?.Invoke();
        Tasks.Step(endOfFrame: true);
        RemoveDestroyed();
        Scenes.Step();
    }

    void RunPosted()
    {
        lock (posted)
        {
            if (posted.Count == 0) return;
            running.AddRange(posted);
            posted.Clear();
        }
        foreach (var a in running)
            try { a(); }
            catch (Exception e) { Log.Error("Action from another thread", e); }
        running.Clear();
    }

    internal void Watch(Component c)
    {
        if (c.IsWatched) return;
        c.IsWatched = true;
        watched.Add(c);
    }

    void UpdateComponents()
    {
        for (var i = 0; i < watched.Count; i++) if (watched[i] is { IsOn: true, Started: false } c) c.RunStart();
        for (var i = 0; i < watched.Count; i++) if (watched[i] is { IsOn: true, Started: true, NoUpdate: false } c) c.RunUpdate();
    }

    void LateUpdateComponents()
    {
        var idle = 0;
        for (var i = 0; i < watched.Count; i++)
        {
            var c = watched[i];
            if (c is { IsOn: true, Started: true, NoLateUpdate: false }) c.RunLateUpdate();
            if (c is { IsOn: true } && !(c.Started && c.NoUpdate && c.NoLateUpdate)) continue;
            // Nothing more to ask of this one: it comes back when it is enabled anew.
            if (c != null) c.IsWatched = false;
            watched[i] = null;
            idle++;
        }
        if (idle > 0) watched.RemoveAll(static c => c == null);
    }

    void RemoveDestroyed()
    {
        for (var i = 0; i < Removals.Count; i++) Removals[i].DestroyNow();
        Removals.Clear();
    }

    /// <summary>Tells everybody that the program was put aside or came back.</summary>
    public void SetPaused(bool paused)
    {
        using var entered = Enter();
        foreach (var c in Root.GetAllBelow<Component>(inactive: false)) if (c.IsOn) c.RunPaused(paused);
    }

    /// <summary>Asks the host to close the window.</summary>
    public void Quit() => QuitWanted = true;

    /// <summary>Ends the game: announces it, then removes everything.</summary>
    public void Dispose()
    {
        if (IsQuitting) return;
        using (Enter())
        {
            IsQuitting = true;
            foreach (var c in Root.GetAllBelow<Component>()) c.RunQuitting();
            Root.DestroyNow();
            foreach (var s in singles.Values.ToArray()) (s as IDisposable)?.Dispose();
            Preferences.Close();
            Web.Dispose();
            Platform.Dispose();
        }
        if (current == this) current = null;
    }
}
