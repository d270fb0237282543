using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.Dialogue;

/// <summary>A table of the story: the rows that ship with the program, and later ones that a bundle brought. Numbers run on through both.</summary>
public abstract class StoryTable<TRow>(string name, JsonTypeInfo<List<TRow>> type)
{
    public IReadOnlyList<TRow> Rows { get; private set; } = [];
    public IReadOnlyList<TRow> ExtensionRows { get; private set; } = [];

    /// <summary>A new list of all rows.</summary>
    public List<TRow> AllRows => [.. Rows, .. ExtensionRows];

    /// <summary>Reads the rows that ship with the program.</summary>
    public IEnumerator Load()
    {
        Rows = Parse(File.ReadAllText(Path.Combine(GameApp.Current.Options.ContentFolder, "story", name + ".json")));
        yield break;
    }

    /// <summary>Takes in a bundle's rows, in the place of those that an earlier one brought.</summary>
    public void ReadExtension(string text) => ExtensionRows = Parse(text);

    List<TRow> Parse(string text) => JsonSerializer.Deserialize(text, type) ?? [];
}

/// <summary>All that is said.</summary>
public sealed class DialogueData() : StoryTable<DialogueDataRow>("dialogue_data", StoryJson.Default.ListDialogueDataRow)
{
    public static DialogueData Instance => GameApp.Current.Single<DialogueData>();
}

/// <summary>All conversations and tutorials, in the order in which one that is due is looked for.</summary>
public sealed class DialogueEventData() : StoryTable<DialogueEventDataRow>("dialogue_event_data", StoryJson.Default.ListDialogueEventDataRow)
{
    public static DialogueEventData Instance => GameApp.Current.Single<DialogueEventData>();

    /// <summary>Whether the story of a later room is there; keys read "room_5".</summary>
    public IReadOnlyDictionary<string, bool> AvailableDialogueRoom { get; private set; } = new Dictionary<string, bool>();

    public void ReadRooms(string text) => AvailableDialogueRoom = JsonSerializer.Deserialize(text, StoryJson.Default.DictionaryStringBoolean) ?? [];
}

// What can only be set at the start would lose its value where a field is missing.
[JsonSerializable(typeof(List<DialogueDataRow>))]
[JsonSerializable(typeof(List<DialogueEventDataRow>))]
[JsonSerializable(typeof(Dictionary<string, bool>))]
sealed partial class StoryJson : JsonSerializerContext;
