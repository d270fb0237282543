using System.Numerics;

namespace Parlour.Engine.Desktop;

/// <summary>
/// Puts batches of the same page together where nothing between them lies in the way: labels and pictures of panels side by side need two
/// draw calls then, however many panels there are. What the player sees stays the same.
/// </summary>
sealed class FewerBatches
{
    /// <summary>How far back a partner is looked for.</summary>
    const int Reach = 24;

    struct Merged
    {
        public DrawBatch Quads;
        public Vector2 Min, Max;
        public int Last;
    }

    readonly List<DrawBatch> batches = [];
    Merged[] merged = new Merged[64];
    int[] next = new int[64];
    DrawVertex[] vertices = [];

    /// <summary>The batches in their new order, with places in <see cref="Vertices"/>.</summary>
    public List<DrawBatch> Batches => batches;
    public DrawVertex[] Vertices => vertices;

    public void Take(DrawList list)
    {
        var all = list.Batches;
        if (next.Length < all.Count) (merged, next) = (new Merged[all.Count * 2], new int[all.Count * 2]);
        var count = 0;
        for (var i = 0; i < all.Count; i++)
        {
            var b = all[i];
            next[i] = -1;
            var (min, max) = Bounds(list.Vertices.Slice(b.FirstQuad * 4, b.Quads * 4));
            // A limit that nothing reaches would only keep neighbours apart.
            if (b.Clip is { Shaped: null } clip && clip.Min.X <= min.X && clip.Min.Y <= min.Y && clip.Max.X >= max.X && clip.Max.Y >= max.Y) b = b with { Clip = null };
            var k = Partner(b, min, max, count);
            if (k < 0) merged[count++] = new() { Quads = b with { FirstQuad = i }, Min = min, Max = max, Last = i };
            else
            {
                ref var m = ref merged[k];
                next[m.Last] = i;
                m.Last = i;
                (m.Min, m.Max) = (Vector2.Min(m.Min, min), Vector2.Max(m.Max, max));
            }
        }
        Copy(list, count);
    }

    int Partner(in DrawBatch b, Vector2 min, Vector2 max, int count)
    {
        if (b.Clip?.Shaped != null) return -1;
        for (var k = count - 1; k >= 0 && k >= count - Reach; k--)
        {
            ref var m = ref merged[k];
            if (m.Quads.Page == b.Page && m.Quads.Clip == b.Clip) return k;
            if (min.X < m.Max.X && min.Y < m.Max.Y && max.X > m.Min.X && max.Y > m.Min.Y) return -1;
        }
        return -1;
    }

    void Copy(DrawList list, int count)
    {
        if (vertices.Length < list.Quads * 4) vertices = new DrawVertex[list.VertexArray.Length];
        batches.Clear();
        var done = 0;
        for (var k = 0; k < count; k++)
        {
            var first = done;
            for (var i = merged[k].Quads.FirstQuad; i >= 0; i = next[i])
            {
                var b = list.Batches[i];
                list.Vertices.Slice(b.FirstQuad * 4, b.Quads * 4).CopyTo(vertices.AsSpan(done * 4));
                done += b.Quads;
            }
            batches.Add(merged[k].Quads with { FirstQuad = first, Quads = done - first });
        }
    }

    static (Vector2 Min, Vector2 Max) Bounds(ReadOnlySpan<DrawVertex> corners)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var c in corners) (min, max) = (Vector3.Min(min, c.Position), Vector3.Max(max, c.Position));
        return (new(min.X, min.Y), new(max.X, max.Y));
    }
}
