using System.Buffers;

namespace Parlour.Game.Player;

/// <summary>
/// Keeps the player's record for the whole run, and on the disk. Saves are asked for as often as one likes: at most one a frame is
/// made, between two actions, so that all changes of an action are stored together.
/// </summary>
public sealed partial class SavedGame : IDisposable
{
    const string LocalSaveTimeKey = "local_save_time";
    const float Pause = .5f, Patience = 5, NextAttempt = 10;

    const string Timer = "save";

    readonly GameApp app = GameApp.Current;
    readonly GameOptions options = GameApp.Current.Single<GameOptions>();
    readonly RecordTables tables = GameApp.Current.Single<RecordTables>();
    readonly SaveLock padlock;
    readonly SafeFile file;
    readonly ArrayBufferWriter<byte> json = new();
    readonly OnlineCopy online = new();
    bool isWanted, isUrgent;
    double? refusedSince;

    public SavedGame()
    {
        padlock = new SaveLock(options.SavePassword);
        file = new SafeFile(app.Options.Files, "playerData.sav", app.Log.Warn);
    }

    /// <summary>Whether the start-up has finished; saves wait for it. Its owner answers.</summary>
    public Func<bool> IsStarted { get; set; } = () => true;

    /// <summary>Whether a dialogue runs. Saves wait for its end, so that a player who left in between sees it again. Its owner answers.</summary>
    public Func<bool> IsDialogueRunning { get; set; } = () => false;

    /// <summary>The disk has taken nothing for a while. The game goes on, and tries again until it can save; the player should know.</summary>
    public bool IsRefused => file.IsBehind && app.Time.RealNow - refusedSince >= Patience;

    /// <summary>After every save that reached the disk, with the record as it was at the start.</summary>
    public event Action<PlayerData>? SavePerformed;

    /// <summary>Asks for a save, which is made as soon as the running action is over. What has changed goes to the online copy, too.</summary>
    public void SaveGame()
    {
        isUrgent = true;
        SaveIn(0);
    }

    /// <summary>Asks for a save after a short pause, which each such request begins anew: for what changes many times a second.</summary>
    public void SaveGameLater()
    {
        if (!isUrgent) SaveIn(Pause);
    }

    void SaveIn(float seconds)
    {
        isWanted = true;
        app.Delays.Every(this, Timer, seconds, 0, SaveIfPossible).Surviving();
    }

    void SaveIfPossible()
    {
        if (IsStarted() && !IsDialogueRunning()) WriteSaveGameToDisk();
    }

    /// <summary>Saves now, whatever runs. False when the disk refused, which was reported; the next save tries again.</summary>
    public bool WriteSaveGameToDisk()
    {
        app.Delays.Stop(this, Timer);
        isUrgent = false;
        playerData.privateData.gameVersion = Utilities.GameVersion;
        if (!file.IsBehind) refusedSince = null; // the background has stored what was refused
        isWanted = !file.Write(padlock.Lock(SavedText.CompressAndEncode(Json(playerData))));
        if (isWanted)
        {
            refusedSince ??= app.Time.RealNow;
            SaveIn(IsRefused ? NextAttempt : Pause);
            return false;
        }

        refusedSince = null;
        app.Preferences.SetDate(LocalSaveTimeKey, options.Clock.GetLocalNow().DateTime);
        online.Update(json.WrittenMemory);
        SavePerformed?.Invoke(playerDataNotReversible);
        return true;
    }

    /// <summary>When this device last saved; 1970 for never.</summary>
    public DateTime GetLocalSaveTime() => app.Preferences.GetDate(LocalSaveTimeKey) ?? Utilities.TimeStampMinValue;

    /// <summary>The program ends: what still waits is saved now, even from within a dialogue.</summary>
    public void Dispose()
    {
        if (isWanted && live != null) WriteSaveGameToDisk();
        file.Close();
    }

    // One buffer for all: a new one of this size for each save would soon stop the game for a clean-up.
    ReadOnlySpan<byte> Json(PlayerData record)
    {
        json.ResetWrittenCount();
        RecordJson.Write(record, json);
        return json.WrittenSpan;
    }
}
