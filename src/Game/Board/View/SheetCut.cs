using System.Numerics;
using System.Text.Json;

namespace Parlour.Game.Board;

/// <summary>How a drawing joins over many cells, such as sand or the board's rim. Lengths count in cells.</summary>
public sealed class SheetCut
{
    // The table names a part by the side of the hole that it borders, so each side finds it under the opposite name.
    static readonly string[] Strips = ["BL", "", "BB", "", "BR", "", "BT", ""];
    static readonly string[] Outer = ["", "oBR", "", "oBL", "", "oTL", "", "oTR"];
    static readonly string[] Inner = ["", "iTL", "", "iTR", "", "iBR", "", "iBL"];
    static readonly string[] Sides = ["Right", "", "Top", "", "Left", "", "Bottom", ""];

    readonly float[] inset = new float[8], thickness = new float[8];
    readonly Dictionary<string, (Vector2 Min, Vector2 Max)> parts = [];

    /// <summary>The same inset and thickness on all sides, and no drawing.</summary>
    public SheetCut(float inset, float thickness)
    {
        Array.Fill(this.inset, inset);
        Array.Fill(this.thickness, thickness);
    }

    internal SheetCut(JsonElement row)
    {
        Edge = row.GetProperty("texture").GetString()!;
        Fill = row.TryGetProperty("fill", out var fill) ? fill.GetString() : null;
        foreach (var side in Utils.straightSides)
        {
            inset[(int)side] = row.GetProperty("offset" + Sides[(int)side]).GetSingle();
            thickness[(int)side] = row.GetProperty("size" + Sides[(int)side]).GetSingle();
        }
        foreach (var name in Strips.Concat(Outer).Concat(Inner).Where(n => n.Length > 0))
        {
            var r = row.GetProperty(name).EnumerateArray().Select(v => v.GetSingle()).ToArray();
            parts[name] = (new(r[0], r[1]), new(r[0] + r[2], r[1] + r[3]));
        }
    }

    /// <summary>Name of the picture with all strips and corners.</summary>
    public string Edge { get; } = "";

    /// <summary>Name of the picture that tiles the inside; null if only the outline is drawn.</summary>
    public string? Fill { get; }

    public bool IsInset => inset.Any(i => i > 0);

    /// <summary>How far the outline lies inside the cells on a straight side.</summary>
    public float Inset(Side side) => inset[(int)side];

    /// <summary>How wide the border is on a straight side; 0 for none.</summary>
    public float Thickness(Side side) => thickness[(int)side];

    /// <summary>Where a piece of the border lies in the picture, 0 to 1 from the lower left.</summary>
    internal (Vector2 Min, Vector2 Max) PlaceOf(SheetPart part, Side side)
        => parts[(part == SheetPart.Strip ? Strips : part == SheetPart.Outer ? Outer : Inner)[(int)side]];
}

/// <summary>All sheets by name.</summary>
public sealed class SheetCuts
{
    readonly Dictionary<string, SheetCut> cuts = [];

    public SheetCuts()
    {
        var file = Path.Combine(GameApp.Current.Options.ContentFolder, "art", "slot_renderers.json");
        using var table = JsonDocument.Parse(File.ReadAllBytes(file));
        foreach (var row in table.RootElement.EnumerateObject()) cuts[row.Name] = new(row.Value);
    }

    public SheetCut this[string name] => cuts[name];
}
