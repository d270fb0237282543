using System.Globalization;
using Parlour.Engine.Desktop;

namespace Parlour.Tests.Engine.Desktop;

public sealed class DeviceClockTests
{
    [Fact]
    public void Time_that_the_computer_slept_is_counted()
    {
        // The system's own count of that.
        const string source = "/proc/uptime";
        if (!File.Exists(source)) return;
        var clock = new DeviceClock();
        double Seconds() => clock.GetTimestamp() / (double)clock.TimestampFrequency;
        var before = Seconds();
        var uptime = double.Parse(File.ReadAllText(source).Split(' ')[0], CultureInfo.InvariantCulture);
        Assert.InRange(uptime, before - .1, Seconds() + .1);
        var start = clock.GetTimestamp();
        Thread.Sleep(20);
        Assert.InRange(clock.GetElapsedTime(start).TotalSeconds, .02, 60);
    }

    [Fact]
    public void It_can_start_at_another_time()
    {
        var start = new DateTimeOffset(2027, 2, 5, 23, 58, 0, TimeSpan.Zero);
        Assert.Equal(0, (new DeviceClock(start).GetUtcNow() - start).TotalSeconds, 60.0);
    }
}
