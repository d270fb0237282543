using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// A value at a time in milliseconds, and the easing that leads to it. Written as a tuple: <c>(60, 1.14f)</c>, <c>(60, 1.14f, Ease.OutQuad)</c>
/// or with a colour <c>(60, Color.White)</c>.
/// </summary>
public readonly record struct ClipKey(float Ms, Vector4 Value, Ease Ease = Ease.Linear)
{
    public static implicit operator ClipKey((float ms, float value) k) => new(k.ms, new(k.value));
    public static implicit operator ClipKey((float ms, float value, Ease ease) k) => new(k.ms, new(k.value), k.ease);
    public static implicit operator ClipKey((float ms, Color color) k) => new(k.ms, Channel.V(k.color));

    /// <summary>The value at a time; before the first key the first, after the last the last.</summary>
    public static Vector4 At(ReadOnlySpan<ClipKey> keys, float ms)
    {
        if (ms <= keys[0].Ms) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            ref readonly var to = ref keys[i];
            if (ms >= to.Ms) continue;
            ref readonly var from = ref keys[i - 1];
            return from.Value + (to.Value - from.Value) * to.Ease.At((ms - from.Ms) / (to.Ms - from.Ms));
        }
        return keys[^1].Value;
    }
}
