namespace Parlour.Bake;

/// <summary>A drawing and what the game must know about it. Sizes are units; the pivot is a share of the whole, from the lower left.</summary>
sealed record Sprite(string Name, string File, string Svg, float Width, float Height)
{
    public string Group { get; init; } = "";

    /// <summary>Stands alone on a page, because it is large and seldom shown together with its neighbours.</summary>
    public bool OwnPage { get; init; }

    /// <summary>Pixels for a unit.</summary>
    public float Scale { get; init; } = 1;

    public float PivotX { get; init; } = .5f;
    public float PivotY { get; init; } = .5f;

    /// <summary>Nine-slice borders: left, top, right, bottom.</summary>
    public float[] Slice { get; init; } = [0, 0, 0, 0];

    /// <summary>Has a grey copy.</summary>
    public bool Grey { get; init; }

    /// <summary>How many times smaller its blurred copy is, which makes it softer; 0 if it has none.</summary>
    public int Soft { get; init; }

    /// <summary>Answers to presses only where it shows.</summary>
    public bool Touch { get; init; }

    /// <summary>Keeps its margins, because the game cuts it at places measured on the whole drawing.</summary>
    public bool Whole { get; init; }
}
