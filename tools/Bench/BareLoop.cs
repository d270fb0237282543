/*
 * Boils a draw list down to quads once, then redraws them with a single indexed call. The
 * constructor copies what it needs from the list, so later changes to the list don't show. Draw
 * works out all corners from the quads again and uploads them each time, while indices, texture
 * and effect stay as they were built.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Parlour.Engine;

namespace Parlour.Bench;

/// <summary>The least that drawing some quads can cost: corners written in a loop, one texture, one call. The yardstick for the engine.</summary>
sealed class BareLoop
{
    readonly record struct Quad(Vector2 Place, Vector2 Width, Vector2 Height, Microsoft.Xna.Framework.Color Color);

    readonly GraphicsDevice device;
    readonly Quad[] quads;
    readonly VertexPositionColorTexture[] corners;
    readonly DynamicVertexBuffer vertices;
    readonly IndexBuffer indices;
    readonly Texture2D texture;
    readonly SpriteEffect effect;

    /// <summary>Takes over places and colours of what an engine frame shows.</summary>
    public BareLoop(GraphicsDevice device, DrawList list, float scale)
    {
        this.device = device;
        quads = new Quad[list.Quads];
        corners = new VertexPositionColorTexture[quads.Length * 4];
        for (var i = 0; i < quads.Length; i++)
        {
            var v = list.Vertices.Slice(i * 4, 4);
            Vector2 At(int k, ReadOnlySpan<DrawVertex> of) => new(of[k].Position.X, of[k].Position.Y);
            // Corner 3 minus corner 0 is the width, corner 1 minus corner 0 the height. Corner 2
            // isn't read: Draw puts it at place + height + width. The first corner's colour goes
            // for the whole quad.
            quads[i] = new(At(0, v), At(3, v) - At(0, v), At(1, v) - At(0, v), new(v[0].Color));
        }
        vertices = new(device, VertexPositionColorTexture.VertexDeclaration, corners.Length, BufferUsage.WriteOnly);
        indices = new(device, IndexElementSize.SixteenBits, quads.Length * 6, BufferUsage.WriteOnly);
        // Two triangles share four corners: quad 1 gets 4, 5, 6 and 4, 6, 7. Sixteen bits can
        // number 65,536 corners, which is 16,384 quads.
        indices.SetData([.. Enumerable.Range(0, quads.Length * 6).Select(i => (ushort)(i / 6 * 4 + new[] { 0, 1, 2, 0, 2, 3 }[i % 6]))]);
        texture = new(device, 2048, 2048);
        effect = new(device) { TransformMatrix = Matrix.CreateScale(scale) };
    }

    public void Draw(RenderTarget2D target)
    {
        for (int i = 0, k = 0; i < quads.Length; i++, k += 4)
        {
            ref readonly var q = ref quads[i];
            corners[k] = new(new(q.Place, 0), q.Color, Vector2.Zero);
            corners[k + 1] = new(new(q.Place + q.Height, 0), q.Color, Vector2.UnitY);
            corners[k + 2] = new(new(q.Place + q.Height + q.Width, 0), q.Color, Vector2.One);
            corners[k + 3] = new(new(q.Place + q.Width, 0), q.Color, Vector2.UnitX);
        }
        device.SetRenderTarget(target);
        device.Clear(Microsoft.Xna.Framework.Color.Black);
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = SamplerState.LinearClamp;
        // Discard lets the driver hand out fresh memory instead of waiting for a draw that still
        // reads the old corners.
        vertices.SetData(corners, 0, corners.Length, SetDataOptions.Discard);
        device.SetVertexBuffer(vertices);
        device.Indices = indices;
        effect.CurrentTechnique.Passes[0].Apply();
        // Has to follow Apply, which can put the effect's own texture parameter into this slot.
        device.Textures[0] = texture;
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, 0, quads.Length * 2);
    }
}
