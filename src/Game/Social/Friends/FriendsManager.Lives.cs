using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

// What needs a server: the list itself, and lives that friends ask for and send.
public sealed partial class FriendsManager
{
    /// <summary>Lives that may wait in the post before friends are asked for more.</summary>
    public const int MostLivesWaiting = 5;

    static DateTime Now => TimeManager.Now;

    /// <summary>Fetches the friends, if there is a server; answers when they are there or can't be had.</summary>
    public void Init(Action<bool> done) => FirebaseManager.FetchFriends().Then(reply =>
    {
        if (reply.Value is { } sent) TakeIn(sent);
        UpdateFriendList();
        done(reply.Error == null);
    });

    static void TakeIn(Dictionary<string, Friend> sent)
    {
        foreach (var gone in Saved.Keys.Except(sent.Keys).ToList()) Saved.Remove(gone);
        foreach (var (id, friend) in sent)
        {
            if (friend == null) continue;
            // What happened here may not have reached the server yet.
            if (Saved.GetValueOrDefault(id) is { } known)
            {
                friend.hasClaimedReferralReward |= known.hasClaimedReferralReward;
                friend.lastAskLives = Math.Max(friend.lastAskLives, known.lastAskLives);
            }
            Saved[id] = friend;
        }
        SaveManager.SaveGame();
    }

    /// <summary>How long until this friend can be asked again; nothing or less if now.</summary>
    public static TimeSpan UntilAsk(Friend friend)
    {
        var wait = Settings.cheatActivate ? TimeSpan.FromMinutes(1) : TimeSpan.FromDays(1);
        var since = Now - DateOf(friend.lastAskLives);
        // One that lies ahead is a clock that was wrong.
        return since < TimeSpan.Zero ? TimeSpan.Zero : wait - since;
    }

    public static bool CanAskLives(Friend friend) => UntilAsk(friend) <= TimeSpan.Zero;

    // Anything may stand in a record, also what is no date.
    static DateTime DateOf(long milliseconds)
        => milliseconds is > 0 and < 253_402_300_800_000 ? Utilities.UnixTimeStampToDateTime(milliseconds) : Utilities.TimeStampMinValue;

    /// <summary>Asks friends for a life each. The wait of those who were reached begins.</summary>
    public Reply<bool> AskLives(IReadOnlyList<Friend> friends) => Reply.WhenAll([.. friends.Select(friend => Send(friend.id!, MailType.ASK_LIVES).Then(reply =>
    {
        if (reply.Error != null) return;
        // A newer record of the same friend may have come meanwhile.
        (Saved.GetValueOrDefault(friend.id!) ?? friend).lastAskLives = Utilities.ToUnixTimeStamp(Now);
        SaveManager.SaveGame();
        FriendListChanged.Raise();
    }))]);

    public static Reply<bool> SendLife(string id) => Send(id, MailType.SEND_LIVES);

    static Reply<bool> Send(string id, MailType type) => FirebaseManager.SendAskLives(id, new()
    {
        sender = SaveManager.playerData.publicData.playerName,
        facebookID = SaveManager.playerData.publicData.facebookId,
        type = type,
        date = Utilities.ToUnixTimeStamp(Now),
    });
}
