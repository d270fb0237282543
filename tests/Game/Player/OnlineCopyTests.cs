/*
 * Checks how a save to disk is followed by sending the record online through
 * FirebaseManager.Cloud. The Cloud class here stands in for the server: it lists what it is sent
 * and accepts, refuses or delays the answer. Sending needs the player's agreement, covers only
 * entries that differ from what the server has accepted, and keeps to one open request at a time.
 */
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Player;

public class OnlineCopyTests
{
    /// <summary>Takes what is sent, or refuses it.</summary>
    sealed class Cloud : ICloud
    {
        public List<IReadOnlyDictionary<string, string>> Sent { get; } = [];
        public bool Refuses { get; set; }

        /// <summary>Answers later, when the test does.</summary>
        public Reply<bool>? Slow { get; set; }
        public bool IsOnline => true;

        public Reply<T> Ask<T>(string what, IReadOnlyList<object> with, T? otherwise)
        {
            // Listed before the answer is chosen, so refused and delayed requests count as sent
            // too.
            Sent.Add((IReadOnlyDictionary<string, string>)with[0]);
            // The detour through object lets this compile for any T, but the cast succeeds only
            // when T is bool.
            if (Slow != null) return (Reply<T>)(object)Slow;
            return Refuses ? Reply<T>.Failed(new("No"), otherwise) : Reply<T>.Of((T)(object)true);
        }
    }

    [Fact]
    public void After_a_save_only_what_has_changed_is_sent_and_what_was_refused_goes_again()
    {
        using var game = TestGame.Start();
        var cloud = new Cloud();
        FirebaseManager.Cloud = cloud;
        SaveManager.WriteSaveGameToDisk();
        Assert.Empty(cloud.Sent);
        FirebaseManager.IsRecordAgreed = true;
        SaveManager.WriteSaveGameToDisk();
        Assert.Contains("private/e", Assert.Single(cloud.Sent).Keys);
        SaveManager.WriteSaveGameToDisk();
        Assert.Single(cloud.Sent);

        cloud.Refuses = true;
        SaveManager.playerData.privateData.totalCoins = 71;
        SaveManager.WriteSaveGameToDisk();
        cloud.Refuses = false;
        SaveManager.playerData.publicData.playerName = "Ida";
        SaveManager.WriteSaveGameToDisk();
        // The refused coins are not taken as delivered, so the next request carries them again
        // beside the changed name.
        Assert.Equal([new("private/e", "71")], cloud.Sent[1]);
        Assert.Equal(["private/e", "public/a"], cloud.Sent[2].Keys.Order());
    }

    [Fact]
    public void What_is_saved_while_the_server_takes_its_time_follows_by_itself()
    {
        using var game = TestGame.Start();
        var cloud = new Cloud { Slow = new() };
        (FirebaseManager.Cloud, FirebaseManager.IsRecordAgreed) = (cloud, true);
        SaveManager.WriteSaveGameToDisk();
        SaveManager.playerData.privateData.totalCoins = 71;
        SaveManager.WriteSaveGameToDisk();
        Assert.Single(cloud.Sent);
        var answer = cloud.Slow;
        // Cleared before answering, so the follow-up request gets an immediate reply instead of
        // this same object.
        cloud.Slow = null;
        answer.Answer(true);
        game.Seconds(1);
        Assert.Equal("71", cloud.Sent[1]["private/e"]);
        // Nothing has changed since the second request, so more time must not bring a third.
        game.Seconds(5);
        Assert.Equal(2, cloud.Sent.Count);
    }
}
