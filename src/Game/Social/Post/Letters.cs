using Parlour.Game.Economy;
using Parlour.Game.Player;

namespace Parlour.Game.Social;

/// <summary>A letter from the house, for whoever has reached a level.</summary>
public sealed record Letter(string Id, int Level, string Sender, string Picture, string Title, string Words, IReadOnlyList<string> Present);

/// <summary>Post that the game itself brings. Each letter comes once.</summary>
public sealed class Letters
{
    const string Mark = "letter_";

    readonly Lazy<IReadOnlyList<Letter>> all = new(() => DataTable<Letter>.Load("events/letters.tsv", row =>
        new(Mark + row["id"], row.Int("level"), row["sender"], row["picture"], row["title"], row["words"], row.Texts("present"))).Rows);

    public static Letters Instance => GameApp.Current.Single<Letters>();

    /// <summary>Who wrote a letter, as a picture; null for other post.</summary>
    public string? PictureOf(Mail mail) => mail.mailLocation == MailLocation.ADMIN ? all.Value.FirstOrDefault(l => l.Id == mail.id)?.Picture : null;

    /// <summary>Puts those that are due into the record; true if there are any.</summary>
    internal bool Deliver()
    {
        var data = SaveManager.playerData;
        var due = all.Value.Where(l => data.publicData.currentLevelPlayed + 1 >= l.Level && !data.socialData.receivedAdminMails.ContainsKey(l.Id)).ToList();
        var now = Utilities.ToUnixTimeStamp(TimeManager.Now);
        for (var i = 0; i < due.Count; i++)
        {
            // Those that come together keep their order.
            data.socialData.adminMails[due[i].Id] = Write(due[i], now + i);
            data.socialData.receivedAdminMails[due[i].Id] = 1;
        }
        return due.Count > 0;
    }

    static Mail Write(Letter letter, long date) => new()
    {
        sender = letter.Sender,
        items = [.. letter.Present],
        type = letter.Present.Count > 0 ? MailType.GIFT : MailType.MESSAGE,
        titleLocalizeKey = letter.Title,
        messageLocalizeKey = letter.Words,
        date = date,
    };
}
