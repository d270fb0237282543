/*
 * Checks the requests of the WebRequestManager and what its callers hear, against a local
 * TestServer. The table All describes each operation by its call, the expected request, the
 * server's answer and the result as a short text. Start runs a game with addresses and a token,
 * Answered lets frames pass until a reply is there, and Seen turns the different reply types into
 * comparable text. The other tests go through the same operations without token or address, with
 * broken answers, and with a server that repeats the token.
 */
using System.Text.Json.Nodes;
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Online;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Online;

public sealed class WebRequestTests : IDisposable
{
    /// <summary>
    /// The characters +, / and = change when escaped, so the token has two forms: raw in a header
    /// and "a%2Btoken%2Fof%3DAda" in the query of a database request.
    /// </summary>
    const string Token = "a+token/of=Ada";
    const string Yes = """{"success": true, "message": "done", "data": null}""";

    readonly TestServer server = new();
    TestGame? game;

    /// <summary>
    /// One test has already disposed the server by now, so a second Dispose on it must do no harm.
    /// </summary>
    public void Dispose()
    {
        game?.Dispose();
        server.Dispose();
    }

    /// <summary>What an operation sends, and how the caller sees the answer. "T" in a path or body stands for the token, "V" for the program's version.</summary>
    public sealed record Row(string Name, Func<WebRequestManager, Wait> Ask, string Method, string Path, string Body, string Answer, string Seen)
    {
        /// <summary>
        /// The runner shows this text for the row, which keeps the test names short.
        /// </summary>
        public override string ToString() => Name;
    }

    /// <summary>
    /// Its required_level of 20 differs from the player's level of 33 in the same request, so a
    /// mix-up of the two would show.
    /// </summary>
    static readonly TeamInfo Team = new() { badge = "b1", description = "Tea at five", name = "Moths", open = true, required_level = 20, country = "DE" };

