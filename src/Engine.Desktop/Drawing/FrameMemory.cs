using System.Numerics;
using System.Runtime.InteropServices;

namespace Parlour.Engine.Desktop;

/// <summary>Remembers what was drawn last, so that a screen at rest isn't drawn again and again.</summary>
sealed class FrameMemory
{
    // Limits are objects that change from frame to frame; what they said is kept here.
    readonly record struct Batch(DrawBatch Quads, Vector2 Min, Vector2 Max, Sprite? Shape, Vector2 ShapeMin, Vector2 ShapeMax, Matrix3x2 ShapeMatrix);

    DrawVertex[] vertices = [];
    readonly List<Batch> batches = [];
    int count = -1;

    /// <summary>Takes a list's place in memory; false if it shows the same.</summary>
    public bool Replace(DrawList list)
    {
        var now = list.Vertices;
        var same = now.Length == count && list.Batches.Count == batches.Count && MemoryMarshal.AsBytes(now).SequenceEqual(MemoryMarshal.AsBytes(vertices.AsSpan(0, count)));
        for (var i = 0; same && i < batches.Count; i++) same = batches[i] == Of(list.Batches[i]);
        if (same) return false;
        count = now.Length;
        if (vertices.Length < count) vertices = new DrawVertex[list.VertexArray.Length];
        now.CopyTo(vertices);
        batches.Clear();
        for (var i = 0; i < list.Batches.Count; i++) batches.Add(Of(list.Batches[i]));
        return true;
    }

    static Batch Of(DrawBatch b) => b.Clip is not { } c ? new() { Quads = b }
        : new(b, c.Min, c.Max, c.Shaped?.Shape, c.Shaped?.ShapeMin ?? default, c.Shaped?.ShapeMax ?? default, c.Shaped?.ShapeMatrix ?? default);
}
