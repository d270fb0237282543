namespace Parlour.Engine;

/// <summary>A delayed or repeating call; it goes on while its owner is inactive and ends with it.</summary>
public sealed class Delay
{
    internal Delay(object owner, string id, Action action) { Owner = owner; Id = id; Action = action; }
    internal readonly object Owner;
    internal readonly Action Action;
    internal double Due, Interval;
    internal bool Real, Survives;
    public string Id { get; }
    public bool IsOver { get; private set; }
    public void Stop() => IsOver = true;

    /// <summary>Goes on when the scene changes.</summary>
    public Delay Surviving() { Survives = true; return this; }
}

/// <summary>Calls that are due later. A scene change stops those that don't say that they survive it.</summary>
public sealed class Delays
{
    readonly GameApp app;
    readonly List<Delay> delays = [];

    internal Delays(GameApp app) => this.app = app;

    /// <summary>Calls once, after some time. Calls of one owner stand side by side.</summary>
    public Delay After(object owner, float seconds, Action action, bool realTime = false)
        => Add(new(owner, "", action) { Real = realTime }, seconds);

    /// <summary>Calls again and again. Starting the same one again (owner and id) replaces it.</summary>
    public Delay Every(object owner, string id, float first, float interval, Action action, bool realTime = true)
    {
        Stop(owner, id);
        return Add(new(owner, id, action) { Interval = Math.Max(interval, .001f), Real = realTime }, first);
    }

    Delay Add(Delay d, float seconds)
    {
        d.Due = Clock(d) + seconds;
        delays.Add(d);
        return d;
    }

    double Clock(Delay d) => d.Real ? app.Time.RealNow : app.Time.Now;

    public void Stop(object owner, string id) => StopAll(d => d.Owner == owner && d.Id == id);

    void StopAll(Predicate<Delay> which)
    {
        foreach (var d in delays) if (which(d)) d.Stop();
    }

    // What belongs to something that outlives the scene goes on with it.
    internal void EndScene() => StopAll(d => !d.Survives && !(d.Interval > 0 && Owner(d) is { } o && o.IsUnder(app.Scenes.Persistent)));

    static SceneObject? Owner(Delay d) => d.Owner switch { SceneObject o => o, Component c => c.IsAlive ? c.Object : null, _ => null };

    internal void Step()
    {
        // What a call asks for comes in the next frame at the earliest; one that asks for itself again at once would never end.
        for (int i = 0, n = delays.Count; i < n; i++)
        {
            var d = delays[i];
            if (d.Owner is SceneObject { IsAlive: false } or Component { IsAlive: false }) d.Stop();
            // A call that is late is made once; it doesn't catch up.
            if (d.IsOver || Clock(d) < d.Due - .0005) continue;
            if (d.Interval > 0) d.Due = Math.Max(d.Due + d.Interval, Clock(d));
            else d.Stop();
            try { d.Action(); }
            catch (Exception e) { app.Log.Error($"Delayed call '{d.Id}' of {d.Owner.GetType().Name}", e); }
        }
        if (delays.Count > 0) delays.RemoveAll(static d => d.IsOver);
    }
}
