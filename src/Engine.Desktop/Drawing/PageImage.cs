using K4os.Compression.LZ4;

namespace Parlour.Engine.Desktop;

/// <summary>The pixels of a page with its smaller copies, ready to be handed to the graphics card. Made on any thread.</summary>
sealed class PageImage
{
    public required int Width { get; init; }
    public required int Height { get; init; }

    /// <summary>Each level is half the size of the one before, down to a single pixel.</summary>
    public required byte[][] Levels { get; init; }

    /// <summary>Reads a page as the baker wrote it: width, height and length, then the compressed pixels.</summary>
    public static PageImage Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        int width = BitConverter.ToInt32(bytes, 0), height = BitConverter.ToInt32(bytes, 4), length = BitConverter.ToInt32(bytes, 8);
        if (width is <= 0 or > 16384 || height is <= 0 or > 16384 || length != width * height * 4) throw new InvalidDataException($"{Path.GetFileName(file)} is no page");
        var pixels = GC.AllocateUninitializedArray<byte>(length);
        if (LZ4Codec.Decode(bytes.AsSpan(12), pixels) != length) throw new InvalidDataException($"{Path.GetFileName(file)} is damaged");
        return From(pixels, width, height);
    }

    public static PageImage From(byte[] pixels, int width, int height)
    {
        var levels = new List<byte[]> { pixels };
        for (int w = width, h = height; w > 1 || h > 1; w = Math.Max(1, w / 2), h = Math.Max(1, h / 2)) levels.Add(Shrinking.Half(levels[^1], w, h));
        return new PageImage { Width = width, Height = height, Levels = [.. levels] };
    }
}
