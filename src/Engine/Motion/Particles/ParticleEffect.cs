using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// Shows particles of several kinds around its object, the first kind lowest, in the world as in the interface.
/// It begins when its object shows. <see cref="Drawable.Color"/> tints all of it.
/// </summary>
public sealed class ParticleEffect : Drawable, ISpriteHolder
{
    readonly List<Swarm> swarms = [];
    Random random = new(0);
    double time, emitted;
    Vector2 place;
    bool emits;

    public ParticleEffect() { }
    public ParticleEffect(params IEnumerable<Particles> kinds) { foreach (var k in kinds) Add(k); }

    public ParticleEffect Add(Particles kind)
    {
        if (kind is { Endless: true, Every: <= 0 }) throw new ArgumentException("Endless particles need a time from one to the next", nameof(kind));
        swarms.Add(new(kind));
        return this;
    }

    /// <summary>Takes the place of all sprites.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>False if it shall wait for <see cref="Play"/>.</summary>
    public bool PlaysWhenShown { get; set; } = true;

    /// <summary>Goes on while the game is paused.</summary>
    public bool RealTime { get; set; }

    /// <summary>Removes the object when all is over.</summary>
    public bool RemoveWhenOver { get; set; }

    /// <summary>True while particles show or are still to come.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the start until the last particle of the longest kind is gone; infinite if one is endless.</summary>
    public float Duration => swarms.Count == 0 ? 0 : swarms.Max(static s => s.Kind.End) / 1000;

    /// <summary>Begins anew. The same seed shows the same again.</summary>
    public void Play(int? seed = null)
    {
        if (!IsOn) return;
        random = new(seed ?? App.Random.Next());
        foreach (var s in swarms) s.Clear();
        (time, emitted) = (0, -1);
        emits = IsPlaying = true;
    }

    /// <summary>Nothing more comes; what shows lives on to its end.</summary>
    public void StopEmitting() => emits = false;

    /// <summary>Ends at once.</summary>
    public void Clear()
    {
        emits = IsPlaying = false;
        foreach (var s in swarms) s.Release();
    }

    protected override void Enabled() { if (PlaysWhenShown) Play(); }
    protected override void Disabled() => Clear();

    protected override void LateUpdate()
    {
        if (!IsPlaying) return;
        time += 1000 * (RealTime ? App.Time.RealDelta : App.Time.Delta);
        Emit();
        var over = true;
        foreach (var s in swarms)
        {
            s.Bury(time);
            over &= s.Count == 0 && !(emits && s.HasMore);
        }
        if (!over) return;
        Clear();
        if (RemoveWhenOver) Object.Destroy();
    }

    // Not yet in Play: whoever makes an effect puts it in its place afterwards.
    void Emit()
    {
        if (!emits || emitted >= time) return;
        var now = Object.Position;
        if (emitted < 0) place = now;
        foreach (var s in swarms) s.Emit(emitted, time, place, now, Unit * (s.Kind.StaysBehind ? Object.WorldScale.Y : 1), random);
        (emitted, place) = (time, now);
    }

    float Unit => Object.Canvas == null ? 1 / ScreenSpace.UnitsPerWorldUnit : 1;

    public override void Draw(DrawContext to)
    {
        if (!IsPlaying) return;
        Emit();
        var fromTree = Matrix3x2.Identity;
        foreach (var s in swarms)
        {
            if (s.Kind.StaysBehind && !Matrix3x2.Invert(Object.Matrix, out fromTree)) continue;
            s.Draw(to, time, s.Kind.StaysBehind ? fromTree : Matrix3x2.Identity, Sprite, Color);
        }
    }
}
