using System.Collections;
using System.Globalization;
using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

/// <summary>
/// The game clock, in UTC: the time of a web server, or the device's until that is known, with the hours by which makers have put it forward.
/// It runs on by itself, whatever happens to the device's clock. Everything in the game goes by it.
/// </summary>
public sealed partial class TimeManager : Singleton<TimeManager>
{
    const float SecondsBetweenAttempts = 30;

    RunningTime time = new(RunningTime.Device, RunningTime.Device.GetUtcNow().UtcDateTime);
    DateTime day;

    public ServerTimeStatus serverStatus { get; private set; }

    public bool isServerTimeAvailable => serverStatus == ServerTimeStatus.Available;

    /// <summary>The game's time, in UTC.</summary>
    public static DateTime Now => Instance.serverTime;

    DateTime serverTime => time.Now.AddHours(SaveManager.playerData.addedTime);

    /// <summary>English name of the month.</summary>
    public string currentMonth => serverTime.ToString("MMMM", CultureInfo.InvariantCulture);

    public string currentYear => serverTime.ToString("yyyy", CultureInfo.InvariantCulture);

    /// <summary>Midnights since a saved moment. One that lies ahead, since the clock was set back meanwhile, becomes now.</summary>
    public int DaysSince(ref DateTime saved)
    {
        var now = serverTime;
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
        var before = serverTime;
        time = new RunningTime(RunningTime.Device, utc);
        if (isServerTimeAvailable) Follow(before);
        else History.Know(before, serverTime);
        serverStatus = ServerTimeStatus.Available;
        willSetLoginInfo = true;
        NoteTime();
    }

    protected override void Created()
    {
        day = serverTime.Date;
        CompareWithRecord();
    }

    protected override void Start() => StartTask(FetchServerTime());

    protected override void Update()
    {
        if (time.IsDoubtful) AskAgain();
        if (serverTime.Date != day)
        {
            day = serverTime.Date;
            willSetLoginInfo = true;
        }
        RecordLogin();
        NoteTime();
    }

    void AskAgain()
    {
        // The server's time goes on from where it was until there is an answer.
        if (isServerTimeAvailable)
        {
            time = new RunningTime(RunningTime.Device, time.Now);
            StartTask(FetchServerTime());
        }
        else Put(RunningTime.Device.GetUtcNow().UtcDateTime);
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
