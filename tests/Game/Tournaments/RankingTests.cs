/*
 * Starts the game against a local HTTP server and plays the monthly ranking through the screen:
 * enter the decor room, click the leaderboard button, wait for objects or texts, then check them.
 * Server and With prepare each such run, the first by answering ranking requests and the second by
 * fixing the clock, the save and the address that lead there. Answer wraps a table in the JSON
 * envelope that the game reads. The month on show follows from the clock and from the claimed
 * months in the save, so a test sets both before the game starts. Two tests need no table and
 * check the choice of the month and the reading of prize ranks directly.
 */
using System.Text.Json;
using Parlour.Engine;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Tournaments;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Tournaments;

public class RankingTests
{
    static PlayerData Ada(int level = 40) => Players.Ada(a => (a.publicData.currentLevelPlayed, a.publicData.facebookId) = (level, "ada"));

    /// <summary>
    /// Goes on when the decor scene is up, loading is over and windows that open by themselves have
    /// had time to appear. These are closed with Escape, one a second, because an open window would
    /// lie between the test and the leaderboard button.
    /// </summary>
    static void EnterRoom(TestGame game)
    {
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
        for (; Core.windowManager.currentActiveWindow != null; game.Seconds(1)) game.Press(Key.Escape);
    }

    /// <summary>
    /// The doubled dollar sign makes single braces plain JSON and double ones a placeholder. Null
    /// data becomes the bare word null, so the envelope still reports success, but without a table.
    /// </summary>
    static string Answer(LeaderboardData? data) => $$"""{"success":true,"message":"","data":{{(data == null ? "null" : JsonSerializer.Serialize(data, OnlineJson.Default.LeaderboardData))}}}""";

    /// <summary>
    /// Requests are told apart by their path: ranking requests get what months returns for that
    /// path, which lets a test answer two months differently. Other requests get a 404 with an
    /// empty object.
    /// </summary>
    static TestServer Server(Func<string, TestAnswer> months) => new() { Answer = r => r.Path.Contains("GetLeagueLeaderboard") ? months(r.Path) : new("{}", 404) };

    /// <summary>
    /// The time is taken as UTC, so a test can start seconds before a month ends. The save is a
    /// fresh one at level 40, past the lock, and a test may still change it until the game starts.
    /// </summary>
    static TestOptions With(TestServer server, DateTime now) => new()
    {
        Save = Ada(), Now = new(now, TimeSpan.Zero), Platform = () => new LoopbackPlatform(), Addresses = new() { Analytics = server.Address },
    };

    /// <summary>
    /// The save holds one less than the level in the message: 28 is still locked, 29 already opens
    /// the window. An empty reason picks the second half of the test, where no server is given and
    /// a note stands in place of the table.
    /// </summary>
    [Theory]
    [InlineData(28, "Unlocks at level 30")]
    [InlineData(29, "")]
    public void The_ranking_opens_from_level_30_and_says_so_before(int level, string reason)
    {
        using var game = TestGame.Start(new() { Save = Ada(level) });
        EnterRoom(game);
        game.Click("leaderboard");
        game.Seconds(1);
        if (reason.Length > 0)
        {
            Assert.Contains(reason, game.Text("Tooltip"), StringComparison.Ordinal);
            return;
        }
        Assert.Contains("no road leads there yet", game.Text("note"), StringComparison.Ordinal);
        // There it is as large as other windows.
        game.App.Screen.Resize(900, 1600);
        game.Frames(1);
        Assert.InRange(Core.windowManager.currentActiveWindow!.LocalScale.X, 1.3f, 1.6f);
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.Null(Core.windowManager.currentActiveWindow);
        game.Click("leaderboard");
        game.Seconds(1);
        game.Click("close");
        game.Seconds(1);
        Assert.Null(Core.windowManager.currentActiveWindow);
    }

    /// <summary>
    /// The new month takes over on the 4th. On 3 March February still shows, unless february_2026
    /// is among the claimed ones, and then March comes early. On 2 January 2027 the month before
    /// lies in the old year, so the id must carry 2026.
    /// </summary>
    [Theory]
    [InlineData("2026-03-14", "", "march_2026")]
    [InlineData("2026-03-04", "", "march_2026")]
    [InlineData("2026-03-03", "", "february_2026")]
    [InlineData("2026-03-03", "february_2026", "march_2026")]
    [InlineData("2026-12-31", "", "december_2026")]
    [InlineData("2027-01-02", "", "december_2026")]
    public void Between_two_months_the_last_one_shows_until_its_prize_is_fetched(string day, string claimed, string expected)
    {
        var save = Ada();
        if (claimed.Length > 0) save.privateData.claimedLeaderboardID.Add(claimed);
        using var game = TestGame.Start(new() { Save = save, Now = DateTimeOffset.Parse(day + "T12:00Z"), Addresses = new() { Analytics = "http://127.0.0.1:9/" } });
        Assert.Equal(expected, TournamentManager.Instance.GetCurrentLeaderboardSetting()?.id);
    }

