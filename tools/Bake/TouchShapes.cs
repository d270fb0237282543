using System.Globalization;

namespace Parlour.Bake;

/// <summary>
/// Writes the shapes of sprites that answer to presses only where they show: a coarse grid of bits for each, from the upper left. Nobody aims at
/// the rods of a chair or at a thin pole, so narrow gaps are filled, and a margin runs around.
/// </summary>
static class TouchShapes
{
    /// <summary>Cells: gaps up to twice as wide belong to the thing; through wider ones the player sees, and presses, what stands behind.</summary>
    const int Fills = 4;

    const int Cell = 8, Margin = 1;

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
        // What grows beyond the drawing has to come back from there.
        const int around = Fills + Margin;
        var shape = new bool[across + 2 * around, down + 2 * around];
        for (var y = 0; y < pixels.Height; y++)
            for (var x = 0; x < pixels.Width; x++)
                if (pixels.Data[y * pixels.Width + x] >> 24 >= 100)
                    shape[(int)((x + pixels.Left + .5f) / sprite.Scale / Cell) + around, (int)((y + pixels.Top + .5f) / sprite.Scale / Cell) + around] = true;
        shape = Grown(Grown(shape, true, Fills + Margin), false, Fills);
        var bits = new byte[(across * down + 7) / 8];
        for (var i = 0; i < across * down; i++)
            if (shape[i % across + around, i / across + around]) bits[i / 8] |= (byte)(1 << i % 8);
        return string.Create(CultureInfo.InvariantCulture, $"{sprite.Name}\t{across}\t{Convert.ToBase64String(bits)}\n");
    }

    /// <summary>What is covered, or what is free, spreads in all directions.</summary>
    static bool[,] Grown(bool[,] from, bool what, int by)
    {
        var to = (bool[,])from.Clone();
        for (var x = 0; x < from.GetLength(0); x++)
            for (var y = 0; y < from.GetLength(1); y++)
                if (from[x, y] == what) Stamp(to, x, y, what, by);
        return to;
    }

    static void Stamp(bool[,] to, int x, int y, bool what, int radius)
    {
        for (var i = Math.Max(0, x - radius); i <= Math.Min(to.GetLength(0) - 1, x + radius); i++)
            for (var j = Math.Max(0, y - radius); j <= Math.Min(to.GetLength(1) - 1, y + radius); j++)
                if ((i - x) * (i - x) + (j - y) * (j - y) <= radius * radius) to[i, j] = what;
    }
}
