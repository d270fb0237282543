namespace Parlour.Engine;

/// <summary>
/// Plays named clips on its object and the children, one at a time. Starting a clip applies its first frame at once and it counts as
/// playing in the same call; its events come with the next step of the clips. Nothing plays on an object that doesn't show.
/// What a clip has moved stays there when it ends or stops.
/// </summary>
public sealed class ClipPlayer : Component
{
    readonly Dictionary<string, PlayedClip> clips = [];
    readonly List<Pose> poses = [];
    readonly PlayedClip none = new(null, new(""));

    public ClipPlayer() { }
    public ClipPlayer(params IEnumerable<Clip> clips) { foreach (var c in clips) Add(c); }

    /// <summary>Played whenever the object begins to show.</summary>
    public string DefaultClip { get; set; } = "";

    /// <summary>Goes on while the game is paused.</summary>
    public bool RealTime { get; set; }

    internal PlayedClip? Playing { get; private set; }
    internal int Starts { get; private set; }

    /// <summary>Adds a clip, or replaces the one of that name.</summary>
    public ClipPlayer Add(Clip clip, string? name = null)
    {
        clips[name ?? clip.Name] = new(this, clip);
        return this;
    }

    /// <summary>A clip's time, speed and state. An unknown name gives one that never plays.</summary>
    public PlayedClip this[string name] => clips.GetValueOrDefault(name) ?? none;

    /// <summary>
    /// Plays a clip instead of the present one. One that plays already goes on, unless it shall <paramref name="restart"/>.
    /// The result can be yielded to wait for the end; an unknown name plays nothing and is over at once.
    /// </summary>
    public PlayedClip Play(string name, bool restart = false) => CrossFade(name, 0, restart);

    /// <summary>The same, but slides from the present pose into the clip.</summary>
    public PlayedClip CrossFade(string name, float seconds = .2f, bool restart = false)
    {
        var state = this[name];
        if (!IsOn || state == none || state == Playing && !restart) return state;
        Playing = state;
        Starts++;
        state.Start(seconds);
        App.Clips.Add(this);
        return state;
    }

    /// <summary>Whether a clip plays: the named one, or any.</summary>
    public bool IsPlaying(string? name = null) => Playing != null && (name == null || Playing == this[name]);

    /// <summary>Stops at once, where it is: the named clip, or whatever plays.</summary>
    public void Stop(string? name = null)
    {
        if (!IsPlaying(name)) return;
        Playing = null;
        Starts++;
    }

    /// <summary>Shows a moment of a clip without playing it, also on an object that doesn't show.</summary>
    public void Sample(string name, float seconds) => this[name].Time = seconds;

    protected override void Enabled() => Play(DefaultClip);
    protected override void Disabled() => Stop();

    internal void Step(GameTime clock)
    {
        var (state, was) = (Playing!, Starts);
        if (!state.Step(RealTime ? clock.RealDelta : clock.Delta) && Starts == was) Stop();
    }

    internal void Raise(ClipEvent e)
    {
        var all = Object.Components;
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i] is not IClipEvents c) continue;
            try { c.OnClipEvent(e.Call, e.Text); }
            catch (Exception x) { App.Log.Error($"Clip call '{e.Call}' on '{Object}'", x); }
        }
    }

    internal Pose PoseOf(object target, Moving what)
    {
        var pose = poses.Find(p => p.Target == target && p.What == what);
        if (pose == null) poses.Add(pose = new(target, what));
        return pose;
    }
}

/// <summary>All players that play something.</summary>
public sealed class PlayingClips
{
    readonly GameApp app;
    readonly List<ClipPlayer> players = [];

    internal PlayingClips(GameApp app) => this.app = app;

    internal void Add(ClipPlayer player) { if (!players.Contains(player)) players.Add(player); }

    internal void Step()
    {
        // What a clip's call starts begins to move in the next frame.
        for (int i = 0, n = players.Count; i < n; i++)
        {
            var p = players[i];
            if (!p.IsPlaying()) continue;
            try { p.Step(app.Time); }
            catch (Exception e) { p.Stop(); app.Log.Error($"Clips of '{p.Object}'", e); }
        }
        if (players.Count > 0) players.RemoveAll(static p => !p.IsPlaying());
    }
}
