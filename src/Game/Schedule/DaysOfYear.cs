using System.Globalization;

namespace Parlour.Game.Schedule;

/// <summary>A stretch of days that comes round each year; the last one belongs to it. It may lie over New Year.</summary>
public readonly record struct DaysOfYear(int FirstMonth, int FirstDay, int LastMonth, int LastDay)
{
    /// <summary>From days such as "12-01", month and day.</summary>
    public static DaysOfYear Parse(string first, string last) => new(Month(first), Day(first), Month(last), Day(last));

    static int Month(string day) => int.Parse(day.AsSpan(0, 2), CultureInfo.InvariantCulture);
    static int Day(string day) => int.Parse(day.AsSpan(3, 2), CultureInfo.InvariantCulture);

    /// <summary>This year's stretch, last year's if it isn't over yet, or null.</summary>
    public Period? At(DateTime now)
    {
        for (var year = now.Year - 1; year <= now.Year; year++) if (In(year) is var period && period.Contains(now)) return period;
        return null;
    }

    /// <summary>The one that begins in a year.</summary>
    public Period In(int year)
    {
        var isOverNewYear = (LastMonth, LastDay).CompareTo((FirstMonth, FirstDay)) < 0;
        return new(Date(year, FirstMonth, FirstDay), Date(isOverNewYear ? year + 1 : year, LastMonth, LastDay).AddDays(1));
    }

    static DateTime Date(int year, int month, int day) => new(year, month, Math.Min(day, DateTime.DaysInMonth(year, month)), 0, 0, 0, DateTimeKind.Utc);
}
