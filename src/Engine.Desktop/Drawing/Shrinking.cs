using System.Runtime.InteropServices;

namespace Parlour.Engine.Desktop;

/// <summary>Makes pictures smaller. Opacity is multiplied in, so plain averages are right.</summary>
static class Shrinking
{
    /// <summary>Half the width and height. A side of one pixel stays; an odd last row or column is left out.</summary>
    public static void Half(ReadOnlySpan<byte> pixels, int width, int height, Span<byte> half)
    {
        int w = Math.Max(1, width / 2), h = Math.Max(1, height / 2), next = width > 1 ? 1 : 0;
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        var to = MemoryMarshal.Cast<byte, uint>(half);
        for (var y = 0; y < h; y++)
        {
            var upper = from.Slice(Math.Min(2 * y, height - 1) * width, width);
            var lower = from.Slice(Math.Min(2 * y + 1, height - 1) * width, width);
            var line = to.Slice(y * w, w);
            for (int x = 0, i = 0; x < line.Length; x++, i += 2) line[x] = Average(upper[i], upper[i + next], lower[i], lower[i + next]);
        }
    }

    // Two colour parts at a time: there is room for the sum of four between them.
    static uint Average(uint a, uint b, uint c, uint d)
    {
        const uint even = 0x00FF00FF, rounding = 0x00020002;
        var low = (a & even) + (b & even) + (c & even) + (d & even) + rounding;
        var high = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + rounding;
        return low >> 2 & even | (high >> 2 & even) << 8;
    }
}
