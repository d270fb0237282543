namespace Parlour.Game.Foundation;

#pragma warning disable CS8981 // It stands beside int2 and reads like it.
/// <summary>A rectangle of cells. Its edges belong to it.</summary>
public readonly record struct area(int2 position, int2 size)
#pragma warning restore CS8981
{
    public area() : this(int2.zero, int2.one) { }
    public area(int2 position) : this(position, int2.one) { }

    public int left => position.x;
    public int down => position.y;
    public int right => position.x + size.x - 1;
    public int up => position.y + size.y - 1;
    public int width => size.x;
    public int height => size.y;

    public bool IsItInclude(int2 point) => point.IsItHit(left, down, right, up);

    public bool IsItInclude(area other) => other.left >= left && other.right <= right && other.down >= down && other.up <= up;

    /// <summary>Whether the two share at least one cell.</summary>
    public bool IsItIntersect(area other) => Math.Max(left, other.left) <= Math.Min(right, other.right)
        && Math.Max(down, other.down) <= Math.Min(up, other.up);

    /// <summary>Every cell, column by column from the left, each from below.</summary>
    public IEnumerable<int2> GetPoints()
    {
        for (var x = left; x <= right; x++)
            for (var y = down; y <= up; y++) yield return new int2(x, y);
    }

    public override string ToString() => $"position:{position} size:{size}";
}
