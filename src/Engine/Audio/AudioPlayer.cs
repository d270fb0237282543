using System.Globalization;

namespace Parlour.Engine;

/// <summary>How the sounds whose names begin alike are played.</summary>
public sealed record SoundRule(string Start)
{
    /// <summary>Seconds after which one of them may start again.</summary>
    public float Spacing { get; init; }

    /// <summary>They answer the player's hand and are heard over any crowd.</summary>
    public bool AnswersTap { get; init; }
}

/// <summary>
/// Plays sounds by name: a take at random, or the next one where the takes have an order. Many at once are lowered, so that a crowd is
/// not louder than its loudest voice.
/// </summary>
public sealed class AudioPlayer
{
    const float SameNameAgain = .02f, CrowdTime = .15f, EffectsBus = .708f, OrderEnds = 1;

    readonly GameApp app;
    readonly SoundTable table;
    readonly Random random = new(1);
    readonly Queue<double> crowd = new();
    readonly Dictionary<string, double> groups = [];
    readonly Dictionary<string, List<double>> caps = [];

    internal AudioPlayer(GameApp app)
    {
        this.app = app;
        table = new(app.Options.ContentFolder);
        Music = new(app, table);
    }

    public MusicPlayer Music { get; }

    /// <summary>0 to 1.</summary>
    public float EffectsVolume { get; set; } = 1;
    public bool EffectsMuted { get; set; }

    /// <summary>What holds for sounds whose names begin alike; the first that fits counts.</summary>
    public List<SoundRule> Rules { get; } = [];

    /// <summary>
    /// Plays a sound once, or the jingle that belongs to it while music is on. <paramref name="take"/> picks a take by number (the last one
    /// beyond them); a name that ends with the number does, too. Under one <paramref name="cap"/> only <paramref name="most"/> sound at once.
    /// </summary>
    public void Play(string name, int take = 0, float pitch = 1, float volume = 1, string cap = "", int most = 3)
    {
        var sound = table.Sound(name);
        if (sound == null && SoundTable.BaseName(name) is var start && start != name && (sound = table.Sound(start)) != null)
            take = int.Parse(name.AsSpan(start.Length + 1), CultureInfo.InvariantCulture);
        var rule = Rules.Find(r => name.StartsWith(r.Start, StringComparison.Ordinal));
        if (!MayStart(sound, rule)) return;
        if (Music.PlayJingle(name)) return;
        if (sound == null)
        {
            // A jingle alone is silent without music.
            if (!table.IsEmpty && table.Jingle(name, "") == null) app.Log.Once($"No sound '{name}'");
            return;
        }
        var now = app.Time.RealNow;
        if (EffectsMuted || EffectsVolume <= 0 || cap.Length > 0 && !Fits(cap, most, now + sound.Seconds)) return;
        while (crowd.TryPeek(out var first) && first < now - CrowdTime) crowd.Dequeue();
        var among = rule is { AnswersTap: true } ? 1 : 1 / MathF.Sqrt(1 + crowd.Count);
        crowd.Enqueue(now);
        app.Platform.Audio.Play(sound.Takes[Pick(sound, take, now)], volume * EffectsVolume * EffectsBus * among, pitch);
    }

    bool MayStart(Sound? sound, SoundRule? rule)
    {
        var now = app.Time.RealNow;
        if (sound != null && now < sound.Started + SameNameAgain - .0005) return false;
        if (rule is { Spacing: > 0 })
        {
            if (groups.TryGetValue(rule.Start, out var last) && now < last + rule.Spacing - .0005) return false;
            groups[rule.Start] = now;
        }
        return true;
    }

    int Pick(Sound sound, int take, double now)
    {
        var count = sound.Takes.Count;
        // An order begins anew when the last one was heard a while ago.
        if (take > 0) sound.Last = Math.Min(take, count) - 1;
        else if (sound.InOrder) sound.Last = now > sound.Started + OrderEnds ? 0 : (sound.Last + 1) % count;
        else if (count > 1) sound.Last = sound.Last < 0 ? random.Next(count) : (sound.Last + random.Next(1, count)) % count;
        else sound.Last = 0;
        sound.Started = now;
        return sound.Last;
    }

    bool Fits(string cap, int most, double end)
    {
        if (!caps.TryGetValue(cap, out var ends)) caps[cap] = ends = [];
        ends.RemoveAll(e => e <= app.Time.RealNow);
        if (ends.Count >= most) return false;
        ends.Add(end);
        return true;
    }
}
