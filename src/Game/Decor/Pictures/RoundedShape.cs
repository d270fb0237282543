/*
 * Draws a rectangle with round, soft-edged corners pixel by pixel, unless a sprite named after the
 * same size and radius is already there.
 */
using System.Globalization;
using System.Numerics;

namespace Parlour.Game.Decor;

/// <summary>Rectangles with round corners, to cut pictures with.</summary>
static class RoundedShape
{
    public static Sprite Get(int width, int height, int radius)
    {
        var sprites = GameApp.Current.Sprites;
        var name = string.Create(CultureInfo.InvariantCulture, $"rounded {width} {height} {radius}");
        if (sprites.Find(name) is { } known) return known;
        var pixels = new byte[width * height * 4];
        var half = new Vector2(width, height) / 2;
        for (var i = 0; i < width * height; i++)
        {
            var fromMiddle = Vector2.Abs(new Vector2(i % width + .5f, i / width + .5f) - half);
            // Both parts are above zero only near a corner. For 560, 315 and 12, the outermost
            // corner pixel gets 16.3 and so 0, the middle of an edge 11.5 and so 255.
            var beyond = Vector2.Max(default, fromMiddle - half + new Vector2(radius)).Length();
            pixels.AsSpan(i * 4, 4).Fill((byte)(255 * Math.Clamp(radius + .5f - beyond, 0, 1)));
        }
        return sprites.Add(name, new(width, height, pixels));
    }
}
