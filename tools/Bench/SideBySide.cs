using System.Diagnostics;

namespace Parlour.Bench;

/// <summary>Compares the cost of two things.</summary>
static class SideBySide
{
    /// <summary>
    /// How many times as long one takes as the other. They take turns, and the quickest turn of each counts: whatever else the machine does
    /// only makes turns longer.
    /// </summary>
    public static double Ratio(Action one, Action other, int turns = 60)
    {
        double best = double.MaxValue, bestOther = double.MaxValue;
        for (var i = 0; i < turns; i++)
        {
            best = Math.Min(best, Time(one));
            bestOther = Math.Min(bestOther, Time(other));
        }
        return best / bestOther;
    }

    static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
