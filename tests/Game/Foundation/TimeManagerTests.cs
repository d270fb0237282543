/*
 * Checks the game's clock: which server answers it accepts, how long it waits between tries, how
 * it runs on, and when it announces a new day. Most tests start a PlainGame at a chosen date, move
 * it with App.Step or Pass, and compare TimeManager.Now with a date worked out by hand.
 * TimeManager and SaveManager are reached through statics, so they belong to the game the test has
 * just started.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Tests.Engine;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Foundation;

public class TimeManagerTests
{
    static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    static DateTime Date(string text) => PlainGame.Date(text);

    /// <summary>A computer that begins in 2001, in a network that first wants its guest to sign in.</summary>
    [Fact]
    public void Only_the_servers_own_answer_sets_the_clock()
    {
        // The wrong date is a year after the right one, so an answer taken by mistake shows at
        // once in Now.
        const string wrong = "Date: Sat, 01 Jan 2028 10:00:00 GMT", right = "Date: Fri, 01 Jan 2027 10:00:00 GMT";
        using var server = new TestServer();
        // One answer for each request to /time, in this order: a page with a body, a redirect to
        // such a page, no date, an unreadable date, a date at the end of the calendar, one at
        // 1970, and at last a good one.
        var answers = new Queue<TestAnswer>(
        [
            new("Sign in, please") { Headers = [wrong] },
            new("", 302) { Headers = [wrong, $"Location: {server.Address}sign-in"] },
            new("", 204),
            new("", 204) { Headers = ["Date: yesterday"] },
            new("", 204) { Headers = ["Date: Fri, 31 Dec 9999 23:59:59 GMT", "Age: 90"] },
            new("", 204) { Headers = ["Date: Thu, 01 Jan 1970 00:00:00 GMT"] },
            new("", 204) { Headers = [right, "Age: 90"] },
        ]);
        // The sign-in page takes nothing from the queue, and an eighth request to /time would find
        // the queue empty and throw.
        server.Answer = r => r.Path == "/sign-in" ? new("Sign in, please") { Headers = [wrong] } : answers.Dequeue();
        using var game = new PlainGame("2001-01-01", new LoopbackPlatform(), server.Address + "time");
        var time = TimeManager.Instance;
        // At most 20,000 steps of 0.1 s, or 2000 s. Six failures with the pauses the next test
        // expects take 30+60+120+240+480+600 = 1530 s, so the bound leaves room.
        for (var i = 0; i < 20_000 && !time.isServerTimeAvailable; i++) game.App.Step(.1f);
        // Age counts as time gone by since the Date header was written: 10:00:00 plus 90 s is
        // 10:01:30.
        Assert.Equal(Date("2027-01-01 10:01:30"), TimeManager.Now);
        Assert.Equal(["GET /time", "GET /time", "GET /sign-in", "GET /time", "GET /time", "GET /time", "GET /time", "GET /time"], server.Requests.Select(r => $"{r.Method} {r.Path}"));
    }

    /// <param name="standsStill">What the system measures time with stops while the device sleeps.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_gets_no_answer_asks_less_and_less_and_begins_anew_after_a_sleep(bool standsStill)
    {
        var asked = new List<double>();
        using var game = new PlainGame("2026-05-01", new WebClientTests.FakeNet((_, _) =>
        {
            asked.Add(GameApp.Current.Time.RealNow);
            return new(System.Net.HttpStatusCode.BadGateway);
        }), "http://parlour.test/");
        _ = TimeManager.Instance;
        // The pause doubles from 30 s and stops growing at 600 s. These seven add up to 2130 s, so
        // they fit into the 2200 s played.
        Assert.Equal([30, 60, 120, 240, 480, 600, 600], Pauses(2200));
        for (var i = 0; i < 3; i++) Sleep();
        // Each sleep brings a request in the very next step, and these three lie 0.1 s apart,
        // which rounds to 0. After that the pauses begin again at 30 and 60.
        Assert.Equal([0, 0, 30, 60], Pauses(100));

        List<double> Pauses(double seconds)
        {
            for (var end = game.App.Time.RealNow + seconds; game.App.Time.RealNow < end;) game.App.Step(.1f);
            // Pairs each request with the one after it; rounding hides the 0.1 s steps.
            var pauses = asked.Zip(asked.Skip(1), (one, next) => Math.Round(next - one)).ToList();
            // Emptied so that the gap between two calls of Pauses is not counted as a pause.
            asked.Clear();
            return pauses;
        }

        void Sleep()
        {
            // Either way the date moves eight hours on, but only Advance lets the measured time
            // run along with it.
            if (standsStill) game.Clock.SetAhead += TimeSpan.FromHours(8);
            else game.Clock.Advance(TimeSpan.FromHours(8));
            game.App.Step(.1f);
        }
    }

    [Fact]
    public void The_clock_runs_on_whatever_happens_to_the_devices_clock()
    {
        using var game = new PlainGame("2026-05-01 12:00");
        var time = TimeManager.Instance;
        Assert.Equal(Date("2026-05-01 12:00"), TimeManager.Now);
        time.SetServerTime(Date("2026-05-02 00:00"));
        game.Pass(Minute);
        game.Clock.SetAhead = TimeSpan.FromDays(1000);
        game.Pass(Minute);
        // Two passed minutes count from the server's midnight; the 1000 days by which the device's
        // clock jumped do not.
        Assert.Equal(Date("2026-05-02 00:02"), TimeManager.Now);
        // The offset counts hours: 2 May 00:02 plus 25 hours is 3 May 01:02.
        SaveManager.playerData.addedTime = 25;
        Assert.Equal(Date("2026-05-03 01:02"), TimeManager.Now);
    }

    [Fact]
    public void A_record_that_puts_the_clock_forward_by_ages_can_be_played()
    {
        // So many hours are over 200,000 years, far beyond the last year a DateTime can hold, and
        // the game must still reach the play button.
        using var game = TestGame.Start(new() { Save = Players.Ada(ada => ada.addedTime = 2_000_000_000) });
        game.Until(() => game.CanClick("play"));
    }

    [Fact]
    public void Offline_too_the_makers_offset_counts_and_brings_midnight()
    {
        using var game = new PlainGame("2026-05-01 12:00");
        var time = TimeManager.Instance;
        time.canUpdateLoginInfoToDB = true;
        game.Pass(Minute);
        SaveManager.playerData.addedTime = 11;
        game.Pass(58 * Minute);
        var newDays = 0;
        // Added only now, after the day the game began in has been dealt with, so that just the
        // coming midnight is counted.
        time.NewDay.Add(() => newDays++);
        // 12:00 plus 59 passed minutes plus 11 hours is 23:59, one minute before the day changes.
        Assert.Equal((Date("2026-05-01 23:59"), false), (TimeManager.Now, time.isServerTimeAvailable));
        game.Pass(Minute);
        Assert.Equal((Date("2026-05-02 00:00"), 1), (TimeManager.Now, newDays));
    }

    [Fact]
    public void Offline_a_clock_that_is_set_takes_running_timers_along()
    {
        using var game = new PlainGame("2026-05-01 12:00");
        CooldownManager.Instance.StartCooldown((CooldownID)1, 30);
        for (var i = 0; i < 5; i++) game.Pass(Minute / 5);
        game.Clock.SetAhead = TimeSpan.FromDays(-100);
        game.Pass(Minute);
        // Two of the 30 minutes have passed; setting the clock back 100 days neither lengthens nor
        // ends the cooldown.
        Assert.Equal(28 * 60, CooldownManager.Instance.GetCooldown((CooldownID)1));
        Assert.Equal(Date("2026-01-21 12:02"), TimeManager.Now);
    }

    [Fact]
    public void Each_day_begins_once()
    {
        using var game = new PlainGame("2026-05-01 23:58");
        var time = TimeManager.Instance;
        int newDays = 0, notes = 0;
        var record = SaveManager.playerData;
        record.privateData.limitAdsBonusCounter = [3, 1];
        time.NewDay.Add(() => newDays++);
        time.OnDayChanged.Add(() => notes++);
        time.SetServerTime(Date("2026-05-01 23:58"));
        game.Pass(Minute);
        // No day is announced while canUpdateLoginInfoToDB is false.
        Assert.Equal(0, notes);
        time.canUpdateLoginInfoToDB = true;
        // Passing no time still lets the game act on the flag, so the first day begins here, and
        // the daily counters go back to zero.
        game.Pass(TimeSpan.Zero);
        Assert.Equal((1, 1, 1), (newDays, notes, time.GetTotalDaysPlayed()));
        Assert.Equal([0, 0], record.privateData.limitAdsBonusCounter);

        record.todayTotalSession = 2;
        // This asks for OnDayChanged alone: NewDay stays at 1 and the session count is kept.
        time.willSetLoginInfo = true;
        game.Pass(TimeSpan.Zero);
        Assert.Equal((1, 2, 2), (newDays, notes, record.todayTotalSession));

        // 23:59 becomes 00:00, so both events come, a second day is counted and the sessions start
        // again at 1.
        game.Pass(Minute);
        Assert.Equal((2, 3, 2), (newDays, notes, time.GetTotalDaysPlayed()));
        Assert.Equal(1, record.todayTotalSession);
    }

    [Fact]
    public void Months_have_English_names_in_every_culture() => Cultures.Each(() =>
    {
        using var game = new PlainGame("2027-01-31");
        // One month back from January crosses into the year before; a month ahead has no name to
        // give.
        Assert.Equal("December_2026", TimeManager.Instance.GetPreviousMonthAndYear(-1));
        Assert.Equal("January2027", TimeManager.Instance.currentMonth + TimeManager.Instance.currentYear);
        Assert.Equal("NOT AVAILABLE", TimeManager.Instance.GetPreviousMonthAndYear(1));
        Assert.True(Utilities.CheckRequirements(0, "timestamp:>= 1574658000000"));
        Assert.False(Utilities.CheckRequirements(0, "timestamp:<= 1574658000000"));
    });
}
