using System.Globalization;
using Parlour.Engine.Desktop;

namespace Parlour.Tests.Engine.Desktop;

public sealed class DeviceClockTests
{
    [Fact]
    public void Time_that_the_computer_slept_is_counted()
    {
        // The system's own count of that.
        const string uptime = "/proc/uptime";
        if (!File.Exists(uptime)) return;
        var clock = new DeviceClock();
        var seconds = double.Parse(File.ReadAllText(uptime).Split(' ')[0], CultureInfo.InvariantCulture);
        Assert.Equal(seconds, clock.GetTimestamp() / (double)clock.TimestampFrequency, 1.0);
        var start = clock.GetTimestamp();
        Thread.Sleep(20);
        Assert.InRange(clock.GetElapsedTime(start).TotalSeconds, .02, 5);
    }

    [Fact]
    public void It_can_start_at_another_time()
    {
        var start = new DateTimeOffset(2027, 2, 5, 23, 58, 0, TimeSpan.Zero);
        Assert.Equal(0, (new DeviceClock(start).GetUtcNow() - start).TotalSeconds, 5.0);
    }
}
