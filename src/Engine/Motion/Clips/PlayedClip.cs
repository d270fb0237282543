namespace Parlour.Engine;

/// <summary>A clip in the hands of its player. A task that yields it goes on when the clip no longer plays.</summary>
public sealed class PlayedClip : Wait
{
    readonly ClipPlayer? player;
    readonly List<Action<float>> tracks = [];
    readonly List<SceneObject> targets = [];
    readonly List<Pose> poses = [];
    double time;
    float fade, faded;
    int nextEvent;
    bool bound;

    // Without a player it stands for a clip that doesn't exist, and never plays.
    internal PlayedClip(ClipPlayer? player, Clip clip) => (this.player, Clip) = (player, clip);

    public Clip Clip { get; }
    public bool IsPlaying => player != null && player.Playing == this;
    public float Length => Clip.Length;

    /// <summary>1 is normal; 0 holds the clip, which still counts as playing.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds since the clip's beginning; it goes on counting over repeats. Setting it shows the new pose at once.</summary>
    public float Time
    {
        get => (float)time;
        set
        {
            if (player == null) return;
            time = value;
            nextEvent = 0;
            while (nextEvent < Clip.Events.Count && Clip.Events[nextEvent].Time < Inside) nextEvent++;
            Show();
        }
    }

    /// <summary>The same with the clip's length as 1.</summary>
    public float NormalizedTime
    {
        get => Length > 0 ? Time / Length : IsPlaying ? 0 : 1;
        set => Time = value * Length;
    }

    protected internal override bool IsOver(FrameTask task) => !IsPlaying;

    internal void Start(float fadeSeconds)
    {
        (fade, faded) = (fadeSeconds, 0);
        Bind();
        foreach (var p in poses) p.Keep();
        Time = 0;
    }

    /// <summary>Moves on and makes the calls that are due; false at the end.</summary>
    internal bool Step(float seconds)
    {
        faded += seconds;
        var before = Round;
        time = Math.Max(0, time + seconds * Speed);
        // A sum of frame times may fall short by a hair, which must not cost a whole frame.
        var ends = !Clip.Loops && time >= Length - .0005;
        if (ends) time = Length;
        Show();
        if (Round > before)
        {
            if (!Call(float.MaxValue)) return true;
            nextEvent = 0;
        }
        return !Call(ends ? float.MaxValue : Inside) || !ends;
    }

    // False if a call has changed what plays.
    bool Call(float until)
    {
        while (nextEvent < Clip.Events.Count && Clip.Events[nextEvent].Time <= until)
        {
            var was = player!.Starts;
            player.Raise(Clip.Events[nextEvent++]);
            if (player.Starts != was) return false;
        }
        return true;
    }

    int Round => Clip.Loops && Length > 0 ? (int)(time / Length) : 0;
    float Inside => (float)Math.Clamp(time - Round * (double)Length, 0, Length);

    void Show()
    {
        Bind();
        foreach (var p in poses) p.Begin();
        var ms = Inside * 1000;
        foreach (var t in tracks) t(ms);
        var weight = fade > 0 ? Math.Min(1, faded / fade) : 1;
        foreach (var p in poses) p.Write(weight);
    }

    internal void Use(Pose pose) { if (!poses.Contains(pose)) poses.Add(pose); }

    // Looks the children up once, and again after one of them has gone.
    void Bind()
    {
        if (bound && targets.TrueForAll(static t => t.IsAlive)) return;
        bound = true;
        tracks.Clear();
        targets.Clear();
        poses.Clear();
        foreach (var track in Clip.Tracks)
        {
            var target = track.Path.Length == 0 ? player!.Object : player!.Object.Find(track.Path);
            if (target != null && track.Bind(player, this, target) is { } apply)
            {
                tracks.Add(apply);
                if (!targets.Contains(target)) targets.Add(target);
            }
            else player.App.Log.Once($"Clip '{Clip.Name}' on '{player.Name}' finds nothing to move at '{track.Path}'");
        }
    }
}
