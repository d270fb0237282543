namespace Parlour.Game.FreeDecor;

/// <summary>What the shop lists: one kind or all, and of these only what has every value that was asked for.</summary>
public sealed class PieceFilter
{
    public const string All = "all";

    readonly List<string> values = [];

    /// <summary>The chosen kind, or <see cref="All"/>.</summary>
    public string Category { get; set; } = All;

    public IReadOnlyList<string> Values => values;
    public bool IsEmpty => Category == All && values.Count == 0;

    public void Add(string value)
    {
        if (!values.Contains(value)) values.Add(value);
    }

    public void Remove(string value) => values.Remove(value);
    public void Clear() => values.Clear();

    public bool Passes(FreeDecorDataRow row) => (Category == All || row.Category == Category) && values.TrueForAll(ValuesOf(row).Contains);

    /// <summary>What pieces can be asked for, in the order in which the catalogue names it first: "Colour" with "Coral", "Brown" and so on.</summary>
    public static List<(string Name, List<string> Values)> Attributes(IEnumerable<FreeDecorDataRow> rows)
        => [.. rows.SelectMany(r => r.Attribute).Select(Split).GroupBy(a => a.Name).Select(g => (g.Key, g.SelectMany(a => a.Values).Distinct().ToList()))];

    static IEnumerable<string> ValuesOf(FreeDecorDataRow row) => row.Attribute.SelectMany(a => Split(a).Values);

    // One without a colon has a name and nothing to choose.
    static (string Name, string[] Values) Split(string attribute)
    {
        var colon = attribute.IndexOf(':');
        return colon < 0 ? (attribute, []) : (attribute[..colon], attribute[(colon + 1)..].Split(','));
    }
}
