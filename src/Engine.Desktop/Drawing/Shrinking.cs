using System.Runtime.InteropServices;

namespace Parlour.Engine.Desktop;

/// <summary>Makes pictures smaller. Opacity is multiplied in, so plain averages are right.</summary>
static class Shrinking
{
    /// <summary>Half the width and height; a side of one pixel stays.</summary>
    public static byte[] Half(byte[] pixels, int width, int height)
    {
        int w = Math.Max(1, width / 2), h = Math.Max(1, height / 2);
        var half = GC.AllocateUninitializedArray<byte>(w * h * 4);
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        var to = MemoryMarshal.Cast<byte, uint>(half.AsSpan());
        int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
        for (var y = 0; y < h; y++)
        {
            var row = from.Slice(y * (height > 1 ? 2 : 1) * width, width + below);
            var line = to.Slice(y * w, w);
            for (var x = 0; x < line.Length; x++)
            {
                var i = x << right;
                line[x] = Average(row[i], row[i + right], row[i + below], row[i + below + right]);
            }
        }
        return half;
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
