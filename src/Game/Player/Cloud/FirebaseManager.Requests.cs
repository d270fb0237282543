using System.Runtime.CompilerServices;

namespace Parlour.Game.Player;

// What can be asked of the server.
public static partial class FirebaseManager
{
    public static void OnSignedIn() => inviteURL = "";

    /// <summary>Sends parts of the record: JSON texts by names such as "private/e". The record's own <see cref="OnlineCopy"/> does so after each save.</summary>
    public static Reply<bool> UpdatePlayerData(IReadOnlyDictionary<string, string> changed) => Ask(false, [changed]);

    /// <summary>The three parts of the online record as JSON texts.</summary>
    public static Reply<(string Private, string Public, string Social)> FetchPlayerDataFromServer() => Ask<(string, string, string)>();

    /// <summary>Whether the online record must replace the one on this device.</summary>
    public static Reply<bool> FetchForceLoadFromFirebase() => Ask(false);

    public static Reply<DateTime> FetchLastSavedDatePlayerData() => Ask(Utilities.TimeStampMinValue);
    public static Reply<DateTime> FetchLastUpdateFriendList() => Ask(Utilities.TimeStampMinValue);
    public static Reply<DateTime> FetchLastUpdateAdminMails() => Ask(Utilities.TimeStampMinValue);
    public static Reply<(DateTime User, DateTime Admin)> FetchLastUpdateMails() => Ask((Utilities.TimeStampMinValue, Utilities.TimeStampMinValue));

    public static Reply<Dictionary<string, int>> FetchReceivedAdminMailData() => Ask<Dictionary<string, int>>();
    public static Reply<Dictionary<string, Mail>> FetchAdminMailData() => Ask<Dictionary<string, Mail>>();
    public static Reply<Dictionary<string, Mail>> FetchUserMailData() => Ask<Dictionary<string, Mail>>();
    public static Reply<Dictionary<string, Friend>> FetchFriends() => Ask<Dictionary<string, Friend>>();
    public static Reply<bool> UpdateFriends(string id) => Ask(false, [id]);
    public static Reply<bool> SendAskLives(string id, Mail mail) => Ask(false, [id, mail]);

    /// <summary>The player's region code.</summary>
    public static Reply<string> GetCountry() => Ask<string>();

    /// <summary>A link that invites a friend.</summary>
    public static Reply<string> GenerateInvitationURI() => Ask<string>();

    /// <summary>A short form of a link; the link itself where there is none.</summary>
    public static Reply<string> ShortenURL(string longDynamicLink) => Ask(longDynamicLink, [longDynamicLink]);

    static Reply<T> Ask<T>(T? otherwise = default, object[]? with = null, [CallerMemberName] string what = "") => Cloud.Ask(what, with ?? [], otherwise);
}
