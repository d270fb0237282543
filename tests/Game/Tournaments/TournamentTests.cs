/*
 * Plays tournaments in a running game against MemoryTournaments, an in-memory service whose
 * entries a test can set up, read back and make fail. The usual path is Cup for the service,
 * InRoom for the game, then clicks and levels, and at the end a comparison of the service's entry
 * with the save. Both sides keep a record of progress and payment, and many tests let them
 * disagree through lost answers, restarts or reset fields, to show that points arrive and that
 * prices and prizes are paid once. The manager loses its service with a restart, so Serve has to
 * follow before tournaments can be used again. A last test does all this with random input and
 * random failures.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Tournaments;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Tournaments;

public class TournamentTests
{
    /// <summary>
    /// Looked up anew at each use, like Record below, so that after a restart both lead to the
    /// objects of the game that runs now.
    /// </summary>
    static TournamentManager Manager => TournamentManager.Instance;
    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>
    /// The change runs after the id is set, so it has the last word on the save. It is applied
    /// before the service is connected, which is why tests can plant older records, leagues or
    /// coins with it.
    /// </summary>
    static TestGame InRoom(MemoryTournaments service, Action<PlayerData>? change = null)
    {
        var game = Week.InRoom(1, a => { a.publicData.facebookId = "ada"; change?.Invoke(a); });
        Serve(game, service);
        return game;
    }

    /// <summary>
    /// Assigns the service before Init, which then asks it for tournaments, and gives the answers a
    /// second and a half to arrive. Used again later in a test, it makes the manager compare its
    /// save with whatever the service says by then.
    /// </summary>
    static void Serve(TestGame game, MemoryTournaments service)
    {
        Manager.Service = service;
        Manager.Init();
        game.Seconds(1.5);
    }

    /// <summary>
    /// A larger number of days puts the date earlier: 0 gives the day after Monday, 4 gives three
    /// days before Monday, 7 six days before. Negative numbers go forward, for tests that move the
    /// clock first.
    /// </summary>
    static MemoryTournaments Cup(string id, int days = 0) => new(Week.Monday.UtcDateTime.AddDays(1 - days), id);

    [Fact]
    public void Without_a_service_there_are_no_tournaments()
    {
        using var game = Week.InRoom(1);
        // Starts as null so that a callback that never ran can be told from one that answered
        // false.
        bool? answer = null;
        Manager.Init(a => answer = a);
        Assert.Equal((false, 0), (answer, Manager.GetAllTournamentData().Count));
    }

    /// <summary>
    /// The text is put into the JSON as it is, so the bad entry is in turn null, a number and an
    /// object with a wrong date. The good one must survive with its key as id, and the log must
    /// name the bad key together with the reason.
    /// </summary>
    [Theory]
    [InlineData("null", "empty")]
    [InlineData("7", "TournamentSetting")]
    [InlineData("""{ "startDate": "tomorrow" }""", "milliseconds")]
    public void A_tournament_that_cant_be_read_costs_no_other(string text, string why)
    {
        using var game = TestGame.Start(new() { Scene = _ => { } });
        Assert.Equal("good", Assert.Single(TournamentSetting.Read($$"""{ "bad": {{text}}, "good": { "endDate": 5 } }""")).Value.id);
        Assert.Contains("'bad' can't be read", game.LastLogged(1), StringComparison.Ordinal);
        Assert.Contains(why, game.LastLogged(1), StringComparison.Ordinal);
    }

    [Fact]
    public void Red_chips_lead_into_the_tournament_and_up_its_list()
    {
        var service = Cup("armchairs");
        using var game = InRoom(service);
        game.Click("tournament armchairs");
        game.Seconds(2);
        game.Click("enter");
        game.Seconds(1);
        // Pressing enter before the task is done must not even ask the service. The same press is
        // repeated below with 44 red chips, enough for the 40 that this cup wants, and then it
        // joins.
        Assert.DoesNotContain("join armchairs", service.Asked);
        game.Press(Key.Escape);
        game.Seconds(1);

        game.Begin("normal");
        // The tally is written straight into the running level instead of playing for it, and two
        // frames let the counter on the board catch up.
        Level.Current!.Tally[Status.destroy_tile_red] = 44;
        game.Frames(2);
        Assert.Equal("44", game.Text("Tournament"));
        game.Win();
        game.ComeHome();
        Assert.Equal(44, service.Own["armchairs"].progress);

        game.Click("tournament armchairs");
        game.Seconds(2);
        game.Click("enter");
        game.Seconds(2);
        Assert.Single(service.Asked, a => a == "join armchairs");
        // The 44 chips were the way in and do not count inside: the list starts Ada at 0.
        Assert.Contains("Ada 0", game.Text("Players"), StringComparison.Ordinal);
    }

    /// <summary>
    /// In both cases the service lets the player in and the answer is lost. Online, the game finds
    /// out soon, and the ten chips of the next level count as points. Offline, it still believes
    /// the player is outside when they are won, so they are worth nothing once the truth arrives.
    /// The single gem left over must be the same either way.
    /// </summary>
    [Theory]
    [InlineData(false, 10)]
    // Nobody knows until later.
    [InlineData(true, 0)]
    public void Who_is_in_although_the_answer_was_lost_begins_without_points(bool isOffline, int points)
    {
        var service = Cup("armchairs");
        service.Own["armchairs"] = new() { userId = "ada" };
        service["armchairs"].tournamentRequirements!.tournamentCostRequirements = ["2 gem"];
        using var game = InRoom(service);
        Collect(44);
        var isLost = false;
        service.Fails = () =>
        {
            // The service notes a request before it asks whether to fail, so the last one asked is
            // the current one. A join is carried out on the service's entry and then reported as
            // failed. From then on other requests fail too, but only in the offline case.
            if (service.Asked[^1] != "join armchairs") return isLost && isOffline;
            (service.Own["armchairs"].room, service.Own["armchairs"].progress) = ("r|1-*", 0);
            return isLost = true;
        };
        game.Click("tournament armchairs");
        game.Seconds(2);
        game.Click("enter");
        game.Seconds(1);
        game.Click("pos");
        game.Seconds(1);
        // Still showing the task means that the game takes the player for one outside. Online, the
        // task is gone by now, although the join itself seemed to fail.
        Assert.Equal(isOffline, game.Text("Body").Contains("44 / 40", StringComparison.Ordinal));
        game.Press(Key.Escape);
        Collect(10);
        service.Fails = () => false;
        game.Seconds(20);
        var tournament = Manager.GetTournamentData("armchairs")!;
        Assert.Equal((true, points, points, 1), (tournament.HasEntered, tournament.Progress, service.Own["armchairs"].progress, Record.totalGems));

        void Collect(int red)
        {
            game.Begin("normal");
            Level.Current!.Tally[Status.destroy_tile_red] = red;
            game.Win();
            game.ComeHome();
        }
    }

    /// <summary>
    /// The stake falls with the losses in a row: 100, 70, 50, and from there 30, for which the
    /// board shows no stake at all. Seven losses still bring 30, so the last step has no end.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(1, 70)]
    [InlineData(2, 50)]
    [InlineData(7, 30)]
    public void A_points_cup_counts_the_attempts(int losses, int points)
    {
        var service = Cup("points_cup");
        service.Own["points_cup"] = new() { userId = "ada", room = "r|1-*", hasJoined = true };
        using var game = InRoom(service, a => a.consecutiveFailCount = losses);
        game.Begin("normal");
        Assert.Equal(points == 30 ? null : $"{points}", TournamentCounter.StakeOf(Level.Current!)?.Before);
        // Who leaves from the pause has not lost.
        game.Press(Key.Escape);
        // While the game is paused there is no stake. After the pause the win still brings the
        // full number for the losses set at the start, so pausing must not add one.
        Assert.Equal((true, null), (SessionController.main!.paused, TournamentCounter.StakeOf(Level.Current!)));
        game.Press(Key.Escape);
        game.AwaitBoard();
        game.Win();
        game.ComeHome();
        Assert.Equal(points, service.Own["points_cup"].progress);
    }

    [Fact]
    public void A_level_that_makers_try_out_counts_like_the_one_that_is_due()
    {
        var service = Cup("points_cup");
        service.Own["points_cup"] = new() { userId = "ada", room = "r|1-*", hasJoined = true };
        using var game = InRoom(service);
        // Loads the board's scene directly instead of going through Begin, so the stake has to be
        // found for a level that was not reached in the usual way.
        LevelData.Instance.TryOut("12");
        Core.LoadScene(SceneID.Match3Scene);
        game.AwaitBoard();
        Assert.Equal("100", TournamentCounter.StakeOf(Level.Current!)?.Before);
        game.Win();
        game.ComeHome();
        Assert.Equal(100, service.Own["points_cup"].progress);
    }

    [Fact]
    public void What_a_furnished_room_adds_shows_after_the_level()
    {
        var service = Cup("points_cup");
        service.Own["points_cup"] = new() { userId = "ada", room = "r|1-*", hasJoined = true };
        using var game = InRoom(service, a => a.publicData.roomUnlocked = [true, true, true]);
        // Room 2 is unlocked and now fully furnished, which adds 10 percent: a first-try win of
        // 100 becomes 110. The window starts lower and counts up, hence the second wait for the
        // final number.
        Furnish(2);
        game.Begin("normal");
        Level.Current!.Rule.Complete();
        game.Until(() => game.App.Root.FindDeep("Tournament points") != null, 60);
        game.Until(() => game.Text("Tournament points").Contains("110", StringComparison.Ordinal), 5);
        Assert.Equal(110, service.Own["points_cup"].progress);
    }

    /// <summary>
    /// One level feeds both entries by their own rules: 12 red chips for the one, 100 points for a
    /// win at the first try for the other.
    /// </summary>
    [Fact]
    public void A_win_counts_in_all_tournaments_that_run()
    {
        var service = new MemoryTournaments(Week.Monday.UtcDateTime.AddDays(1), "armchairs", "points_cup");
        using var game = InRoom(service);
        game.Begin("normal");
        Level.Current!.Tally[Status.destroy_tile_red] = 12;
        game.Win();
        game.ComeHome();
        Assert.Equal((12, 100), (service.Own["armchairs"].progress, service.Own["points_cup"].progress));
    }

    /// <summary>
    /// Sets the three lowest bits for every category, which marks three items of each as bought. It
    /// needs a running game, since the number of categories comes from the manager and the result
    /// goes into the current save.
    /// </summary>
    static void Furnish(int room)
    {
        for (var category = 0; category < DecorManager.Instance.GetTotalCategoryInRoom(room); category++) SaveManager.playerData.privateData.decorItemBought[room][category] = 0b111;
    }

    /// <summary>
    /// With 640 points the goals 200 and 500 are passed and 1,000 is next. The window starts at
    /// 200, so both prizes have to be seen being paid, for 100 coins together.
    /// </summary>
    [Fact]
    public void Two_prizes_on_the_way_are_paid_one_after_the_other_and_never_again()
    {
        var service = Cup("points_cup");
        service.Own["points_cup"] = new() { userId = "ada", room = "r|1-*", hasJoined = true, progress = 640 };
        using var game = InRoom(service, a => a.privateData.currentLeague = "Sapphire");
        var coins = Record.totalCoins;
        game.Click("tournament points_cup");
        game.Until(() => game.App.Root.FindDeep("Goal") != null);
        Assert.Equal("200", game.Text("Goal"));
        game.Until(() => Record.totalCoins == coins + 100);
        game.Until(() => game.Text("Goal") is not ("200" or "500"), 1);
        // The service never hears of it, and the program is closed in between.
        service.Own["points_cup"].progressClaimed = 0;
        game.Restart();
        game.Click("play");
        game.ComeHome();
        Serve(game, service);
        game.Click("tournament points_cup");
        game.Seconds(6);
        Assert.Equal((coins + 100, 2, "1,000"), (Record.totalCoins, Assert.Single(SaveManager.playerData.tournaments).paidOnTheWay, game.Text("Goal")));
    }

    /// <summary>
    /// The same 640 points as above, but in a cup that is over before the player looks. The 100
    /// coins are again those of the two goals, so rank 30 adds none, and there is no confetti for
    /// it.
    /// </summary>
    [Fact]
    public void Prizes_on_the_way_that_nobody_fetched_come_at_the_end()
    {
        var service = Cup("points_cup", days: 7);
        service.Own["points_cup"] = new() { userId = "ada", room = "r|1-*", hasJoined = true, progress = 640, rank = 30 };
        using var game = InRoom(service, a => a.privateData.currentLeague = "Sapphire");
        var coins = Record.totalCoins;
        game.Until(() => game.Shows("WTournament"));
        game.Seconds(2);
        Assert.Null(game.App.Root.FindDeep("Confetti"));
        game.Click("claim");
        game.Until(() => game.Shows("WOpenTournamentPrize"));
        Assert.Equal(coins + 100, Record.totalCoins);
    }

    /// <summary>
    /// The level is won while every request fails, so the service stays at 40. The 100 points must
    /// be kept and sent later: from memory if the game goes on, from the save if it was closed.
    /// Sent twice, they would pass 140.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Points_that_the_service_missed_are_told_as_soon_as_it_listens(bool closesBefore)
    {
        var service = Cup("points_cup");
        service.Own["points_cup"] = new() { userId = "ada", room = "r|1-*", hasJoined = true, progress = 40 };
        using var game = InRoom(service);
        service.Fails = () => true;
        game.Play("normal", wins: true);
        Assert.Equal(40, service.Own["points_cup"].progress);
        service.Fails = () => false;
        if (closesBefore)
        {
            game.Restart();
            game.Click("play");
            game.ComeHome();
            Serve(game, service);
        }
        game.Until(() => service.Own["points_cup"].progress == 140, 20);
    }

    [Fact]
    public void What_an_older_record_knows_of_the_way_in_still_counts_there()
    {
        var service = Cup("armchairs");
        // The record in the save gets the very dates of this cup, so that it is taken for the same
        // tournament and not an earlier one of that name. Its 44 points move to the service and
        // leave 0 behind.
        var cup = service["armchairs"];
        using var game = InRoom(service, a => a.tournaments.Add(new() { id = "armchairs", start = cup.startDate, end = cup.endDate, points = 44 }));
        Assert.Equal((44, 0), (service.Own["armchairs"].progress, Assert.Single(SaveManager.playerData.tournaments).points));
    }

    [Fact]
    public void A_tournament_that_comes_back_under_its_name_pays_anew_and_what_was_paid_stays_paid()
    {
        // An old version has paid what it knew under this name, and never said when.
        var old = Ended(days: 4);
        using var game = InRoom(old, a => (a.publicData.tournamentParticipated["armchairs/"], a.privateData.showTournamentPopUp) = (2, false));
        Assert.False(IsOwed);
        var coins = Record.totalCoins;
        game.Pass(TimeSpan.FromDays(7));
        // Seven days have passed, and 4 less 7 is -3, so the second cup stands to the clock as the
        // first did. Only its dates tell the two apart.
        var next = Ended(days: -3);
        Serve(game, next);
        game.Click("tournament armchairs");
        game.Seconds(2);
        game.Click("claim");
        game.Until(() => game.Shows("WOpenTournamentPrize"));
        Assert.Equal(coins + 350, Record.totalCoins);
        // Both services now deny that the prize was claimed. The save has to remember each run
        // separately, the old as well as the new, or one of them would be owed again.
        foreach (var service in (MemoryTournaments[])[old, next])
        {
            service.Own["armchairs"].hasClaimed = false;
            Serve(game, service);
            Assert.False(IsOwed);
        }

        static MemoryTournaments Ended(int days)
        {
            var service = Cup("armchairs", days);
            service.Own["armchairs"] = new() { userId = "ada", room = "r|1-*", hasJoined = true, progress = 900, rank = 2 };
            return service;
        }
    }

    static bool IsOwed => TournamentManager.IsOwed(Manager.GetTournamentData("armchairs")!);

    [Fact]
    public void The_second_of_a_silver_league_gets_a_cut_prize_once_and_moves_to_gold()
    {
        var service = Cup("armchairs", days: 4);
        service.Own["armchairs"] = new() { userId = "ada", room = "r|1-*", hasJoined = true, progress = 900, rank = 2 };
        // The league is set because it changes the prize: rank 2 brings 490 coins here and 350 in
        // the test above, which leaves the league alone. The pop-up flag lets the result open
        // without a click.
        using var game = InRoom(service, a => (a.privateData.currentLeague, a.privateData.showTournamentPopUp) = ("Silver", true));
        var coins = Record.totalCoins;
        // The result opens by itself.
        game.Until(() => game.Shows("WTournament"));
        game.Seconds(2);
        game.Click("claim");
        game.Until(() => game.Shows("WOpenTournamentPrize"));
        Assert.Equal((coins + 490, "Gold"), (Record.totalCoins, Record.currentLeague));
        game.Seconds(5);
        game.Click("ok");
        game.Until(() => game.Shows("WLeagueInfo"));
        Assert.Contains("Gold League", game.Text("WLeagueInfo"), StringComparison.Ordinal);
        // A service that forgets the claim must not make the prize due again, as the save knows
        // better.
        service.Own["armchairs"].hasClaimed = false;
        Serve(game, service);
        Assert.False(TournamentManager.IsOwed(Manager.GetTournamentData("armchairs")!));
    }

    /// <summary>
    /// Rooms count from 0, so with 3 unlocked room 2 counts and room 3 does not, though both are
    /// furnished. Fractions are dropped: 15 percent of 33 is 4.95 and adds 4, 10 percent is 3.3 and
    /// adds 3.
    /// </summary>
    [Theory]
    [InlineData(4, 15, 37)]
    [InlineData(3, 10, 36)]
    [InlineData(2, 0, 33)]
    public void Furnished_rooms_bring_more_points_up_to_the_first_locked_one(int unlocked, int percent, int points)
    {
        using var game = Week.InRoom(1, a => a.publicData.roomUnlocked = [.. Enumerable.Repeat(true, unlocked)]);
        Furnish(2);
        Furnish(3);
        Assert.Equal((percent, points), (TournamentManager.GetCurrentBonusPointPercentage(), 33 + TournamentManager.GetBonusPointValue(33)));
    }

    [Theory]
    [InlineData("armchairs", "Leagues", "six leagues")]
    [InlineData("points_cup", "100 points", "Higher leagues")]
    [InlineData("mini_tournament_rockets", "these bring you points", "best players win")]
    public void Help_tells_what_counts_and_of_leagues_only_where_they_do(string id, params string[] words)
    {
        using var game = InRoom(Cup(id), a => a.publicData.currentLevelPlayed = id.StartsWith("mini", StringComparison.Ordinal) ? 20 : 60);
        game.Click("tournament " + id);
        game.Seconds(1);
        game.Click("help");
        game.Seconds(1);
        var text = game.Text("WEventHelp");
        Assert.All(words, word => Assert.Contains(word, text, StringComparison.Ordinal));
        // The missing first letter lets the search find the word with a capital or without. Help
        // for the small tournaments must not mention leagues, and for the others it must.
        Assert.Equal(id.StartsWith("mini", StringComparison.Ordinal), !text.Contains("eague", StringComparison.Ordinal));
    }

    /// <summary>
    /// A star as the upper end means no limit and is read as the largest int.
    /// </summary>
    [Theory]
    [InlineData("1-30", 1, 30)]
    [InlineData("31-*", 31, int.MaxValue)]
    public void A_room_is_for_players_of_some_levels(string type, int first, int last)
    {
        var room = new TournamentRoomType { type = type };
        Assert.Equal((first, last), (room.startLevel, room.lastLevel));
    }

    /// <summary>
    /// Exactly one visible arrow is allowed. None or two fail the test, so the guide cannot point
    /// at two places at once. The arrow hangs below the object it points at, whose name is
    /// returned.
    /// </summary>
    static string PointedAt(TestGame game) => Assert.Single(game.App.Root.GetAllBelow<Image>(inactive: false), i => i.SpriteName == "arrow_point_right").Object.Parent!.Name;

    // The end of the one before was never seen; it isn't kept any more, or has come back.
    [Theory]
    [InlineData("mini_tournament_bombs")]
    [InlineData("mini_tournament_rockets")]
    public void A_small_tournament_leads_new_players_in_and_costs_its_price_once(string before)
    {
        var service = Cup("mini_tournament_rockets");
        using var game = InRoom(service, a => (a.publicData.currentLevelPlayed, a.privateData.totalCoins, a.privateData.miniTournamentJoined) = (20, 150, before));
        game.Seconds(2);
        Assert.Equal("tournament mini_tournament_rockets", PointedAt(game));
        game.Click("tournament mini_tournament_rockets");
        game.Seconds(2);
        Assert.Equal("enter", PointedAt(game));
        game.Click("enter");
        game.Seconds(2);
        // The price of 100 is taken from 150 coins, and the id replaces the one remembered from
        // before, even when that was the same.
        Assert.Equal((50, "mini_tournament_rockets"), (Record.totalCoins, Record.miniTournamentJoined));
        game.Press(Key.Escape);
        game.Seconds(1);
        game.Begin("normal");
        game.Frames(2);
        Assert.Contains("score so far", game.Text("Tooltip"), StringComparison.Ordinal);
    }

    [Fact]
    public void Who_presses_again_after_a_lost_answer_pays_once()
    {
        var service = Cup("mini_tournament_rockets");
        using var game = InRoom(service, a => (a.publicData.currentLevelPlayed, a.privateData.totalCoins) = (20, 250));
        // While a join is the latest request the service both fails and falls silent. The
        // assignment inside the condition switches the silence off again with the next request of
        // another kind.
        service.Fails = () => service.IsSilent = service.Asked[^1] == "join mini_tournament_rockets";
        game.Click("tournament mini_tournament_rockets");
        game.Seconds(2);
        game.Click("enter");
        game.Seconds(1);
        (service.IsSilent, service.Fails) = (false, () => false);
        game.Click("pos");
        game.Seconds(1);
        game.Click("enter");
        // Until the question after the first try has given up.
        game.Seconds(40);
        // Two presses of enter but one price: 250 less 100 is 150, where a second payment would
        // leave 50.
        Assert.Equal((true, 150), (Manager.GetTournamentData("mini_tournament_rockets")!.HasEntered, Record.totalCoins));
    }

    /// <summary>
    /// With 99 coins the player is one short, and neither the coins nor the service may be touched.
    /// One more coin is enough, so the price may use up everything.
    /// </summary>
    [Fact]
    public void Who_lacks_the_coins_for_a_tournament_without_a_task_stays_outside_until_they_are_there()
    {
        var service = Cup("mini_tournament_rockets");
        using var game = InRoom(service, a => (a.publicData.currentLevelPlayed, a.privateData.totalCoins) = (20, 99));
        game.Click("tournament mini_tournament_rockets");
        game.Seconds(2);
        Assert.Equal("Places left 2 / 50", game.Text("Places"));
        game.Click("enter");
        game.Seconds(1);
        Assert.Equal((99, false), (Record.totalCoins, service.Asked.Contains("join mini_tournament_rockets")));
        CoinsManager.Instance.Add(1);
        game.Seconds(1.5);
        game.Click("enter");
        game.Seconds(2);
        Assert.Equal((0, true), (Record.totalCoins, service.Asked.Contains("join mini_tournament_rockets")));
    }

    [Fact]
    public void A_silent_service_lets_the_player_go_and_says_why_in_the_end()
    {
        var service = Cup("armchairs");
        service.Own["armchairs"] = new() { userId = "ada", room = "r|1-*", hasJoined = true };
        using var game = InRoom(service);
        // Silenced only after the room is ready, because the button needs the first answers. The
        // window must be free to close while it waits, and if the player stays, the message comes
        // within twelve seconds.
        service.IsSilent = true;
        game.Click("tournament armchairs");
        game.Seconds(2);
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.Null(Core.windowManager.currentActiveWindow);
        game.Click("tournament armchairs");
        game.Seconds(12);
        Assert.Contains("Failed to retrieve data", game.Text("WInfo"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_tournament_whose_entry_didnt_arrive_shows_a_little_later()
    {
        var service = Cup("armchairs");
        service.Fails = () => service.Asked[^1] == "own armchairs";
        using var game = InRoom(service);
        Assert.False(game.CanClick("tournament armchairs"));
        service.Fails = () => false;
        // Nothing calls Init again here, so the game itself has to repeat the question that
        // failed.
        game.Seconds(17);
        game.Click("tournament armchairs");
    }

    [Fact]
    public void The_window_fits_a_high_narrow_screen()
    {
        using var game = InRoom(Cup("armchairs"));
        // Resized before the window opens, so that it is laid out for this shape and its close
        // button must be within reach.
        game.App.Screen.Resize(700, 1200);
        game.Click("tournament armchairs");
        game.Seconds(2);
        game.Click("close");
        game.Seconds(1);
        Assert.Null(Core.windowManager.currentActiveWindow);
    }

    /// <summary>
    /// The number says how many levels before the last one must meet the condition too. With 3 and
    /// then 7 chips, at least 5 holds for the last level alone but not for both, and below 8 holds
    /// for both. Asking for three levels fails when there are two, even with a condition that any
    /// level meets.
    /// </summary>
    [Theory]
    [InlineData("destroy_tile_red >= 5", 0, true)]
    [InlineData("destroy_tile_red >= 5", 1, false)]
    [InlineData("destroy_tile_red < 8", 1, true)]
    [InlineData("destroy_tile_red >= 0", 2, false)]
    [InlineData("destroy_tile_red => 5", 0, false)]
    [InlineData("destroy_sofa > 1", 0, false)]
    [InlineData("", 0, false)]
    [InlineData("0", 0, true)]
    public void Conditions_look_at_the_last_levels_and_unreadable_ones_are_not_met(string target, int before, bool isMet)
    {
        using var game = TestGame.Start(new() { Scene = _ => { } });
        var levels = game.App.Single<GameStatus>();
        levels.NewGameSession()[Status.destroy_tile_red] = 3;
        levels.NewGameSession()[Status.destroy_tile_red] = 7;
        Assert.Equal(isMet, TournamentManager.IsConditionMet([new() { target = target, consecutive = before }]));
        // The gain is the sum over the levels looked at: 7 for the last one, 3 + 7 = 10 for two,
        // even where the condition itself is not met. For the other targets both sides are 0 and
        // nothing is compared.
        Assert.Equal(target.EndsWith("< 8") ? 10 : target.EndsWith(">= 5") ? before == 0 ? 7 : 10 : 0,
            target.Contains("red >= 5") || target.Contains("< 8") ? TournamentManager.GetGainedProgress(new() { progressGain = "value", conditions = [new() { target = target, consecutive = before }] }) : 0);
    }

    /// <summary>Nothing but the monkey's tournaments gives it, so that every piece can be counted.</summary>
    sealed class Ticket() : RewardKind(RegularType.Ticket)
    {
        public int Given { get; set; }

        public override void Grant(RegularData reward) => Given += reward.amount;

        /// <summary>
        /// Takes only its own name and answers null for others, so that it does not claim the
        /// rewards of other kinds.
        /// </summary>
        public override RewardName? Find(string name) => name == "ticket" ? new("gem") : null;
    }

    [Fact]
    public void A_monkey_goes_through_ten_tournaments_with_a_service_that_fails_at_random()
    {
        // The fixed seed makes the service draw the same numbers in each run. It is shared by all
        // rounds, so a change in the number of requests in one round shifts the failures in later
        // ones.
        var random = new Random(7);
        for (var round = 0; round < 10; round++)
        {
            using var game = Week.InRoom(1, a => (a.publicData.facebookId, a.privateData.showTournamentPopUp) = ("ada", true));
            var tickets = new Ticket();
            string id = round % 2 == 0 ? "armchairs" : "points_cup";
            var service = new MemoryTournaments(TimeManager.Now, id);
            (service[id].tournamentPrizes, service[id].rewardReduceRate) = ([new() { rank = "1-50", prizes = ["1000 ticket"] }], null);
            service[id].tournamentProgressPrizes = [new() { target = "200", prizes = ["1 ticket"] }, new() { target = "500", prizes = ["10 ticket"] }, new() { target = "1000", prizes = ["100 ticket"] }];
            // Every third round begins outside, with an empty room, and the others inside.
            // Progress starts 150 higher each round, so the cups begin on different sides of the
            // goals.
            service.Own[id] = new() { userId = "ada", playerName = "Ada", progress = 150 * round, room = round % 3 == 0 ? "" : "r|1-*" };
            // Registered before the service is connected, so that the prizes named ticket find
            // their kind.
            game.App.Single<RewardKinds>().Register(tickets);
            Serve(game, service);
            service.Fails = () => random.Next(3) == 0;
            Core.windowManager.ShowWindow("Decor/WTournament", Manager.GetTournamentData(id));
            new Monkey(game, round).Play(15);
            game.Pass(TimeSpan.FromDays(7));
            service.Count(TimeManager.Now);
            new Monkey(game, round + 100).Play(20);

            // Whatever happened, all that was reached is paid once, now at the latest.
            service.Fails = () => false;
            Serve(game, service);
            var tournament = Manager.GetTournamentData(id)!;
            Manager.Finish(tournament);
            // The second call must pay nothing. If it did, the count below would be too high.
            Manager.Finish(tournament);
            var onTheWay = id == "armchairs" ? 0 : tournament.Progress switch { < 200 => 0, < 500 => 1, < 1000 => 11, _ => 111 };
            // At 640 points in the points cup 1000 + 11 tickets are due, in armchairs just the
            // 1000, and without entry none. The round stands on both sides so that a failure shows
            // which one it was.
            Assert.Equal((round, tournament.HasEntered ? 1000 + onTheWay : 0), (round, tickets.Given));
        }
    }
}
