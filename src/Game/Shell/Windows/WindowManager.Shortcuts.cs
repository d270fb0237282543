namespace Parlour.Game.Shell;

// The windows that everybody needs, in one call.
public sealed partial class WindowManager
{
    /// <summary>Says something; the closing action runs when the window is gone, whatever closed it.</summary>
    public WInfo ShowInfo(WInfoData data, Action? closedAction = null, bool useAnim = true)
    {
        var window = ShowWindow("AllScene/WInfo", data, useAnim).Get<WInfo>()!;
        window.closedAction = closedAction;
        return window;
    }

    /// <summary>Shows that the game waits; whoever opens it closes it.</summary>
    public WLoading ShowLoading(string message = "") => ShowWindow("AllScene/WLoading", message).Get<WLoading>()!;
}
