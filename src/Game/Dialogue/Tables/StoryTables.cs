using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>The story's own tables, and what its later parts bring in a bundle.</summary>
static class StoryTables
{
    public static void Register(DataResources tables)
    {
        tables.Readers["dialogue_data"] = (_, text) => DialogueData.Instance.ReadExtension(text);
        tables.Readers["dialogue_event_data"] = (_, text) => DialogueEventData.Instance.ReadExtension(text);
        tables.Readers["dialogue_detail_data"] = (_, text) => DialogueEventData.Instance.ReadRooms(text);
        tables.Tables.Add(DialogueData.Instance.Load);
        tables.Tables.Add(DialogueEventData.Instance.Load);
    }
}
