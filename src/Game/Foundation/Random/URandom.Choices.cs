namespace Parlour.Game.Foundation;

public sealed partial class URandom
{
    /// <summary>An outcome and the weight with which it is drawn.</summary>
    public readonly record struct Event<T>(T info, float probability);

    public float Range(float a, float b, string? key = null) => new FloatRange(Math.Min(a, b), Math.Max(a, b)).Lerp(Value(key));

    public float Range(FloatRange range, string? key = null) => Range(range.min, range.max, key);

    /// <summary>A whole number between the two, both included.</summary>
    public int Range(int a, int b, string? key = null)
    {
        var (low, high) = a < b ? (a, b) : (b, a);
        var drawn = MathF.Floor(low + (high + 1f - low) * Value(key));
        // Far from zero, single precision can round up past the end.
        return (int)Math.Clamp((long)drawn, low, high);
    }

    public int Range(IntRange range, string? key = null) => Range(range.min, range.max, key);

    public bool Chance(float probability, string? key = null) => Value(key) < probability;

    public T? ValueRange<T>(string? key, IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[Range(0, list.Count - 1, key)] : default;

    public T? ValueByProbability<T>(IReadOnlyList<Event<T>>? events, string? key = null)
    {
        if (events == null) return default;
        var left = events.Sum(e => e.probability) * Value(key);
        foreach (var e in events)
        {
            left -= e.probability;
            if (left <= 0) return e.info;
        }
        return default;
    }
}
