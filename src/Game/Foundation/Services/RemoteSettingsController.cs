namespace Parlour.Game.Foundation;

/// <summary>Texts by which the publisher can change a build that is out already. Without a server every caller's default holds.</summary>
public sealed class RemoteSettingsController : Singleton<RemoteSettingsController>
{
    IReadOnlyDictionary<string, string> texts = new Dictionary<string, string>();

    /// <summary>New texts have come.</summary>
    public Signal Updated { get; } = new();

    /// <summary>They have come at least once in this run.</summary>
    public bool settingsFetched { get; private set; }

    public static string GetStringValue(string key, string defaultValue) => Instance.texts.GetValueOrDefault(key, defaultValue);

    /// <summary>Takes in all texts that a server sent, in place of those before.</summary>
    public void Take(IReadOnlyDictionary<string, string> all)
    {
        texts = all;
        settingsFetched = true;
        Updated.Raise();
    }
}
