using System.Buffers;
using K4os.Compression.LZ4;

namespace Parlour.Engine.Desktop;

/// <summary>
/// The pixels of a page with its smaller copies, ready to be handed to the graphics card. Made on any thread. Pages are large, so their
/// memory is used again for the next ones.
/// </summary>
sealed class PageImage : IDisposable
{
    readonly List<byte[]> levels;

    PageImage(byte[] pixels, int width, int height, bool half = false)
    {
        if (half)
        {
            var whole = pixels;
            pixels = Rent(width / 2, height / 2);
            Shrinking.Half(whole, width, height, pixels);
            ArrayPool<byte>.Shared.Return(whole);
            (width, height) = (width / 2, height / 2);
        }
        (Width, Height, levels) = (width, height, [pixels]);
        while (width > 1 || height > 1)
        {
            var next = Rent(Math.Max(1, width / 2), Math.Max(1, height / 2));
            Shrinking.Half(levels[^1], width, height, next);
            levels.Add(next);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Each level is half the size of the one before. The arrays may be longer than the pictures.</summary>
    public IReadOnlyList<byte[]> Levels => levels;

    /// <summary>Reads a page as the baker wrote it: width, height and length, then the compressed pixels. On demand in half its size.</summary>
    public static PageImage Read(byte[] bytes, bool half)
    {
        if (bytes.Length < 12) throw new InvalidDataException("the file is cut off");
        int width = BitConverter.ToInt32(bytes, 0), height = BitConverter.ToInt32(bytes, 4), length = BitConverter.ToInt32(bytes, 8);
        if (width is < 2 or > 16384 || height is < 2 or > 16384 || length != width * height * 4) throw new InvalidDataException("it is no page");
        var pixels = Rent(width, height);
        if (LZ4Codec.Decode(bytes.AsSpan(12), pixels.AsSpan(0, length)) != length) throw new InvalidDataException("it is damaged");
        return new PageImage(pixels, width, height, half);
    }

    public static PageImage From(Picture picture)
    {
        var pixels = Rent(picture.Width, picture.Height);
        picture.Pixels.CopyTo(pixels, 0);
        return new PageImage(pixels, picture.Width, picture.Height);
    }

    static byte[] Rent(int width, int height) => ArrayPool<byte>.Shared.Rent(width * height * 4);

    public void Dispose()
    {
        foreach (var level in levels) ArrayPool<byte>.Shared.Return(level);
        levels.Clear();
    }
}
