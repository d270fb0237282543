using System.Collections;
using System.Text.Json;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The switchboard that timed events ask before they run. Without a readable file all of them stay off.</summary>
public sealed class RemoteEventManager : Singleton<RemoteEventManager>
{
    public const string File = "events/switchboard.json";

    public bool initialized => remoteEventData != null;

    public RemoteEventData? remoteEventData { get; private set; }

    protected override void Created() => Core.Instance.LoadEvents = Load;

    IEnumerator Load()
    {
        var file = Path.Combine(App.Options.ContentFolder, File);
        var text = System.IO.File.ReadAllTextAsync(file);
        yield return text;
        if (text.IsCompletedSuccessfully) AssignRemoteEventData(text.Result);
        else App.Log.Error($"{File} can't be read", text.Exception);
    }

    /// <summary>Takes in a switchboard; one that can't be read leaves the one before.</summary>
    public void AssignRemoteEventData(string text)
    {
        try { remoteEventData = JsonSerializer.Deserialize(text, RemoteEventJson.Default.RemoteEventData) ?? remoteEventData; }
        catch (JsonException e) { App.Log.Error($"{File} is damaged", e); }
    }
}
