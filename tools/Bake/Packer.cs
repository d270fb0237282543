/*
 * Finds places for rectangles on a page of fixed size, without turning them. The free space is a
 * list of boxes that may overlap. TryPlace picks the tightest and puts the rectangle at its X and
 * Y; Take then cuts that area out of every free box it meets, so no later rectangle can cover it.
 */
namespace Parlour.Bake;

/// <summary>Puts rectangles on one page. Keeps every largest free rectangle and takes the one whose shorter side fits closest.</summary>
sealed class Packer(int width, int height)
{
    readonly List<Box> free = [new(0, 0, width, height)];

    /// <summary>How much of the page is in use.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    public bool TryPlace(int w, int h, out int x, out int y)
    {
        var best = new Box();
        var (bestShort, bestLong) = (int.MaxValue, int.MaxValue);
        foreach (var f in free)
        {
            if (f.W < w || f.H < h) continue;
            var (shorter, longer) = (Math.Min(f.W - w, f.H - h), Math.Max(f.W - w, f.H - h));
            // After 30 x 20 on a 100 x 100 page, a 40 x 30 leaves (30, 70) over in the right box
            // and (50, 60) in the lower one, so the right one wins; on a tie the earlier box
            // stays.
            if ((shorter, longer).CompareTo((bestShort, bestLong)) < 0) (best, bestShort, bestLong) = (f, shorter, longer);
        }
        (x, y) = (best.X, best.Y);
        if (bestShort == int.MaxValue) return false;
        Take(new(x, y, w, h));
        return true;
    }

    void Take(Box used)
    {
        (Width, Height) = (Math.Max(Width, used.Right), Math.Max(Height, used.Bottom));
        var cut = free.Where(f => f.Meets(used)).ToList();
        free.RemoveAll(f => f.Meets(used));
        foreach (var f in cut)
        {
            if (used.X > f.X) free.Add(f with { W = used.X - f.X });
            if (used.Right < f.Right) free.Add(new(used.Right, f.Y, f.Right - used.Right, f.H));
            if (used.Y > f.Y) free.Add(f with { H = used.Y - f.Y });
            if (used.Bottom < f.Bottom) free.Add(new(f.X, used.Bottom, f.W, f.Bottom - used.Bottom));
        }
        // A box is dropped as soon as another holds it, so of two equal ones the other stays.
        for (var i = free.Count - 1; i >= 0; i--)
            if (free.Where((f, j) => j != i && f.Holds(free[i])).Any()) free.RemoveAt(i);
    }

    readonly record struct Box(int X, int Y, int W, int H)
    {
        public int Right => X + W;
        public int Bottom => Y + H;
        public bool Meets(Box o) => X < o.Right && o.X < Right && Y < o.Bottom && o.Y < Bottom;
        public bool Holds(Box o) => X <= o.X && Y <= o.Y && Right >= o.Right && Bottom >= o.Bottom;
    }
}
