namespace Parlour.Game.Board;

/// <summary>A slot of a design and what stands in it.</summary>
public sealed class SlotSettings(int2 position)
{
    public SlotSettings(int x, int y) : this(new(x, y)) { }

    public int2 position = position;
    public List<SlotContent> content = [];

    public SlotContent? chip { get => Get(SlotContent.Type.Chip); set => Set(SlotContent.Type.Chip, value); }
    public SlotContent? block { get => Get(SlotContent.Type.Block); set => Set(SlotContent.Type.Block, value); }

    /// <summary>The block, or else the chip.</summary>
    public SlotContent? current => block ?? chip;

    public SlotContent? GetSlotContent(string name) => content.Find(c => c.name == name);
    public bool HasContent(string name) => GetSlotContent(name) != null;

    /// <summary>In a copy the chip comes after the modifiers and the block last; a level makes them in this order.</summary>
    public SlotSettings Clone()
    {
        var copy = new SlotSettings(position) { content = content.ConvertAll(c => c.Clone()) };
        copy.chip = copy.chip;
        copy.block = copy.block;
        return copy;
    }

    SlotContent? Get(SlotContent.Type type)
    {
        foreach (var c in content) if (c.type == type) return c;
        return null;
    }

    void Set(SlotContent.Type type, SlotContent? value)
    {
        content.RemoveAll(c => c.type == type);
        if (value == null) return;
        value.type = type;
        content.Add(value);
    }
}

/// <summary>A content of a slot in a design, by its template's name.</summary>
public sealed class SlotContent(string name, SlotContent.Type type)
{
    public enum Type { Chip, Block, Modifier, Unknown }

    public string name = name;
    public Type type = type;
    public List<LevelParameter> parameters = [];

    public LevelParameter this[string name] => parameters.FindOrAdd(name);
    public bool HasParameter(string name) => parameters.Has(name);
    public SlotContent Clone() => new(name, type) { parameters = parameters.Copy() };

    public static Type GetContentType(ContentTemplate? template) => template?.Sample switch
    {
        IChip => Type.Chip,
        IBlock => Type.Block,
        ISlotModifier => Type.Modifier,
        _ => Type.Unknown,
    };
}
