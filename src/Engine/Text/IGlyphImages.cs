using System.Numerics;

namespace Parlour.Engine;

/// <summary>The picture of a letter: its page, and its corners in pixels from the pen on the baseline, y up.</summary>
public readonly record struct GlyphImage(TexturePage Page, Vector2 UvMin, Vector2 UvMax, Vector2 Min, Vector2 Max);

/// <summary>Draws letters; the host's part of text. Where letters stand is decided by the engine, with or without a window.</summary>
public interface IGlyphImages
{
    /// <summary>A letter at a size in pixels, or its outline grown by <paramref name="stroke"/> pixels. Null if it has no picture.</summary>
    GlyphImage? Find(FontFace face, int rune, int pixels, float stroke);
}
