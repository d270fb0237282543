using System.Collections;

namespace Parlour.Engine;

/// <summary>A scene: its number, name, how it is built, and the sprite groups it wants in memory before it shows.</summary>
public sealed record SceneInfo(int Id, string Name, Action<SceneObject> Build)
{
    public IReadOnlyList<string> SpriteGroups { get; init; } = [];

    /// <summary>Fetches what the scene needs on top of the program's own content, before its sprites are looked up.</summary>
    public Func<IEnumerator>? Bring { get; init; }

    /// <summary>Single sprites that it shows at once, for a scene that looks different for each player. Asked for when the scene is wanted.</summary>
    public Func<IEnumerable<string>>? FirstSprites { get; init; }
}

/// <summary>A scene on its way. The old one lives until this is permitted.</summary>
public sealed class SceneLoad(SceneInfo scene) : Wait
{
    public SceneInfo Scene => scene;

    internal FrameTask? Bringing { get; set; }
    internal IReadOnlyList<TexturePage>? Pages { get; set; }

    /// <summary>0 to 1; 1 when only the permission is missing.</summary>
    public float Progress { get; internal set; }

    /// <summary>Lets the new scene take the old one's place as soon as it is ready.</summary>
    public bool IsPermitted { get; set; } = true;

    public bool IsDone { get; internal set; }
    protected internal override bool IsOver(FrameTask task) => IsDone;
}

/// <summary>Knows the scenes and moves between them, one at a time. Unless told otherwise, a game begins with the scene that was registered first.</summary>
public sealed class SceneDirector
{
    readonly GameApp app;
    readonly List<SceneInfo> scenes = [];
    SceneLoad? load;

    internal SceneDirector(GameApp app)
    {
        this.app = app;
        Persistent = app.Root.AddChild("Persistent");
        Root = app.Root.AddChild("Scene");
    }

    /// <summary>Objects here outlive their scene.</summary>
    public SceneObject Persistent { get; }

    /// <summary>The running scene's root.</summary>
    public SceneObject Root { get; private set; }

    public SceneInfo? Current { get; private set; }
    public bool IsLoading => load != null;

    /// <summary>Before the old scene goes.</summary>
    public Signal Leaving { get; } = new();

    /// <summary>The new scene is built.</summary>
    public Signal Entered { get; } = new();

    public void Register(SceneInfo scene) => scenes.Add(scene);
    public SceneInfo? Find(string name) => scenes.Find(s => s.Name == name);
    public SceneInfo? Find(int id) => scenes.Find(s => s.Id == id);

    /// <summary>Starts to load a scene; null, without any effect, while another load runs.</summary>
    public SceneLoad? Load(SceneInfo scene, bool permitted = true)
    {
        if (load != null) return null;
        return load = new SceneLoad(scene) { IsPermitted = permitted };
    }

    /// <summary>At the end of a frame: goes on with the load, and changes scenes when it may.</summary>
    internal void Step()
    {
        if (Current == null && load == null && scenes.Count > 0) Load(scenes[0]);
        if (load is not { } l) return;
        if (l.Scene.Bring is { } bring && !(l.Bringing ??= app.Tasks.Run(bring())).IsDone) return;
        l.Pages ??= [.. app.Sprites.PagesOf(l.Scene.SpriteGroups), .. FirstPages(l.Scene)];
        l.Progress = app.Platform.Prepare(l.Pages) ? 1 : Math.Min(.9f, l.Progress + .02f);
        if (l.Progress < 1 || !l.IsPermitted) return;
        Leaving.Raise();
        app.Tweens.EndScene();
        app.Delays.EndScene();
        Root.DestroyNow();
        Root = app.Root.AddChild(new SceneObject("Scene"));
        Current = l.Scene;
        load = null;
        try { l.Scene.Build(Root); }
        catch (Exception e) { app.Log.Error($"Scene '{l.Scene.Name}'", e); }
        l.IsDone = true;
        Entered.Raise();
    }

    // They only save a wait, so the scene comes without them, too.
    IReadOnlyList<TexturePage> FirstPages(SceneInfo scene)
    {
        try { return [.. (scene.FirstSprites?.Invoke() ?? []).Select(app.Sprites.Find).OfType<Sprite>().Select(s => s.Page).Distinct()]; }
        catch (Exception e)
        {
            app.Log.Error($"First sprites of scene '{scene.Name}'", e);
            return [];
        }
    }
}
