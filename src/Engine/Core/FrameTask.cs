using System.Collections;

namespace Parlour.Engine;

/// <summary>
/// A task that is resumed once a frame. It may yield nothing or a plain value (next frame), a <see cref="Wait"/>, another task, an
/// unstarted iterator (runs inside this task), or a <see cref="Task"/> of a worker.
/// </summary>
public sealed class FrameTask : Wait
{
    readonly GameApp app;
    readonly Component? owner;
    readonly Stack<IEnumerator> steps = new();
    List<FrameTask>? waiting;
    bool running, stopWanted, frameEnds;
    Wait? wait;
    Task? worker;

    internal long StartedIn = -1, WaitsSince = -1;
    internal double ResumeAt;

    internal FrameTask(GameApp app, Component? owner, IEnumerator first)
    {
        this.app = app;
        this.owner = owner;
        steps.Push(first);
    }

    /// <summary>True once the task has ended, in whatever way.</summary>
    public bool IsDone { get; private set; }

    /// <summary>The last value that the task yielded.</summary>
    public object? Value { get; private set; }

    protected internal override void Begin(FrameTask task)
    {
        if (!IsDone) (waiting ??= []).Add(task);
    }

    protected internal override bool IsOver(FrameTask task) => IsDone;

    /// <summary>Ends the task at its present wait; its <c>finally</c> blocks run now. A task that stops itself goes on to its next wait.</summary>
    public void Stop()
    {
        if (running) stopWanted = true;
        else Finish();
    }

    /// <summary>Keeps the task from going on until it is stopped.</summary>
    internal void Hold() => stopWanted = true;

    internal void Advance(bool endOfFrame = false)
    {
        frameEnds = endOfFrame;
        if (IsDone || running || stopWanted) return;
        running = true;
        try
        {
            if (Ready()) GoOn();
        }
        catch (Exception e)
        {
            app.Log.Error($"Task of {owner?.GetType().Name ?? "the application"} on '{owner?.Name}'", e);
            stopWanted = true;
        }
        running = false;
        if (steps.Count == 0 || stopWanted) Finish();
    }

    void GoOn()
    {
        while (!stopWanted && steps.TryPeek(out var top))
        {
            if (!top.MoveNext())
            {
                steps.Pop();
                (top as IDisposable)?.Dispose();
                continue;
            }
            Value = top.Current;
            if (Value is IEnumerator inner)
            {
                steps.Push(inner);
                continue;
            }
            wait = Value as Wait;
            worker = Value as Task;
            WaitsSince = app.Time.Frame;
            wait?.Begin(this);
            if (!Ready()) return;
        }
    }

    bool Ready() => wait?.IsOver(this) ?? worker?.IsCompleted ?? app.Time.Frame != WaitsSince;

    /// <summary>True for the tasks that go on after drawing; all others have had their turn by then.</summary>
    internal bool WaitsForEndOfFrame => wait == Wait.EndOfFrame;

    internal bool TakeEndOfFrame()
    {
        var now = frameEnds;
        frameEnds = false;
        return now;
    }

    void Finish()
    {
        if (IsDone) return;
        IsDone = true;
        while (steps.TryPop(out var s))
            try { (s as IDisposable)?.Dispose(); }
            catch (Exception e) { app.Log.Error($"End of a task of {owner?.GetType().Name}", e); }
        owner?.Forget(this);
        // Whoever waits for this goes on in the same frame, unless its object is just being hidden, too.
        if (waiting != null) foreach (var t in waiting) if (t.owner is null or { Object.ActiveInTree: true }) t.Advance();
    }
}
