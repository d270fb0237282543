using System.Globalization;

namespace Parlour.Game.Economy;

/// <summary>
/// A line of a table: its cells by column. What can't be read as wanted counts as nothing and is logged, and the line is kept.
/// </summary>
public sealed class DataRow(IReadOnlyList<string> columns, IReadOnlyList<string> cells)
{
    const StringSplitOptions Pieces = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;

    /// <summary>The number of columns.</summary>
    public int Length => columns.Count;

    /// <summary>The cell of a column; empty for one that doesn't exist.</summary>
    public string this[int column] => cells.ElementAtOrDefault(column)?.Trim() ?? "";

    public string this[string column]
    {
        get
        {
            for (var i = 0; i < columns.Count; i++) if (columns[i] == column) return this[i];
            return "";
        }
    }

    public int Int(string column) => ToInt(column, this[column]);

    public float Float(string column)
        => float.TryParse(this[column], NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : Fail<float>(column, this[column], "float");

    public bool Bool(string column) => bool.TryParse(this[column], out var yes) ? yes : Fail<bool>(column, this[column], "bool");

    /// <summary>Texts that strokes separate.</summary>
    public IReadOnlyList<string> Texts(string column) => this[column].Split('|', Pieces);

    /// <summary>Numbers that commas separate.</summary>
    public IReadOnlyList<int> Ints(string column) => [.. this[column].Split(',', Pieces).Select(piece => ToInt(column, piece))];

    static int ToInt(string column, string text)
        => int.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : Fail<int>(column, text, "int");

    static T? Fail<T>(string column, string text, string wanted)
    {
        GameApp.Current.Log.Error($"Failed To Convert _{column} string: {text} to {wanted}");
        return default;
    }

    public override string ToString() => string.Concat(columns.Select((column, i) => $"{{{column} : {this[i]}}} "));
}
