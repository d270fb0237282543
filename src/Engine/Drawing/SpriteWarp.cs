using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// A part of a world picture that moves by itself, such as a flame. Places are units from the drawing's lower left.
/// <paramref name="Shift"/> says how far things are moved at a place, counted from 0 to 1 over the part, and at a time in seconds.
/// It should come to nothing at those edges over which the picture goes on.
/// </summary>
public sealed record SpriteWarp(Vector2 Min, Vector2 Max, Func<Vector2, double, Vector2> Shift)
{
    /// <summary>Units between two points that move.</summary>
    const float Mesh = 8;

    /// <summary>Draws a rectangle of a sprite, in units from its lower left, with the parts from a number on that lie in it.</summary>
    internal static void Draw(DrawContext to, Sprite sprite, IReadOnlyList<SpriteWarp> parts, Vector2 min, Vector2 max, Color color, int from = 0)
    {
        if (min.X >= max.X || min.Y >= max.Y) return;
        for (var i = from; i < parts.Count; i++)
        {
            Vector2 low = Vector2.Max(min, parts[i].Min), high = Vector2.Min(max, parts[i].Max);
            if (low.X >= high.X || low.Y >= high.Y) continue;
            Draw(to, sprite, parts, min, new(max.X, low.Y), color, i + 1);
            Draw(to, sprite, parts, new(min.X, high.Y), max, color, i + 1);
            Draw(to, sprite, parts, new(min.X, low.Y), new(low.X, high.Y), color, i + 1);
            Draw(to, sprite, parts, new(high.X, low.Y), new(max.X, high.Y), color, i + 1);
            parts[i].Draw(to, sprite, low, high, color);
            return;
        }
        to.Quad(sprite.Page, At(sprite, min), At(sprite, max), sprite.Uv(min), sprite.Uv(max), color);
    }

    void Draw(DrawContext to, Sprite sprite, Vector2 low, Vector2 high, Color color)
    {
        int across = Math.Max(1, (int)((high.X - low.X) / Mesh)), up = Math.Max(1, (int)((high.Y - low.Y) / Mesh));
        var step = (high - low) / new Vector2(across, up);
        var time = to.App.Time.Now;
        Span<Vector2> corners = stackalloc Vector2[4], uvs = stackalloc Vector2[4];
        for (var y = 0; y < up; y++)
            for (var x = 0; x < across; x++)
            {
                for (var c = 0; c < 4; c++)
                {
                    var place = low + step * new Vector2(x + (c > 1 ? 1 : 0), y + (c is 1 or 2 ? 1 : 0));
                    corners[c] = At(sprite, place);
                    // What shows here comes from where it was before it moved.
                    uvs[c] = sprite.Uv(Vector2.Clamp(place - Shift((place - Min) / (Max - Min), time), sprite.Min, sprite.Max));
                }
                to.Quads(sprite.Page, corners, uvs, color);
            }
    }

    static Vector2 At(Sprite sprite, Vector2 units) => (units - sprite.Pivot * sprite.Size) / ScreenSpace.UnitsPerWorldUnit;
}
