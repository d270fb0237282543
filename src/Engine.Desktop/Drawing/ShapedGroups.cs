using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Parlour.Engine.Desktop;

/// <summary>Neighbouring batches that show only inside the shape of a picture, and the part of the target they can reach.</summary>
readonly record struct ShapedGroup(int First, int End, ClipState Clip, Rectangle Box, int Layer);

/// <summary>
/// Finds what is drawn inside shapes. Each such group is drawn apart on a clear layer, cut out there with the shape's own soft edge and
/// then laid where it belongs. Groups that don't touch share a layer.
/// </summary>
sealed class ShapedGroups : IDisposable
{
    readonly List<ShapedGroup> found = [];
    readonly List<RenderTarget2D> layers = [];

    public List<ShapedGroup> Find(List<DrawBatch> batches, float scale, Rectangle whole)
    {
        found.Clear();
        for (var i = 0; i < batches.Count; i++)
        {
            if (batches[i].Clip?.Shaped is not { } clip) continue;
            var first = i;
            while (i + 1 < batches.Count && batches[i + 1].Clip?.Shaped == clip) i++;
            var box = Rectangle.Intersect(Pixels(clip.Min * scale, clip.Max * scale), Rectangle.Intersect(Reach(clip, scale), whole));
            found.Add(new(first, i + 1, clip, box, FreeLayer(box)));
        }
        return found;
    }

    int FreeLayer(Rectangle box)
    {
        var layer = 0;
        for (var i = 0; i < found.Count; i++)
            if (found[i].Layer == layer && found[i].Box.Intersects(box)) (layer, i) = (layer + 1, -1);
        return layer;
    }

    /// <summary>The shape's visible part, from its lower left: lower left, upper left, lower right, upper right.</summary>
    public static void Corners(ClipState clip, Span<Vector2> to)
    {
        var shape = clip.Shape!;
        var scale = (clip.ShapeMax - clip.ShapeMin) / shape.Size;
        Vector2 min = clip.ShapeMin + shape.Min * scale, max = clip.ShapeMin + shape.Max * scale;
        to[0] = Vector2.Transform(min, clip.ShapeMatrix);
        to[1] = Vector2.Transform(new(min.X, max.Y), clip.ShapeMatrix);
        to[2] = Vector2.Transform(new(max.X, min.Y), clip.ShapeMatrix);
        to[3] = Vector2.Transform(max, clip.ShapeMatrix);
    }

    static Rectangle Reach(ClipState clip, float scale)
    {
        Span<Vector2> c = stackalloc Vector2[4];
        Corners(clip, c);
        return Pixels(Vector2.Min(Vector2.Min(c[0], c[1]), Vector2.Min(c[2], c[3])) * scale, Vector2.Max(Vector2.Max(c[0], c[1]), Vector2.Max(c[2], c[3])) * scale);
    }

    /// <summary>The pixels whose middles lie between two points; drawing fills the same ones.</summary>
    public static Rectangle Pixels(Vector2 min, Vector2 max)
    {
        int left = (int)MathF.Round(min.X), top = (int)MathF.Round(min.Y);
        return new(left, top, Math.Max(0, (int)MathF.Round(max.X) - left), Math.Max(0, (int)MathF.Round(max.Y) - top));
    }

    /// <summary>A layer as large as the target.</summary>
    public RenderTarget2D Layer(GraphicsDevice device, int number, Rectangle whole)
    {
        while (layers.Count <= number) layers.Add(Create(device, whole));
        if (layers[number].Bounds == whole) return layers[number];
        layers[number].Dispose();
        return layers[number] = Create(device, whole);
    }

    static RenderTarget2D Create(GraphicsDevice device, Rectangle whole)
        => new(device, whole.Width, whole.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);

    public void Dispose()
    {
        foreach (var l in layers) l.Dispose();
        layers.Clear();
    }
}
