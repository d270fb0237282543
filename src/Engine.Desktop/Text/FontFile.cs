using System.Runtime.InteropServices;
using static StbTrueTypeSharp.StbTrueType;

namespace Parlour.Engine.Desktop;

/// <summary>How much of each pixel a shape covers; its upper left corner is seen from the pen on the baseline, y down.</summary>
readonly record struct Coverage(byte[] Pixels, int Width, int Height, int Left, int Top);

/// <summary>Draws the letters of one font file.</summary>
sealed unsafe class FontFile : IDisposable
{
    readonly byte* data;
    readonly stbtt_fontinfo font = new();

    public FontFile(string file, int index)
    {
        var bytes = File.ReadAllBytes(file);
        data = (byte*)NativeMemory.Alloc((nuint)bytes.Length);
        Marshal.Copy(bytes, 0, (nint)data, bytes.Length);
        var start = stbtt_GetFontOffsetForIndex(data, index);
        if (start >= 0 && stbtt_InitFont(font, data, start) != 0) return;
        Dispose();
        throw new InvalidDataException($"{Path.GetFileName(file)} is no font that can be read");
    }

    /// <summary>Draws a letter; empty for a space.</summary>
    public Coverage Draw(int rune, float emPixels)
    {
        var glyph = stbtt_FindGlyphIndex(font, rune);
        var scale = stbtt_ScaleForMappingEmToPixels(font, emPixels);
        int left, top, right, bottom;
        stbtt_GetGlyphBitmapBox(font, glyph, scale, scale, &left, &top, &right, &bottom);
        int width = right - left, height = bottom - top;
        if (width <= 0 || height <= 0) return new([], 0, 0, 0, 0);
        var pixels = new byte[width * height];
        fixed (byte* p = pixels) stbtt_MakeGlyphBitmap(font, p, width, height, width, scale, scale, glyph);
        return new(pixels, width, height, left, top);
    }

    public void Dispose() => NativeMemory.Free(data);
}
