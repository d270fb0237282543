/*
 * Keeps nested iterators on a stack, so that its caller sees only values that aren't iterators.
 */
using System.Collections;

namespace Parlour.Game.Board;

/// <summary>Runs an iterator with all iterators that it yields, as one.</summary>
sealed class Flow(IEnumerator first) : IDisposable
{
    readonly Stack<IEnumerator> steps = new([first]);

    public object? Current { get; private set; }

    public bool MoveNext()
    {
        while (steps.TryPeek(out var top))
        {
            // The parent goes on within the same call, so the end of an inner iterator costs no
            // frame.
            if (!top.MoveNext()) (steps.Pop() as IDisposable)?.Dispose();
            else if (top.Current is IEnumerator inner) steps.Push(inner);
            else
            {
                Current = top.Current;
                return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Stopped early, it disposes the innermost first, so pending finally blocks still run.
    /// </summary>
    public void Dispose()
    {
        while (steps.TryPop(out var rest)) (rest as IDisposable)?.Dispose();
    }
}
