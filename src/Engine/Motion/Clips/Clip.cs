namespace Parlour.Engine;

/// <summary>
/// A named animation as data: tracks of keys for the object itself or, after <see cref="On"/>, for a child. One clip serves many players.
/// <code>
/// new Clip("Landing")
///     .ScaleX((0, 1), (60, 1.13f, Ease.OutQuad), (140, .96f), (220, 1))
///     .ScaleY((0, 1), (60, .8f, Ease.OutQuad), (140, 1.07f), (220, 1))
///     .Event(60, "SoundShot", "chip_land")
/// </code>
/// Places and angles are added to where the object stands, sizes are factors of the size it was designed with, colours and opacities
/// count as they are. Distances are interface units, also for objects of the world.
/// </summary>
public sealed class Clip(string name)
{
    readonly List<ClipTrack> tracks = [];
    readonly List<ClipEvent> events = [];
    string path = "";
    float length;

    public string Name => name;

    /// <summary>Seconds; up to the last key or event unless <see cref="Lasts"/> says more.</summary>
    public float Length => length / 1000;

    /// <summary>True if it begins anew after its end.</summary>
    public bool Loops { get; private set; }

    internal IReadOnlyList<ClipTrack> Tracks => tracks;
    internal List<ClipEvent> Events => events;

    public Clip Loop() { Loops = true; return this; }

    /// <summary>Makes the clip longer than its last key.</summary>
    public Clip Lasts(float ms) { length = Math.Max(length, ms); return this; }

    /// <summary>What follows moves a child, by its path; an empty path stands for the object itself.</summary>
    public Clip On(string child) { path = child; return this; }

    public Clip MoveX(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Place, Lanes.X, keys);

    /// <summary>Up is positive.</summary>
    public Clip MoveY(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Place, Lanes.Y, keys);
    public Clip Scale(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Scale, Lanes.X | Lanes.Y, keys);
    public Clip ScaleX(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Scale, Lanes.X, keys);
    public Clip ScaleY(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Scale, Lanes.Y, keys);

    /// <summary>Degrees, anticlockwise.</summary>
    public Clip Rotate(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Rotation, Lanes.X, keys);

    /// <summary>Opacity of the object with all below it.</summary>
    public Clip Fade(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Opacity, Lanes.X, keys);

    /// <summary>Colour of the object's picture; its opacity stays as it is.</summary>
    public Clip Tint(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Color, Lanes.X | Lanes.Y | Lanes.Z, keys);

    /// <summary>Opacity of the object's own picture.</summary>
    public Clip Alpha(params ReadOnlySpan<ClipKey> keys) => Numbers(Moving.Color, Lanes.W, keys);

    public Clip Active(params ReadOnlySpan<(float Ms, bool Value)> steps)
        => Steps(steps, static (_, o) => on => o.Active = on);

    /// <summary>Shows one sprite after another, by name.</summary>
    public Clip Sprite(params ReadOnlySpan<(float Ms, string Value)> steps)
        => Steps(steps, static (player, o) => o.Get<ISpriteHolder>() is { } h ? name => h.Sprite = player.App.Sprites.Get(name) : null);

    /// <summary>A switch that the object's components know by a name, 1 for on and 0 for off; see <see cref="IClipFields"/>.</summary>
    public Clip Field(string field, params ReadOnlySpan<(float Ms, bool Value)> steps)
        => Steps(steps, (_, o) => on => IClipFields.Set(o, field, on ? 1 : 0));

    /// <summary>Calls the components of the player's object; see <see cref="IClipEvents"/>.</summary>
    public Clip Event(float ms, string call, string text = "")
    {
        events.Add(new(ms / 1000, call, text));
        events.Sort(static (a, b) => a.Time.CompareTo(b.Time));
        return Lasts(ms);
    }

    Clip Numbers(Moving what, Lanes lanes, ReadOnlySpan<ClipKey> keys) => Add(new NumberTrack(path, what, lanes, keys.ToArray()), keys[^1].Ms);

    Clip Steps<T>(ReadOnlySpan<(float Ms, T Value)> steps, Func<ClipPlayer, SceneObject, Action<T>?> bind)
        => Add(new StepTrack<T>(path, steps.ToArray(), bind), steps[^1].Ms);

    Clip Add(ClipTrack track, float end)
    {
        tracks.Add(track);
        return Lasts(end);
    }
}

/// <summary>A call that a clip makes at a time, in seconds.</summary>
readonly record struct ClipEvent(float Time, string Call, string Text);

/// <summary>A component that clips can call.</summary>
public interface IClipEvents
{
    /// <summary>Called while the clips run; other components of the object get the same call.</summary>
    void OnClipEvent(string call, string text);
}

/// <summary>A component with numbers that clips can change.</summary>
public interface IClipFields
{
    /// <summary>Takes a number over if the name is known here.</summary>
    void SetField(string field, float value);

    internal static void Set(SceneObject o, string field, float value)
    {
        var all = o.Components;
        for (var i = 0; i < all.Count; i++) if (all[i] is IClipFields f) f.SetField(field, value);
    }
}
