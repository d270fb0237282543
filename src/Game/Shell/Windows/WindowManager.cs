namespace Parlour.Game.Shell;

/// <summary>Opens, stacks and closes the windows. The top one is active; a dimmer lies directly under it.</summary>
public sealed partial class WindowManager : Singleton<WindowManager>
{
    /// <summary>Where the templates of windows lie.</summary>
    public const string Folder = "Windows/";

    // Bottom first.
    readonly List<WindowController> controllersList = [];

    /// <summary>The dimmer; it shows while any window does.</summary>
    public SceneObject blackBG { get; private set; } = null!;

    /// <summary>Normally the top of the stack; a closing window stays active until it is gone.</summary>
    public WindowController? activeController { get; private set; }

    public SceneObject? currentActiveWindow => activeController?.Object;

    /// <summary>How many windows were opened since the program started.</summary>
    public int OpenedCount { get; private set; }

    /// <summary>The top of the stack, which a closing window has left.</summary>
    public SceneObject? topWindow => controllersList.Count > 0 ? controllersList[^1].Object : null;

    /// <summary>Asks by the bare name, such as "WShop".</summary>
    public bool IsWindowCurrentlyActive(string windowName) => activeController?.Name == windowName;

    /// <summary>The first component of a class or interface among the windows, open or hidden.</summary>
    public T? GetWindowController<T>() where T : class => Core.overlayCanvas.GetBelow<T>();

    protected override void Created()
    {
        blackBG = new SceneObject("Black BG") { Rect = UiRect.Fill(), Active = false };
        blackBG.Add<Dimmer>();
        Core.overlayCanvas.AddChild(blackBG);
        App.Scenes.Leaving.Add(CloseAllWindow);
        App.Input.BackHandlers.Add(BackFloor.Window, Back);
    }

    protected override void Destroyed()
    {
        App.Scenes.Leaving.Remove(CloseAllWindow);
        App.Input.BackHandlers.Remove(Back);
    }

    // What a window owes the player is granted when it closes, so that must happen before the last save.
    protected override void Quitting() => CloseAllWindow();

    /// <summary>Opens a window by its path below "Windows/", such as "Decor/WShop".</summary>
    public SceneObject ShowWindow(string windowName, object? data = null, bool useAnim = true, Action? activatedAction = null)
    {
        var window = App.Templates.Create(Folder + windowName, Core.overlayCanvas);
        OpenedCount++;
        if (data != null) Tell(window, w => w.InitWithData(data));
        if (window.Get<WindowController>() is { } controller)
        {
            ShowWindow(controller, useAnim, activatedAction);
            return window;
        }
        App.Log.Error("WindowManager.ShowWindow() : no window controller found");
        window.Destroy();
        return window;
    }

    /// <summary>Shows a window that exists already on top, also one that lies further down.</summary>
    public void ShowWindow(WindowController window, bool useAnim = true, Action? activatedAction = null)
    {
        if (Find(window) is { } closing) Finish(closing);
        if (window == activeController || !window.IsAlive || window.Object.IsDying) return;
        if (window.Object.Parent != Core.overlayCanvas) window.Object.SetParent(Core.overlayCanvas, keepWorld: false);
        Activate(window);
        if (useAnim)
        {
            App.Audio.Play("window_appears");
            window.AnimateShowWindow(() =>
            {
                Tell(window.Object, w => w.OnWindowOpen());
                Opened(activatedAction);
            });
            return;
        }
        window.Rest();
        Opened(activatedAction);
        Tell(window.Object, w => w.OnWindowReactivated());
    }

    void Activate(WindowController window)
    {
        controllersList.Remove(window);
        controllersList.Add(window);
        if (activeController is { } before) Tell(before.Object, w => w.OnWindowDeactivated());
        activeController = window;
        window.isClosing = false;
        blackBG.SiblingIndex = -1;
        window.Object.SiblingIndex = -1;
        blackBG.Active = true;
        window.Object.Active = true;
        Tell(window.Object, w => w.OnWindowActivated());
    }

    static void Opened(Action? action)
    {
        DialogueEvent.Raise("window_opened");
        action?.Invoke();
    }

    // A fault in one window must not leave the others without their manager.
    void Tell(SceneObject window, Action<WindowBase> what)
    {
        if (window.Get<WindowBase>() is not { } listener) return;
        try { what(listener); }
        catch (Exception e) { App.Log.Error($"Window {window.Name}", e); }
    }
}
