namespace Parlour.Game.Shell;

// Escape belongs to the top window; the scene hears it only when no window is open, for which it puts its own listener at the front of the list.
public sealed partial class WindowManager
{
    void TakeBackKey()
    {
        // The newest listener is asked first, and a window lies above all that was there before it.
        App.Input.BackHandlers.Remove(Back);
        App.Input.BackHandlers.Add(Back);
    }

    bool Back()
    {
        if (activeController is not { } window) return false;
        // One press closes one window: while it goes, the next press is not meant for the one below.
        if (Core.blockInput || window.isTweening || window.isClosing) return true;
        var answered = false;
        Tell(window.Object, w => answered = w.OnBackPressed());
        if (!answered && window.closableByPressingBack) CloseWindow(window);
        return true;
    }
}
