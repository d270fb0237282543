using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Engine;
using Parlour.Game;

namespace Parlour.Check;

/// <summary>A line of a table or list, which knows where it stands.</summary>
public sealed record Line(string File, int Number, string Text)
{
    public string[] Cells { get; } = Text.Split('\t');
    public string this[int column] => column < Cells.Length ? Cells[column].Trim() : "";
    public Fault Fault(string what) => new(File, Number, what);
}

/// <summary>The assets folder, as people write it.</summary>
public sealed class Assets(string folder)
{
    readonly Lazy<HashSet<string>> sprites = new(() => Directory.EnumerateFiles(Path.Combine(folder, "art", "sprites"), "*.svg", SearchOption.AllDirectories).Select(f => Path.GetFileNameWithoutExtension(f)).ToHashSet());

    /// <summary>The assets of the checkout that this program was built in.</summary>
    public static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "assets", "art"))) return Path.Combine(at.FullName, "assets");
        throw new DirectoryNotFoundException("There is no assets folder above " + AppContext.BaseDirectory);
    }

    /// <summary>The game with these assets, for what only its own code can read. It needs nothing that a build makes of them.</summary>
    public GameApp OpenGame(Action<LogEntry>? logged = null) => ParlourGame.Create(new GameOptions { ContentFolder = folder, Logged = logged });

    public bool HasSprite(string name) => sprites.Value.Contains(name);

    /// <summary>Names of the files of a folder that fit a pattern, as the other calls want them.</summary>
    public IEnumerable<string> Files(string under, string pattern, bool deep = false)
        => Directory.EnumerateFiles(Path.Combine(folder, under), pattern, deep ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly)
            .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/')).Order(StringComparer.Ordinal);

    public IEnumerable<string> Folders(string under)
        => !Directory.Exists(Path.Combine(folder, under)) ? [] : Directory.EnumerateDirectories(Path.Combine(folder, under)).Order(StringComparer.Ordinal).Select(f => $"{under}/{Path.GetFileName(f)}");

    /// <summary>The bundles that have a file.</summary>
    public IEnumerable<string> Bundles(string file) => Folders("bundles").Where(b => Has($"{b}/{file}"));
    public bool Has(string file) => File.Exists(Path.Combine(folder, file));
    public string Read(string file) => File.ReadAllText(Path.Combine(folder, file));
    public List<Line> Lines(string file) => [.. File.ReadLines(Path.Combine(folder, file)).Select((text, i) => new Line($"assets/{file}", i + 1, text))];

    /// <summary>The lines of a table without its heading.</summary>
    public IEnumerable<Line> Table(string file) => Lines(file).Skip(1).Where(l => l.Text.Trim().Length > 0);

    /// <summary>The records of a JSON list that has one a line, which is how a fault can name its line.</summary>
    public List<(Line Line, JsonObject Record)> Records(string file, List<Fault> faults)
    {
        var records = new List<(Line, JsonObject)>();
        var lines = Lines(file);
        foreach (var line in lines)
        {
            var text = line.Text.Trim().TrimEnd(',');
            if (text is "" or "[" or "]") continue;
            try { records.Add((line, JsonNode.Parse(text)!.AsObject())); }
            catch (Exception e) when (e is JsonException or InvalidOperationException) { faults.Add(line.Fault($"no record on a line of its own: {e.Message}")); }
        }
        if (lines is [{ Text: "[" }, .., { Text: not "]" } last]) faults.Add(last.Fault("the list breaks off here"));
        return records;
    }

    /// <summary>A JSON file as a whole; null if it can't be read.</summary>
    public JsonNode? Json(string file, List<Fault> faults)
    {
        try { return JsonNode.Parse(Read(file)); }
        catch (JsonException e)
        {
            faults.Add(new($"assets/{file}", 1 + (int)(e.LineNumber ?? 0), e.Message));
            return null;
        }
    }
}
