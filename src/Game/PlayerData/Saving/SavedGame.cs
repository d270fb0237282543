using Parlour.Engine;

namespace Parlour.Game.Player;

/// <summary>
/// Keeps the player's record for the whole run, and on the disk. Saves are asked for as often as one likes: at most one a frame is
/// made, between two actions, so that all changes of an action are stored together.
/// </summary>
public sealed partial class SavedGame : IDisposable
{
    const string LocalSaveTimeKey = "local_save_time";
    const float Pause = .5f;

    // Scene changes leave calls of this name alone.
    const string Timer = "global";

    readonly GameApp _app = GameApp.Current;
    readonly GameOptions _options = GameApp.Current.Single<GameOptions>();
    readonly RecordTables _tables = GameApp.Current.Single<RecordTables>();
    readonly SaveLock _lock;
    readonly SafeFile _file;
    bool _isWanted;

    public SavedGame()
    {
        _lock = new SaveLock(_options.SavePassword);
        _file = new SafeFile(_app.Options.Files, "playerData.sav", _app.Log.Warn);
    }

    /// <summary>Whether the start-up has finished; saves wait for it. Its owner answers.</summary>
    public Func<bool> IsStarted { get; set; } = () => true;

    /// <summary>Whether a dialogue runs. Saves wait for its end, so that a player who left in between sees it again. Its owner answers.</summary>
    public Func<bool> IsDialogueRunning { get; set; } = () => false;

    /// <summary>After every save that reached the disk, with the record as it was at the start.</summary>
    public event Action<PlayerData>? SavePerformed;

    static string Version => typeof(SavedGame).Assembly.GetName().Version!.ToString(3);

    /// <summary>Asks for a save: as soon as the running action is over, or after a short pause that each such request begins anew.</summary>
    public void SaveGame(bool writeImmediately = true)
    {
        _isWanted = true;
        _app.Delays.Every(this, Timer, writeImmediately ? 0 : Pause, 0, SaveIfPossible);
    }

    void SaveIfPossible()
    {
        if (IsStarted() && !IsDialogueRunning())
            WriteSaveGameToDisk();
    }

    /// <summary>Saves now, whatever runs. False when the disk refused, which was reported; the next save tries again.</summary>
    public bool WriteSaveGameToDisk()
    {
        _app.Delays.Stop(this, Timer);
        playerData.privateData.gameVersion = Version;
        var text = SavedText.CompressAndEncode(RecordJson.Write(playerData));
        _isWanted = !_file.Write(_lock.Lock(text));
        if (_isWanted)
            return false;

        _app.Preferences.SetDate(LocalSaveTimeKey, _options.Clock.GetLocalNow().DateTime);
        _app.Preferences.Flush();
        SavePerformed?.Invoke(playerDataNotReversible);
        return true;
    }

    /// <summary>When this device last saved; 1970 for never.</summary>
    public DateTime GetLocalSaveTime() => _app.Preferences.GetDate(LocalSaveTimeKey) ?? DateTime.UnixEpoch;

    /// <summary>The program ends: what still waits is saved now, even from within a dialogue.</summary>
    public void Dispose()
    {
        if (_isWanted && _record != null)
            WriteSaveGameToDisk();
        _file.Settle();
    }
}
