/*
 * Runs one frame of the game on the calling thread. Step moves the clock first, since all later
 * stages read it, and leaves removals and scene changes until after drawing. Components take part
 * through the watched list, which Watch fills and LateUpdateComponents thins out.
 */
namespace Parlour.Engine;

public sealed partial class GameApp
{
    readonly List<Component?> watched = [];
    readonly List<Action> posted = [], running = [];

    internal List<SceneObject> Removals { get; } = [];

    /// <summary>Runs an action in the next frame; for other threads.</summary>
    public void Post(Action action)
    {
        lock (posted) posted.Add(action);
    }

    /// <summary>One frame, in the fixed order that all code may rely on. <paramref name="draw"/> runs when everything is in place.</summary>
    public void Step(float seconds, Action? draw = null)
    {
        using var entered = Enter();
        Time.Step(seconds);
        RunPosted();
        Input.Deliver();
        UpdateComponents();
        Delays.Step();
        Tasks.Step(endOfFrame: false);
        Tweens.Step();
        Clips.Step();
        Audio.Music.Step();
        LateUpdateComponents();
        Layout();
        draw?.Invoke();
        Tasks.Step(endOfFrame: true);
        RemoveDestroyed();
        Scenes.Step();
    }

    void RunPosted()
    {
        // Moving the actions out keeps the lock short; whatever they post themselves waits for the
        // next frame.
        lock (posted)
        {
            if (posted.Count == 0) return;
            running.AddRange(posted);
            posted.Clear();
        }
        foreach (var a in running)
            try { a(); }
            catch (Exception e) { Log.Error("Action from another thread", e); }
        running.Clear();
    }

    internal void Watch(Component c)
    {
        if (c.IsWatched) return;
        c.IsWatched = true;
        watched.Add(c);
    }

    void UpdateComponents()
    {
        // Counting by index lets the list grow meanwhile. A component added during the second loop
        // isn't started yet, so its updates wait a frame.
        for (var i = 0; i < watched.Count; i++) if (watched[i] is { IsOn: true, Started: false } c) c.RunStart();
        for (var i = 0; i < watched.Count; i++) if (watched[i] is { IsOn: true, Started: true, NoUpdate: false } c) c.RunUpdate();
    }

    void LateUpdateComponents()
    {
        var idle = 0;
        for (var i = 0; i < watched.Count; i++)
        {
            var c = watched[i];
            if (c is { IsOn: true, Started: true, NoLateUpdate: false }) c.RunLateUpdate();
            // Stays while it is on and has yet to start or still wants either update.
            if (c is { IsOn: true } && !(c.Started && c.NoUpdate && c.NoLateUpdate)) continue;
            // Nothing more to ask of this one: it comes back when it is enabled anew.
            if (c != null) c.IsWatched = false;
            // Emptying the slot keeps the indices valid until the walk is over.
            watched[i] = null;
            idle++;
        }
        if (idle > 0) watched.RemoveAll(static c => c == null);
    }

    void RemoveDestroyed()
    {
        // Objects added during the walk go in the same pass; those already gone with their parent
        // return at once.
        for (var i = 0; i < Removals.Count; i++) Removals[i].DestroyNow();
        Removals.Clear();
    }
}
