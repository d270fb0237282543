using System.Globalization;
using System.IO.Enumeration;

namespace Parlour.Bake;

/// <summary>A line of a tab separated table, which knows where it stands.</summary>
sealed record Row(string File, int Line, string[] Cells)
{
    public string this[int column] => column < Cells.Length ? Cells[column].Trim() : "";

    public Fault Fault(string what) => new(File, Line, what);

    /// <summary>"a, b, c" as numbers; null when the cell is empty.</summary>
    public float[]? Numbers(int column, int count)
    {
        if (this[column] == "") return null;
        var parts = this[column].Split(',');
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) throw Fault($"'{parts[i].Trim()}' is no number");
        return numbers.Length == count ? numbers : throw Fault($"{count} numbers wanted, not '{this[column]}'");
    }

    /// <summary>Whether the first cell, a pattern with *, fits a name.</summary>
    public bool Fits(string name) => FileSystemName.MatchesSimpleExpression(this[0], name, ignoreCase: false);
}

static class Table
{
    /// <summary>All lines below the heading; empty ones are skipped.</summary>
    public static List<Row> Read(string file) => File.ReadLines(file).Select((text, i) => new Row(file, i + 1, text.Split('\t'))).Skip(1).Where(r => r[0] != "").ToList();
}
