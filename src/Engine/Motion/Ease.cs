/*
 * Gives the curves for movements, built from functions that run from 0 to 1. At answers two cases
 * itself and leaves the rest to Shape, which finds function and direction from the enum's number.
 * Out and InOut derive their directions from the In form by mirroring it.
 */
namespace Parlour.Engine;

/// <summary>How a movement speeds up and slows down. <see cref="Default"/> is quick at first and settles gently.</summary>
public enum Ease
{
    /// <summary>
    /// The order counts: after Linear, Shape expects groups of three, In, Out and InOut, in the
    /// order of its cases.
    /// </summary>
    Default, Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Easing
{
    /// <summary>Maps time, 0 to 1, to the way covered.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Default => Out(Power(2), t),
        Ease.Linear => t,
        _ => Shape(ease, t),
    };

    static float Shape(Ease ease, float t)
    {
        // InOutQuad is 7 and InSine 2, which leaves 5: 5 / 3 is kind 1, the square, and 5 % 3 is
        // 2, InOut.
        var kind = ((int)ease - (int)Ease.InSine) / 3;
        Func<float, float> into = kind switch
        {
            0 => Sine,
            1 => Power(2),
            2 => Power(3),
            3 => Power(4),
            4 => Expo,
            5 => Circ,
            6 => Back,
            7 => Elastic,
            _ => Bounce,
        };
        // Half as wide, these two would swing over half as far.
        return (((int)ease - (int)Ease.InSine) % 3) switch { 0 => into(t), 1 => Out(into, t), _ => InOut(kind switch { 6 => WideBack, 7 => WideElastic, _ => into }, t) };
    }

    static float Out(Func<float, float> into, float t) => 1 - into(1 - t);
    /// <summary>
    /// The halves meet at .5 because into(1) is 1.
    /// </summary>
    static float InOut(Func<float, float> into, float t) => t < .5f ? into(2 * t) / 2 : 1 - into(2 - 2 * t) / 2;

    static readonly Func<float, float> Two = t => t * t, Three = t => t * t * t, Four = t => t * t * t * t;
    static readonly Func<float, float> Sine = t => 1 - MathF.Cos(t * MathF.PI / 2);
    /// <summary>
    /// At 0 the power is still about .001, so the start is set to 0 by hand.
    /// </summary>
    static readonly Func<float, float> Expo = t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));
    /// <summary>
    /// Past 1 the root would be of a negative number and give NaN.
    /// </summary>
    static readonly Func<float, float> Circ = t => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t));
    /// <summary>
    /// The two numbers differ by 1, so it ends at 1; below about t = .63 it is negative, which is
    /// the swing backwards.
    /// </summary>
    static readonly Func<float, float> Back = t => t * t * (2.70158f * t - 1.70158f);
    static readonly Func<float, float> WideBack = t => t * t * (3.5949095f * t - 2.5949095f);
    static readonly Func<float, float> Elastic = t => Swing(t, .3f), WideElastic = t => Swing(t, .45f);
    static readonly Func<float, float> Bounce = t => 1 - Ball(1 - t);

    /// <summary>
    /// The ends are returned as they are, since the formula leaves a small rest at 0.
    /// </summary>
    static float Swing(float t, float period)
        => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - period / 4) * (2 * MathF.PI) / period);

    static Func<float, float> Power(int n) => n switch { 2 => Two, 3 => Three, _ => Four };

    // Four jumps of a ball, each lower than the one before.
    static float Ball(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t -= 1.5f / 2.75f) * t + .75f,
        < 2.5f / 2.75f => 7.5625f * (t -= 2.25f / 2.75f) * t + .9375f,
        _ => 7.5625f * (t -= 2.625f / 2.75f) * t + .984375f,
    };
}
