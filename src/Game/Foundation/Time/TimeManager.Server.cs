using System.Collections;
using System.Globalization;

namespace Parlour.Game.Foundation;

// A server tells the time. Until one has answered, the game asks again and again.
public sealed partial class TimeManager
{
    const float ShortestPause = 30, LongestPause = 600;

    FrameTask? asking;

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

    /// <summary>Asks at once, and then in short pauses again.</summary>
    void AskServer()
    {
        asking?.Stop();
        asking = StartTask(FetchServerTime());
    }

    IEnumerator FetchServerTime()
    {
        var address = Addresses.Current.Time;
        for (var pause = ShortestPause; address != ""; pause = Math.Min(pause * 2, LongestPause))
        {
            if (!isServerTimeAvailable) serverStatus = ServerTimeStatus.Fetching;
            var request = App.Web.Send(new WebRequest(address) { TimeLimit = 10 });
            yield return request;
            if (TimeIn(request.Answer!) is { } time)
            {
                SetServerTime(time);
                yield break;
            }
            App.Log.Once($"No time from {address}: {request.Answer!.Failure ?? "the answer is somebody else's, or has no believable date"}");
            if (!isServerTimeAvailable)
            {
                serverStatus = ServerTimeStatus.NotAvailable;
                // Days begin without a network, too.
                willSetLoginInfo |= pause == ShortestPause;
            }
            yield return Wait.RealSeconds(pause);
        }
    }

    static DateTime? TimeIn(WebAnswer answer)
    {
        // Where a network wants people to sign in first, its own page answers in place of the server, with another status and any clock.
        if (answer.Status != (int)System.Net.HttpStatusCode.NoContent) return null;
        if (!DateTime.TryParseExact(answer.Headers.GetValueOrDefault("Date"), "r", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date)) return null;
        if (date.Year is < 2026 or > 2999) return null;
        // Somebody on the way has kept the answer for so many seconds.
        return int.TryParse(answer.Headers.GetValueOrDefault("Age"), NumberStyles.None, CultureInfo.InvariantCulture, out var age) ? date.AddSeconds(age) : date;
    }
}
