/*
 * Plays at random among friends, post and teams and checks nothing itself: the run has to get
 * through. Start prepares a player with friends and letters, then a cloud and a team service that
 * fail now and then. Insists keeps a window open, so that the random presses stay among them.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Social;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Social;

public class SocialMonkeyTests
{
    [Fact]
    public void Random_play_among_friends_and_teams_whose_server_fails_now_and_then() => Monkey.Play(Start, seconds: 900, seeds: 4);

    static TestGame Start()
    {
        var game = FriendTests.InRoom(a =>
        {
            (a.publicData.currentLevelPlayed, a.publicData.facebookId, a.publicData.country, a.privateData.totalCoins, a.privateData.lives) = (60, MemoryTeams.Me, "GB", 9000, 2);
            for (var i = 0; i < 12; i++) a.Befriend($"Friend {i}", i, 40 + i, f => f.isInvited = true);
            a.Write(MailType.SEND_LIVES, "Ben", "Mia");
            a.Write(MailType.ASK_LIVES, "Ida", "Theo", "Noor");
        }, new() { Community = "https://example.org/" });
        // With a fixed seed the same order of questions meets the same failures, about one in
        // three from the cloud and one in four from the teams.
        var random = new Random(7);
        var cloud = new MemoryCloud();
        foreach (var question in new[] { nameof(FirebaseManager.SendAskLives), nameof(FirebaseManager.UpdatePlayerData) })
            cloud.Answers[question] = _ => random.Next(3) == 0 ? new WebRequestError("no") : true;
        FirebaseManager.Cloud = cloud;
        TeamManager.Instance.Service = new MemoryTeams { After = .3f, Fails = () => random.Next(4) == 0 };
        game.App.Scenes.Persistent.AddChild("Insists").Add<Insists>();
        return game;
    }

    /// <summary>Opens one of these windows whenever none is open.</summary>
    sealed class Insists : Component
    {
        int opened;

        protected override void Update()
        {
            // The order is mail, team, team, then again. Without a room the count stands still, as
            // ?. skips the argument too.
            if (Core.windowManager.currentActiveWindow == null) DecorSceneController.Current?.OnButtonClicked(opened++ % 3 == 0 ? "mail" : "team");
        }
    }
}
