namespace Parlour.Game.Board;

/// <summary>A recipe for a bomb, by the group's number of chips and the rows and columns that it reaches over beyond the first.</summary>
public sealed record Combination(string bomb, int minCount = 4, int minVCount = 0, int minHCount = 0)
{
    /// <summary>If set: whether the group must be at least as tall as wide (true), or wider than tall (false).</summary>
    public bool? vert { get; init; }

    /// <summary>How the group's chips show what they will become: the last part of their sprites' names, such as "bomb" for "red_bomb".</summary>
    public string helper { get; init; } = "";

    public bool IsSuitable(IReadOnlyList<Slot> group)
    {
        if (group.Count < minCount) return false;
        int left = int.MaxValue, right = int.MinValue, low = int.MaxValue, high = int.MinValue;
        foreach (var s in group)
        {
            (left, right) = (Math.Min(left, s.x), Math.Max(right, s.x));
            (low, high) = (Math.Min(low, s.y), Math.Max(high, s.y));
        }
        int wide = right - left, tall = high - low;
        return tall >= minVCount && wide >= minHCount && (vert == null || vert == tall >= wide);
    }
}
