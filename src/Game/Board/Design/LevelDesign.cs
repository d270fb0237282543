namespace Parlour.Game.Board;

/// <summary>What a level is like at its start. A running level works on a copy.</summary>
public sealed class LevelDesign
{
    /// <summary>Bounds of a side of the field.</summary>
    public const int minSize = 4, maxSize = 12, maxDeepHeight = 50;

    public ContentTemplate? type;
    public ContentTemplate? bonus;
    public int number;

    /// <summary>The design is taller than what shows of it at once.</summary>
    public bool deep;
    public int deepHeight = 12;

    public int colorCount = 4;
    public int firstStarScore = 100, secondStarScore = 200, thirdStarScore = 300;
    public int movesCount = 30;
    public int2 fieldSize = new(5, 5);
    public string? path;

    public List<LevelParameter> parameters = [];
    public List<LevelGoalInfo> goals = [];
    public List<LevelExtensionInfo> extensions = [];
    public List<SlotSettings> slots = [];

    public int width { get => fieldSize.x; set => fieldSize = new(value, fieldSize.y); }
    public int height { get => fieldSize.y; set => fieldSize = new(fieldSize.x, value); }

    /// <summary>What shows at once.</summary>
    public area activeArea => new(int2.zero, fieldSize);

    /// <summary>All of it.</summary>
    public area area => new(int2.zero, new(width, deep ? deepHeight : height));

    public LevelParameter this[string name] => parameters.FindOrAdd(name);

    public LevelDesign Clone()
    {
        var copy = (LevelDesign)MemberwiseClone();
        copy.slots = slots.ConvertAll(s => s.Clone());
        copy.extensions = extensions.ConvertAll(e => e.Clone());
        copy.goals = goals.ConvertAll(g => g.Clone());
        return copy;
    }
}
