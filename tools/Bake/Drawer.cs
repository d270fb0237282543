using System.Collections.Concurrent;
using System.Globalization;
using System.Runtime.InteropServices;
using SkiaSharp;
using Svg.Skia;

namespace Parlour.Bake;

/// <summary>Draws sprites on all cores, unless the cache has them.</summary>
sealed class Drawer(string art, Cache cache)
{
    readonly FilterLibrary filters = new(Path.Combine(art, "filters.svg"));

    /// <summary>Part of every key: raise it when the same drawing comes out differently.</summary>
    const string Version = "1";

    /// <summary>The cache file of each sprite's pixels, in the order of the list.</summary>
    public string[] Draw(IReadOnlyList<Sprite> sprites, Progress progress)
    {
        var keys = sprites.AsParallel().AsOrdered().Select(Key).ToArray();
        var files = new string[sprites.Count];
        // the costly ones first, so that no core is left with a large picture at the end
        var order = Enumerable.Range(0, files.Length).OrderBy(i => cache.Has(keys[i])).ThenByDescending(i => Cost(sprites[i])).ToList();
        progress.Start("Drawing sprites", order.Count(i => !cache.Has(keys[i])));
        Parallel.ForEach(Partitioner.Create(order, EnumerablePartitionerOptions.NoBuffering), i => files[i] = cache.Get(keys[i], () =>
            {
                var pixels = Draw(sprites[i]).Pack();
                progress.Step();
                return pixels;
            }));
        return files;
    }

    string Key(Sprite s) => Cache.Key([Version, s.Scale.ToString(CultureInfo.InvariantCulture), s.Whole.ToString(), s.Svg, .. filters.UsedBy(s.Svg)]);

    static float Cost(Sprite s) => s.Width * s.Height * s.Scale * s.Scale * (1 + s.Svg.AsSpan().Count("filter="));

    Pixels Draw(Sprite sprite)
    {
        using var bitmap = Paint(sprite);
        return Pixels.Trim(bitmap.Width, bitmap.Height, MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()), sprite.Whole);
    }

    public byte[] Png(Sprite sprite)
    {
        using var bitmap = Paint(sprite);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    SKBitmap Paint(Sprite sprite)
    {
        using var picture = new SKSvg();
        picture.FromSvg(filters.Paste(sprite));
        var box = picture.Picture!.CullRect;
        float width = sprite.Width * sprite.Scale, height = sprite.Height * sprite.Scale;
        var bitmap = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(width - .01f), (int)MathF.Ceiling(height - .01f), SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(width / box.Width, height / box.Height);
            canvas.Translate(-box.Left, -box.Top);
            canvas.DrawPicture(picture.Picture);
        }
        return bitmap;
    }
}
