using System.Collections;

namespace Parlour.Engine;

/// <summary>
/// Behaviour attached to an object. Order of calls: <see cref="Created"/>, <see cref="Enabled"/>, <see cref="Start"/> (once, before the first
/// <see cref="Update"/>), <see cref="Disabled"/>, <see cref="Destroyed"/>. Enabled and Disabled always balance.
/// </summary>
public abstract class Component
{
    SceneObject? owner;
    List<FrameTask>? tasks;
    bool isEnabled = true;
    bool created;
    bool leaving, ended;

    /// <summary>The object this component belongs to.</summary>
    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} belongs to no object yet");

    /// <summary>The running game.</summary>
    public GameApp App => Object.App ?? GameApp.Current;

    /// <summary>False once the component or its object is gone. Asking never fails.</summary>
    public bool IsAlive => !ended && owner is { IsAlive: true };

    /// <summary>The object's name.</summary>
    public string Name => owner?.Name ?? GetType().Name;

    /// <summary>True between <see cref="Enabled"/> and <see cref="Disabled"/>.</summary>
    public bool IsOn { get; private set; }

    internal bool Started;
    internal bool NoUpdate, NoLateUpdate, IsWatched;

    /// <summary>The component's own switch.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            Refresh();
        }
    }

    protected virtual void Created() { }
    protected virtual void Enabled() { }
    protected virtual void Start() { }
    protected virtual void Disabled() { }
    protected virtual void Destroyed() { }

    // A component that leaves these as they are is not asked again.
    protected virtual void Update() => NoUpdate = true;
    protected virtual void LateUpdate() => NoLateUpdate = true;

    /// <summary>The program was put aside (true) or came back (false).</summary>
    protected virtual void Paused(bool paused) { }

    /// <summary>The program ends; <see cref="GameApp.IsQuitting"/> is already set.</summary>
    protected virtual void Quitting() { }

    internal void Attach(SceneObject to) => owner = owner == null ? to : throw new InvalidOperationException($"{GetType().Name} already belongs to '{owner.Name}'");

    bool ObjectShows => owner is { ActiveInTree: true };

    /// <summary>Brings the component in line with whether its object shows. That is asked anew after each step, which may have changed it.</summary>
    internal void Refresh()
    {
        if (!ObjectShows) EndTasks();
        if (!created && !leaving && ObjectShows)
        {
            created = true;
            Guard(Created);
        }
        var on = isEnabled && !leaving && ObjectShows;
        if (on == IsOn) return;
        IsOn = on;
        if (on)
        {
            App.Watch(this);
            Guard(Enabled);
        }
        else
        {
            Guard(Disabled);
        }
    }

    internal void End()
    {
        if (leaving) return;
        leaving = true;
        Refresh();
        ended = true;
        EndTasks();
        if (created) Guard(Destroyed);
    }

    /// <summary>Takes this component off its object.</summary>
    public void Remove()
    {
        End();
        owner?.Remove(this);
    }

    internal void RunStart() { Started = true; Guard(Start); }

    // Without Guard, whose delegate would cost memory in each frame.
    internal void RunUpdate()
    {
        try { Update(); }
        catch (Exception e) { Report(e); }
    }

    internal void RunLateUpdate()
    {
        try { LateUpdate(); }
        catch (Exception e) { Report(e); }
    }

    internal void RunPaused(bool paused) => Guard(() => Paused(paused));
    internal void RunQuitting() { if (created) Guard(Quitting); }

    // One faulty component must not stop the others.
    void Guard(Action step)
    {
        try { step(); }
        catch (Exception e) { Report(e); }
    }

    void Report(Exception e) => (owner?.App ?? GameApp.Current).Log.Error($"{GetType().Name} on '{owner}'", e);

    /// <summary>
    /// Runs a task up to its first wait, inside this call, and then once a frame. It ends with the object's deactivation or end;
    /// release locks in its <c>finally</c> blocks.
    /// </summary>
    public FrameTask StartTask(IEnumerator steps)
    {
        var task = new FrameTask(App, this, steps);
        if (!ObjectShows)
        {
            App.Log.Warn($"{GetType().Name} on '{owner}' can't start a task: its object doesn't show");
            task.Stop();
            return task;
        }
        (tasks ??= []).Add(task);
        App.Tasks.Begin(task);
        return task;
    }

    /// <summary>Ends all tasks of this component.</summary>
    public void StopTasks() => EndTasks();

    internal void Forget(FrameTask task) => tasks?.Remove(task);

    void EndTasks()
    {
        if (tasks is not { Count: > 0 }) return;
        var all = tasks.ToArray();
        // First all are held: none may go on because another one, for which it waited, ends here.
        foreach (var t in all) t.Hold();
        foreach (var t in all) t.Stop();
    }
}
