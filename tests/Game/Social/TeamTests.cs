/*
 * Follows a team from search and founding to talk, requests and points, through the window, the
 * TeamManager and the requests to a server. Open brings a player to the room, puts a MemoryTeams
 * in place as the service and opens the team window; Press then clicks through it. After and Fails
 * decide when and whether that service answers, and Write and Admit change its teams without the
 * player's doing. The two tests with a TestServer start through StartWith instead, so that real
 * requests are sent and their bodies and answers count.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Social;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Social;

public class TeamTests
{
    static TeamManager Manager => TeamManager.Instance;

    /// <summary>
    /// The defaults are just enough: 30 is the first level with teams, and 1000 coins are the price
    /// of founding one. The service is replaced before the window opens, so that the window shows
    /// its teams.
    /// </summary>
    static TestGame Open(MemoryTeams teams, double coins = 1000, int level = 30)
    {
        var game = FriendTests.InRoom(a => 
        {
            (a.publicData.currentLevelPlayed, a.publicData.facebookId, a.publicData.country, a.privateData.totalCoins) = (level, "fb", "GB", coins);
            a.Befriend("Ben", 9);
        });
        Manager.Service = teams;
        game.Click("team");
        game.Seconds(1);
        return game;
    }

    /// <summary>
    /// The pause after each click lets windows open and answers with a short delay arrive before
    /// the next name is looked for.
    /// </summary>
    static void Press(TestGame game, params string[] names)
    {
        foreach (var name in names)
        {
            game.Click(name);
            game.Seconds(.7);
        }
    }

    [Fact]
    public void A_player_finds_a_team_talks_leaves_and_founds_another()
    {
        var teams = new MemoryTeams { After = .2f };
        using var game = Open(teams);
        Press(game, "search", "search text");
        game.Type("Sunny");
        Press(game, "find");
        // Read from the screen from top to bottom, so the order of the results is checked as well.
        // The cut takes off the five signs of "join ".
        Assert.Equal(["Sunny Side Sofa", "Sunny Days Off", "Sunny Cats", "Sunnyside Street"], game.App.Root.FindDeep("Found")!.GetAllBelow<Button>(inactive: false).Where(b => b.Name.StartsWith("join ", StringComparison.Ordinal)).OrderBy(b => b.Object.ScreenPoint.Y).Select(b => b.Name[5..]));
        // The first is full, the second for better players.
        Press(game, "join Sunny Side Sofa", "join Sunny Days Off");
        Assert.Contains("levels to win first", game.Text("Tooltip"), StringComparison.Ordinal);
        Press(game, "join Sunny Cats", "friend", "search");
        // Going to the friends and back has emptied the search field.
        Assert.Equal("Team name...", game.Text("search text"));
        // The same button leads a member to the talk and, after leaving, a player without a team
        // to the founding.
        Press(game, "create_chat");
        game.Until(() => game.CanClick("ask lives"));
        Press(game, "message");
        game.Type("Hello <b>all</b>");
        game.Press(Key.Enter);
        game.Seconds(1);
        Assert.Contains("Hello <b>all</b>", game.Text("Chat"), StringComparison.Ordinal);
        Press(game, "ask lives");
        // The wait is 12 hours, and a moment of it has passed already. Putting the game aside for
        // all of it brings the message that follows.
        Assert.Contains("11h", game.Text("ask lives"), StringComparison.Ordinal);
        Assert.Contains("You can ask for lives again", game.PutAside(TimeSpan.FromHours(12)));
        Press(game, "team", "leave", "yes", "pos");
        Assert.False(Manager.IsInTeam);
        Press(game, "create_chat", "team name");
        game.Type("Loose Ends");
        Press(game, "team_type_right", "required_level_left", "required_level_right", "browse", "team_badge_bow", "create_team");
        game.Seconds(1);
        // Taken from the service and not from the manager, so it shows what really arrived there.
        var made = teams.Teams[Manager.MyTeamStatus.teamId];
        Assert.Equal(("Loose Ends", "team_badge_bow", true, 40, "GB"), (made.name, made.badge, made.open, made.required_level, made.country));
        Assert.Equal(0, SaveManager.playerData.privateData.totalCoins);
        // Who founded it may change it.
        Press(game, "team", "edit", "team_type_left", "save");
        // The same object is looked at again: the edit must change the team in place and keep the
        // required level, which wasn't touched.
        Assert.Equal((false, 40), (made.open, made.required_level));
    }

    /// <summary>
    /// One coin too few, a name of nothing but spaces, and a server that fails.
    /// </summary>
    [Theory]
    [InlineData(999, "Mine", "Not enough coins")]
    [InlineData(5000, "   ", "A team needs a name")]
    [InlineData(5000, "Mine", "isn’t here now")]
    public void Nothing_is_taken_for_a_team_that_was_not_founded(double coins, string name, string answer)
    {
        var teams = new MemoryTeams();
        using var game = Open(teams, coins);
        Press(game, "team name");
        game.Type(name);
        // Set only now, so that the window could load first. It holds in all three cases, so the
        // first two answers show that coins and name are checked before the server is asked.
        teams.Fails = () => true;
        Press(game, "create_team");
        Assert.Contains(answer, game.Text("Message"), StringComparison.Ordinal);
        Assert.Equal(coins, SaveManager.playerData.privateData.totalCoins);
    }

    [Fact]
    public void Below_level_30_the_window_says_what_it_takes()
    {
        using var game = Open(new(), level: 29);
        Assert.Contains("Level 30", game.Text("requirement"), StringComparison.Ordinal);
        Assert.False(game.CanClick("search"));
    }

    [Fact]
    public void A_server_that_is_named_but_cant_be_reached_is_asked_again_and_the_window_says_so()
    {
        // An address is given but nothing answers there, which must read differently from having
        // no server at all.
        using var game = FriendTests.InRoom(a => a.publicData.currentLevelPlayed = 30, new() { Functions = "http://127.0.0.1:9/" });
        game.Click("team");
        game.Seconds(1);
        Assert.Contains("can’t reach them just now", game.Text("no internet"), StringComparison.Ordinal);
        Manager.Service = new MemoryTeams();
        // Nobody calls Init here: the manager has to try again by itself and find the new service.
        game.Until(() => Manager.IsReady, 6);
    }

    [Fact]
    public void A_server_that_never_answers_traps_nobody()
    {
        using var game = Open(new() { After = -1 });
        // What needs no team can be used meanwhile.
        Press(game, "friend", "ask");
        Assert.Contains("Nobody was asked", game.Text("Message"), StringComparison.Ordinal);
        Press(game, "pos");
        game.Press(Key.Escape);
        // The question is still open, yet Escape has to close the window without waiting for it.
        game.Until(() => Core.windowManager.currentActiveWindow == null, 1);
    }

    [Fact]
    public void Any_talk_can_be_shown()
    {
        var teams = new MemoryTeams();
        using var game = Open(teams);
        // Unknown kinds of lines, a name that looks like a tag and a word of 10,000 letters come
        // first, then 120 plain lines to go beyond the limit.
        teams.Write("team0", new() { type = (ChatType)9 });
        teams.Write("team0", new() { type = ChatType.AutoGeneratedMsg, autoGenMsgType = (AutoGeneratedMsgType)7 });
        teams.Write("team0", new() { type = ChatType.AutoGeneratedMsg, autoGenMsgType = AutoGeneratedMsgType.UserKicked, name = ["<b>"] });
        teams.Write("team0", new() { message = new('W', 10_000) });
        teams.Admit("team0");
        for (var i = 0; i < 120; i++) teams.Write("team0", new() { message = $"{i}" });
        Manager.FetchTalk();
        game.Until(() => Manager.Chat.Count(c => c.type is ChatType.Message or ChatType.AutoGeneratedMsg) <= TeamManager.MAXIMUM_CHAT_LIMIT);
        game.Seconds(1);
        // Drags back to older lines so that their rows are drawn too. No check follows, because
        // getting through without an exception is the result.
        for (var i = 0; i < 8; i++) game.Drag(900, 500, 900, 850);
        game.Seconds(1);
    }

    [Fact]
    public void Who_talks_goes_on_writing_and_who_reads_older_lines_is_left_there()
    {
        var teams = new MemoryTeams();
        using var game = Open(teams);
        teams.Fails = () => true;
        teams.Admit("team0");
        teams.Fails = () => false;
        Manager.Init();
        // Pressed once for both lines: the field has to stay ready for typing after Enter.
        Press(game, "message");
        foreach (var line in new[] { "Hello 👋", "you" })
        {
            game.Type(line);
            game.Press(Key.Enter);
            game.Seconds(2.1);
        }
        // The emoji and the space before it are dropped from the message.
        Assert.Equal(["Hello", "you"], Manager.Chat.TakeLast(2).Select(c => c.message));
        game.Drag(900, 400, 900, 800);
        game.Seconds(2);
        var read = Lines(game)[2];
        var (words, place) = (read.PlainText, read.Object.ScreenPoint);
        teams.Write("team0", new() { message = "New!" });
        Manager.FetchTalk();
        game.Seconds(1);
        // The line that was being read must be at the same point although a new one came in below.
        // If it is gone, null is compared and the test fails.
        Assert.Equal(place, Lines(game).Find(l => l.PlainText == words)?.Object.ScreenPoint);
    }

    /// <summary>
    /// Short labels are left out, among them "you" and "New!", so that an index finds a line from
    /// the older talk.
    /// </summary>
    static List<Label> Lines(TestGame game) => [.. game.App.Root.FindDeep("Chat")!.GetAllBelow<Label>(inactive: false).Where(l => l.PlainText.Length > 12)];

    [Fact]
    public void An_answer_that_comes_late_doesnt_bring_back_what_is_over()
    {
        var teams = new MemoryTeams();
        using var game = Open(teams);
        // The delay holds for the question asked while it is set. Init's answer, which knows of no
        // team, thus comes after the player has joined, and must not undo that.
        teams.After = 3;
        Manager.Init();
        teams.After = 0;
        Press(game, "team", "join Sunny Cats");
        Assert.NotEmpty(Manager.Chat);
        game.Seconds(3);
        Assert.True(Manager.IsInTeam);
        // The same with the talk: it is asked for as a member and arrives after leaving, within
        // the 4 seconds that follow.
        teams.After = 3;
        Manager.FetchTalk();
        teams.After = 0;
        Manager.Leave();
        game.Seconds(4);
        Assert.Empty(Manager.Chat);
    }

    [Fact]
    public void What_a_server_did_without_confirming_it_is_found_out()
    {
        var teams = new MemoryTeams();
        using var game = Open(teams);
        Press(game, "team");
        // Works once: it first sets itself back, so that joining inside it can't lead into it
        // again, then lets the player in and still reports a failure. The manager has to ask where
        // it stands instead of believing the error.
        teams.Fails = () =>
        {
            teams.Fails = () => false;
            teams.Join("team0");
            return true;
        };
        Press(game, "join Sunny Cats");
        Assert.True(Manager.IsInTeam);
    }

    [Theory]
    [InlineData(null, 1)]
    [InlineData("12", 1)]
    [InlineData("weekend/1/2", 0)]
    public void A_won_level_moves_the_team_on(string? triedOut, int points)
    {
        var teams = new MemoryTeams();
        using var game = Open(teams);
        if (triedOut != null) LevelData.Instance.TryOut(triedOut);
        // Built after TryOut, because Kind depends on the level that is tried out.
        var won = new LevelResult(LevelData.Instance.Kind, 30, 1, 0, new(), default);
        // A win without a team must pass quietly. The points are read after it, so only the second
        // win counts in the comparison.
        LevelNews.Instance.Won.Raise(won);
        var before = teams.Teams["team0"].activePoint;
        teams.Admit("team0");
        LevelNews.Instance.Won.Raise(won);
        Assert.Equal(before + points, teams.Teams["team0"].activePoint);
    }

    [Fact]
    public void The_leader_answers_requests_and_sends_members_away()
    {
        var teams = new MemoryTeams();
        using var game = Open(teams);
        Press(game, "team name");
        game.Type("Mine");
        Press(game, "create_team");
        var id = Manager.MyTeamStatus.teamId;
        // A team holds 50, and the founder is one of them.
        const string alone = "There’s room for 49 more.";
        Press(game, "team");
        Assert.Contains(alone, game.Text("my team"), StringComparison.Ordinal);
        Press(game, "create_chat");
        // The request is written at the service, so the manager sees it only after FetchTalk.
        teams.Write(id, new() { type = ChatType.RequestJoin, userId = "guest", userData = new("guest") });
        Manager.FetchTalk();
        game.Seconds(.5);
        Press(game, "accept", "team");
        Assert.Equal(2, Manager.MyMembers.Count);
        Assert.DoesNotContain(alone, game.Text("my team"), StringComparison.Ordinal);
        Press(game, "kick", "yes", "pos");
        Assert.Single(Manager.MyMembers);
        Assert.Contains(alone, game.Text("my team"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_server_hears_exactly_what_players_do()
    {
        // One answer fits all the questions, as only the bodies sent are of interest.
        using var server = new TestServer { Answer = _ => new("""{"success":true,"message":"ok","data":{}}""") };
        using var game = StartWith(server, a => a.publicData.facebookId = "fb");
        var service = Manager.Service;
        // Each question is a function, so it is sent only when its turn comes and the server's
        // last request is the one to compare. Level 12 and the name Ada come from the save, not
        // from the arguments.
        var asked = new (Func<Reply<bool>> Ask, string Body)[]
        {
            (() => Done(service.Create(new() { name = "N", badge = "b", description = "d", open = true, required_level = 30, country = "GB" })), """{"badge":"b","description":"d","teamName":"N","open":true,"required_level":30,"level":12,"playerName":"Ada","facebookId":"fb","country":"GB"}"""),
            (() => service.Join("t1"), """{"teamId":"t1","level":12,"playerName":"Ada","facebookId":"fb"}"""),
            (() => service.Leave("t1"), """{"teamId":"t1","reset":false}"""),
            (() => service.Kick("t1", "m"), """{"teamId":"t1","userId":"m"}"""),
            (() => service.Accept("t1", "r"), """{"teamId":"t1","requestId":"r"}"""),
            (() => service.Reject("t1", "r"), """{"teamId":"t1","requestId":"r"}"""),
            (() => service.SendLives("c"), """{"chatId":"c"}"""),
            (() => service.UpdateActivePoint("t1"), """{"teamId":"t1"}"""),
            (() => Done(service.AskLives()), ""),
        };
        foreach (var (ask, body) in asked)
        {
            var reply = ask();
            game.Until(() => reply.IsThere);
            Assert.Equal((null, body), (reply.Error, server.Requests[^1].Body));
        }
        // The request itself succeeds; the refusal is in the body and must still become an error
        // with the server's words.
        server.Answer = _ => new("""{"success":false,"message":"full"}""");
        var refused = service.Join("t1");
        game.Until(() => refused.IsThere);
        Assert.Equal("full", refused.Error?.message);

        // Brings replies of other types to the one type the table needs, keeping only that they
        // succeeded.
        static Reply<bool> Done<T>(Reply<T> reply) => reply.Next(_ => Reply<bool>.Of(true));
    }

    /// <summary>
    /// Leaves the game at its first screen; a test that needs the room calls Enter. The token is
    /// there at once, so requests don't wait for one.
    /// </summary>
    static TestGame StartWith(TestServer server, Action<PlayerData> change)
    {
        var game = TestGame.Start(new() { Save = Players.Ada(change), Platform = () => new LoopbackPlatform(), Addresses = new() { Functions = server.Address, Database = server.Address } });
        WebRequestManager.Instance.GetToken = () => Reply<string>.Of("t");
        return game;
    }

    [Fact]
    public void A_founder_is_in_the_team_and_sees_the_own_call_for_lives_as_soon_as_the_server_answers()
    {
        // The founder is "x7" in these answers but "fb" in the save, so leadership and the name on
        // the call for lives must follow the server's id. Other paths get 404, which leaves only
        // these two answers to learn from.
        using var server = new TestServer { Answer = r => r.Path switch
        {
            "/CreateTeam" => new("""{"success": true, "data": {"teamId": "t9", "name": "Moths", "leader": "x7", "memberCount": 1}}"""),
            "/AskTeamLives" => new("""{"success": true, "data": {"1773480000000": {"type": 1, "userId": "x7"}, "1773470000000": null}}"""),
            _ => new("{}", 404),
        } };
        using var game = StartWith(server, a => (a.publicData.currentLevelPlayed, a.publicData.facebookId, a.privateData.totalCoins) = (30, "fb", 1000));
        FriendTests.Enter(game);
        Manager.Create(new() { name = "Moths" });
        game.Until(() => Manager.IsInTeam);
        Assert.Equal((true, true, 0), (Manager.IsReady, Manager.IsLeader, SaveManager.playerData.privateData.totalCoins));
        Press(game, "team", "ask lives");
        // The null entry in the answer is dropped, so one line remains.
        game.Until(() => Manager.Chat.Count == 1);
        game.Seconds(1);
        Assert.Contains("Moths", game.Text("chat"), StringComparison.Ordinal);
        Assert.Matches("Ada.*0/5", game.Text("Chat"));
    }
}
