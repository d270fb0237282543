/*
 * Reads colours from hex text, blends them as four floats, and packs them into the 32-bit value
 * that DrawVertex holds. Blending does not clamp; packing does.
 */
using System.Globalization;

namespace Parlour.Engine;

/// <summary>A colour; parts from 0 to 1, opacity not yet multiplied in.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    /// <summary>
    /// White with no opacity, so a Lerp from here to White changes A alone.
    /// </summary>
    public static Color Clear => new(1, 1, 1, 0);

    /// <summary>Reads #RGB, #RRGGBB or #RRGGBBAA.</summary>
    public static Color Parse(string text) => TryParse(text, out var c) ? c : throw new FormatException($"'{text}' is no colour; write #RRGGBB");

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.StartsWith("#")) text = text[1..];
        // Signs, spaces and a 0x prefix fail here; the caller is then left with White.
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var v)) return false;
        switch (text.Length)
        {
            // One digit spans 0 to 15, so #F80 gives 1, 8/15 and 0, the same as #FF8800.
            case 3: color = new((v >> 8) / 15f, (v >> 4 & 15) / 15f, (v & 15) / 15f); return true;
            // Appends full opacity as the lowest byte: FF8800 becomes FF8800FF.
            case 6: v = v << 8 | 255; break;
            case 8: break;
            default: return false;
        }
        color = new((v >> 24) / 255f, (v >> 16 & 255) / 255f, (v >> 8 & 255) / 255f, (v & 255) / 255f);
        return true;
    }

    public static implicit operator Color(string text) => Parse(text);

    public Color WithAlpha(float alpha) => this with { A = alpha };
    public static Color Lerp(Color a, Color b, float t) => new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Four bytes with opacity multiplied in, red lowest; the form that vertices carry.</summary>
    public uint Pack(float opacity)
    {
        var a = Math.Clamp(A * opacity, 0, 1);
        return Byte(R * a) | Byte(G * a) << 8 | Byte(B * a) << 16 | Byte(a) << 24;
    }

    /// <summary>
    /// Adding a half rounds to the nearest step: .5 gives 128, where truncation alone would give
    /// 127.
    /// </summary>
    static uint Byte(float v) => (uint)(Math.Clamp(v, 0, 1) * 255 + .5f);
}