    /// <summary>
    /// The names are more than labels: the tests treat "league" and names starting with "see"
    /// differently. Answers turn into Seen like this: a created of 1500 is in milliseconds and
    /// reads as 1.5 seconds after the start of 1970, and a created that is missing as the year 1.
    /// An operation with a new type of reply needs its own case in Seen, or that throws.
    /// </summary>
    static readonly Row[] All =
    [
        new("read", w => w.FetchFromDatabase("team/info/a b//", OnlineJson.Default.TeamInfo, ["limitToLast=2", "orderBy=\"ap\""]),
            "GET", "/db/team/info/a%20b.json?auth=T&limitToLast=2&orderBy=%22ap%22", "", """{"name": "Moths", "ap": 7, "created": 1500}""", "True success Moths 7 1970-01-01T00:00:01.5000000Z"),
        new("read nothing", w => w.FetchFromDatabase("team/info/5", OnlineJson.Default.TeamInfo), "GET", "/db/team/info/5.json?auth=T", "", "null", "True success"),
        new("write", w => w.UpdateChildDataToDatabase("team/info/5/", new() { ["open"] = false, ["name"] = "Ä" }), "PATCH", "/db/team/info/5/.json?auth=T", """{"open":false,"name":"Ä"}""", "whatever", "True update success"),
        new("accept", w => w.AcceptJoinTeamRequest("t", "r"), "POST", "/fn/AcceptRequest", """{"teamId":"t","requestId":"r"}""", Yes, "True done"),
        new("reject", w => w.RejectJoinTeamRequest("t", "r"), "POST", "/fn/RejectRequest", """{"teamId":"t","requestId":"r"}""", """{"success": false, "message": "gone"}""", "False gone"),
        new("ask for lives", w => w.AskLivesRequest(), "POST", "/fn/AskTeamLives", "", """{"success": true, "data": {"c1": {"type": 1, "livesReceived": {"u": 2}, "name": ["Ada"]}}}""", "True c1 RequestLives 2 Ada"),
        new("send lives", w => w.SendLives("c"), "POST", "/fn/SendTeamLives", """{"chatId":"c"}""", Yes, "True done"),
        new("create a team", w => w.CreateTeam(Team, "Ada", 33, null), "POST", "/fn/CreateTeam",
            """{"badge":"b1","description":"Tea at five","teamName":"Moths","open":true,"required_level":20,"level":33,"playerName":"Ada","facebookId":null,"country":"DE"}""",
            """{"success": true, "message": "made", "data": {"name": "Moths", "ap": 0}}""", "True made Moths 0 0001-01-01T00:00:00.0000000"),
        new("join a team", w => w.JoinTeam("t", "Ada", 33, "f"), "POST", "/fn/JoinTeam", """{"teamId":"t","level":33,"playerName":"Ada","facebookId":"f"}""", Yes, "True done"),
        new("leave", w => w.LeaveTeam(true, "t"), "POST", "/fn/LeaveTeam", """{"teamId":"t","reset":true}""", Yes, "True done"),
        new("send away", w => w.KickMember("t", "u"), "POST", "/fn/KickMember", """{"teamId":"t","userId":"u"}""", Yes, "True done"),
        new("points", w => w.UpdateTeamActivePoint("t"), "POST", "/fn/UpdateTeamActivePoint", """{"teamId":"t"}""", Yes, "True done"),
        new("gift", w => w.GetGiftItem("g"), "POST", "/fn/ClaimGift", """{"giftId":"g"}""", """{"success": true, "message": "", "data": {"items": ["3 saw"], "freeCurrencyType": "gift"}}""", "True 3 saw gift"),
        new("tournament", w => w.JoinTournament("x"), "POST", "/fn/JoinTournamentV3", """{"tournament":"x","playerName":"Ada","facebookId":null,"currentLeague":"Wooden","hasFreeDecor":false}""",
            """{"success": true, "message": "in", "data": {"rank": 4, "room": "r9"}}""", "True in 4 r9"),
        new("custom report", w => w.LogCustom(new() { dateTime = new(2026, 3, 14, 10, 0, 0, DateTimeKind.Utc), userID = "u", level = 3, moneySpent = 1.5f, gameMode = "Normal", fbConnected = true }), "POST", "/fn/LogCustomAnalytics",
            """{"DateTime":"2026-03-14T10:00:00Z","PlayerID":"u","Market":null,"Geo":null,"Source":null,"AFStatus":null,"CurrentLevel":3,"EventName":null,"GemChange":0,"MoneySpentUSD":1.5,"CurrentScene":null,"GameMode":"Normal","CurrentRoom":0,"GemOwned":0,"TournamentID":null,"TournamentScore":0,"FinishSeasonalDecor":false,"FinishAllSeasonalDecor":false,"ClaimAllSeasonalDecor":false,"FBConnected":true}""", Yes, "True done"),
        new("league", w => w.GetLeaderboardData("Gold & more", 200), "GET", "/an/GetLeagueLeaderboard?leaderboardId=Gold%20%26%20more&playerCount=200", "",
            """{"success": true, "message": "", "data": {"leaderboard": [{"_id": "u", "progress": 9}], "currentPlayerRank": 12}}""", "True u 9 12"),
        new("new content", w => w.FreeDecorDataLatestVersion(Utilities.TimeStampMinValue), "POST", "/co/user/latest_production_android", """{"timestamp":0}""",
            """{"success": true, "message": "", "data": {"latestData": ["1-7"], "uTime": 1700000000000}}""", "True 1-7 1700000000000"),
        new("show a room", w => w.UploadVisitFreeDecorImage("pixels", "u"), "POST", "/co/user/upload_visit_image", """{"imagebinary":"pixels","userid":"_v2/u"}""", Yes, "True done"),
        new("see a room", w => w.GetVisitFreeDecorImage("../.."), "GET", "/co/free_decor_screenshot/_v2/..%2F../free_decor_visit_image.jpg", "", "\u0089PNG\r\n\u001a\n\0\0\0\rIHDR\0\0\0\u0008\0\0\0\u0004", "8 x 4"),
        new("see a room above", w => w.GetVisitFreeDecorImage(".."), "GET", "/co/free_decor_screenshot/_v2/%252E%252E/free_decor_visit_image.jpg", "", "no picture", "400 The answer is no picture"),
    ];

    public static TheoryData<Row> Operations => [.. All];

    [Theory, MemberData(nameof(Operations))]
    public void Each_operation_asks_in_its_own_form_and_understands_the_answer(Row row)
    {
        var web = Start(new LoopbackPlatform());
        // Latin1 turns each character up to U+00FF into one byte, which the picture's header
        // needs. Other answers should therefore stay within ASCII, where this is the same as
        // UTF-8.
        server.Answer = _ => new(System.Text.Encoding.Latin1.GetBytes(row.Answer));
        var seen = Answered(row.Ask(web));
        // Fails also when an operation sends its request twice.
        var request = Assert.Single(server.Requests);
        var isDatabase = row.Path.StartsWith("/db");
        // The "T" of the row becomes the escaped token; just the database paths contain it.
        Assert.Equal((row.Method, row.Path.Replace("auth=T", "auth=" + Uri.EscapeDataString(Token))), (request.Method, request.Path));
        // Parsing and writing the expected body again evens out spacing and the escapes of letters
        // such as the umlaut. The order of the members still counts.
        Assert.Equal(row.Body == "" ? "" : JsonNode.Parse(row.Body)!.ToJsonString(), request.Body);
        // Database requests carry the token in the query, and pictures are fetched without it; all
        // other rows send it in the header.
        Assert.Equal(row.Name.StartsWith("see") || isDatabase ? "" : "Bearer " + Token, request.Header("Authorization"));
        // A database GET has a content type too, unlike the other GETs.
        Assert.Equal(row.Method == "GET" && !isDatabase ? "" : "application/json", request.Header("Content-Type"));
        Assert.Equal("Parlour/" + Utilities.GameVersion, request.Header("User-Agent"));
        Assert.Equal(row.Seen, seen);
    }

