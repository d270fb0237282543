using System.Numerics;

namespace Parlour.Engine;

/// <summary>A number between two others, drawn anew each time. A single number stands for itself.</summary>
public readonly record struct Between(float Min, float Max)
{
    public static implicit operator Between(float both) => new(both, both);
    public static implicit operator Between((float min, float max) b) => new(b.min, b.max);
    internal float Draw(Random random) => Min + (Max - Min) * random.NextSingle();
}

/// <summary>
/// Particles of one kind: what they look like, when they come and how they move. Times are milliseconds, distances interface units,
/// also for effects in the world.
/// <code>
/// new Particles("shard_red_1", "shard_red_2")
/// {
///     Count = 5, At = 70, Life = 390, Out = 45, Falls = 26, Spin = 180,
///     Size = [(0, .7f), (50, 1)], Opacity = [(270, 1), (390, 0)],
/// }
/// </code>
/// Keys count from a particle's birth; one that lives shorter than the longest <see cref="Life"/> runs through them faster.
/// </summary>
public sealed record Particles(params string[] Sprites)
{
    /// <summary>How many; they take the sprites in turn.</summary>
    public int Count { get; init; } = 1;

    /// <summary>When the first one comes.</summary>
    public float At { get; init; }

    /// <summary>Time from one to the next; 0 for all at once.</summary>
    public float Every { get; init; }

    /// <summary>Goes on until it is stopped; needs <see cref="Every"/>.</summary>
    public bool Endless { get; init; }

    public Between Life { get; init; } = 400;

    /// <summary>Degrees, anticlockwise from the right: the middle of the directions they fly to.</summary>
    public float Direction { get; init; } = 90;

    /// <summary>Degrees between the outermost directions.</summary>
    public float Spread { get; init; } = 360;

    /// <summary>Shares the directions out evenly instead of by chance.</summary>
    public bool Even { get; init; }

    /// <summary>Where the middle lies, seen from the object.</summary>
    public Vector2 Offset { get; init; }

    /// <summary>Distance from the middle, in its direction, at which a particle begins.</summary>
    public Between From { get; init; }

    /// <summary>Size of a box around the middle in which they begin.</summary>
    public Vector2 Area { get; init; }

    /// <summary>How far it flies in its life.</summary>
    public Between Out { get; init; }

    /// <summary>How much it slows down on the way; 0 is even speed.</summary>
    public float Drag { get; init; } = 3;

    /// <summary>How far it falls in its life, faster and faster; rises if negative.</summary>
    public Between Falls { get; init; }

    /// <summary>Degrees at the beginning.</summary>
    public Between Angle { get; init; }

    /// <summary>Degrees it turns in its life, rolling the way it flies.</summary>
    public Between Spin { get; init; }

    /// <summary>Factor of the sprite's size, and its course over the life.</summary>
    public Between Scale { get; init; } = 1;
    public ClipKey[] Size { get; init; } = [];
    public ClipKey[] Opacity { get; init; } = [];
    public ClipKey[] Tint { get; init; } = [];

    /// <summary>Adds light instead of covering.</summary>
    public bool Additive { get; init; }

    /// <summary>Stays where it came into being when the effect moves on.</summary>
    public bool StaysBehind { get; init; }

    /// <summary>Milliseconds until the last one is gone.</summary>
    internal float End => Endless ? float.PositiveInfinity : At + (Count - 1) * Every + Life.Max;
}
