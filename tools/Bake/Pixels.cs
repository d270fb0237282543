using System.Runtime.InteropServices;
using K4os.Compression.LZ4;

namespace Parlour.Bake;

/// <summary>The visible part of a drawing as premultiplied RGBA, and where it lies in the whole (all in pixels).</summary>
sealed record Pixels(int FullWidth, int FullHeight, int Left, int Top, int Width, int Height, uint[] Data)
{
    const int Head = 6 * sizeof(int);

    /// <summary>Cuts away the empty margins; an empty drawing keeps one pixel.</summary>
    public static Pixels Trim(int width, int height, ReadOnlySpan<uint> all, bool whole)
    {
        int left = width, top = height, right = 0, bottom = 0;
        for (var y = 0; y < height; y++)
        {
            var row = all.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        if (whole) (left, top, right, bottom) = (0, 0, width, height);
        if (right == 0) (left, top, right, bottom) = (0, 0, 1, 1);
        var data = new uint[(right - left) * (bottom - top)];
        for (var y = top; y < bottom; y++) all.Slice(y * width + left, right - left).CopyTo(data.AsSpan((y - top) * (right - left)));
        return new(width, height, left, top, right - left, bottom - top, data);
    }

    /// <summary>The pixel at a place of the trimmed part. Outside, what the drawing has there: nothing, or beyond its own edge the last pixel once more.</summary>
    public uint At(int x, int y)
    {
        (x, y) = (Math.Clamp(x + Left, 0, FullWidth - 1) - Left, Math.Clamp(y + Top, 0, FullHeight - 1) - Top);
        return x >= 0 && x < Width && y >= 0 && y < Height ? Data[y * Width + x] : 0;
    }

    public byte[] Pack()
    {
        var raw = MemoryMarshal.AsBytes(Data.AsSpan());
        var file = new byte[Head + LZ4Codec.MaximumOutputSize(raw.Length)];
        MemoryMarshal.AsBytes<int>(new[] { FullWidth, FullHeight, Left, Top, Width, Height }).CopyTo(file);
        return file[..(Head + LZ4Codec.Encode(raw, file.AsSpan(Head)))];
    }

    /// <summary>Reads sizes only, or with the pixels too.</summary>
    public static Pixels Read(string file, bool all)
    {
        using var stream = File.OpenRead(file);
        Span<int> head = stackalloc int[6];
        var data = Array.Empty<uint>();
        var isWhole = stream.ReadAtLeast(MemoryMarshal.AsBytes(head), Head, throwOnEndOfStream: false) == Head;
        if (isWhole && all)
        {
            var packed = new byte[stream.Length - Head];
            stream.ReadExactly(packed);
            data = new uint[head[4] * head[5]];
            isWhole = LZ4Codec.Decode(packed, MemoryMarshal.AsBytes(data.AsSpan())) == data.Length * 4;
        }
        if (!isWhole) throw Cache.Damaged(file);
        return new(head[0], head[1], head[2], head[3], head[4], head[5], data);
    }

    /// <summary>Sizes of a blurred copy. Only pictures without margins have one.</summary>
    public Pixels Shrunk(int times) => new(FullWidth / times, FullHeight / times, 0, 0, FullWidth / times, FullHeight / times, []);

    /// <summary>The same out of focus, to stand behind something; the smaller, the softer.</summary>
    public Pixels ToSoft(int times)
    {
        var small = Shrunk(times);
        var data = new uint[small.Width * small.Height];
        for (var i = 0; i < data.Length; i++) data[i] = Mean(At, i % small.Width * times, i / small.Width * times, times);
        // Boxes over boxes come close to a lens.
        for (var round = 0; round < 3; round++)
        {
            var sharp = small with { Data = data };
            data = new uint[data.Length];
            for (var i = 0; i < data.Length; i++) data[i] = Mean(sharp.At, i % small.Width - 1, i / small.Width - 1, 3);
        }
        return small with { Data = data };
    }

    static uint Mean(Func<int, int, uint> at, int left, int top, int size)
    {
        uint r = 0, g = 0, b = 0, a = 0, n = (uint)(size * size);
        for (var y = top; y < top + size; y++)
            for (var x = left; x < left + size; x++)
            {
                var p = at(x, y);
                (r, g, b, a) = (r + (p & 255), g + (p >> 8 & 255), b + (p >> 16 & 255), a + (p >> 24));
            }
        return (r + n / 2) / n | (g + n / 2) / n << 8 | (b + n / 2) / n << 16 | (a + n / 2) / n << 24;
    }

    /// <summary>The same in grey, a little warm, for things that are locked.</summary>
    public Pixels ToGrey() => this with { Data = Array.ConvertAll(Data, Grey) };

    static uint Grey(uint pixel)
    {
        uint r = pixel & 255, g = pixel >> 8 & 255, b = pixel >> 16 & 255, a = pixel >> 24;
        var light = .3f * r + .5f * g + .2f * b;
        uint Tone(float lift) => Math.Min(a, (uint)(light + lift * a + .5f));
        return Tone(.08f) | Tone(.07f) << 8 | Tone(.06f) << 16 | a << 24;
    }
}
