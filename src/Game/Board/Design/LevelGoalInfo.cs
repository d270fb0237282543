namespace Parlour.Game.Board;

/// <summary>A goal of a design.</summary>
public sealed class LevelGoalInfo(ContentTemplate template)
{
    public readonly ContentTemplate template = template;
    public List<LevelParameter> parameters = [];

    public LevelParameter this[string name] => parameters.FindOrAdd(name);
    public bool HasParameter(string name) => parameters.Has(name);
    public LevelGoalInfo Clone() => (LevelGoalInfo)MemberwiseClone();
}

/// <summary>Something that reaches over many slots, such as belts or teleports, with its data for the level and for single slots.</summary>
public sealed class LevelExtensionInfo(ContentTemplate template)
{
    public readonly ContentTemplate template = template;
    public List<LevelParameter> levelParameters = [];
    public List<SlotExtension> slotParameters = [];

    public LevelParameter this[string name] => levelParameters.FindOrAdd(name);

    /// <summary>What it has to know of the slot at a cell; null if nothing. The first entry counts.</summary>
    public SlotExtension? GetSlot(int2 coord) => slotParameters.Find(s => s.coord == coord);

    public LevelExtensionInfo Clone() => new(template)
    {
        levelParameters = levelParameters.Copy(),
        slotParameters = slotParameters.ConvertAll(s => s.Clone()),
    };
}

/// <summary>What an extension has to know of one slot.</summary>
public sealed partial class SlotExtension(int2 coord)
{
    public readonly int2 coord = coord;
    public List<LevelParameter> parameters = [];

    public LevelParameter this[string name] => parameters.FindOrAdd(name);
    public bool HasParameter(string name) => parameters.Has(name);
    public SlotExtension Clone() => new(coord) { parameters = parameters.Copy() };
}
