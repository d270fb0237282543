namespace Parlour.Game.Board;

// Which colours stand for those of the design, and how often they come.
public sealed partial class SessionInfo
{
    /// <summary>The colours of this level, in the order of the design's colours: design colour 0 is entry 0.</summary>
    public IReadOnlyList<ItemColor> colorMask => colors;

    /// <summary>How often new chips take each of them; 1 is normal.</summary>
    public IReadOnlyList<float> colorWeight => weights;

    /// <summary>The colours that the goals want, with their numbers.</summary>
    public Dictionary<ItemColor, int> colorTarget { get; } = [];

    ItemColor[] colors = [];
    float[] weights = [];

    void SetMask()
    {
        colors = ColorsOf(design, level.Options);
        weights = new float[colors.Length];
        Array.Fill(weights, 1);
    }

    /// <summary>The colours that a level will have.</summary>
    public static ItemColor[] ColorsOf(LevelDesign design, LevelOptions options)
    {
        if (options.Colors is { } chosen) return [.. chosen.Take(design.colorCount)];
        var order = ItemColorUtils.physicalColors.Unsort(new URandom(unchecked(options.RunSeed * design.number)));
        if (options.TournamentColor is { } wanted && order.Remove(wanted)) order.Insert(0, wanted);
        return [.. order.Take(Math.Clamp(design.colorCount, 1, order.Count))];
    }

    /// <summary>The counters of a level before it starts, in the colours that it will have.</summary>
    public static IReadOnlyList<GoalItem> GoalsOf(LevelDesign design, LevelOptions options)
    {
        var colors = ColorsOf(design, options);
        return [.. design.goals.SelectMany(g => ((ILevelGoal)g.template.Sample).GetPreview(design, g, colors))];
    }

    /// <summary>The colour of a new chip, by the weights.</summary>
    public ItemColor DrawColor()
    {
        var left = level.Random.NextSingle() * weights.Sum();
        for (var i = 0; i < colors.Length - 1; i++) if ((left -= weights[i]) < 0) return colors[i];
        return colors[^1];
    }

    /// <summary>Any colour of the level.</summary>
    public ItemColor RandomColor() => colors[level.Random.Next(colors.Length)];
}
