/*
 * Checks how analytics reports are sent, and kept when sending fails. The constructor starts a
 * game against a local TestServer, each test sets the server's answer, calls the WebRequestManager
 * and runs some frames before it reads the requests. Failed reports wait in the player's record,
 * so the tests restart the game to see what was really saved. One test replaces the game with a
 * debug build, which reports under other conditions.
 */
using System.Text.Json.Nodes;
using Parlour.Game.Foundation;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Online;

public sealed class ReportTests : IDisposable
{
    static readonly DateTime Day = new(2026, 3, 14, 15, 30, 0);
    /// <summary>
    /// Two forms of the same day in milliseconds: the payment report gives its local date as
    /// midnight, while its other date keeps the time.
    /// </summary>
    static readonly long Millis = Utilities.ToUnixTimeStamp(Day), Midnight = Utilities.ToUnixTimeStamp(Day.Date);

    readonly TestServer server = new();
    /// <summary>
    /// Not readonly, because one test replaces the game; Dispose then ends whichever game is the
    /// present one.
    /// </summary>
    TestGame game;

    public ReportTests() => game = Start(false);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    TestGame Start(bool isDebug) => TestGame.Start(new TestOptions { Platform = () => new LoopbackPlatform(), Addresses = new() { Analytics = server.Address }, IsDebugBuild = isDebug });

    static WebRequestManager Web => WebRequestManager.Instance;
    static PlayerData Record => SaveManager.playerData;

    [Fact]
    public void Each_report_has_its_own_form_and_the_token_stays_empty()
    {
        server.Answer = _ => new("""{"success": true, "message": "thanks"}""");
        // The expected local dates of three reports come from the clock of the game and not from
        // the Day that is passed in.
        var now = Utilities.ToUnixTimeStamp(game.Options.Clock.GetLocalNow().DateTime);
        Web.LoginCustom(new() { user_id = "u", login_date = Day, installation_date = Utilities.TimeStampMinValue, installation_platform = "Linux" });
        Web.PaymentCustom(new() { user_id = "u", payment_date = Day, amount_USD = 2.5 });
        Web.FreeCurrencyCustom(new() { user_id = "u", collection_type = "gift", collection_date = Day, collection_amount = 5, level = 4, balance = 60 });
        Web.GameActionCustom(new() { user_id = "u", action_type = "buy", action_date = Day, level = 4, currency_spent = 10 });
        game.Frames(3);
        var version = Utilities.GameVersion;
        // Compared as text, so the order of the members counts too. A level of 4 goes out as 5,
        // TimeStampMinValue as 0, and texts that weren't set as null.
        Assert.Equal(
        [
            $$"""/LoginCustomAnalytics {"user_id":"u","login_date":{{Millis}},"login_date_local":{{now}},"installation_date":0,"installation_platform":"Linux","installation_source":null,"installation_country":null,"version":"{{version}}"}""",
            $$"""/PaymentCustomAnalytics {"payment_date":{{Millis}},"payment_date_local":{{Midnight}},"user_id":"u","installation_platform":null,"amount_USD":2.5,"version":"{{version}}"}""",
            $$"""/FreeCurrencyCustomAnalytics {"collection_type":"gift","user_id":"u","collection_date":{{Millis}},"collection_date_local":{{now}},"collection_amount":5,"level":5,"currency_type":null,"balance":60,"version":"{{version}}"}""",
            $$"""/GameActionCustomAnalytics {"action_date":{{Millis}},"action_date_local":{{now}},"user_id":"u","action_type":"buy","level":5,"balance":0,"currency_spent":10,"currency_earn":0,"currency_type":null,"amount_USD":0,"version":"{{version}}"}""",
        ], server.Requests.Select(r => $"{r.Path} {r.Body}"));
        // No token was set in this test, so nothing follows the word Bearer.
        Assert.All(server.Requests, r => Assert.Equal("Bearer", r.Header("Authorization")));
    }

    [Fact]
    public void What_fails_waits_in_the_record_and_only_what_was_sent_leaves_it()
    {
        // With status 500 for every request, both reports below fail and must move into the
        // record.
        server.Answer = _ => new("", 500);
        Web.FreeCurrencyCustom(new() { user_id = "u", level = 4 });
        Web.LoginCustom(new() { user_id = "first", login_date = Day });
        game.Frames(3);
        game.Restart();
        Assert.Equal((1, 1), (Record.pendingFreeCurrencyCustomDatas.Count, Record.pendingLoginCustomDatas.Count));

        // The second log-in fails while the batch is on its way.
        server.Answer = r => r.Path.StartsWith("/Pending") ? new("""{"success": true}""") : new("", 500);
        // Its path doesn't start with /Pending, so this one gets the 500 while the batch gets a
        // success.
        Web.LoginCustom(new() { user_id = "second", login_date = Day });
        // Called twice before a frame has passed; the Single below proves that just one batch goes
        // out and nothing is reported double.
        Web.UpdatePendingCustomData();
        Web.UpdatePendingCustomData();
        game.Frames(3);
        var batch = JsonNode.Parse(Assert.Single(server.Requests, r => r.Path == "/PendingDataAnalytics").Body)!.AsObject();
        // Kinds without a waiting report are left out of the batch.
        Assert.Equal(["freeCurrencyData", "loginData"], batch.Select(m => m.Key));
        // Waiting reports keep their raw values: the level is still 4 and the date is a text,
        // where a report sent directly has 5 and milliseconds.
        Assert.Equal((4, "2026-03-14T15:30:00"), ((int)batch["freeCurrencyData"]![0]!["level"]!, (string?)batch["loginData"]![0]!["login_date"]));
        game.Restart();
        Assert.Empty(Record.pendingFreeCurrencyCustomDatas);
        // The batch takes away what it contained, not the whole list; otherwise "second", which
        // failed in the meantime, would be lost.
        Assert.Equal("second", Assert.Single(Record.pendingLoginCustomDatas).user_id);

        // A report that arrives takes the others along.
        server.Answer = _ => new("""{"success": true}""");
        Web.GameActionCustom(new() { user_id = "u" });
        // Leaves time for two answers one after the other, that of the report and that of the
        // batch it sets off.
        game.Frames(5);
        Assert.Empty(Record.pendingLoginCustomDatas);
    }

    [Fact]
    public void Testers_report_only_when_they_want_to_and_elsewhere()
    {
        // The game from the constructor has to end before another one starts with other options.
        game.Dispose();
        game = Start(true);
        server.Answer = _ => new("""{"success": true}""");
        Web.LoginCustom(new() { user_id = "u" });
        Web.GetLeaderboardData("Gold", 3);
        Settings.enableAnalytics = true;
        Web.LoginCustom(new() { user_id = "u" });
        game.Frames(3);
        // The first log-in is missing because analytics were still off; the leaderboard doesn't
        // depend on that switch. The second log-in goes to a path of its own for testing.
        Assert.Equal(["/GetLeagueLeaderboard?leaderboardId=Gold&playerCount=3", "/LoginCustomAnalyticsTesting"], server.Requests.Select(r => r.Path));
    }
}
