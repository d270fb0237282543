namespace Parlour.Game.Board;

public enum Direction { Right, Left, Top, Bottom }

/// <summary>The bombs that a piece can carry.</summary>
public enum Booster { Battery, Bomb, HorizontalRocket, VerticalRocket, Random }

/// <summary>A named value of a design. Each kind of piece reads the names that it knows; one that isn't given reads as its default.</summary>
public sealed partial class LevelParameter(string name)
{
    public readonly string name = name;
    public float Float;
    public ItemColor ItemColor = ItemColor.Unknown;
    public Direction Direction;
    public Booster Booster = Booster.Random;
    public int2 Coordinate;
    public string Text = "";

    public int Int { get => (int)MathF.Round(Float); set => Float = value; }
    public bool Bool { get => Float == 1; set => Float = value ? 1 : 0; }

    public LevelParameter Clone() => (LevelParameter)MemberwiseClone();
}

static class LevelParameters
{
    public static LevelParameter FindOrAdd(this List<LevelParameter> all, string name)
    {
        var found = all.Find(p => p.name == name);
        if (found == null) all.Add(found = new(name));
        return found;
    }

    public static bool Has(this List<LevelParameter> all, string name) => all.Exists(p => p.name == name);
    public static List<LevelParameter> Copy(this List<LevelParameter> all) => all.ConvertAll(p => p.Clone());
}
