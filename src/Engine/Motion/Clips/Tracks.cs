using System.Numerics;

namespace Parlour.Engine;

/// <summary>One line of a clip. Binding it to a player's object gives what applies a time in milliseconds.</summary>
abstract class ClipTrack(string path)
{
    public string Path => path;
    public abstract Action<float>? Bind(ClipPlayer player, PlayedClip state, SceneObject target);
}

sealed class NumberTrack(string path, Moving what, Lanes lanes, ClipKey[] keys) : ClipTrack(path)
{
    public override Action<float>? Bind(ClipPlayer player, PlayedClip state, SceneObject target)
    {
        object? of = what == Moving.Color ? target.Get<Drawable>() : target;
        if (of == null) return null;
        var pose = player.PoseOf(of, what);
        state.Use(pose);
        return ms => pose.Mix(ClipKey.At(keys, ms), lanes);
    }
}

/// <summary>Values that change at once; nothing before the first.</summary>
sealed class StepTrack<T>(string path, (float Ms, T Value)[] steps, Func<ClipPlayer, SceneObject, Action<T>?> bind) : ClipTrack(path)
{
    public override Action<float>? Bind(ClipPlayer player, PlayedClip state, SceneObject target)
    {
        if (bind(player, target) is not { } set) return null;
        return ms =>
        {
            for (var i = steps.Length - 1; i >= 0; i--)
                if (ms >= steps[i].Ms) { set(steps[i].Value); return; }
        };
    }
}

/// <summary>What a player's clips do to one channel of one object.</summary>
sealed class Pose
{
    readonly Moving what;
    readonly Channel channel;
    Vector4 unit;
    readonly Vector4 design;
    Vector4 rest, written, value, from;
    Lanes touched;

    public Pose(object target, Moving what)
    {
        (Target, this.what) = (target, what);
        channel = what switch
        {
            Moving.Place => target is SceneObject { Rect: not null } ? Channel.AnchoredPlace : Channel.LocalPlace,
            Moving.Scale => Channel.Scale,
            Moving.Rotation => Channel.Rotation,
            Moving.Opacity => Channel.Opacity,
            _ => Channel.Color,
        };
        rest = written = channel.Get(target);
        // An object that waits hidden at size 0 was still designed with one.
        design = new(rest.X == 0 ? 1 : rest.X, rest.Y == 0 ? 1 : rest.Y, 1, 1);
        value = Identity;
        Keep();
    }

    public object Target { get; }
    public Moving What => what;

    Vector4 Identity => what == Moving.Scale ? Vector4.One : default;

    /// <summary>Remembers what shows, to fade from. The object may have moved from the world into the interface since the last clip.</summary>
    public void Keep()
    {
        from = what is Moving.Opacity or Moving.Color ? channel.Get(Target) : value;
        unit = new(what == Moving.Place && ((SceneObject)Target).Canvas == null ? 1 / ScreenSpace.UnitsPerWorldUnit : 1);
    }

    public void Begin() => (value, touched) = (Identity, 0);

    public void Mix(Vector4 more, Lanes lanes)
    {
        touched |= lanes;
        value = what switch
        {
            Moving.Scale => lanes.Pick(value * more, value),
            Moving.Opacity or Moving.Color => lanes.Pick(more, value),
            _ => lanes.Pick(value + more, value),
        };
    }

    /// <summary>Shows the mixed value; a weight below 1 is still on its way from what was kept.</summary>
    public void Write(float weight)
    {
        if (weight < 1) value = Vector4.Lerp(from, value, weight);
        var now = channel.Get(Target);
        // Whoever else moved the object meant the place it rests in.
        if (now != written) rest = now;
        channel.Set(Target, what switch
        {
            Moving.Scale => design * value,
            Moving.Opacity or Moving.Color => touched.Pick(value, now),
            _ => rest + value * unit,
        });
        written = channel.Get(Target);
    }
}
