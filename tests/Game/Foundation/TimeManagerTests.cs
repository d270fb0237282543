using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Tests.Engine;

namespace Parlour.Tests.Game.Foundation;

public class TimeManagerTests
{
    static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    static DateTime Date(string text) => PlainGame.Date(text);

    [Fact]
    public void A_bad_answer_is_followed_by_another_try()
    {
        var dates = new Queue<string>(["", "yesterday", "Fri, 01 Jan 2027 10:00:00 GMT"]);
        using var game = new PlainGame("2001-01-01", new WebClientTests.FakeNet((_, _) =>
        {
            var response = new HttpResponseMessage();
            response.Headers.TryAddWithoutValidation("Date", dates.Dequeue());
            return response;
        }));
        var time = TimeManager.Instance;
        for (var i = 0; i < 1000 && !time.isServerTimeAvailable; i++) game.App.Step(0.1f);
        Assert.Equal(Date("2027-01-01 10:00"), TimeManager.Now);
        Assert.Empty(dates);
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
        Assert.Equal(Date("2026-05-02 00:02"), TimeManager.Now);
        SaveManager.playerData.addedTime = 25;
        Assert.Equal(Date("2026-05-03 01:02"), TimeManager.Now);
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
        time.NewDay.Add(() => newDays++);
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
        Assert.Equal(0, notes);
        time.canUpdateLoginInfoToDB = true;
        game.Pass(TimeSpan.Zero);
        Assert.Equal((1, 1, 1), (newDays, notes, time.GetTotalDaysPlayed()));
        Assert.Equal([0, 0], record.privateData.limitAdsBonusCounter);

        record.todayTotalSession = 2;
        time.willSetLoginInfo = true;
        game.Pass(TimeSpan.Zero);
        Assert.Equal((1, 2, 2), (newDays, notes, record.todayTotalSession));

        game.Pass(Minute);
        Assert.Equal((2, 3, 2), (newDays, notes, time.GetTotalDaysPlayed()));
        Assert.Equal(1, record.todayTotalSession);
    }

    [Fact]
    public void Months_have_English_names_in_every_culture() => Cultures.Each(() =>
    {
        using var game = new PlainGame("2027-01-31");
        Assert.Equal("December_2026", TimeManager.Instance.GetPreviousMonthAndYear(-1));
        Assert.Equal("January2027", TimeManager.Instance.currentMonth + TimeManager.Instance.currentYear);
        Assert.Equal("NOT AVAILABLE", TimeManager.Instance.GetPreviousMonthAndYear(1));
        Assert.True(Utilities.CheckRequirements(0, "timestamp:>= 1574658000000"));
        Assert.False(Utilities.CheckRequirements(0, "timestamp:<= 1574658000000"));
    });
}
