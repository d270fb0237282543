namespace Parlour.Game.Player;

/// <summary>
/// The running game's <see cref="SavedGame"/>, for everybody who changes the record: change it in place, then call
/// <see cref="SaveGame"/>. What one action changes is stored together, so a price and what it bought can't be parted.
/// </summary>
public static class SaveManager
{
    public static PlayerData playerData => Game.playerData;

    public static PlayerData playerDataNotReversible => Game.playerDataNotReversible;

    public static int AvailableRoomCount => Game.AvailableRoomCount;

    static SavedGame Game => GameApp.Current.Single<SavedGame>();

    public static event Action<PlayerData> SavePerformed
    {
        add => Game.SavePerformed += value;
        remove => Game.SavePerformed -= value;
    }

    /// <inheritdoc cref="SavedGame.SaveGame"/>
    public static void SaveGame() => Game.SaveGame();

    /// <inheritdoc cref="SavedGame.SaveGameLater"/>
    public static void SaveGameLater() => Game.SaveGameLater();

    /// <inheritdoc cref="SavedGame.WriteSaveGameToDisk"/>
    public static bool WriteSaveGameToDisk() => Game.WriteSaveGameToDisk();

    /// <inheritdoc cref="SavedGame.LoadGame"/>
    public static PlayerData? LoadGame() => Game.LoadGame();

    /// <inheritdoc cref="SavedGame.Init"/>
    public static void Init(PlayerData? record) => Game.Init(record);

    /// <inheritdoc cref="SavedGame.ModifyLoadedVariables"/>
    public static bool ModifyLoadedVariables(PlayerData record) => Game.ModifyLoadedVariables(record);

    /// <inheritdoc cref="SavedGame.RevertSaveGame"/>
    public static void RevertSaveGame() => Game.RevertSaveGame();

    /// <inheritdoc cref="SavedGame.DoesSaveGameExist"/>
    public static bool DoesSaveGameExist() => Game.DoesSaveGameExist();

    /// <inheritdoc cref="SavedGame.DeleteSaveGame"/>
    public static bool DeleteSaveGame() => Game.DeleteSaveGame();

    /// <inheritdoc cref="SavedGame.GetLocalSaveTime"/>
    public static DateTime GetLocalSaveTime() => Game.GetLocalSaveTime();
}
