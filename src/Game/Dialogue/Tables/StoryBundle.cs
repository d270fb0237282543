using System.Collections;
using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>Later parts of the story come in a bundle. Its place and version are remembered, so that it is there at the next start without the network.</summary>
static class StoryBundle
{
    const string Place = "dialogue", Version = "dialogue_hash";

    public static void Register(DataResources tables)
    {
        tables.Readers["dialogue_data"] = (_, text) => DialogueData.Instance.ReadExtension(text);
        tables.Readers["dialogue_event_data"] = (_, text) => DialogueEventData.Instance.ReadExtension(text);
        tables.Readers["dialogue_detail_data"] = (_, text) => DialogueEventData.Instance.ReadRooms(text);
        tables.Tables.Add(DialogueData.Instance.Load);
        tables.Tables.Add(DialogueEventData.Instance.Load);
        tables.Tables.Add(Load);
    }

    /// <summary>Brings back what an earlier run has fetched.</summary>
    static IEnumerator Load()
    {
        var app = GameApp.Current;
        string place = app.Preferences.GetText(Place), version = app.Preferences.GetText(Version);
        if (!app.Bundles.Has(place, version)) yield break;
        app.Bundles.DropOtherVersions(place, version);
        Bundle? bundle = null;
        yield return app.Bundles.Load(place, version, (_, b) => bundle = b);
        if (bundle != null) DataResources.Instance.LoadBundleData(place, version, bundle);
    }
}
