namespace Parlour.Game.Foundation;

public static partial class Utilities
{
    /// <summary>1970-01-01, which stands for "never" in stored dates.</summary>
    public static readonly DateTime TimeStampMinValue = new(1970, 1, 1);

    /// <summary>Milliseconds since 1970. The date counts as it reads, whatever its time zone.</summary>
    public static long ToUnixTimeStamp(DateTime date) => (date.Ticks - TimeStampMinValue.Ticks) / TimeSpan.TicksPerMillisecond;

    public static DateTime UnixTimeStampToDateTime(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);

    /// <summary>How long ago something was, such as "2h 5m ago"; for times to come "2h 5m".</summary>
    public static string TimeFrom(DateTime from, DateTime to)
    {
        var span = (from - to).Duration();
        if (span == TimeSpan.Zero) return "current";
        var text = span switch
        {
            { Days: > 0 } => $"{span.Days}d",
            { Hours: > 0 } => $"{span.Hours}h {span.Minutes}m",
            { Minutes: > 0 } => $"{span.Minutes}m",
            _ => $"{Math.Max(span.Seconds, 1)}s",
        };
        return from > to ? text + " ago" : text;
    }
}
