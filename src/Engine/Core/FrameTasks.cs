using System.Collections;

namespace Parlour.Engine;

/// <summary>Resumes all tasks, in the order in which they were started.</summary>
public sealed class FrameTasks
{
    readonly GameApp app;
    readonly List<FrameTask> tasks = [];

    internal FrameTasks(GameApp app) => this.app = app;

    /// <summary>How many tasks are running.</summary>
    public int Count => tasks.Count(t => !t.IsDone);

    /// <summary>Runs a task that belongs to the application itself. What belongs to an object is started by a component.</summary>
    public FrameTask Run(IEnumerator steps)
    {
        var task = new FrameTask(app, null, steps);
        Begin(task);
        return task;
    }

    internal void Begin(FrameTask task)
    {
        task.StartedIn = app.Time.Frame;
        tasks.Add(task);
        task.Advance();
    }

    internal void Step(bool endOfFrame)
    {
        for (var i = 0; i < tasks.Count; i++)
            if (endOfFrame ? tasks[i].WaitsForEndOfFrame : tasks[i].StartedIn != app.Time.Frame) tasks[i].Advance(endOfFrame);
        if (endOfFrame) tasks.RemoveAll(static t => t.IsDone);
    }
}
