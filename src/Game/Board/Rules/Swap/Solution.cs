namespace Parlour.Game.Board;

/// <summary>Cells of one colour that go off together, found through one of them, which stands first.</summary>
public sealed record Solution(ItemColor color, IReadOnlyList<int2> cells)
{
    /// <summary>It holds an upright line of three or more.</summary>
    public bool vertical { get; init; }

    /// <summary>It holds a lying line of three or more.</summary>
    public bool horizontal { get; init; }

    /// <summary>It holds four in a square.</summary>
    public bool square { get; init; }

    public int2 position => cells[0];
    public int count => cells.Count;
}

public enum MatchShape { Horizontal, Vertical, Cross, Square, Any }

/// <summary>A recipe for a bomb, by the shape of a match and its number of cells.</summary>
public sealed record ShapeCombination(string bomb, MatchShape type, int minCount = 4)
{
    public bool IsSuitable(Solution match) => match.count >= minCount && type switch
    {
        MatchShape.Horizontal => match is { horizontal: true, vertical: false },
        MatchShape.Vertical => match is { vertical: true, horizontal: false },
        MatchShape.Cross => match is { vertical: true, horizontal: true },
        MatchShape.Square => match.square,
        _ => true,
    };
}
