namespace Parlour.Engine;

/// <summary>Plays one track at a time and fades from one to the next. A jingle makes the track step back until it has ended.</summary>
public sealed class MusicPlayer
{
    const float FadeTime = .5f, MuteTime = .1f, BehindJingle = .25f;
    const int JingleChannel = 2;

    sealed class Channel { public Tune? Tune; public float Level; }

    readonly GameApp app;
    readonly SoundTable table;
    readonly Channel[] channels = [new(), new()];
    readonly float[] said = [-1, -1, -1];
    int current;
    float heard = 1;
    bool jingle;

    internal MusicPlayer(GameApp app, SoundTable table)
    {
        this.app = app;
        this.table = table;
    }

    /// <summary>0 to 1, of the track that plays; it goes there without a jump. The next one begins with 1, and jingles have their own.</summary>
    public float Volume { get; set; } = 1;
    public bool Muted { get; set; }

    /// <summary>Name of the track that plays or fades in; empty for none.</summary>
    public string Track => channels[current].Tune?.Name ?? "";

    IAudioOutput Output => app.Platform.Audio;

    /// <summary>Fades to a track; nothing happens if it plays already. An empty name fades out.</summary>
    public void Play(string track)
    {
        Volume = 1;
        if (track == Track) return;
        var tune = table.Tune(track);
        if (tune == null && track.Length > 0 && !table.IsEmpty) app.Log.Once($"No music '{track}'");
        current = 1 - current;
        var to = channels[current];
        // Going back to the track that just faded out takes it up where it is.
        if (to.Tune == tune) return;
        to.Tune = tune;
        to.Level = 0;
        Output.PlayMusic(current, tune?.File, true);
        Apply(0);
    }

    /// <summary>Plays the jingle that belongs to a sound. False if there is none or music is off.</summary>
    internal bool PlayJingle(string sound)
    {
        if (Muted || table.Jingle(sound, channels[current].Tune?.Key ?? "") is not { } tune) return false;
        Output.PlayMusic(JingleChannel, tune.File, false);
        jingle = true;
        Apply(0);
        return true;
    }

    internal void Step()
    {
        if (jingle && !Output.IsMusicPlaying(JingleChannel)) jingle = false;
        Apply(app.Time.RealDelta);
    }

    void Apply(float seconds)
    {
        Toward(ref heard, Muted ? 0 : 1, seconds / MuteTime);
        var playing = jingle ? Math.Min(Volume, BehindJingle) : Volume;
        for (var i = 0; i < channels.Length; i++)
        {
            var c = channels[i];
            Toward(ref c.Level, i == current ? playing : 0, seconds / FadeTime);
            Say(i, c.Tune == null ? 0 : c.Level * heard);
            if (c.Level > 0 || i == current || c.Tune == null) continue;
            c.Tune = null;
            Output.PlayMusic(i, null, false);
        }
        Say(JingleChannel, heard);
    }

    void Say(int channel, float level)
    {
        if (said[channel] == level) return;
        said[channel] = level;
        Output.SetMusicVolume(channel, level);
    }

    static void Toward(ref float value, float target, float most) => value += Math.Clamp(target - value, -most, most);
}
