namespace Parlour.Engine.Desktop;

/// <summary>Grows a shape evenly in all directions, with smooth edges: measures how far each pixel lies outside of it.</summary>
static class Strokes
{
    const float Far = 1e10f;

    public static Coverage Grow(in Coverage shape, float by)
    {
        var room = (int)MathF.Ceiling(by) + 1;
        int width = shape.Width + 2 * room, height = shape.Height + 2 * room, most = Math.Max(width, height);
        var distance = new float[width * height];
        Array.Fill(distance, Far);
        for (var y = 0; y < shape.Height; y++)
            for (var x = 0; x < shape.Width; x++)
            {
                var covered = shape.Pixels[y * shape.Width + x] / 255f;
                // A pixel that is covered in part says how far the edge is from its middle.
                if (covered > 0) distance[(y + room) * width + x + room] = covered >= .5f ? 0 : (.5f - covered) * (.5f - covered);
            }
        float[] line = new float[most], edges = new float[most + 1];
        var nearest = new int[most];
        for (var x = 0; x < width; x++) Spread(distance, x, width, height, line, edges, nearest);
        for (var y = 0; y < height; y++) Spread(distance, y * width, 1, width, line, edges, nearest);
        var pixels = new byte[width * height];
        for (var i = 0; i < pixels.Length; i++) pixels[i] = (byte)(Math.Clamp(by + .5f - MathF.Sqrt(distance[i]), 0, 1) * 255 + .5f);
        return new(pixels, width, height, shape.Left - room, shape.Top - room);
    }

    // Squared distances along one line: the lowest of the parabolas that stand on its points (Felzenszwalb and Huttenlocher).
    static void Spread(float[] all, int start, int step, int count, float[] line, float[] edges, int[] nearest)
    {
        for (var i = 0; i < count; i++) line[i] = all[start + i * step];
        var last = 0;
        (nearest[0], edges[0], edges[1]) = (0, -Far, Far);
        for (var i = 1; i < count; i++)
        {
            float meet;
            while (true)
            {
                var n = nearest[last];
                meet = (line[i] - line[n] + i * i - n * n) / (2 * (i - n));
                if (meet > edges[last] || last == 0) break;
                last--;
            }
            if (meet > edges[last]) last++;
            (nearest[last], edges[last], edges[last + 1]) = (i, meet, Far);
        }
        for (int i = 0, k = 0; i < count; i++)
        {
            while (edges[k + 1] < i) k++;
            var away = i - nearest[k];
            all[start + i * step] = away * away + line[nearest[k]];
        }
    }
}
