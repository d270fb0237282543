namespace Parlour.Engine;

/// <summary>
/// A movement from 0 to 1 over some time. It ends exactly on 1, counts as finished before <see cref="OnDone"/> runs, and ends silently
/// with its target. A stopped tween runs no completion.
/// </summary>
public abstract class Tween : Wait
{
    // A sum of frame times may fall short by a hair, which must not cost a whole frame.
    const float Hair = .0005f;

    readonly float duration;
    Action? start, done;
    float delay, time;
    int loops = 1, round;
    bool yoyo, realTime, begun;
    Ease ease;

    private protected Tween(object target, float duration)
    {
        Target = target;
        this.duration = Math.Max(0, duration);
    }

    /// <summary>The object, component or other thing that this belongs to.</summary>
    public object Target { get; }

    public string Id { get; private set; } = "";
    public bool IsDone { get; private set; }
    public bool IsPaused { get; set; }
    internal bool Survives { get; private set; }
    private protected bool IsEndless => loops < 0;
    private protected bool IsTargetAlive => Target is not (SceneObject { IsAlive: false } or Component { IsAlive: false });
    protected internal override bool IsOver(FrameTask task) => IsDone;

    /// <summary>Seconds from the start, delay included, to the end of the last round.</summary>
    internal float Length => delay + duration * Math.Max(1, loops);

    public Tween WithEase(Ease value) { ease = value; return this; }
    public Tween WithId(string id) { Id = id; return this; }

    /// <summary>Goes on when the scene changes.</summary>
    public Tween Surviving() { Survives = true; return this; }

    /// <summary>Waits first; repeats don't wait again.</summary>
    public Tween After(float seconds) { delay = seconds; time = -seconds; return this; }

    internal void Later(float seconds) => After(delay + seconds);

    /// <summary>Runs on real time: goes on while the game is paused.</summary>
    public Tween InRealTime() { realTime = true; return this; }

    /// <summary>Repeats; -1 stands for "without end". Back and forth counts each way as one.</summary>
    public Tween Loop(int times = -1, bool backAndForth = false) { loops = times; yoyo = backAndForth; return this; }

    /// <summary>Doesn't move until <see cref="IsPaused"/> is taken back.</summary>
    public Tween Paused() { IsPaused = true; return this; }

    /// <summary>Runs when the delay is over, before the first step.</summary>
    public Tween OnStart(Action action) { start += action; return this; }

    public Tween OnDone(Action action) { done += action; return this; }

    /// <summary>Ends without completion, where it is; what only swings around its rest goes back there.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        Ended();
    }

    /// <summary>Jumps to the end and completes.</summary>
    public void Finish()
    {
        if (IsDone) return;
        Begin();
        if (IsDone) return;
        Apply(yoyo && loops > 0 && loops % 2 == 0 ? 0 : 1);
        IsDone = true;
        Ended();
        done?.Invoke();
    }

    /// <summary>Goes back to the beginning and waits there, paused.</summary>
    public void Rewind()
    {
        if (IsDone) return;
        IsPaused = true;
        if (begun) Apply(0);
        (time, round) = (-delay, 0);
    }

    /// <summary>Called once, before the first <see cref="Apply"/>.</summary>
    protected virtual void Ready() { }

    /// <summary>Shows a part of the way: exactly 0 and 1 at its ends, and beyond them where the easing swings over.</summary>
    protected abstract void Apply(float way);

    /// <summary>Called once at the end, whatever ended it.</summary>
    protected virtual void Ended() { }

    internal void Step(GameTime clock)
    {
        if (!IsTargetAlive) { Stop(); return; }
        if (IsPaused) return;
        time += realTime ? clock.RealDelta : clock.Delta;
        if (time < (begun ? 0 : -Hair)) return;
        Begin();
        if (IsDone) return;
        if (time >= duration - Hair)
        {
            var rounds = duration > 0 ? Math.Max(1, (int)((time + Hair) / duration)) : 1;
            round += rounds;
            if (loops >= 0 && round >= loops) { Finish(); return; }
            time = Math.Max(0, time - rounds * duration);
        }
        var t = duration > 0 ? Math.Max(0, time) / duration : 1;
        if (yoyo && round % 2 == 1) t = 1 - t;
        Apply(t is 0 or 1 ? t : ease.At(t));
    }

    void Begin()
    {
        if (begun) return;
        begun = true;
        start?.Invoke();
        if (!IsDone) Ready();
    }
}

/// <summary>Calls an action with the way covered.</summary>
sealed class ActionTween(object target, float duration, Action<float> apply) : Tween(target, duration)
{
    protected override void Apply(float way) => apply(way);
}
