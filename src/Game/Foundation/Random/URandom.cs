namespace Parlour.Game.Foundation;

/// <summary>
/// A small generator whose values are the same on every machine and in every run.
/// With a key it answers a value of its own for that key and leaves the stream where it is.
/// </summary>
public sealed partial class URandom(int seed)
{
    const int Modulus = 325_648;
    const int Increment = 270_312;
    const int Multiplier = 123_856;

    public readonly int seed = seed;
    int last = seed;

    /// <summary>A value from 0 up to, but without, 1.</summary>
    public float Value(string? key = null) => MathF.Abs((float)Step(key) % Modulus / Modulus);

    /// <summary>The whole number behind the next value.</summary>
    public int Seed(string? key = null) => Step(key) % Modulus;

    public URandom NewRandom(string? key = null) => new(Seed(key));

    // The state wraps around on purpose: the known sequences depend on it.
    int Step(string? key)
    {
        unchecked
        {
            var state = string.IsNullOrEmpty(key)
                ? last = (Multiplier * last + Increment) % Modulus
                : KeyCode(key) + seed;
            return Multiplier * state + Increment;
        }
    }

    static int KeyCode(string key)
    {
        float code = StableHash.Of(key) % 9_651_348;
        return (int)(code * code * code % 7_645_289);
    }
}
