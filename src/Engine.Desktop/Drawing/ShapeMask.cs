/*
 * Marks the pixels of a shape in the stencil and offers a state that lets drawing through only
 * there. Begin is called once the target is set, then Set whenever the limit changes. Set draws
 * the shape invisibly with a fresh number and makes Inside the test for that number. The device is
 * left in the marking state, so after true the caller has to put back its own settings, with
 * Inside among them.
 */
using Microsoft.Xna.Framework.Graphics;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Vector2 = System.Numerics.Vector2;

namespace Parlour.Engine.Desktop;

/// <summary>Limits drawing to the shape of a picture, by way of the stencil: each shape leaves a number of its own there.</summary>
sealed class ShapeMask : IDisposable
{
    readonly BlendState nothing = new() { ColorWriteChannels = ColorWriteChannels.None };
    /// <summary>
    /// Made in advance for each number, since a state can't be changed once the device has used it.
    /// </summary>
    readonly DepthStencilState[] write = [.. Enumerable.Range(0, 256).Select(n => State(n, CompareFunction.Always, StencilOperation.Replace))];
    readonly DepthStencilState[] test = [.. Enumerable.Range(0, 256).Select(n => State(n, CompareFunction.Equal, StencilOperation.Keep))];

    readonly GraphicsDevice device;
    readonly Pages pages;
    readonly AlphaTestEffect effect;
    readonly VertexPositionTexture[] corners = new VertexPositionTexture[4];
    ClipState? current;
    /// <summary>
    /// Zero means an empty stencil and is given to no shape.
    /// </summary>
    int number;

    public ShapeMask(GraphicsDevice device, Pages pages)
    {
        this.device = device;
        this.pages = pages;
        // Pixels with an opacity of 128 or more are marked; the others are discarded and leave the
        // stencil alone, so edges are hard.
        effect = new AlphaTestEffect(device) { AlphaFunction = CompareFunction.Greater, ReferenceAlpha = 127 };
    }

    /// <summary>Keeps drawing inside the shape that was set last.</summary>
    public DepthStencilState Inside { get; private set; } = DepthStencilState.None;

    /// <summary>The target's stencil is empty.</summary>
    public void Begin(float scale)
    {
        var size = device.Viewport;
        // Scaling comes first, then pixels are mapped to the viewport: at scale 2 and a width of
        // 800, x = 400 is the right edge.
        effect.Projection = Matrix.CreateScale(scale) * Matrix.CreateOrthographicOffCenter(0, size.Width, size.Height, 0, 0, -1);
        (current, number, Inside) = (null, 0, DepthStencilState.None);
    }

    /// <summary>Limits what follows to a shape, or to none; true if the device was used and needs its settings back.</summary>
    public bool Set(ClipState? shaped)
    {
        if (shaped == current) return false;
        current = shaped;
        Inside = DepthStencilState.None;
        if (shaped?.Shape is not { } shape) return true;
        // After 255 shapes the numbers run out. Older marks no longer matter, so the stencil is
        // emptied and counting starts again at 1.
        if (++number == 256)
        {
            device.Clear(ClearOptions.Stencil, default(Microsoft.Xna.Framework.Color), 1, 0);
            number = 1;
        }
        Inside = test[number];
        // The picture may fill only part of its full size: 100 wide with content from 10 to 90,
        // stretched over 0 to 200, gives corners at 20 and 180.
        var scale = (shaped.ShapeMax - shaped.ShapeMin) / shape.Size;
        Vector2 min = shaped.ShapeMin + shape.Min * scale, max = shaped.ShapeMin + shape.Max * scale;
        Corner(0, shaped, min, new(shape.UvMin.X, shape.UvMax.Y));
        Corner(1, shaped, new(min.X, max.Y), shape.UvMin);
        Corner(2, shaped, new(max.X, min.Y), shape.UvMax);
        Corner(3, shaped, max, new(shape.UvMax.X, shape.UvMin.Y));
        device.BlendState = nothing;
        device.DepthStencilState = write[number];
        effect.Texture = pages.Get(shape.Page);
        effect.CurrentTechnique.Passes[0].Apply();
        device.DrawUserPrimitives(PrimitiveType.TriangleStrip, corners, 0, 2);
        return true;
    }

    void Corner(int i, ClipState shaped, Vector2 at, Vector2 uv)
    {
        // Turning the corners here lets a rotated or slanted shape work, which a scissor rectangle
        // couldn't follow.
        var p = Vector2.Transform(at, shaped.ShapeMatrix);
        corners[i] = new(new(p.X, p.Y, 0), new(uv.X, uv.Y));
    }

    static DepthStencilState State(int number, CompareFunction test, StencilOperation pass) =>
        new() { DepthBufferEnable = false, StencilEnable = true, StencilFunction = test, StencilPass = pass, ReferenceStencil = number };

    public void Dispose() => effect.Dispose();
}
