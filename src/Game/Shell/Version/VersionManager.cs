namespace Parlour.Game.Shell;

/// <summary>Which version of the game is the newest; the running one as long as nobody tells another.</summary>
public sealed class VersionManager : Singleton<VersionManager>
{
    public string newestVersion { get; private set; } = Utilities.GameVersion;

    /// <summary>After <see cref="newestVersion"/> was read anew.</summary>
    public Signal OnNewestVersionUpdated { get; } = new();

    /// <summary>The publisher no longer supports this version.</summary>
    public static bool IsTooOld => Version.TryParse(RemoteSettingsController.GetStringValue("min_version", Utilities.GameVersion), out var least) && least > Version.Parse(Utilities.GameVersion);

    protected override void Created()
    {
        RemoteSettingsController.Instance.Updated.Add(OnSettingsUpdated);
        if (RemoteSettingsController.Instance.settingsFetched) OnSettingsUpdated();
    }

    void OnSettingsUpdated()
    {
        newestVersion = RemoteSettingsController.GetStringValue("newest_version_android", Utilities.GameVersion);
        if (Settings.isDebugBuild) App.Log.Info($"Newest version in server: {newestVersion}");
        OnNewestVersionUpdated.Raise();
    }
}