    /// <summary>
    /// Both ends of a range count, so 4-10 holds for 4 and for 10 but not for 11. Three parts, a
    /// missing end, a word and null match no rank, and none of them may throw.
    /// </summary>
    [Theory]
    [InlineData("1", 1, true)]
    [InlineData("1", 2, false)]
    [InlineData("4-10", 4, true)]
    [InlineData("4-10", 10, true)]
    [InlineData("4-10", 11, false)]
    [InlineData("1-2-3", 1, false)]
    [InlineData("4-", 4, false)]
    [InlineData("first", 1, false)]
    [InlineData(null, 1, false)]
    public void A_prize_counts_for_its_ranks_and_one_that_cant_be_read_for_none(string? ranks, int rank, bool counts)
    {
        using var game = TestGame.Start(new() { Scene = _ => { } });
        Assert.Equal(counts, new TournamentPrize { rank = ranks }.IsPrizeInRange(rank));
    }

    [Fact]
    public void The_ranking_comes_from_the_server_with_the_players_own_place()
    {
        var march = Rivals.Month(200, ada: 17);
        // A name with sprite markup, a line break and ten thousand letters goes in at index 3, so
        // the list has to be built with it and still show the places asked for below.
        march.leaderboard![3].name = "<sprite name=gem>\n" + new string('x', 10_000);
        using var server = Server(path => new(Answer(path.Contains("march") ? march : Rivals.Month(10, firstId: 4))));
        using var game = TestGame.Start(With(server, new(2026, 3, 14)));
        EnterRoom(game);
        game.Click("leaderboard");
        game.Until(() => game.App.Root.FindDeep("Own") != null);
        game.Seconds(1.5);
        Assert.StartsWith("17", game.Text("Own"), StringComparison.Ordinal);
        Assert.Contains("Ruth", game.Text("Place 1"), StringComparison.Ordinal);
        Assert.Equal(200, game.App.Root.GetAllBelow<RecyclingList>().Single(l => l.Object.Parent!.Name == "Players").Count);
        // The order is part of the check: the running month is asked for first with 200 players,
        // then the month before with 10. Other requests that reach the server are left out of the
        // comparison.
        Assert.Equal(["/GetLeagueLeaderboard?leaderboardId=march_2026&playerCount=200", "/GetLeagueLeaderboard?leaderboardId=february_2026&playerCount=10"],
            server.Requests.Select(r => r.Path).Where(p => p.Contains("League")));
    }