    /// <summary>
    /// The number in front tells who refused. Functions give the errorCode of the body, so status
    /// 401 with errorCode 403 is seen as 403, and 0 if there is none. The database gives the status
    /// beside its error text. An answer that can't be understood is 400, and one that doesn't
    /// arrive properly is 500.
    /// </summary>
    [Theory]
    [InlineData("fn", 401, """{"errorCode": 403, "message": "not yours"}""", "403 not yours")]
    [InlineData("fn", 404, """{"message": "gone"}""", "0 gone")]
    [InlineData("fn", 502, "<html>Bad gateway</html>", "400 '<' is an invalid start")]
    [InlineData("fn", 500, "null", "400 ")]
    [InlineData("fn", 200, "", "400 ")]
    [InlineData("fn", 200, """{"success": true, "message": "cut o""", "400 ")]
    [InlineData("fn", 200, """{"success": "perhaps"}""", "400 ")]
    [InlineData("fn", 200, """{"success": true, "success": true}""", "400 ")]
    [InlineData("db", 401, """{"error": "Permission denied"}""", "401 Permission denied")]
    [InlineData("db", 500, "<html>", "400 ")]
    [InlineData("db", 500, """{"message": "?"}""", "400 ")]
    [InlineData("slow", 200, Yes, "500 No answer within 10 s")]
    [InlineData("cut", 200, Yes, "500 ")]
    [InlineData("large", 200, "", "500 The answer has more than 1000000 bytes")]
    [InlineData("away", 200, Yes, "500 ")]
    public void Whatever_a_server_answers_the_caller_hears_it_once(string what, int status, string body, string seen)
    {
        // Just the slow case gets little patience, against an answer that is held back for 5; the
        // others must not run into the time limit by chance.
        var web = Start(new LoopbackPlatform(patience: what == "slow" ? .3 : 20));
        // The large answer has 3000000 bytes, above the limit of 1000000 named in the message. A
        // CutAt of int.MaxValue leaves the answer whole.
        server.Answer = _ => new TestAnswer(what == "large" ? new string(' ', 3_000_000) : body, status) { After = what == "slow" ? 5 : 0, CutAt = what == "cut" ? 9 : int.MaxValue };
        // Done after Start, so the game still has the address but nobody answers there.
        if (what == "away") server.Dispose();
        var answers = 0;
        // Each time the callback runs it counts, so a reply that is completed again would show up
        // as 2.
        Wait reply = what == "db" ? web.UpdateChildDataToDatabase("team/info/5", []).Then(_ => answers++) : web.SendLives("c").Then(_ => answers++);
        // Compared by its start, since the rest of some messages comes from the platform and isn't
        // fixed here.
        Assert.StartsWith(seen, Answered(reply));
        // Longer than the 10 s of the time limit, so that a late answer or a timeout after the
        // first reply would still be counted.
        game!.Seconds(40);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void Without_token_or_address_or_safe_line_the_answer_comes_within_the_call()
    {
        var platform = new LoopbackPlatform();
        var web = Start(platform);
        web.GetToken = () => Reply<string>.Failed(new("not initialized"));
        // No frame runs between call and check, so the error must be there at once. The league is
        // left out because it is asked for without a token too; the pictures are refused although
        // their requests wouldn't carry it.
        foreach (var row in All.Where(r => r.Name != "league")) Assert.Equal((row.Name, "500 not initialized"), (row.Name, Seen(row.Ask(web))));
        Assert.Empty(server.Requests);
        game!.Dispose();

        game = TestGame.Start(new TestOptions { Platform = () => platform });
        // This game has no addresses, and now the league is refused as well.
        foreach (var row in All) Assert.Equal("500 not initialized", Seen(row.Ask(WebRequestManager.Instance)));
        game.Dispose();

        game = TestGame.Start(new TestOptions { Platform = () => platform, Addresses = new() { Content = "http://parlour.test:8000/" } });
        // Set so that a missing token can't be the reason for the refusal that follows.
        WebRequestManager.Instance.GetToken = () => Reply<string>.Of(Token);
        Assert.Equal("500 http://parlour.test:8000/ isn't secure", Seen(WebRequestManager.Instance.GetVisitFreeDecorImage("u")));
    }

    [Fact]
    public void The_token_never_reaches_the_log()
    {
        var web = Start(new LoopbackPlatform());
        // The worst case for the log: the server sends back the path with the escaped token, the
        // raw token and the header.
        server.Answer = r => new($$"""{"error": "{{r.Path}} {{Token}}", "message": "{{r.Header("Authorization")}}"}""", 401);
        foreach (var row in All) Answered(row.Ask(web));
        web.LoginCustom(new() { user_id = "u" });
        game!.Frames(3);
        // The log shows a placeholder where the token stood, so the message itself isn't dropped.
        Assert.Contains("Bearer (token)", game.LastLogged(2));
        // Proves that the requests are in the lines searched; otherwise the two checks below would
        // also pass on a log without them.
        Assert.Contains("team/info/5.json", game.LastLogged(1000));
        Assert.DoesNotContain(Token, game.LastLogged(1000));
        // The escaped form has to be looked for separately, as it doesn't contain the raw one.
        Assert.DoesNotContain(Uri.EscapeDataString(Token), game.LastLogged(1000));
    }

    /// <summary>
    /// Has to come before Answered, which uses the game that is set here.
    /// </summary>
    WebRequestManager Start(LoopbackPlatform platform)
    {
        // The address of the functions has no slash at its end, the others have one; the expected
        // paths show that both kinds work.
        game = TestGame.Start(new TestOptions
        {
            Platform = () => platform,
            Addresses = new() { Database = server.Address + "db/", Functions = server.Address + "fn", Analytics = server.Address + "an/", Content = server.Address + "co/" },
        });
        // Set after the start, on the instance of the running game; each new game needs it again.
        WebRequestManager.Instance.GetToken = () => Reply<string>.Of(Token);
        return WebRequestManager.Instance;
    }

    /// <summary>
    /// Runs at most four frames and stops as soon as there is something to see. If nothing came,
    /// the result is "" and the comparison in the test fails.
    /// </summary>
    string Answered(Wait reply)
    {
        for (var i = 0; i < 4 && Seen(reply) == ""; i++) game!.Frames(1);
        return Seen(reply);
    }

    /// <summary>What a caller reads in the answer; "" until it is there.</summary>
    static string Seen(Wait reply) => reply switch
    {
        Reply<WebRequestResponse<JsonNode>> r => Seen(r, _ => ""),
        Reply<WebRequestResponse<TeamInfo>> r => Seen(r, t => $"{t.name} {t.activePoint} {t.created:O}"),
        Reply<WebRequestResponse<Dictionary<string, TeamChat>>> r => Seen(r, all => string.Join(' ', all.Select(c => $"{c.Key} {c.Value.type} {c.Value.livesReceived!["u"]} {c.Value.name![0]}"))),
        Reply<WebRequestResponse<WClaimGiftData>> r => Seen(r, g => $"{g.items![0]} {g.freeCurrencyType}"),
        Reply<WebRequestResponse<UserTournamentData>> r => Seen(r, t => $"{t.rank} {t.room}"),
        Reply<WebRequestResponse<LeaderboardData>> r => Seen(r, l => $"{l.leaderboard![0]._id} {l.leaderboard[0].progress} {l.currentPlayerRank}"),
        Reply<WebRequestResponse<LatestData>> r => Seen(r, l => $"{l.latestData![0]} {l.uTime}"),
        Reply<Picture> r => !r.IsThere ? "" : r.Error is { } error ? $"{error.errorCode} {error.message}" : $"{r.Value!.Width} x {r.Value.Height}",
        _ => throw new NotSupportedException(reply.GetType().ToString()),
    };

    /// <summary>
    /// Joins success, message and data with blanks and drops empty parts: a success without message
    /// or data reads "True", and null data never reaches the function that would read its members.
    /// </summary>
    static string Seen<T>(Reply<WebRequestResponse<T>> reply, Func<T, string> data)
    {
        if (!reply.IsThere) return "";
        // An error goes first, because Value is read below without a check for null.
        if (reply.Error is { } error) return $"{error.errorCode} {error.message}";
        var (success, message, value) = reply.Value!;
        return string.Join(' ', new[] { success.ToString(), message, value == null ? "" : data(value) }.Where(t => t != ""));
    }
}
