namespace Parlour.Tests.Support;

public static class Allocations
{
    /// <summary>
    /// Bytes that an action takes on this thread each time. The runtime may take some once, whenever it compiles anew, so the least of several
    /// runs counts.
    /// </summary>
    public static long Of(Action action)
    {
        var least = long.MaxValue;
        for (var runs = 0; runs < 10 && least > 0; runs++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
