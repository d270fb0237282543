using System.Text.Json.Nodes;

namespace Parlour.Game.Player;

/// <summary>
/// The game's one door to an online copy of the player's record and to what other players see. Behind it stands an <see cref="ICloud"/>; the
/// one that ships has no server, is never online and answers within the call.
/// </summary>
public static partial class FirebaseManager
{
    static Run Current => GameApp.Current.Single<Run>();

    /// <summary>Who answers.</summary>
    public static ICloud Cloud { get => Current.Cloud; set => Current.Cloud = value; }

    public static bool IsInitialized => IsOnline;
    public static bool IsOnline => Cloud.IsOnline;
    public static bool IsAuthLoggedIn => false;

    /// <summary>The connection is being looked into; whoever needs it waits.</summary>
    public static bool IsCheckingDependency => Cloud.IsChecking;

    /// <summary>
    /// It is settled whether the record here or the online one counts. Nothing of the record is sent before that, or an old one could replace
    /// a newer one.
    /// </summary>
    public static bool IsRecordAgreed { get => Current.IsRecordAgreed; set => Current.IsRecordAgreed = value; }

    /// <summary>The player's invitation link, empty until there is one.</summary>
    public static string inviteURL { get => Current.InviteURL; set => Current.InviteURL = value; }

    /// <summary>Ends a wait for an answer that may never come. Runs in real time and answers an id for <see cref="RemoveTimeout"/>.</summary>
    public static string SetTimeout(float seconds, Action? action)
    {
        var id = Guid.NewGuid().ToString();
        var timeOuts = Current.TimeOuts;
        timeOuts[id] = GameApp.Current.Delays.After(timeOuts, seconds, () =>
        {
            timeOuts.Remove(id);
            action?.Invoke();
        }, realTime: true).Surviving();
        return id;
    }

    /// <summary>Ids that are over or unknown are all right.</summary>
    public static void RemoveTimeout(string? id)
    {
        if (id != null && Current.TimeOuts.Remove(id, out var timeOut)) timeOut.Stop();
    }

    public static void ClearTimeout()
    {
        foreach (var timeOut in Current.TimeOuts.Values) timeOut.Stop();
        Current.TimeOuts.Clear();
    }

    /// <summary>Remembers values for parts of the online record, such as "private/e", until there is a connection.</summary>
    public static void AddToPendingMap(IReadOnlyDictionary<string, JsonNode?> data) => Add(SaveManager.playerData.pendingDataToSave, data);

    /// <summary>The same for values that are JSON text already.</summary>
    public static void AddToPendingRawMap(IReadOnlyDictionary<string, string> rawData) => Add(SaveManager.playerData.pendingRawDataToSave, rawData);

    public static void RemoveFromPendingMap(IEnumerable<string> keys) => Remove(SaveManager.playerData.pendingDataToSave, keys);

    public static void RemoveFromPendingRawMap(IEnumerable<string> keys) => Remove(SaveManager.playerData.pendingRawDataToSave, keys);

    public static void ClearPendingData()
    {
        SaveManager.playerData.pendingDataToSave.Clear();
        SaveManager.playerData.pendingRawDataToSave.Clear();
        SaveManager.SaveGame();
    }

    static void Add<T>(Dictionary<string, T> pending, IReadOnlyDictionary<string, T> data)
    {
        foreach (var (key, value) in data) pending[key] = value;
        SaveManager.SaveGame();
    }

    static void Remove<T>(Dictionary<string, T> pending, IEnumerable<string> keys)
    {
        foreach (var key in keys) pending.Remove(key);
        SaveManager.SaveGame();
    }

    /// <summary>What lasts as long as the running game.</summary>
    sealed class Run
    {
        public readonly Dictionary<string, Delay> TimeOuts = [];
        public string InviteURL = "";
        public bool IsRecordAgreed;
        public ICloud Cloud = new NoCloud();
    }
}
