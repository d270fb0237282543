using System.Net;
using System.Net.Sockets;
using System.Text;
using Parlour.Game;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public class TimeManagerTests
{
    static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    static DateTime Date(string text) => PlainGame.Date(text);

    /// <summary>A web server that gives one answer after the other.</summary>
    static async Task Serve(TcpListener listener, params string[] dateHeaders)
    {
        foreach (var header in dateHeaders)
        {
            using var client = await listener.AcceptTcpClientAsync();
            await client.GetStream().ReadAtLeastAsync(new byte[4096], 1);
            await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\n{header}Content-Length: 0\r\nConnection: close\r\n\r\n"));
        }
    }

    [Fact]
    public async Task A_bad_answer_is_followed_by_another_try()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var serving = Serve(listener, "", "Date: yesterday\r\n", "Date: Fri, 01 Jan 2027 10:00:00 GMT\r\n");
        using var world = new PlainGame("2001-01-01", new GameOptions { ContentFolder = "", TimeSource = new Uri($"http://{listener.LocalEndpoint}/") });
        var time = TimeManager.Instance;
        world.Until(() => time.isServerTimeAvailable);
        Assert.Equal(2, world.Log.Count);
        Assert.Equal(Date("2027-01-01 10:00"), time.serverTime);
        await serving;
    }

    [Fact]
    public void The_clock_runs_on_whatever_happens_to_the_devices_clock()
    {
        using var world = new PlainGame("2026-05-01 12:00");
        var time = TimeManager.Instance;
        Assert.Equal(Date("2026-05-01 12:00"), time.GetCurrentTime());
        time.SetServerTime(Date("2026-05-02 00:00"));
        world.Pass(Minute);
        world.Clock.Set(Date("2030-01-01"));
        world.Pass(Minute);
        Assert.Equal(Date("2026-05-02 00:02"), time.GetCurrentTime());
        world.Data.addedTime = 25;
        Assert.Equal(Date("2026-05-03 01:02"), time.serverTime);
    }

    [Fact]
    public void Each_day_begins_once()
    {
        using var world = new PlainGame("2026-05-01 23:58");
        var time = TimeManager.Instance;
        int newDays = 0, notes = 0;
        time.NewDay.Add(() => newDays++);
        time.OnDayChanged.Add(() => notes++);
        time.SetServerTime(Date("2026-05-01 23:58"));
        world.Pass(Minute);
        Assert.Equal(0, notes);
        time.canUpdateLoginInfoToDB = true;
        world.Pass(TimeSpan.Zero);
        Assert.Equal((1, 1, 1), (newDays, notes, time.GetTotalDaysPlayed()));
        Assert.Equal(Date("2026-05-01"), world.Data.privateData.firstDayPlayed);
        Assert.Equal([0, 0], world.Data.privateData.limitAdsBonusCounter);

        world.Data.todayTotalSession = 2;
        time.willSetLoginInfo = true;
        world.Pass(TimeSpan.Zero);
        Assert.Equal((1, 2, 2), (newDays, notes, world.Data.todayTotalSession));

        world.Pass(Minute);
        Assert.Equal((2, 3, 2), (newDays, notes, time.GetTotalDaysPlayed()));
        Assert.Equal(1, world.Data.todayTotalSession);
        Assert.Equal(["private/ad", "public/d", "private/p"], world.Saved[^3..]);
    }

    [Fact]
    public void Months_have_English_names_in_every_culture() => Cultures.Each(() =>
    {
        using var world = new PlainGame("2027-01-31");
        Assert.Equal("December_2026", TimeManager.Instance.GetPreviousMonthAndYear(-1));
        Assert.Equal("January2027", TimeManager.Instance.currentMonth + TimeManager.Instance.currentYear);
        Assert.Equal("NOT AVAILABLE", TimeManager.Instance.GetPreviousMonthAndYear(1));
        Assert.True(Utilities.CheckRequirements(0, "timestamp:>= 1574658000000"));
        Assert.False(Utilities.CheckRequirements(0, "timestamp:<= 1574658000000"));
    });
}
