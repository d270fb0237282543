using System.Globalization;
using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

/// <summary>
/// The game clock, in UTC: the time of a web server, or the device's until that is known, with the hours by which makers have put it forward.
/// It runs on by itself, whatever happens to the device's clock. Everything in the game goes by it.
/// </summary>
public sealed partial class TimeManager : Singleton<TimeManager>
{
    RunningTime time = new(RunningTime.Device, RunningTime.Device.GetUtcNow().UtcDateTime);
    DateTime day;
    long frame = RunningTime.Device.GetTimestamp();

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

    protected override void Created()
    {
        day = serverTime.Date;
        CompareWithRecord();
    }

    protected override void Start()
    {
        // Days begin without a server, too.
        willSetLoginInfo |= Addresses.Current.Time == "";
        AskServer();
    }

    protected override void Update()
    {
        var wasAway = WasAway();
        if (time.IsDoubtful) PutRight();
        else if (wasAway && asking is { IsDone: false }) AskServer();
        if (serverTime.Date != day)
        {
            day = serverTime.Date;
            willSetLoginInfo = true;
        }
        RecordLogin();
        NoteTime();
    }

    /// <summary>No frames came for a while: the game was minimised, or the device slept, which not every system's clock sleeps through.</summary>
    bool WasAway()
    {
        var last = frame;
        frame = RunningTime.Device.GetTimestamp();
        return RunningTime.Device.GetElapsedTime(last, frame) > TimeSpan.FromMinutes(1);
    }

    void PutRight()
    {
        // The server's time goes on from where it was until there is an answer.
        if (isServerTimeAvailable) time = new RunningTime(RunningTime.Device, time.Now);
        else Put(RunningTime.Device.GetUtcNow().UtcDateTime);
        AskServer();
    }
}
