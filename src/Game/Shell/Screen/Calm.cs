using System.Collections;

namespace Parlour.Game.Shell;

/// <summary>
/// What appears under a busy pointer doesn't answer it: neither a window nor a button before it stands and nobody has pressed for a moment.
/// Otherwise quick presses would pay, begin and give up what the player hasn't seen yet, wherever the next button happens to lie.
/// </summary>
public static class Calm
{
    const double Seconds = .5;

    /// <summary>A task for the window that is up next, or for what an opener finds again below it; with a button it holds only that.</summary>
    public static IEnumerator Down(SceneObject? button = null)
    {
        var app = GameApp.Current;
        var answers = button?.GetOrAdd<InputGroup>();
        answers?.Usable = false;
        using var block = button == null ? Core.BlockInput(new object()) : null;
        try
        {
            for (var last = app.Time.RealNow; app.Time.RealNow - last < Seconds || Core.windowManager.activeController is { isTweening: true };)
            {
                yield return null;
                if (app.Input.PressBegan) last = app.Time.RealNow;
            }
        }
        finally { answers?.Usable = true; }
    }
}
