namespace Parlour.Game.Shell;

// Escape belongs to the top window; the scene hears it only when no window is open.
public sealed partial class WindowManager
{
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
