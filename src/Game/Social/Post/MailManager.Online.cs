using Parlour.Game.Player;

namespace Parlour.Game.Social;

// Post that a server brings, and lives that go back to friends.
public sealed partial class MailManager
{
    const int MostAtOnce = 200;

    readonly HashSet<string> taken = [];

    /// <summary>Fetches the post, if there is a server; answers when it is there or can't be had.</summary>
    public void Init(Action<bool> done)
    {
        FirebaseManager.FetchAdminMailData().Then(makers =>
        {
            TakeIn(makers.Value, Post.adminMails);
            FirebaseManager.FetchUserMailData().Then(friends =>
            {
                TakeIn(friends.Value, Post.userMails);
                Deliver();
                done(makers.Error == null && friends.Error == null);
            });
        });
    }

    void TakeIn(Dictionary<string, Mail>? sent, Dictionary<string, Mail> into)
    {
        var isNew = false;
        foreach (var (id, mail) in (sent ?? []).Where(m => m.Value != null).OrderByDescending(m => m.Value.date).Take(MostAtOnce))
        {
            if (taken.Contains(id) || Post.receivedAdminMails.ContainsKey(id) || !into.TryAdd(id, mail)) continue;
            if (into == Post.adminMails) Post.receivedAdminMails[id] = 1;
            isNew = true;
        }
        if (isNew) SaveManager.SaveGame();
    }

    /// <summary>Sends a life to each who asked. Only the requests that were answered go.</summary>
    public Reply<bool> SendBack(IReadOnlyList<Mail> requests) => Reply.WhenAll([.. requests.Select(request => FriendsManager.SendLife(request.senderID ?? "").Then(reply =>
    {
        if (reply.Error != null || !Remove(request)) return;
        SaveManager.SaveGame();
        UpdateList();
    }))]);
}
