using System.Numerics;
using K4os.Compression.LZ4;

namespace Parlour.Engine.Desktop;

/// <summary>Some rows of a page, or of a smaller copy of it: each level has half the width and height of the one before.</summary>
readonly record struct Strip(int Level, int Width, int Top, int Rows)
{
    public int Start => Top * Width * 4;
    public int Length => Rows * Width * 4;
}

/// <summary>
/// How pages lie in their files: width, height and the place where the whole picture begins; before it, from the smallest on, its smaller
/// copies. Each is packed in strips that are small enough to be unpacked one after the other in the same memory. The baker writes them with
/// this class, too.
/// </summary>
static class PageFile
{
    public const int StripSize = 1 << 20, Head = 3 * sizeof(int);

    /// <summary>The strips of a page from its smallest copy down to a level.</summary>
    public static IEnumerable<Strip> Strips(int width, int height, int level)
    {
        for (var l = BitOperations.Log2((uint)Math.Max(width, height)); l >= level; l--)
        {
            int w = Math.Max(1, width >> l), h = Math.Max(1, height >> l), rows = Math.Max(1, StripSize / (w * 4));
            for (var top = 0; top < h; top += rows) yield return new(l, w, top, Math.Min(rows, h - top));
        }
    }

    /// <summary>The pixels with all smaller copies.</summary>
    public static byte[][] Levels(byte[] pixels, int width, int height)
    {
        var levels = new byte[BitOperations.Log2((uint)Math.Max(width, height)) + 1][];
        levels[0] = pixels;
        for (var l = 1; l < levels.Length; l++)
        {
            levels[l] = new byte[Math.Max(1, width >> l) * Math.Max(1, height >> l) * 4];
            Shrinking.Half(levels[l - 1], Math.Max(1, width >> l - 1), Math.Max(1, height >> l - 1), levels[l]);
        }
        return levels;
    }

    /// <summary>Whether a file has all its strips and ends there.</summary>
    public static bool IsWhole(byte[] file)
    {
        if (file.Length < Head) return false;
        long at = Head;
        foreach (var _ in Strips(BitConverter.ToInt32(file), BitConverter.ToInt32(file, sizeof(int)), 0))
        {
            if (at + sizeof(int) > file.Length) return false;
            at += sizeof(int) + BitConverter.ToUInt32(file, (int)at);
        }
        return at == file.Length;
    }

    public static byte[] Pack(byte[] pixels, int width, int height)
    {
        var levels = Levels(pixels, width, height);
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(width);
        writer.Write(height);
        writer.Write(0);
        var packed = new byte[LZ4Codec.MaximumOutputSize(Math.Max(StripSize, width * 4))];
        var whole = Head;
        foreach (var s in Strips(width, height, 0))
        {
            if (s is { Level: 0, Top: 0 }) whole = (int)file.Position;
            var length = LZ4Codec.Encode(levels[s.Level].AsSpan(s.Start, s.Length), packed, LZ4Level.L09_HC);
            writer.Write(length);
            writer.Write(packed, 0, length);
        }
        file.Position = Head - sizeof(int);
        writer.Write(whole);
        return file.ToArray();
    }
}
