using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Parlour.Engine.Desktop;

/// <summary>Gives the system's mouse pointer the look that the game wants, so that it follows the hand even when a frame takes long.</summary>
sealed class PointerPictures(GameApp app, GraphicsDevice device, Pages pages) : IDisposable
{
    const int Smallest = 24, Largest = 128;

    readonly Dictionary<(Sprite, int), MouseCursor> made = [];
    MouseCursor shown = MouseCursor.Arrow;

    /// <summary>Once a frame: changes the pointer if it has to look different now.</summary>
    public void Step()
    {
        var look = app.Platform.Pointer;
        var wanted = look == null ? MouseCursor.Arrow : Find(app.Input.IsOverButton ? look.OverButton : look.Normal);
        if (wanted == shown) return;
        Mouse.SetCursor(shown = wanted);
    }

    MouseCursor Find(Sprite sprite)
    {
        // In steps, so that a window being resized doesn't make one for each size.
        var size = Math.Clamp((int)(sprite.Size.X * app.Screen.Scale + 4) / 8 * 8, Smallest, Largest);
        if (made.TryGetValue((sprite, size), out var known)) return known;
        return made[(sprite, size)] = Make(sprite, size);
    }

    MouseCursor Make(Sprite sprite, int size)
    {
        var scale = size / sprite.Size.X;
        var texture = pages.Get(sprite.Page);
        int height = (int)(sprite.Size.Y * scale), left = (int)(sprite.Min.X * scale), top = height - (int)(sprite.Max.Y * scale);
        var part = (sprite.Max - sprite.Min) * scale;
        int x = (int)(sprite.UvMin.X * texture.Width), y = (int)(sprite.UvMin.Y * texture.Height);
        using var target = new RenderTarget2D(device, size, height);
        using (var batch = new SpriteBatch(device))
        {
            device.SetRenderTarget(target);
            device.Clear(XnaColor.Transparent);
            batch.Begin();
            batch.Draw(texture, new Rectangle(left, top, (int)part.X, (int)part.Y), new Rectangle(x, y, (int)(sprite.UvMax.X * texture.Width) - x, (int)(sprite.UvMax.Y * texture.Height) - y), XnaColor.White);
            batch.End();
            device.SetRenderTarget(null);
        }
        if (!OperatingSystem.IsLinux()) Divide(target);
        return MouseCursor.FromTexture2D(target, (int)(sprite.Pivot.X * size), (int)((1 - sprite.Pivot.Y) * height));
    }

    // X11 takes pictures with their opacity multiplied in; the other systems do that by themselves.
    static void Divide(Texture2D picture)
    {
        var pixels = new XnaColor[picture.Width * picture.Height];
        picture.GetData(pixels);
        for (var i = 0; i < pixels.Length; i++)
            if (pixels[i] is { A: > 0 } p) pixels[i] = new XnaColor(p.R * 255 / p.A, p.G * 255 / p.A, p.B * 255 / p.A, p.A);
        picture.SetData(pixels);
    }

    public void Dispose()
    {
        Mouse.SetCursor(MouseCursor.Arrow);
        foreach (var cursor in made.Values) cursor.Dispose();
        made.Clear();
    }
}
