using System.Collections.Concurrent;
using Microsoft.Xna.Framework.Audio;

namespace Parlour.Engine.Desktop;

/// <summary>The sound device. Without one, everything is silent and nothing fails.</summary>
sealed class AudioOutput : IAudioOutput, IDisposable
{
    /// <summary>A sound that could not be read in this time is not played any more: it would answer to nothing.</summary>
    const double Late = .2;

    static readonly TimeSpan Glance = TimeSpan.FromSeconds(1);

    sealed record Effect(byte[] Samples, int Rate);
    readonly record struct Waiting(string File, float Volume, float Pitch, double Since);

    readonly GameApp app;
    readonly Task<bool> device;
    readonly ConcurrentDictionary<string, Task<Effect?>> files = [];
    readonly Dictionary<string, SoundEffect> effects = [];
    readonly Dictionary<int, MusicChannel> channels = [];
    readonly Dictionary<int, float> volumes = [];
    // Loops that go on where they were left. Each keeps its reader, which would never return from a search for some places.
    readonly Dictionary<string, MusicChannel> resting = [];
    readonly List<Waiting> waiting = [];
    readonly CancellationTokenSource end = new();
    bool isPaused;
    volatile bool isGone;

    public AudioOutput(GameApp app)
    {
        this.app = app;
        device = Task.Run(Open);
    }

    bool IsReady => device is { IsCompletedSuccessfully: true, Result: true };

    bool Open()
    {
        try
        {
            SystemMessages.Silence();
            SoundEffect.Initialize();
            new Thread(Attend) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Sounds" }.Start();
            return true;
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException)
        {
            app.Log.Info("There is no sound device; the game is silent.");
            return false;
        }
    }

    void Attend()
    {
        // Reading the effects now spares the first of each a delay. They are few and small.
        ReadAhead();
        while (!end.Token.WaitHandle.WaitOne(Glance))
        {
            isGone = !SoundDevice.IsThere;
            if (isGone) isGone = !SoundDevice.Reopen();
        }
    }

    void ReadAhead()
    {
        var folder = Path.Combine(app.Options.ContentFolder, "sound", "effects");
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.ogg"))
        {
            if (end.IsCancellationRequested) return;
            if (!files.ContainsKey(file)) files.TryAdd(file, Task.FromResult(Read(file)));
        }
    }

    Effect? Read(string file)
    {
        try
        {
            using var reader = new SampleReader(file, loop: false);
            return new(reader.ReadAll(), reader.Rate);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            app.Log.Once($"Sound '{file}' can't be read: {e.Message}");
            return null;
        }
    }

    public void Play(string file, float volume, float pitch)
    {
        if (!IsReady || isPaused || volume <= 0) return;
        var reading = files.GetOrAdd(file, f => Task.Run(() => Read(f)));
        if (reading.IsCompleted) Start(file, volume, pitch);
        else waiting.Add(new(file, volume, pitch, app.Time.RealNow));
    }

    void Start(string file, float volume, float pitch)
    {
        if (!effects.TryGetValue(file, out var effect))
        {
            if (files[file].Result is not { Samples.Length: > 0 } read)
            {
                files[file] = Task.Run(() => Read(file));   // for the next time: somebody may have held it
                return;
            }
            effects[file] = effect = new(read.Samples, read.Rate, AudioChannels.Stereo);
            files[file] = Task.FromResult<Effect?>(null);   // the device has its own copy
        }
        effect.Play(Math.Min(volume, 1), Math.Clamp(MathF.Log2(pitch), -1, 1), 0);
    }

    public void PlayMusic(int channel, string? file, bool loop)
    {
        if (channels.Remove(channel, out var before))
        {
            if (before.GoesOn && resting.TryAdd(before.File, before)) before.Pause(true);
            else before.Dispose();
        }
        if (file == null || device is { IsCompleted: true, Result: false }) return;
        if (loop && resting.Remove(file, out var music)) music.Pause(isPaused);
        else music = new(file, loop, app.Log);
        music.Volume = volumes.GetValueOrDefault(channel, 1);
        channels[channel] = music;
    }

    public void SetMusicVolume(int channel, float volume)
    {
        volumes[channel] = volume = Math.Clamp(volume, 0, 1);
        if (channels.TryGetValue(channel, out var c)) c.Volume = volume;
    }

    public bool IsMusicPlaying(int channel) => channels.TryGetValue(channel, out var c) && c.IsPlaying;

    /// <summary>Once a frame.</summary>
    public void Step()
    {
        if (!device.IsCompleted) return;
        if (!IsReady)
        {
            foreach (var c in channels.Values) c.Dispose();
            channels.Clear();
            return;
        }
        // A device that has gone would take a whole track at once. Jingles may end so: the music waits for them.
        foreach (var c in channels.Values) if (!isGone || !c.GoesOn) c.Step();
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var w = waiting[i];
            var late = app.Time.RealNow - w.Since > Late;
            if (!late && !files[w.File].IsCompleted) continue;
            waiting.RemoveAt(i);
            if (!late) Start(w.File, w.Volume, w.Pitch);
        }
    }

    /// <summary>Silences the music while nobody sees the window.</summary>
    public void Pause(bool paused)
    {
        if (isPaused == paused) return;
        isPaused = paused;
        foreach (var c in channels.Values) c.Pause(paused);
    }

    /// <summary>Lets something be heard although nobody sees the window.</summary>
    public void Ring(Action play)
    {
        var before = isPaused;
        isPaused = false;
        try { play(); }
        finally { isPaused = before; }
    }

    public void Dispose()
    {
        end.Cancel();
        foreach (var c in channels.Values.Concat(resting.Values)) c.Dispose();
        foreach (var e in effects.Values) e.Dispose();
        channels.Clear();
        resting.Clear();
        effects.Clear();
    }
}
