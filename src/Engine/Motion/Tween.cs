namespace Parlour.Engine;

/// <summary>
/// A movement from 0 to 1 over some time. It ends exactly on 1, counts as finished before <see cref="OnDone"/> runs, and ends silently
/// with its target. A stopped tween runs no completion.
/// </summary>
public sealed class Tween : Wait
{
    readonly Action<float> apply;
    readonly float duration;
    Action? start, done;
    float time;
    int loops = 1;
    bool yoyo, realTime, begun;
    Ease ease;

    internal Tween(object target, float duration, Action<float> apply)
    {
        Target = target;
        this.duration = Math.Max(0, duration);
        this.apply = apply;
    }

    /// <summary>The object, component or other thing that this belongs to.</summary>
    public object Target { get; }

    public string Id { get; private set; } = "";
    public bool IsDone { get; private set; }
    public bool IsPaused { get; set; }
    protected internal override bool IsOver(FrameTask task) => IsDone;

    public Tween WithEase(Ease value) { ease = value; return this; }
    public Tween WithId(string id) { Id = id; return this; }
    public Tween After(float delay) { time = -delay; return this; }

    /// <summary>Runs on real time: goes on while the game is paused.</summary>
    public Tween InRealTime() { realTime = true; return this; }

    /// <summary>Repeats; -1 stands for "without end". Back and forth counts each way as one.</summary>
    public Tween Loop(int times = -1, bool backAndForth = false) { loops = times; yoyo = backAndForth; return this; }

    /// <summary>Runs when the delay is over, before the first step.</summary>
    public Tween OnStart(Action action) { start += action; return this; }

    public Tween OnDone(Action action) { done += action; return this; }

    /// <summary>Ends without completion, where it is.</summary>
    public void Stop() => IsDone = true;

    /// <summary>Jumps to the end and completes.</summary>
    public void Finish()
    {
        if (IsDone) return;
        Begin();
        apply(yoyo && loops > 0 && loops % 2 == 0 ? ease.At(0) : 1);
        End();
    }

    internal void Step(GameTime clock)
    {
        if (Target is SceneObject { IsAlive: false } or Component { IsAlive: false }) { IsDone = true; return; }
        if (IsPaused) return;
        time += realTime ? clock.RealDelta : clock.Delta;
        if (time < 0) return;
        Begin();
        var round = duration > 0 ? (int)(time / duration) : loops < 0 ? 0 : loops;
        if (loops >= 0 && round >= loops) { Finish(); return; }
        var t = duration > 0 ? time / duration - round : 1;
        apply(ease.At(yoyo && round % 2 == 1 ? 1 - t : t));
    }

    void Begin()
    {
        if (begun) return;
        begun = true;
        start?.Invoke();
    }

    void End()
    {
        IsDone = true;
        done?.Invoke();
    }
}

/// <summary>All running tweens.</summary>
public sealed class Tweens
{
    readonly GameApp app;
    readonly List<Tween> tweens = [];
    readonly HashSet<string> surviving = ["global"];

    internal Tweens(GameApp app) => this.app = app;

    /// <summary>Ids of tweens that go on when the scene changes.</summary>
    public ISet<string> Surviving => surviving;

    public int Count => tweens.Count(t => !t.IsDone);

    /// <summary>Calls <paramref name="apply"/> with 0 to 1 over the given time, from this frame's tween step on.</summary>
    public Tween Run(object target, float duration, Action<float> apply)
    {
        var tween = new Tween(target, duration, apply);
        tweens.Add(tween);
        return tween;
    }

    public bool IsRunning(string id) => tweens.Exists(t => !t.IsDone && t.Id == id);
    public bool IsMoving(object target) => tweens.Exists(t => !t.IsDone && t.Target == target);

    /// <summary>Stops by id; true if one ran.</summary>
    public bool Stop(string id) => StopAll(t => t.Id == id);

    /// <summary>Stops all that belong to a target; true if one ran.</summary>
    public bool Stop(object target) => StopAll(t => t.Target == target);

    public bool StopAll(Predicate<Tween> which)
    {
        var any = false;
        foreach (var t in tweens)
            if (!t.IsDone && which(t)) { t.Stop(); any = true; }
        return any;
    }

    internal void EndScene() => StopAll(t => !surviving.Contains(t.Id));

    internal void Step()
    {
        if (tweens.Count == 0) return;
        for (var i = 0; i < tweens.Count; i++)
        {
            var t = tweens[i];
            if (t.IsDone) continue;
            try { t.Step(app.Time); }
            catch (Exception e) { t.Stop(); app.Log.Error($"Tween '{t.Id}' of {t.Target}", e); }
        }
        tweens.RemoveAll(static t => t.IsDone);
    }
}
