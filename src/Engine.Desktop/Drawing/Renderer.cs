using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Parlour.Engine.Desktop;

/// <summary>Draws a frame's list of quads on the current target.</summary>
sealed class Renderer : IDisposable
{
    const int QuadsInIndex = 16384;

    static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(16, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

    readonly BlendState light = new() { ColorSourceBlend = Blend.One, AlphaSourceBlend = Blend.One, ColorDestinationBlend = Blend.One, AlphaDestinationBlend = Blend.One };
    readonly RasterizerState scissors = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    readonly GraphicsDevice device;
    readonly Pages pages;
    readonly SpriteEffect effect;
    readonly ShapeMask mask;
    readonly IndexBuffer indices;
    readonly FrameMemory memory = new();
    DynamicVertexBuffer vertices;

    public Renderer(GraphicsDevice device, Pages pages)
    {
        this.device = device;
        this.pages = pages;
        effect = new SpriteEffect(device);
        mask = new ShapeMask(device, pages);
        indices = new IndexBuffer(device, IndexElementSize.SixteenBits, QuadsInIndex * 6, BufferUsage.WriteOnly);
        var numbers = new ushort[QuadsInIndex * 6];
        for (var i = 0; i < QuadsInIndex; i++)
            for (var k = 0; k < 6; k++) numbers[i * 6 + k] = (ushort)(i * 4 + "012023"[k] - '0');
        indices.SetData(numbers);
        vertices = new DynamicVertexBuffer(device, Layout, 4096, BufferUsage.WriteOnly);
    }

    /// <summary>False if the list shows the same as the one that was asked about before.</summary>
    public bool HasChanged(DrawList list) => memory.Replace(list);

    /// <summary>Draws everything, enlarged by a factor; the target is cleared first.</summary>
    public void Draw(DrawList list, float scale = 1)
    {
        device.Clear(ClearOptions.Target | ClearOptions.Stencil | ClearOptions.DepthBuffer, Microsoft.Xna.Framework.Color.Black, 1, 0);
        if (list.Quads == 0) return;
        if (vertices.VertexCount < list.Quads * 4)
        {
            vertices.Dispose();
            vertices = new DynamicVertexBuffer(device, Layout, list.VertexArray.Length, BufferUsage.WriteOnly);
        }
        vertices.SetData(list.VertexArray, 0, list.Quads * 4, SetDataOptions.Discard);
        mask.Begin(scale);
        effect.TransformMatrix = scale == 1 ? null : Microsoft.Xna.Framework.Matrix.CreateScale(scale);
        Restore();

        ClipState? clip = null;
        var additive = false;
        var whole = device.ScissorRectangle = device.Viewport.Bounds;
        foreach (var b in list.Batches)
        {
            if (b.Clip != clip)
            {
                clip = b.Clip;
                device.ScissorRectangle = clip == null ? whole : Box(clip, scale, whole);
                if (mask.Set(clip?.Shaped)) Restore(additive);
            }
            if (b.Additive != additive) device.BlendState = (additive = b.Additive) ? light : BlendState.AlphaBlend;
            device.Textures[0] = pages.Get(b.Page);
            for (var done = 0; done < b.Quads; done += QuadsInIndex)
                device.DrawIndexedPrimitives(PrimitiveType.TriangleList, (b.FirstQuad + done) * 4, 0, Math.Min(b.Quads - done, QuadsInIndex) * 2);
        }
    }

    void Restore(bool additive = false)
    {
        device.BlendState = additive ? light : BlendState.AlphaBlend;
        device.DepthStencilState = mask.Inside;
        device.RasterizerState = scissors;
        device.SamplerStates[0] = SamplerState.LinearClamp;
        device.SetVertexBuffer(vertices);
        device.Indices = indices;
        effect.CurrentTechnique.Passes[0].Apply();
    }

    static Rectangle Box(ClipState clip, float scale, Rectangle whole)
    {
        Vector2 min = clip.Min * scale, max = Vector2.Max(clip.Max, clip.Min) * scale;
        int left = (int)MathF.Round(min.X), top = (int)MathF.Round(min.Y);
        return Rectangle.Intersect(whole, new(left, top, (int)MathF.Round(max.X) - left, (int)MathF.Round(max.Y) - top));
    }

    public void Dispose()
    {
        vertices.Dispose();
        indices.Dispose();
        effect.Dispose();
        mask.Dispose();
    }
}
