/*
 * Turns an exhibit into one picture: a fresh game is started, resized and played, then moved on to
 * the moments asked for, with a picture taken at each. Draw drives this, Part cuts a picture down
 * to its middle, and SideBySide lays several out in a grid. Both of these go through Copy, which
 * writes into the picture it is given and hands that back.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Parlour.Engine;
using Parlour.Engine.Desktop;
using Parlour.Tests.Support;

namespace Parlour.Gallery;

/// <summary>Plays exhibits and draws them.</summary>
sealed class Painter(Pictures pictures, int width, int height)
{
    const int Gap = 8;

    public Picture Draw(Exhibit exhibit)
    {
        // Of another shape, it has as many pixels in all.
        int area = width * height, across = exhibit.Aspect > 0 ? (int)MathF.Sqrt(area * exhibit.Aspect) : width, up = area / across;
        using var game = TestGame.Start(exhibit.Start with { Platform = pictures.CreatePlatform });
        using (game.App.Enter()) game.App.Screen.Resize(across, up);
        exhibit.Play(game);
        var shots = new List<Picture>();
        var at = 0.0;
        foreach (var time in exhibit.Times)
        {
            // Times count from the end of Play and have to rise, since the game is moved on by the
            // difference: for 0, .1 and .25 it runs 0, .1 and .15 seconds.
            game.Seconds(time - at);
            at = time;
            shots.Add(Part(pictures.Draw(game.App, across, up), exhibit.View * game.App.Screen.Scale));
        }
        return shots.Count == 1 ? shots[0] : SideBySide(shots);
    }

    static Picture Part(Picture whole, Vector2 size)
    {
        int w = size.X > 0 ? Math.Min((int)size.X, whole.Width) : whole.Width, h = size.Y > 0 ? Math.Min((int)size.Y, whole.Height) : whole.Height;
        // The offsets are zero or below, which keeps the middle: 520 out of 1920 gives left =
        // -700, so Copy reads from column 700.
        return w == whole.Width && h == whole.Height ? whole : Copy(whole, new(w, h, new byte[w * h * 4]), (w - whole.Width) / 2, (h - whole.Height) / 2);
    }

    static Picture SideBySide(List<Picture> shots)
    {
        // As wide as a window, so that little is lost when it is looked at as a whole.
        var wide = Math.Ceiling(Math.Sqrt(shots.Count * (16f / 9) * shots[0].Height / shots[0].Width) - .001);
        // Six shots of 1920x1080 give a root of 2.45, so 3 across and 2 down. With four the root
        // is 2, and the .001 keeps a rounding error from making that 3.
        int across = Math.Clamp((int)wide, 1, shots.Count), down = (shots.Count + across - 1) / across;
        int w = shots[0].Width + Gap, h = shots[0].Height + Gap;
        var all = new Picture(w * across - Gap, h * down - Gap, new byte[(w * across - Gap) * (h * down - Gap) * 4]);
        for (var i = 0; i < shots.Count; i++) Copy(shots[i], all, i % across * w, i / across * h);
        return all;
    }

    static Picture Copy(Picture from, Picture to, int left, int top)
    {
        var source = MemoryMarshal.Cast<byte, uint>(from.Pixels);
        var target = MemoryMarshal.Cast<byte, uint>(to.Pixels.AsSpan());
        int first = Math.Max(0, left), count = Math.Min(to.Width, left + from.Width) - first;
        for (var y = Math.Max(0, top); y < Math.Min(to.Height, top + from.Height); y++)
            source.Slice((y - top) * from.Width + first - left, count).CopyTo(target[(y * to.Width + first)..]);
        return to;
    }
}
