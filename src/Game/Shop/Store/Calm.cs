using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>
/// After a press on a price nothing answers until the player has stopped pressing. Otherwise quick presses would go on to pay, thank and buy
/// again, wherever the next button happens to lie.
/// </summary>
static class Calm
{
    const double Seconds = .35;

    /// <summary>A task for the window that is up next.</summary>
    public static IEnumerator Down()
    {
        var app = GameApp.Current;
        var last = app.Time.RealNow;
        void Pressed(PointerPress press) => last = app.Time.RealNow;
        using var _ = Core.BlockInput(new object());
        app.Input.AnyPress.Add(Pressed);
        try { yield return Wait.Until(() => app.Time.RealNow - last >= Seconds); }
        finally { app.Input.AnyPress.Remove(Pressed); }
    }
}
