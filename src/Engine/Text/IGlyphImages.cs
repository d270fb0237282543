using System.Numerics;

namespace Parlour.Engine;

/// <summary>The picture of a letter: its page, and its corners in pixels from the pen on the baseline, y up.</summary>
public readonly record struct GlyphImage(TexturePage Page, Vector2 UvMin, Vector2 UvMax, Vector2 Min, Vector2 Max);

/// <summary>Draws letters; the host's part of text. Where letters stand is decided by the engine, with or without a window.</summary>
public interface IGlyphImages
{
    /// <summary>
    /// A white letter; <paramref name="pixels"/> is the size of the font's em square, not of its line. With a <paramref name="stroke"/>
    /// it is a white silhouette that reaches so many pixels further on all sides. Null if there is no picture, as for a space.
    /// </summary>
    GlyphImage? Find(FontFace face, int rune, int pixels, float stroke);
}
