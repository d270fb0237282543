using Parlour.Game.Economy;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>
/// The player's post, as it stands in the record. What is taken goes out of the record in the same save that pays for it, so nothing can be
/// lost or come twice.
/// </summary>
public sealed partial class MailManager : Singleton<MailManager>
{
    static SocialData Post => SaveManager.playerData.socialData;

    /// <summary>The inbox, newest first: all lives in one row, all requests in one, and everything else by itself.</summary>
    public IReadOnlyList<IReadOnlyList<Mail>> Mails { get; private set; } = [];

    /// <summary>Rows came, went or were read.</summary>
    public Signal MailListChanged { get; } = new();

    /// <summary>Lives from friends that wait to be taken.</summary>
    public int ReceivedLives => Mails.SelectMany(row => row).Count(m => m.type == MailType.SEND_LIVES);

    public int Unread => Mails.SelectMany(row => row).Count(m => !m.readStatus);

    protected override void Created() => UpdateList();

    /// <summary>Looks for letters that are due, and shows what the record holds now.</summary>
    public void Deliver()
    {
        if (Letters.Instance.Deliver()) SaveManager.SaveGame();
        UpdateList();
    }

    public void UpdateList()
    {
        Mails = [.. Of(Post.adminMails, MailLocation.ADMIN).Concat(Of(Post.userMails, MailLocation.USER))
            .OrderByDescending(m => m.date)
            .GroupBy(m => m.type is MailType.ASK_LIVES or MailType.SEND_LIVES ? (m.type, MailLocation.USER, "") : (m.type, m.mailLocation, m.id))
            .Select(row => row.ToList())];
        MailListChanged.Raise();
    }

    static IEnumerable<Mail> Of(Dictionary<string, Mail> mails, MailLocation location)
    {
        foreach (var (id, mail) in mails)
        {
            // A server may leave out what it likes.
            if (mail == null) continue;
            (mail.id, mail.mailLocation) = (id, location);
            yield return mail;
        }
    }

    public void Read(Mail mail)
    {
        if (mail.readStatus) return;
        mail.readStatus = true;
        SaveManager.SaveGame();
        MailListChanged.Raise();
    }

    /// <summary>Takes lives out of the post. False if there is no room for any.</summary>
    public bool Collect(IReadOnlyList<Mail> lives)
    {
        if (LifeManager.Instance.IsFull) return false;
        var taken = lives.Count(Remove);
        LifeManager.Instance.AddLives(taken);
        SaveManager.SaveGame();
        UpdateList();
        WrapperClass.LogEvent("Receive Lives");
        return taken > 0;
    }

    /// <summary>Takes a present out of the post; it flies from its pictures, or is shown by itself if it is too much for a row. False if it is gone already.</summary>
    public bool Accept(Mail present, IReadOnlyList<SceneObject> pictures)
    {
        if (!Remove(present)) return false;
        var rewards = Present(present);
        if (rewards.Count > PresentRow.Most) Core.windowManager.ShowWindow("Decor/WClaimGift", new WClaimGiftData { items = present.items });
        else Utilities.AddRegular(rewards, pictures);
        SaveManager.SaveGame();
        UpdateList();
        return true;
    }

    /// <summary>What a present holds. What isn't a reward at all is left out.</summary>
    public static IReadOnlyList<RegularData> Present(Mail mail) => Rewards(mail.items);

    internal static IReadOnlyList<RegularData> Rewards(IReadOnlyList<string>? items)
    {
        var rewards = new List<string>();
        foreach (var item in items ?? [])
        {
            try
            {
                if (item != null && Utilities.ParseRegular(item) is [{ amount: > 0 }]) rewards.Add(item);
            }
            catch (Exception e) when (e is FormatException or OverflowException) { GameApp.Current.Log.Warn($"A present holds what is no reward: {e.Message}"); }
        }
        return Utilities.ParseRegular(rewards);
    }

    static bool Remove(Mail mail)
    {
        var (from, id) = (mail.mailLocation == MailLocation.ADMIN ? Post.adminMails : Post.userMails, mail.id ?? "");
        if (!from.Remove(id)) return false;
        // A server that hasn't heard of it yet would send it again.
        if (mail.type != MailType.MESSAGE) Instance.taken.Add(id);
        if (mail.type == MailType.GIFT) Post.receivedAdminMails[id] = 1;
        return true;
    }
}
