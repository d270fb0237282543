namespace Parlour.Engine;

/// <summary>How letters look. Lengths are units; an outline's and a shadow's follow the size unless they are given.</summary>
public sealed record TextStyle(float Size, Color Color)
{
    public string Font { get; init; } = "Roboto-Black";

    /// <summary>Colour at the foot of the letters; the other one is then at their top.</summary>
    public Color? Lower { get; init; }

    /// <summary>Colour of the line around the letters; none without it.</summary>
    public Color? Outline { get; init; }

    /// <summary>How far the outline reaches beyond the letters.</summary>
    public float OutlineWidth { get => field > 0 ? field : MathF.Max(4, Size * .16f) / 2; init; }

    /// <summary>Colour of the shadow below; a third of the outline's where there is one.</summary>
    public Color? Shadow { get => field ?? Outline?.WithAlpha(1 / 3f); init; }

    /// <summary>How far the shadow lies below the letters.</summary>
    public float ShadowDrop { get => field > 0 ? field : MathF.Max(2, Size * .07f); init; }

    /// <summary>From one line to the next, in letter sizes.</summary>
    public float LineSpacing { get; init; } = 1.3f;
}
