using System.Numerics;
using System.Runtime.InteropServices;

namespace Parlour.Engine;

/// <summary>
/// A shape put together of pieces of sprites, such as a sheet over many cells. Build it anew when it changes; as long as it stays it
/// costs little. Corners go round: lower left, upper left, upper right, lower right.
/// </summary>
public sealed class MeshRenderer : Drawable
{
    readonly record struct Run(TexturePage Page, int First, int Count);

    readonly List<Vector2> corners = [], uvs = [];
    readonly List<Run> runs = [];
    Vector2 min = Nothing, max = -Nothing;

    static Vector2 Nothing => new(float.MaxValue);

    /// <summary>How many quads it is made of.</summary>
    public int Quads => corners.Count / 4;

    /// <summary>Lower left and upper right of all pieces, in the object's own space.</summary>
    public (Vector2 Min, Vector2 Max) LocalBounds => min.X > max.X ? default : (min, max);

    public void Clear()
    {
        corners.Clear();
        uvs.Clear();
        runs.Clear();
        (min, max) = (Nothing, -Nothing);
    }

    /// <summary>
    /// Adds a piece with four corners. <paramref name="parts"/> says which place of the drawing lies at each, 0 to 1 from its lower left;
    /// beyond that the drawing repeats, so places counted in cells tile a drawing of one cell.
    /// </summary>
    public void Add(Sprite sprite, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> parts)
    {
        Span<Vector4> piece = stackalloc Vector4[4];
        Vector2 low = parts[0], high = parts[0];
        for (var i = 0; i < 4; i++)
        {
            piece[i] = new(corners[i], parts[i].X, parts[i].Y);
            (low, high) = (Vector2.Min(low, parts[i]), Vector2.Max(high, parts[i]));
            (min, max) = (Vector2.Min(min, corners[i]), Vector2.Max(max, corners[i]));
        }
        Span<Vector4> cut = stackalloc Vector4[8];
        // The drawing's clear margin isn't on the page, so nothing may reach into it.
        Vector2 from = sprite.Min / sprite.Size, to = sprite.Max / sprite.Size;
        const float hair = .0001f;
        for (var y = MathF.Floor(low.Y + hair); y < high.Y - hair; y++)
            for (var x = MathF.Floor(low.X + hair); x < high.X - hair; x++)
            {
                var tile = new Vector2(x, y);
                var n = PieceCutter.Cut(piece, cut, tile + from, tile + to);
                for (var i = 1; i + 1 < n; i += 2) Put(sprite, tile, cut[0], cut[i], cut[i + 1], cut[Math.Min(i + 2, n - 1)]);
            }
    }

    /// <summary>Adds an upright piece that shows a part of the drawing.</summary>
    public void Add(Sprite sprite, Vector2 min, Vector2 max, Vector2 partMin, Vector2 partMax)
        => Add(sprite, [min, new(min.X, max.Y), max, new(max.X, min.Y)], [partMin, new(partMin.X, partMax.Y), partMax, new(partMax.X, partMin.Y)]);

    void Put(Sprite sprite, Vector2 tile, Vector4 a, Vector4 b, Vector4 c, Vector4 d)
    {
        if (runs.Count > 0 && runs[^1] is var last && last.Page == sprite.Page) runs[^1] = last with { Count = last.Count + 4 };
        else runs.Add(new(sprite.Page, corners.Count, 4));
        foreach (var v in (ReadOnlySpan<Vector4>)[a, b, c, d])
        {
            corners.Add(new(v.X, v.Y));
            uvs.Add(sprite.Uv((new Vector2(v.Z, v.W) - tile) * sprite.Size));
        }
    }

    public override void Draw(DrawContext to)
    {
        var at = CollectionsMarshal.AsSpan(corners);
        var on = CollectionsMarshal.AsSpan(uvs);
        foreach (var r in runs) to.Quads(r.Page, at.Slice(r.First, r.Count), on.Slice(r.First, r.Count), Color);
    }

    public override bool Hits(Vector2 local) => local.X >= min.X && local.Y >= min.Y && local.X <= max.X && local.Y <= max.Y;
}

/// <summary>Cuts pieces down to a part of their drawing. A corner is its place and, in Z and W, the drawing's place there.</summary>
static class PieceCutter
{
    /// <summary>Writes what lies between the two places of the drawing; the number of corners, 0 if nothing does.</summary>
    public static int Cut(ReadOnlySpan<Vector4> piece, Span<Vector4> result, Vector2 min, Vector2 max)
    {
        Span<Vector4> other = stackalloc Vector4[8];
        piece.CopyTo(result);
        var n = Side(result[..piece.Length], other, Vector4.UnitZ, min.X);
        n = Side(other[..n], result, -Vector4.UnitZ, -max.X);
        n = Side(result[..n], other, Vector4.UnitW, min.Y);
        return Side(other[..n], result, -Vector4.UnitW, -max.Y);
    }

    static int Side(ReadOnlySpan<Vector4> piece, Span<Vector4> result, Vector4 axis, float limit)
    {
        var n = 0;
        for (var i = 0; i < piece.Length; i++)
        {
            Vector4 a = piece[i], b = piece[(i + 1) % piece.Length];
            float inA = Vector4.Dot(a, axis) - limit, inB = Vector4.Dot(b, axis) - limit;
            if (inA >= 0) result[n++] = a;
            if (inA >= 0 != inB >= 0 && inA != 0 && inB != 0) result[n++] = Vector4.Lerp(a, b, inA / (inA - inB));
        }
        return n;
    }
}
