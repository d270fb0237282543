using Parlour.Game.Foundation;

namespace Parlour.Game.Player;

using Answer = Action<AggregateException>;

// What can be asked of the server, and what the game hears without one.
public static partial class FirebaseManager
{
    public static void Init(Action? OnComplete) => OnComplete?.Invoke();

    public static void OnSignedIn() => inviteURL = "";

    /// <summary>Sends the named parts of the record as they are now: one field such as "private/e", or all of "private/".</summary>
    public static void UpdatePlayerData(IEnumerable<string> changed, Answer? OnComplete = null) => OnComplete?.Invoke(NotInitialized);

    public static void UpdatePendingPlayerData(Answer? OnComplete = null) => OnComplete?.Invoke(NotInitialized);

    /// <summary>The three parts of the online record as JSON text.</summary>
    public static void FetchPlayerDataFromServer(Action<string?, string?, string?, AggregateException>? OnComplete) =>
        OnComplete?.Invoke(null, null, null, NotInitialized);

    /// <summary>Whether the online record must replace the one on this device.</summary>
    public static void FetchForceLoadFromFirebase(Action<bool, AggregateException>? OnComplete) => OnComplete?.Invoke(false, NotInitialized);

    public static void FetchLastSavedDatePlayerData(Action<DateTime, AggregateException>? OnComplete) => NoDate(OnComplete);

    public static void FetchLastUpdateFriendList(Action<DateTime, AggregateException>? OnComplete) => NoDate(OnComplete);

    public static void FetchLastUpdateAdminMails(Action<DateTime, AggregateException>? OnComplete) => NoDate(OnComplete);

    public static void FetchLastUpdateMails(Action<DateTime, DateTime, AggregateException>? OnComplete) =>
        OnComplete?.Invoke(Utilities.TimeStampMinValue, Utilities.TimeStampMinValue, NotInitialized);

    public static void FetchReceivedAdminMailData(Action<Dictionary<string, int>?, AggregateException>? OnComplete) => Nothing(OnComplete);

    public static void FetchAdminMailData(Action<Dictionary<string, Mail>?, AggregateException>? OnComplete) => Nothing(OnComplete);

    public static void FetchUserMailData(Action<Dictionary<string, Mail>?, AggregateException>? OnComplete) => Nothing(OnComplete);

    public static void FetchFriends(Action<Dictionary<string, Friend>?, AggregateException>? OnComplete) => Nothing(OnComplete);

    public static void FetchData<T>(string key, Action<T?, AggregateException>? OnComplete) => Nothing(OnComplete);

    public static void FetchAnnouncementData(Action? OnComplete) => OnComplete?.Invoke();

    public static void FetchTeamData(string key, Action? OnComplete) => OnComplete?.Invoke();

    public static void FetchSeasonalData(Action? OnComplete) => OnComplete?.Invoke();

    public static void FetchSeasonalVersion(Action? OnComplete) => OnComplete?.Invoke();

    public static void FetchRemoteEventData(Action? OnComplete) => OnComplete?.Invoke();

    public static void UpdateFriends(string id, Answer? OnComplete = null) => OnComplete?.Invoke(NotInitialized);

    public static void SendAskLives(string id, Mail mail, Answer? OnComplete = null) => OnComplete?.Invoke(NotInitialized);

    public static void ForceUpdateRank(Answer? OnComplete = null) => OnComplete?.Invoke(NotInitialized);

    /// <summary>The player's region code.</summary>
    public static void GetCountry(Action<AggregateException, string?>? OnComplete) => OnComplete?.Invoke(NotInitialized, null);

    /// <summary>A link that invites a friend.</summary>
    public static void GenerateInvitationURI(Action<AggregateException, string?>? OnComplete) => OnComplete?.Invoke(NotInitialized, null);

    /// <summary>A short form of a link; the link itself where there is none.</summary>
    public static void ShortenURL(string longDynamicLink, Action<string>? OnComplete) => OnComplete?.Invoke(longDynamicLink);

    static void Nothing<T>(Action<T?, AggregateException>? answer) => answer?.Invoke(default, NotInitialized);

    static void NoDate(Action<DateTime, AggregateException>? answer) => answer?.Invoke(Utilities.TimeStampMinValue, NotInitialized);
}
