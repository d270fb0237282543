using System.Globalization;

namespace Parlour.Bake;

/// <summary>Writes the shapes of sprites that answer to presses only where they show: a coarse grid of bits for each, from the upper left.</summary>
static class TouchShapes
{
    const int Cell = 8;

    public static string Write(IReadOnlyList<Sprite> sprites, string[] files, string folder)
    {
        var lines = sprites.Zip(files).Where(s => s.First.Touch).AsParallel().AsOrdered().Select(s => Line(s.First, Pixels.Read(s.Second, true)));
        var table = Path.Combine(folder, "touch.tsv");
        Output.Write(table, $"name\tcells of {Cell} units across\tbits\n" + string.Concat(lines));
        return table;
    }

    static string Line(Sprite sprite, Pixels pixels)
    {
        int across = (int)Math.Ceiling(sprite.Width / Cell), down = (int)Math.Ceiling(sprite.Height / Cell);
        var bits = new byte[(across * down + 7) / 8];
        for (var i = 0; i < across * down; i++)
        {
            float x = (i % across + .5f) * Cell * sprite.Scale, y = (i / across + .5f) * Cell * sprite.Scale;
            if (pixels.At((int)x - pixels.Left, (int)y - pixels.Top) >> 24 >= 100) bits[i / 8] |= (byte)(1 << i % 8);
        }
        return string.Create(CultureInfo.InvariantCulture, $"{sprite.Name}\t{across}\t{Convert.ToBase64String(bits)}\n");
    }
}
