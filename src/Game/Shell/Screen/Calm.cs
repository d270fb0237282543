using System.Collections;

namespace Parlour.Game.Shell;

/// <summary>
/// What appears under a busy pointer doesn't answer it at once. Otherwise quick presses would pay, begin and give up what the player hasn't
/// seen yet, wherever the next button happens to lie. Both rules are tasks for the window that is up next, or for what an opener finds again
/// below it; with a button they hold only that.
/// </summary>
public static class Calm
{
    /// <summary>
    /// The shortest time that swallows two taps after a double click, whose second press <see cref="InputRouter"/> drops by itself; and one in
    /// which nobody can mean yet what comes there.
    /// </summary>
    const double StrayTaps = .7, Unseen = .3;
    const double Rest = .5;

    // A double click is over by then; whoever taps on wants to know why nothing happens.
    const int PressesToExplain = 2;

    static double Now => GameApp.Current.Time.RealNow;
    static bool IsMoving => Core.windowManager.activeController is { isTweening: true };

    /// <summary>
    /// For what can't be taken back: prices, questions, offers, a prize to take, giving up, leaving. It answers when it stands and nobody
    /// has pressed for a moment; whoever taps on sees grey buttons until then.
    /// </summary>
    public static IEnumerator GuardDecision(SceneObject? button = null)
    {
        using var held = new Held(button);
        var (input, presses) = (GameApp.Current.Input, 0);
        for (var last = Now; Now - last < Rest || IsMoving;)
        {
            yield return null;
            if (!input.PressBegan && !input.WentDown(Key.Escape)) continue;
            last = Now;
            if (++presses == PressesToExplain) held.ShowWhy();
        }
    }

    /// <summary>
    /// For what costs a move at most: it answers soon after it has begun to come, whatever is pressed meanwhile. Hands that never rest
    /// would otherwise be locked out for as long as they tap, and hands that have rested mean what they press.
    /// </summary>
    public static IEnumerator DropStrayTaps(SceneObject? button = null)
    {
        using var held = new Held(button);
        var input = GameApp.Current.Input;
        var hold = input.Press != null || Now - input.ReleasedAt < Rest ? StrayTaps : Unseen;
        for (var since = Now; Now - since < hold || IsMoving;) yield return null;
    }

    /// <summary>Keeps presses from a button, or from everything, until it is disposed of.</summary>
    sealed class Held(SceneObject? button) : IDisposable
    {
        readonly IDisposable block = button?.GetOrAdd<InputGroup>().Hold() ?? Core.BlockInput(new object());
        List<Button> grey = [];

        public void ShowWhy()
        {
            grey = [.. (button ?? Core.windowManager.topWindow)?.GetAllBelow<Button>(inactive: false).Where(b => !b.Grey) ?? []];
            foreach (var b in grey) b.Grey = true;
        }

        public void Dispose()
        {
            block.Dispose();
            foreach (var b in grey) b.Grey = false;
        }
    }
}
