using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Game.Dialogue;

namespace Parlour.Check;

/// <summary>A row of the story, and where it stands.</summary>
sealed record StoryRow(Line Line, int Number, DialogueDataRow Data);

/// <summary>A conversation or tutorial with its rows.</summary>
sealed record StoryPart(Line Line, DialogueEventDataRow Info, IReadOnlyList<StoryRow> Rows)
{
    public bool IsConversation => Rows.Any(r => r.Data.IsConversation);
    public DialogueSequence Sequence { get; } = new(Info, [.. Rows.Select(r => r.Data)]);
}

/// <summary>The story as people write it. What can't be read is among the faults, and left out.</summary>
sealed class StoryBook
{
    public StoryBook(Assets assets, List<Fault> faults)
    {
        foreach (var folder in Folders(assets)) Read(assets, folder, faults);
    }

    /// <summary>Where its tables stand: the program's own, and those of bundles, whose numbers go on from them.</summary>
    public static IEnumerable<string> Folders(Assets assets) => ["story", .. assets.Bundles("dialogue_data.json")];

    void Read(Assets assets, string folder, List<Fault> faults)
    {
        var next = Rows.Count + 1;
        foreach (var (line, record) in assets.Records(folder + "/dialogue_data.json", faults))
            if (Read<DialogueDataRow>(line, record, faults) is { } row) Rows.Add(new(line, (int?)record["_No"] ?? 0, row));
        for (var i = next - 1; i < Rows.Count; i++)
            if (Rows[i].Number != i + 1) faults.Add(Rows[i].Line.Fault($"this is row {i + 1}, not {Rows[i].Number}"));
        foreach (var (line, record) in assets.Records(folder + "/dialogue_event_data.json", faults))
        {
            if (Read<DialogueEventDataRow>(line, record, faults) is not { } info) continue;
            if (info.Id != Parts.Count) faults.Add(line.Fault($"the number is {Parts.Count}, not {info.Id}"));
            // The game's code names only those that ship with it.
            if (folder == "story" && info.Events != ((DialogueID)Parts.Count).ToString()) faults.Add(line.Fault($"the game knows number {Parts.Count} as {(DialogueID)Parts.Count}"));
            if (info.DialogueStart != next || info.DialogueEnd < next || info.DialogueEnd > Rows.Count) faults.Add(line.Fault($"its rows begin with {next} and end within the {Rows.Count} there are"));
            next = info.DialogueEnd + 1;
            Parts.Add(new(line, info, [.. Rows.Skip(info.DialogueStart - 1).Take(info.DialogueEnd - info.DialogueStart + 1)]));
        }
    }

    public List<StoryRow> Rows { get; } = [];
    public List<StoryPart> Parts { get; } = [];

    static T? Read<T>(Line line, JsonObject record, List<Fault> faults) where T : class
    {
        try { return record.Deserialize<T>(); }
        catch (JsonException e)
        {
            faults.Add(line.Fault($"a field is of a wrong kind: {e.Path}"));
            return null;
        }
    }
}
