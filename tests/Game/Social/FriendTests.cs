/*
 * Drives the friends window in a simulated game: a test starts from a save with chosen friends,
 * clicks things by name, lets game time pass and compares the record, the texts on screen or the
 * calls to the cloud. InRoom starts the game, and Enter brings it to the room with no window open;
 * other test classes build on them too. OpenFriends needs that state. Save, managers and cloud are
 * reached through statics, so a game has to run before they are read.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Social;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Social;

public class FriendTests
{
    /// <summary>
    /// Looked up at each use, so after a restart it reads the save that was loaded then.
    /// </summary>
    static PrivateData Record => SaveManager.playerData.privateData;

    internal static TestGame InRoom(Action<PlayerData>? change = null, Addresses? addresses = null)
    {
        var game = TestGame.Start(new() { Save = Players.Ada(change), Addresses = addresses ?? new() });
        Enter(game);
        return game;
    }

    /// <summary>
    /// Also needed after Restart, which leads back to the screen with the play button.
    /// </summary>
    internal static void Enter(TestGame game)
    {
        game.Click("play");
        game.Until(() => DecorSceneController.Current != null && !Core.isLoadingScene);
        game.Seconds(2);
        // Windows may open by themselves on entry. The loop ends only when Escape has closed the
        // last one.
        for (; Core.windowManager.currentActiveWindow != null; game.Seconds(1)) game.Press(Key.Escape);
    }

    static void OpenFriends(TestGame game)
    {
        game.Click("team");
        game.Seconds(1);
        game.Click("friend");
        game.Seconds(1);
    }

    [Fact]
    public void Offline_the_team_window_says_what_is_missing_shows_friends_and_closes_at_once()
    {
        using var game = InRoom(a => { a.Befriend("Mia", 10); a.Befriend("Ben", 90); a.Befriend("<sprite name=gem>", 1); a.socialData.friends["half"] = new(); a.socialData.friends["none"] = null!; });
        game.Click("team");
        game.Seconds(1);
        Assert.Contains("no road leads there yet", game.Text("no server"), StringComparison.Ordinal);
        game.Click("friend");
        // The null entry is left out and the empty one is kept. The others follow by the number
        // given to Befriend, from 90 down to 1.
        Assert.Equal(["half", "ben", "mia", "<sprite name=gem>"], FriendsManager.Instance.Friends.Select(f => f.id));
        Assert.StartsWith("<sprite name=gem> Level 20", game.Text("<sprite name=gem>"), StringComparison.Ordinal);
        game.Press(Key.Escape);
        game.Until(() => Core.windowManager.currentActiveWindow == null, 1);
    }

    /// <summary>
    /// Outer spaces go and a line break becomes a space; emoji and the mark that reverses the
    /// direction of writing are dropped; if nothing is left, a dash stands in. The long word has 34
    /// letters and is cut to 19 and the ellipsis, 20 signs in all.
    /// </summary>
    [Theory]
    [InlineData("  Ada\nB. ", "Ada B.")]
    [InlineData("Zoe\u0308 👩‍🚀❤️", "Zoë")]
    [InlineData("\u202Eevil", "evil")]
    [InlineData("👍🏽", "-")]
    [InlineData("さくら", "さくら")]
    [InlineData("Donaudampfschifffahrtsgesellschaft", "Donaudampfschifffah…")]
    public void A_name_is_shown_as_far_as_it_can_be_read(string name, string shown)
    {
        using var game = InRoom(a => a.Befriend("Ben", 9, change: f => f.name = name));
        OpenFriends(game);
        Assert.StartsWith(shown + " Level", game.Text("ben"), StringComparison.Ordinal);
    }

    /// <summary>
    /// Without a challenge level the limit lies between 48 and 49; with one, level 3 is enough.
    /// </summary>
    [Theory]
    [InlineData(48, 0, false)]
    [InlineData(49, 0, true)]
    [InlineData(3, 1, true)]
    public void A_friend_who_stayed_brings_gems_once(int level, int challenge, bool isPaid)
    {
        using var game = InRoom(a => a.Befriend("Ben", 9, level, f => (f.isInvited, f.challengeLevel) = (true, $"{challenge}")));
        var gems = Record.totalGems + (isPaid ? 30 : 0);
        OpenFriends(game);
        game.DoubleClick("claim");
        // Only who gets nothing is told why, and reads it.
        Assert.Equal((gems, !isPaid), (Record.totalGems, TooltipManager.Instance.IsShowing));
        game.Seconds(1);
        // The claim must be in the save too: the record starts with 3 gems, so a paid friend
        // leaves 33 after the second claim, not 63.
        game.Restart();
        Enter(game);
        OpenFriends(game);
        game.Click("claim");
        Assert.Equal((gems, isPaid), (Record.totalGems, Record.totalGems == 33));
    }

    [Fact]
    public void Ten_friends_bring_gems_once()
    {
        using var game = InRoom(a => { for (var i = 0; i < 10; i++) a.Befriend($"F{i}", i); });
        OpenFriends(game);
        game.Click("friends gems");
        game.Seconds(1);
        Assert.Equal((33, false), (Record.totalGems, game.CanClick("friends gems")));
    }

    [Fact]
    public void The_wait_begins_only_for_friends_who_were_reached()
    {
        using var game = InRoom(a => { a.Befriend("Ben", 9); a.Befriend("Mia", 8); a.Befriend("Ida", 7); a.privateData.lives = 1; });
        game.Click("lives");
        game.Seconds(1);
        game.Click("request");
        game.Seconds(1);
        game.Click("ask");
        game.Seconds(1);
        Assert.Contains("Nobody was asked", game.Text("Message"), StringComparison.Ordinal);
        Assert.Equal(3, FriendsManager.Instance.Friends.Count(FriendsManager.CanAskLives));
        game.Press(Key.Escape);
        game.Seconds(1);
        var cloud = new MemoryCloud();
        var asked = new List<string>();
        // Only the first question succeeds; each later one is noted and then refused.
        cloud.Answers[nameof(FirebaseManager.SendAskLives)] = with =>
        {
            asked.Add((string)with[0]);
            return asked.Count == 1 ? true : new WebRequestError("no");
        };
        FirebaseManager.Cloud = cloud;
        // Ida is not to be asked.
        game.App.Root.GetAllBelow<Toggle>(inactive: false)[^1].Object.Get<Button>()!.Click();
        game.Click("ask");
        game.Seconds(1);
        Assert.Equal(["ben", "mia"], asked);
        Assert.DoesNotContain("Nobody was asked", game.Text("Message"), StringComparison.Ordinal);
        // Ben was reached and has to wait. Mia was asked in vain and Ida not at all, so both can
        // still be asked.
        Assert.Equal(["mia", "ida"], FriendsManager.Instance.Friends.Where(FriendsManager.CanAskLives).Select(f => f.id));
    }

    [Fact]
    public void The_page_pays_once_and_only_who_went_there()
    {
        var page = new Addresses { Community = "https://example.org/" };
        using var game = InRoom(addresses: page);
        for (var i = 0; i < 2 && WJoinPage.IsWorthwhile; i++)
        {
            OpenFriends(game);
            game.Click("page");
            game.Seconds(1);
            game.PutAside(TimeSpan.FromSeconds(5));
            // Opening the window and coming back pays nothing; only "go" does, and the second
            // return adds nothing to the 13. If the page were still worthwhile then, a second
            // round would fail here.
            Assert.Equal(3, Record.totalGems);
            game.Click("go");
            game.PutAside(TimeSpan.FromSeconds(5));
            game.PutAside(TimeSpan.FromSeconds(5));
            game.Seconds(1);
        }
        Assert.Equal((13, false), (Record.totalGems, game.CanClick("page")));
    }
}
