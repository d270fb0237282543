namespace Parlour.Game.Player;

// How the record comes into the game, and leaves it.
public sealed partial class SavedGame
{
    const int FirstCoins = 55;
    const int FirstLives = 5;

    PlayerData? live;
    byte[] atStart = [];
    Task<PlayerData?>? ahead;

    /// <summary>The live record. Asked for before the start-up has brought one, it is loaded then.</summary>
    public PlayerData playerData
    {
        get
        {
            if (live == null) Init(LoadGame());
            return live!;
        }
    }

    /// <summary>A copy of the record as it was when it came into the game.</summary>
    public PlayerData playerDataNotReversible => RecordJson.Read(atStart);

    /// <summary>What came of the last <see cref="LoadGame"/>; the player should hear of a damaged file.</summary>
    public LoadOutcome LoadOutcome { get; private set; }

    /// <summary>Rooms that the record has an entry for.</summary>
    public int AvailableRoomCount => tables.AvailableRoomCount;

    /// <summary>Begins to read the saved game on another thread, while the window opens. Unlocking it takes many frames.</summary>
    public Task LoadAhead() => ahead = app.Work(() => file.Read(Read));

    /// <summary>The newest saved game that can be read, or null.</summary>
    public PlayerData? LoadGame()
    {
        var record = ahead == null ? file.Read(Read) : ahead.GetAwaiter().GetResult();
        ahead = null;
        LoadOutcome = (record, file.WasDamaged) switch
        {
            (not null, _) when file.WasSetAside => LoadOutcome.Found,
            (null, true) => LoadOutcome.Lost,
            (null, false) => LoadOutcome.None,
            (_, true) => LoadOutcome.Restored,
            _ => LoadOutcome.Loaded,
        };
        return record;
    }

    /// <summary>Makes this the live record; null begins anew.</summary>
    public void Init(PlayerData? record)
    {
        if (record == null && LoadOutcome != LoadOutcome.Lost)
        {
            // Nothing of an earlier player may show through.
            app.Preferences.DeleteAll();
            app.Preferences.Flush();
        }

        // The disk or the computer may be new, and not the player.
        record ??= new PlayerData { privateData = new() { totalCoins = FirstCoins, lives = FirstLives, forceLoadFromFirebase = true } };
        RecordCompletion.Complete(record);
        ModifyLoadedVariables(record);
        live = record;
        atStart = Json(record).ToArray();
    }

    /// <summary>Gives the record an entry for everything that the tables hold by now. True when it grew.</summary>
    public bool ModifyLoadedVariables(PlayerData record) => RecordUpgrade.Upgrade(record, tables, options.Clock.GetUtcNow().UtcDateTime);

    /// <summary>Goes back to the record as it was when it came into the game.</summary>
    public void RevertSaveGame() => live = playerDataNotReversible;

    public bool DoesSaveGameExist() => file.Exists;

    /// <summary>Deletes the saved game and begins anew. False, and nothing changed, when the disk refused.</summary>
    public bool DeleteSaveGame()
    {
        if (!file.Delete()) return false;
        LoadOutcome = LoadOutcome.None;
        Init(null);
        playerData.privateData.forceLoadFromFirebase = false;
        return true;
    }

    PlayerData Read(byte[] file)
    {
        var record = RecordJson.Read(SavedText.DecodeAndUncompress(padlock.Unlock(file)));
        return record.privateData != null ? record : throw new InvalidDataException("The record is incomplete");
    }
}
