using System.Runtime.InteropServices;
using K4os.Compression.LZ4;

namespace Parlour.Engine.Desktop;

/// <summary>A page on its way to the graphics card. It is read or made on any thread, and unpacked strip by strip as it is handed over, so that even many large ones need little memory.</summary>
sealed unsafe class PageImage : IDisposable
{
    readonly int first;
    readonly Strip[] strips;
    readonly byte[][] levels = [];
    // Not the runtime's memory, which would keep what such large pieces have needed.
    byte* packed;
    readonly int length;
    int next, at = PageFile.Head;

    PageImage(int width, int height, int first)
    {
        this.first = first;
        (Width, Height) = (Math.Max(1, width >> first), Math.Max(1, height >> first));
        strips = [.. PageFile.Strips(width, height, first)];
    }

    PageImage(Reader read, int length, int width, int height, int first) : this(width, height, first)
    {
        this.length = length;
        packed = (byte*)NativeMemory.Alloc((nuint)length);
        if (read(new(packed, length)) == length) return;
        Dispose();
        throw new InvalidDataException("the file is cut off");
    }

    PageImage(byte[][] levels, int width, int height) : this(width, height, 0) => this.levels = levels;

    public int Width { get; }
    public int Height { get; }

    ReadOnlySpan<byte> Packed => new(packed, length);

    /// <summary>Whether all strips were taken.</summary>
    public bool IsOver => next == strips.Length;

    /// <summary>Reads a page's file, on demand in half its size.</summary>
    public static PageImage Read(string file, bool half)
    {
        using var open = File.OpenHandle(file, options: FileOptions.SequentialScan);
        return Read(to => RandomAccess.Read(open, to, 0), RandomAccess.GetLength(open), half);
    }

    /// <summary>The same of a file that is in memory.</summary>
    public static PageImage Read(byte[] file, bool half) => Read(to =>
    {
        var count = Math.Min(file.Length, to.Length);
        file.AsSpan(0, count).CopyTo(to);
        return count;
    }, file.Length, half);

    /// <summary>Fills a place with the beginning of a file and answers how much of it there is.</summary>
    delegate int Reader(Span<byte> to);

    static PageImage Read(Reader read, long length, bool half)
    {
        var head = new byte[PageFile.Head];
        if (read(head) < head.Length) throw new InvalidDataException("the file is cut off");
        int width = BitConverter.ToInt32(head, 0), height = BitConverter.ToInt32(head, 4), whole = BitConverter.ToInt32(head, 8);
        if (width is < 2 or > 16384 || height is < 2 or > 16384 || whole < PageFile.Head || whole > length) throw new InvalidDataException("it is no page");
        return new PageImage(read, half ? whole : (int)length, width, height, half ? 1 : 0);
    }

    public static PageImage From(Picture picture) => new(PageFile.Levels(picture.Pixels, picture.Width, picture.Height), picture.Width, picture.Height);

    /// <summary>The next strip, its level counted from the size wanted, with its pixels from the start of <paramref name="pixels"/> on. Throws <see cref="InvalidDataException"/> when it is damaged.</summary>
    public Strip Take(byte[] pixels)
    {
        var strip = strips[next++];
        if (packed == null) levels[strip.Level].AsSpan(strip.Start, strip.Length).CopyTo(pixels);
        else Unpack(pixels.AsSpan(0, strip.Length));
        return strip with { Level = strip.Level - first };
    }

    void Unpack(Span<byte> pixels)
    {
        var rest = Packed[at..];
        var size = rest.Length >= sizeof(int) ? BitConverter.ToInt32(rest) : -1;
        if (size < 0 || size > rest.Length - sizeof(int) || LZ4Codec.Decode(rest.Slice(sizeof(int), size), pixels) != pixels.Length) throw new InvalidDataException("it is damaged");
        at += sizeof(int) + size;
    }

    public void Dispose()
    {
        NativeMemory.Free(packed);
        packed = null;
    }
}
