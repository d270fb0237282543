using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>Takes a small picture out of focus.</summary>
static class SoftPicture
{
    const int Rounds = 3;

    /// <summary>Pixels across; as few as the softness of the ready-made pictures behind a board leaves.</summary>
    const int Width = 240;

    /// <summary>
    /// Leaves the room as it stands there now for a <see cref="Backdrop"/>, without all that lies over it. Without a screen, a picture of the
    /// furnished room stands in.
    /// </summary>
    public static void Take(DecorSceneController hub)
    {
        SceneObject?[] others = [hub.Object, hub.decorShopManager?.Object, Core.overlayCanvas, Core.topLayerCanvas];
        foreach (var o in others) o?.Opacity = 0;
        if (GameApp.Current.Platform.Capture(Width, anew: true) is { } room) GameApp.Current.Sprites.Add(Backdrop.RoomPicture, Of(room));
        foreach (var o in others) o?.Opacity = 1;
    }

    /// <summary>The middle of a picture in the proportions of the usual window, blurred. Boxes over boxes come close to a lens.</summary>
    public static Picture Of(Picture sharp)
    {
        var soft = Middle(sharp);
        for (var i = 0; i < Rounds; i++) soft = Blur(soft);
        return soft;
    }

    static Picture Middle(Picture all)
    {
        int width = Math.Min(all.Width, all.Height * 16 / 9), height = Math.Min(all.Height, all.Width * 9 / 16);
        var part = new Picture(width, height, new byte[width * height * 4]);
        for (var y = 0; y < height; y++)
            all.Pixels.AsSpan(((y + (all.Height - height) / 2) * all.Width + (all.Width - width) / 2) * 4, width * 4).CopyTo(part.Pixels.AsSpan(y * width * 4));
        return part;
    }

    static Picture Blur(Picture from)
    {
        // Asked for at each byte, they would be real calls in precompiled code, and the game would halt.
        var (width, height, sharp) = from;
        var soft = new byte[sharp.Length];
        for (var i = 0; i < sharp.Length; i++)
        {
            int x = i / 4 % width, y = i / 4 / width, sum = 0, count = 0;
            for (var dy = y > 0 ? -1 : 0; dy <= (y < height - 1 ? 1 : 0); dy++)
                for (var dx = x > 0 ? -1 : 0; dx <= (x < width - 1 ? 1 : 0); dx++, count++) sum += sharp[i + (dy * width + dx) * 4];
            soft[i] = (byte)((sum + count / 2) / count);
        }
        return new(width, height, soft);
    }
}
