using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Support;

/// <summary>Friends and post for a saved player; dates count back from the usual start of tests.</summary>
public static class Acquaintances
{
    static readonly DateTime Now = new(2026, 3, 14, 10, 0, 0);

    static long Ago(double days) => Utilities.ToUnixTimeStamp(Now.AddDays(-days));

    /// <summary>Lives or requests, one from each.</summary>
    public static void Write(this PlayerData player, MailType type, params string[] senders)
    {
        for (var i = 0; i < senders.Length; i++)
            player.socialData.userMails[$"{type} {senders[i]}"] = new() { senderID = senders[i].ToLowerInvariant(), sender = senders[i], type = type, date = Ago(2 + i * .01) };
    }

    public static Friend Befriend(this PlayerData player, string name, double daysAgo, int level = 20, Action<Friend>? change = null)
    {
        var friend = new Friend { name = name, friendSince = Ago(daysAgo), level = FormattableString.Invariant($"{level}") };
        change?.Invoke(friend);
        return player.socialData.friends[name.ToLowerInvariant()] = friend;
    }
}
