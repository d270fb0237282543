using System.Collections;
using System.Text.Json;
using Parlour.Game.Shell;

namespace Parlour.Game.Schedule;

/// <summary>The switchboard that timed events ask before they run. Without a readable file all of them stay off.</summary>
public sealed class RemoteEventManager : Singleton<RemoteEventManager>
{
    public const string File = "events/switchboard.json";

    public bool initialized => remoteEventData != null;

    public RemoteEventData? remoteEventData { get; private set; }

    protected override void Created() => Core.Instance.LoadEvents = Load;

    IEnumerator Load()
    {
        try { AssignRemoteEventData(System.IO.File.ReadAllText(Path.Combine(App.Options.ContentFolder, File))); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { App.Log.Error($"{File} can't be read", e); }
        yield break;
    }

    /// <summary>For testers: of the events that testers can choose, this one runs today, and no other.</summary>
    public void RunToday(string code)
    {
        if (remoteEventData is not { } data) return;
        foreach (var (other, _) in App.Single<TesterSwitches>().All) data.Force(other, other == code);
        data.debug = code;
        Calendar.Instance.Update();
    }

    /// <summary>For makers: an event is off for this run.</summary>
    public void SwitchOff(string code)
    {
        remoteEventData?.Force(code, false);
        Calendar.Instance.Update();
    }

    /// <summary>Takes in a switchboard; one that can't be read leaves the one before.</summary>
    public void AssignRemoteEventData(string text)
    {
        try { remoteEventData = JsonSerializer.Deserialize(text, RemoteEventJson.Default.RemoteEventData) ?? remoteEventData; }
        catch (JsonException e) { App.Log.Error($"{File} is damaged", e); }
    }
}