    [Fact]
    public void Who_isnt_signed_in_sees_the_months_best_without_a_place_of_their_own()
    {
        var march = Rivals.Month(9);
        march.currentPlayerData = null;
        using var server = Server(_ => new(Answer(march)));
        var start = With(server, new(2026, 3, 14));
        // Emptied after With has built the save and before Start reads it. The table's own player
        // is null too, so neither side can supply a place for Ada.
        start.Save.publicData.facebookId = "";
        using var game = TestGame.Start(start);
        EnterRoom(game);
        game.Click("leaderboard");
        game.Until(() => game.App.Root.FindDeep("Place 1") != null);
        game.Seconds(1);
        Assert.Contains("Ruth", game.Text("Players"), StringComparison.Ordinal);
        Assert.DoesNotContain("Ada", game.Text("WLeaderboard"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_month_that_ends_before_the_players_eyes_takes_its_prizes_along()
    {
        using var server = Server(_ => new(Answer(Rivals.Month(50, ada: 3))));
        // The clock starts twenty seconds before April. The prizes must be seen first and the end
        // awaited after that, otherwise their absence would prove nothing. Ada's place outlasts
        // them.
        using var game = TestGame.Start(With(server, new(2026, 3, 31, 23, 59, 40)));
        EnterRoom(game);
        game.Click("leaderboard");
        game.Until(() => game.App.Root.FindDeep("Prizes") != null);
        Assert.Contains("300", game.Text("Prizes"), StringComparison.Ordinal);
        game.Until(() => game.Text("time").Contains("has ended", StringComparison.Ordinal));
        game.Seconds(2);
        Assert.Null(game.App.Root.FindDeep("Prizes"));
        Assert.Contains("Ada", game.Text("Own"), StringComparison.Ordinal);
    }

    [Fact]
    public void In_a_tournament_the_first_one_stays_in_view_and_medals_come_as_soon_as_they_are_known()
    {
        using var server = Server(_ => new(Answer(Rivals.Month(3))));
        using var game = TestGame.Start(With(server, new(2026, 3, 14)));
        EnterRoom(game);
        var service = new MemoryTournaments(new(2026, 3, 14), "armchairs");
        service.Own["armchairs"] = new() { userId = "ada", playerName = "Ada", room = "r|1-*", hasJoined = true, progress = 300 };
        // The service goes in before Init, which makes the manager take up its tournaments. The
        // button clicked next depends on that.
        TournamentManager.Instance.Service = service;
        TournamentManager.Instance.Init();
        game.Click("tournament armchairs");
        game.Until(() => game.App.Root.FindDeep("First") != null);
        Assert.StartsWith("Ruth", game.Text("First"), StringComparison.Ordinal);
        Assert.DoesNotContain("Ruth", game.Text("Others"), StringComparison.Ordinal);
        Assert.Contains("Ada", game.Text("Others"), StringComparison.Ordinal);
        // The gold medal may arrive later than the row itself, so it is awaited and not asserted
        // at once. Hidden images are passed over.
        game.Until(() => game.App.Root.FindDeep("First")!.GetAllBelow<Image>(inactive: false).Any(i => i.SpriteName == "top_player_title_gold"));
    }

    [Fact]
    public void Last_months_third_gets_medal_and_prize_once()
    {
        using var server = Server(_ => new(Answer(Rivals.Month(50, ada: 3))));
        using var game = TestGame.Start(With(server, new(2026, 3, 2)));
        EnterRoom(game);
        game.Click("leaderboard");
        game.Until(() => game.App.Root.FindDeep("Medal") != null);
        game.Seconds(1);
        Assert.NotNull(game.App.Root.FindDeep("Confetti"));
        // The prize is safe from here on, even if the program ends now.
        Assert.Equal(123, SaveManager.playerData.privateData.totalGems);
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.Contains("120", game.Text("WLeaderboardClaim"), StringComparison.Ordinal);
        game.Restart();
        EnterRoom(game);
        Assert.Equal(123, SaveManager.playerData.privateData.totalGems);
        game.Click("leaderboard");
        game.Seconds(2);
        Assert.Null(game.App.Root.FindDeep("Medal"));
        Assert.Contains("Leaderboard starts in", game.Text("time"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_button_says_once_that_last_months_result_is_there_also_to_who_has_won_nothing()
    {
        using var server = Server(_ => new(Answer(Rivals.Month(50))));
        using var game = TestGame.Start(With(server, new(2026, 3, 2)));
        EnterRoom(game);
        Assert.Equal("March !", game.Text("leaderboard"));
        game.Click("leaderboard");
        game.Until(() => game.App.Root.FindDeep("Place 1") != null);
        // The days add up, as the clock is moved on from where it stands: 2 March, 17 March, 1
        // April. The mark stays away after restarts within March, so it must have been saved that
        // the result was seen, and it returns with the next month.
        foreach (var (days, words) in new[] { (0, "March"), (15, "March"), (15, "April !") })
        {
            game.Clock.Advance(TimeSpan.FromDays(days));
            game.Restart();
            EnterRoom(game);
            Assert.Equal(words, game.Text("leaderboard"));
        }
    }

    /// <summary>
    /// One answer breaks off in the middle of a property, the other is valid JSON with a string
    /// where the list belongs. Both must end in the same message, and Escape must still close what
    /// is open.
    /// </summary>
    [Theory]
    [InlineData("""{"success":true,"data":{"leaderboard":[{"ra""")]
    [InlineData("""{"success":true,"data":{"leaderboard":"all"}}""")]
    public void An_answer_that_cant_be_read_closes_the_ranking_with_a_word(string answer)
    {
        using var server = Server(_ => new(answer));
        using var game = TestGame.Start(With(server, new(2026, 3, 14)));
        EnterRoom(game);
        game.Click("leaderboard");
        game.Until(() => game.Text("Panel").Contains("Failed to retrieve data"));
        game.Seconds(1);
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.Null(Core.windowManager.currentActiveWindow);
    }

    /// <summary>
    /// Success with null data is a different case from an unreadable answer: the window stays, the
    /// waiting sign goes away and a note explains the lack of places.
    /// </summary>
    [Fact]
    public void A_month_without_a_table_shows_the_empty_podium()
    {
        using var server = Server(_ => new(Answer(null)));
        using var game = TestGame.Start(With(server, new(2026, 3, 14)));
        EnterRoom(game);
        game.Click("leaderboard");
        game.Seconds(2);
        Assert.Null(game.App.Root.FindDeep("Place 1"));
        Assert.Null(game.App.Root.FindDeep("Waiting"));
        Assert.Contains("we can’t reach it", game.Text("note"), StringComparison.Ordinal);
    }
}
