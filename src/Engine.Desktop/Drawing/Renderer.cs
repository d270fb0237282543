/*
 * Turns a draw list into calls to the graphics device. Draw first starts loading missing pages,
 * lets FewerBatches reorder the quads and uploads the result; from then on batches are places in
 * that new order, not in the list. Groups limited to a picture's shape are drawn into layers of
 * their own and cut out there. Only then is the real target cleared and filled, plain batches and
 * finished layers alternating in the list's order. HasChanged stands apart from this and compares
 * a list with the one it was last given.
 */
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Parlour.Engine.Desktop;

/// <summary>Draws a frame's list of quads.</summary>
sealed class Renderer : IDisposable
{
    /// <summary>
    /// Four corners each make 65536 vertices, as many as a sixteen-bit index can tell apart.
    /// </summary>
    const int QuadsInIndex = 16384;

    /// <summary>
    /// The offsets must match the fields of DrawVertex, whose memory is uploaded as it is.
    /// </summary>
    static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(16, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

    /// <summary>Leaves of what is there as much as the new picture covers.</summary>
    readonly BlendState cutOut = new() { ColorSourceBlend = Blend.Zero, AlphaSourceBlend = Blend.Zero, ColorDestinationBlend = Blend.SourceAlpha, AlphaDestinationBlend = Blend.SourceAlpha };
    /// <summary>
    /// The scissor test is on for all drawing here, so whoever draws sets the rectangle first; one
    /// left from earlier would cut the picture.
    /// </summary>
    readonly RasterizerState scissors = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    readonly GraphicsDevice device;
    readonly Pages pages;
    readonly Letters letters;
    readonly SpriteEffect effect;
    readonly IndexBuffer indices;
    readonly ShapedGroups shapes = new();
    readonly FrameMemory memory = new();
    readonly FewerBatches fewer = new();
    readonly VertexPositionColorTexture[] corners = new VertexPositionColorTexture[4];
    DynamicVertexBuffer vertices;

    public Renderer(GraphicsDevice device, Pages pages, Letters letters)
    {
        this.device = device;
        this.pages = pages;
        this.letters = letters;
        effect = new SpriteEffect(device);
        indices = new IndexBuffer(device, IndexElementSize.SixteenBits, QuadsInIndex * 6, BufferUsage.WriteOnly);
        var numbers = new ushort[QuadsInIndex * 6];
        // Two triangles share the corners 0 and 2 of a quad: quad 1 gets 4, 5, 6 and 4, 6, 7. The
        // last quad ends at 16383 * 4 + 3 = 65535, which just fits.
        for (var i = 0; i < QuadsInIndex; i++)
            for (var k = 0; k < 6; k++) numbers[i * 6 + k] = (ushort)(i * 4 + "012023"[k] - '0');
        indices.SetData(numbers);
        vertices = new DynamicVertexBuffer(device, Layout, 1024, BufferUsage.WriteOnly);
    }

    /// <summary>False if the list shows the same as the one that was asked about before.</summary>
    public bool HasChanged(DrawList list) => memory.Replace(list);

    /// <summary>Draws everything, enlarged by a factor, in the window or on a target, which is cleared first.</summary>
    public void Draw(DrawList list, float scale = 1, RenderTarget2D? target = null)
    {
        pages.Request(list);
        letters.HandOver();
        // Has to come before Upload and Find, which read its vertices and batches.
        fewer.Take(list);
        Upload(list.Quads);
        effect.TransformMatrix = scale == 1 ? null : Matrix.CreateScale(scale);
        var whole = target?.Bounds ?? new Rectangle(0, 0, device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight);
        var groups = shapes.Find(fewer.Batches, scale, whole);
        // Layers bind and clear targets of their own, so they must be finished before the real
        // target is begun.
        if (groups.Count > 0) DrawLayers(scale, whole, groups);

        Begin(target, XnaColor.Black);
        var done = 0;
        // With ten batches and a group from 3 up to 6, this draws 0 to 2, lays the group's layer,
        // and the call after the loop draws 6 to 9. It relies on groups that come in ascending
        // order and don't overlap.
        for (var i = 0; i < groups.Count; i++)
        {
            DrawBatches(done, groups[i].First, scale, whole);
            Lay(groups[i], scale, whole);
            done = groups[i].End;
        }
        DrawBatches(done, fewer.Batches.Count, scale, whole);
    }

    void Upload(int quads)
    {
        if (quads == 0) return;
        if (vertices.VertexCount < quads * 4)
        {
            // The new buffer has room for half as many quads again, so that a slowly growing list
            // doesn't replace it each frame: 1000 quads get 6000 vertices, enough for 1500. It
            // must happen before Begin, which binds the buffer.
            vertices.Dispose();
            vertices = new DynamicVertexBuffer(device, Layout, quads * 6, BufferUsage.WriteOnly);
        }
        vertices.SetData(fewer.Vertices, 0, quads * 4, SetDataOptions.Discard);
    }

    void Begin(RenderTarget2D? target, XnaColor color)
    {
        device.SetRenderTarget(target);
        device.Clear(color);
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = scissors;
        device.SamplerStates[0] = SamplerState.LinearClamp;
        device.SetVertexBuffer(vertices);
        device.Indices = indices;
        // Applied after the target is set, because SpriteEffect takes its projection from the
        // current viewport.
        effect.CurrentTechnique.Passes[0].Apply();
    }

    void DrawBatches(int from, int to, float scale, Rectangle within)
    {
        ClipState? clip = null;
        device.ScissorRectangle = within;
        for (var i = from; i < to; i++)
        {
            var b = fewer.Batches[i];
            // Limits are in the list's units and scissors in pixels, hence the scale. Without a
            // limit the rectangle goes back to the whole area allowed.
            if (b.Clip != clip) device.ScissorRectangle = (clip = b.Clip) == null ? within : Rectangle.Intersect(within, ShapedGroups.Pixels(clip.Min * scale, clip.Max * scale));
            device.Textures[0] = pages.Get(b.Page);
            // Small indices reach so many quads; beyond them the vertices are counted anew, which costs the driver more than an index.
            for (int at = b.FirstQuad, end = at + b.Quads; at < end;)
            {
                // Ten quads from 16380 on take two calls: four with base vertex 0 and first index
                // 98280, then six with base vertex 65536 and first index 0.
                int skip = at % QuadsInIndex, count = Math.Min(end - at, QuadsInIndex - skip);
                device.DrawIndexedPrimitives(PrimitiveType.TriangleList, (at - skip) * 4, skip * 6, count * 2);
                at += count;
            }
        }
    }

    void DrawLayers(float scale, Rectangle whole, List<ShapedGroup> groups)
    {
        Span<Vector2> c = stackalloc Vector2[4];
        // Groups with the same layer number share a target. The loop ends only when each group was
        // met, so layer numbers must be zero or more.
        for (int layer = 0, left = groups.Count; left > 0; layer++)
        {
            Begin(shapes.Layer(device, layer, whole), XnaColor.Transparent);
            foreach (var g in groups)
            {
                if (g.Layer != layer) continue;
                left--;
                // The group before has left cutOut behind.
                device.BlendState = BlendState.AlphaBlend;
                DrawBatches(g.First, g.End, scale, g.Box);
                device.ScissorRectangle = g.Box;
                // Multiplies colour and opacity alike by the shape's opacity, which keeps the
                // layer premultiplied, as AlphaBlend expects when it is laid down.
                device.BlendState = cutOut;
                device.Textures[0] = pages.Get(g.Clip.Shape!.Page);
                ShapedGroups.Corners(g.Clip, c);
                Vector2 min = g.Clip.Shape.UvMin, max = g.Clip.Shape.UvMax;
                Quad(c, new(min.X, max.Y), min, max, new(max.X, min.Y));
            }
        }
    }

    void Lay(in ShapedGroup g, float scale, Rectangle whole)
    {
        device.ScissorRectangle = g.Box;
        device.Textures[0] = shapes.Layer(device, g.Layer, whole);
        // The effect enlarges these corners again, so the size is divided first: 1920 pixels at
        // scale 2 are 960 units. The scissor keeps other groups of the layer out.
        var size = new Vector2(whole.Width, whole.Height) / scale;
        Quad([default, new(0, size.Y), new(size.X, 0), size], default, new(0, 1), new(1, 0), Vector2.One);
    }

    void Quad(ReadOnlySpan<Vector2> places, Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        ReadOnlySpan<Vector2> uvs = [a, b, c, d];
        for (var i = 0; i < 4; i++) corners[i] = new(new(places[i].X, places[i].Y, 0), XnaColor.White, new(uvs[i].X, uvs[i].Y));
        device.DrawUserPrimitives(PrimitiveType.TriangleStrip, corners, 0, 2);
    }

    /// <summary>
    /// Pages, letters and the device were handed in and stay with their owner.
    /// </summary>
    public void Dispose()
    {
        vertices.Dispose();
        indices.Dispose();
        effect.Dispose();
        shapes.Dispose();
        cutOut.Dispose();
        scissors.Dispose();
    }
}
