using System.Collections;
using System.Globalization;
using Parlour.Engine;
using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

/// <summary>
/// The game clock: the time of a web server, in UTC, that runs on by itself. Until it is known, the device's clock stands in.
/// </summary>
public sealed partial class TimeManager : Singleton<TimeManager>
{
    const float SecondsBetweenAttempts = 30;

    RunningTime time = new(RunningTime.Device, RunningTime.Device.GetUtcNow().UtcDateTime);
    DateTime day;

    public ServerTimeStatus serverStatus { get; private set; }

    public bool isServerTimeAvailable => serverStatus == ServerTimeStatus.Available;

    /// <summary>The clock with the player's offset, by which testers look ahead.</summary>
    public DateTime serverTime => time.Now.AddHours(SaveManager.playerData.addedTime);

    /// <summary>English name of the month.</summary>
    public string currentMonth => serverTime.ToString("MMMM", CultureInfo.InvariantCulture);

    public string currentYear => serverTime.ToString("yyyy", CultureInfo.InvariantCulture);

    /// <summary>The server's time when it is known, else the device's.</summary>
    public DateTime GetCurrentTime() => isServerTimeAvailable ? serverTime : RunningTime.Device.GetUtcNow().UtcDateTime;

    /// <summary>Midnights since a saved moment. One that lies ahead, since the clock was set back meanwhile, becomes now.</summary>
    public int DaysSince(ref DateTime saved)
    {
        var now = GetCurrentTime();
        if (saved > now)
        {
            saved = now;
            SaveManager.SaveGame();
        }
        return (now.Date - saved.Date).Days;
    }

    /// <summary>A month such as "December_2026": this one for 0, the last one for -1.</summary>
    public string GetPreviousMonthAndYear(int totalMonthsBack)
    {
        if (totalMonthsBack <= 0) return serverTime.AddMonths(totalMonthsBack).ToString("MMMM_yyyy", CultureInfo.InvariantCulture);
        App.Log.Error($"{totalMonthsBack} months back is in the future: the number must be 0 or negative");
        return "NOT AVAILABLE";
    }

    /// <summary>Sets the clock to a time that a server told.</summary>
    public void SetServerTime(DateTime utc)
    {
        time = new RunningTime(RunningTime.Device, utc);
        day = utc.Date;
        serverStatus = ServerTimeStatus.Available;
        willSetLoginInfo = true;
    }

    protected override void Created() => day = time.Now.Date;

    protected override void Start() => StartTask(FetchServerTime());

    protected override void Update()
    {
        if (time.IsDoubtful) AskAgain();
        if (time.Now.Date != day)
        {
            day = time.Now.Date;
            willSetLoginInfo = true;
        }
        RecordLogin();
    }

    void AskAgain()
    {
        // The server's time goes on from where it was until there is an answer.
        time = new RunningTime(RunningTime.Device, isServerTimeAvailable ? time.Now : GetCurrentTime());
        if (isServerTimeAvailable) StartTask(FetchServerTime());
    }

    IEnumerator FetchServerTime()
    {
        var address = App.Single<GameOptions>().TimeSource;
        if (address == "")
        {
            serverStatus = ServerTimeStatus.NotAvailable;
            willSetLoginInfo = true;
            yield break;
        }
        for (var isFirst = true; ; isFirst = false)
        {
            if (!isServerTimeAvailable) serverStatus = ServerTimeStatus.Fetching;
            var request = App.Web.Send(new WebRequest(address, "HEAD") { TimeLimit = 10 });
            yield return request;
            var answer = request.Answer!;
            if (DateTime.TryParseExact(answer.Headers.GetValueOrDefault("Date"), "r", CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var date))
            {
                SetServerTime(DateTime.SpecifyKind(date, DateTimeKind.Utc));
                yield break;
            }
            App.Log.Once($"No time from {address}: {answer.Failure ?? "the answer has no readable date"}");
            if (!isServerTimeAvailable)
            {
                serverStatus = ServerTimeStatus.NotAvailable;
                // Days begin without a network, too.
                willSetLoginInfo |= isFirst;
            }
            yield return Wait.RealSeconds(SecondsBetweenAttempts);
        }
    }
}
