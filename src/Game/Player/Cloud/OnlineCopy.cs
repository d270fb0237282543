using System.Text.Json;

namespace Parlour.Game.Player;

/// <summary>
/// Keeps the online copy of the record up to date: after each save it sends what differs from what was sent last, so nobody has to say what
/// they have changed. What a server refuses, or never hears, goes with the next save.
/// </summary>
sealed class OnlineCopy
{
    static readonly string[] Shared = ["private", "public", "social"];

    readonly Dictionary<string, string> sent = [];
    bool isSending, hasMore;

    /// <param name="record">The saved record as JSON.</param>
    public void Update(ReadOnlyMemory<byte> record)
    {
        hasMore = isSending;
        if (isSending || !FirebaseManager.IsOnline || !FirebaseManager.IsRecordAgreed) return;
        var changed = Parts(record).Where(part => sent.GetValueOrDefault(part.Key) != part.Value).ToDictionary();
        if (changed.Count == 0) return;
        isSending = true;
        FirebaseManager.UpdatePlayerData(changed).Then(reply =>
        {
            isSending = false;
            if (reply.Error != null) return;
            foreach (var (name, value) in changed) sent[name] = value;
            SaveManager.playerData.takenOnlineCopy = null;
            // Nothing else may be saved before the player leaves.
            if (hasMore) SaveManager.SaveGameLater();
        });
    }

    static IEnumerable<KeyValuePair<string, string>> Parts(ReadOnlyMemory<byte> record)
    {
        using var json = JsonDocument.Parse(record);
        foreach (var group in Shared)
            foreach (var part in json.RootElement.GetProperty(group).EnumerateObject()) yield return new($"{group}/{part.Name}", part.Value.GetRawText());
    }
}
