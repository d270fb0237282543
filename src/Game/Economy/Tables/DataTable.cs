using System.Diagnostics.CodeAnalysis;

namespace Parlour.Game.Economy;

/// <summary>
/// A fixed table of the game, such as what the shop sells. It is written as text: a first line with the names of the columns, tabs between
/// the cells, and the first column names the row. Nothing changes it afterwards.
/// </summary>
public sealed class DataTable<T>
{
    readonly Dictionary<string, T> byName = [];

    /// <param name="text">The table as it is written.</param>
    /// <param name="make">Reads one row.</param>
    public DataTable(string text, Func<DataRow, T> make)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.TrimEnd('\r').Split('\t')).ToList();
        var rows = new List<T>();
        var names = new List<string>();
        foreach (var cells in lines.Skip(1))
        {
            var row = new DataRow(lines[0], cells);
            rows.Add(make(row));
            names.Add(row[0]);
            byName[row[0]] = rows[^1];
        }
        (Rows, rowNames) = (rows, names);
    }

    /// <summary>Reads a table of the content, such as "events/advent.tsv". One that can't be read is reported and empty.</summary>
    public static DataTable<T> Load(string file, Func<DataRow, T> make)
    {
        var app = GameApp.Current;
        try { return new(File.ReadAllText(Path.Combine(app.Options.ContentFolder, file)), make); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            app.Log.Error($"{file} can't be read", e);
            return new("", make);
        }
    }

    public IReadOnlyList<string> rowNames { get; }
    public IReadOnlyList<T> Rows { get; }

    /// <summary>The row at a place, counted from 0. False, and a message, when there is none.</summary>
    public bool GetRow(int index, [MaybeNullWhen(false)] out T row)
    {
        var isThere = (uint)index < (uint)Rows.Count;
        row = isThere ? Rows[index] : default;
        if (!isThere) GameApp.Current.Log.Error($"{index} not found: the table has {Rows.Count} rows");
        return isThere;
    }

    /// <summary>The row of a name. False, and a message, when there is none.</summary>
    public bool GetRow(string name, [MaybeNullWhen(false)] out T row)
    {
        if (byName.TryGetValue(name, out row)) return true;
        GameApp.Current.Log.Error($"{name} is not a member of the rowIds enumeration.");
        return false;
    }
}
