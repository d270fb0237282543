namespace Parlour.Game.Shell;

public sealed partial class WindowManager
{
    // A window that opens another one as it closes could go on for ever.
    const int MostToClose = 100;

    /// <summary>A window on its way out; it has left the stack.</summary>
    sealed record Closing(WindowController Window, bool Destroy, Action? Action);

    readonly List<Closing> closings = [];

    /// <summary>Closes the active window. The action runs when it is gone.</summary>
    public void CloseActiveWindow(bool useAnim = true, Action? closedAction = null)
    {
        if (activeController is { } window) CloseWindow(window, useAnim, true, closedAction);
    }

    /// <summary>Closes a window of the stack, the top one or another. Closing one that is closed already does nothing.</summary>
    public void CloseWindow(WindowController window, bool useAnim = true, bool destroyOnClose = true, Action? deactivatedAction = null)
    {
        if (!controllersList.Remove(window))
        {
            if (!window.isClosing) App.Log.Warn($"WindowManager.RemoveFromManager(controller) : Manager does not have this controller of {window.Name} by pass any WindowManager closing codes");
            return;
        }
        window.isClosing = true;
        var closing = new Closing(window, destroyOnClose, deactivatedAction);
        closings.Add(closing);
        if (!useAnim)
        {
            Finish(closing);
            return;
        }
        App.Audio.Play("window_closes");
        window.AnimateCloseWindow(() => Finish(closing));
    }

    /// <summary>Closes everything at once, the top window first, and what its closing opens, too.</summary>
    public void CloseAllWindow()
    {
        foreach (var closing in closings.ToArray()) Finish(closing);
        for (var i = 0; i < MostToClose && controllersList.Count > 0; i++) CloseWindow(controllersList[^1], useAnim: false);
    }

    Closing? Find(WindowController window) => closings.Find(c => c.Window == window);

    void Finish(Closing closing)
    {
        if (!closings.Remove(closing)) return;
        var window = closing.Window;
        window.EndMotion();
        if (window == activeController) GiveWay();
        Tell(window.Object, w => w.OnWindowClosed());
        DialogueEvent.Raise("window_closed");
        window.Object.Active = false;
        try { closing.Action?.Invoke(); }
        catch (Exception e) { App.Log.Error($"Closing of window {window.Name}", e); }
        // The action may have brought the window back.
        if (closing.Destroy && window.isClosing) window.Object.Destroy();
    }

    void GiveWay()
    {
        if (controllersList.Count > 0)
        {
            ShowWindow(controllersList[^1], useAnim: false);
            return;
        }
        activeController = null;
        blackBG.Active = false;
    }

    /// <summary>A window was removed from outside.</summary>
    internal void Forget(WindowController window)
    {
        if (App.IsQuitting) return;
        if (controllersList.Remove(window)) closings.Add(new(window, false, null));
        if (Find(window) is { } closing) Finish(closing);
    }
}
