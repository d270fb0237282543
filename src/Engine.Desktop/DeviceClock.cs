using System.Runtime.InteropServices;

namespace Parlour.Engine.Desktop;

/// <summary>
/// The device's clock, on demand as if the program had started at another time. Its timestamps count the time in which the computer sleeps,
/// which the runtime's own leave out on Linux and macOS.
/// </summary>
public sealed class DeviceClock(DateTimeOffset? start = null) : TimeProvider
{
    const long Nanoseconds = 1_000_000_000;

    static readonly int? Counter = FindCounter();

    readonly TimeSpan shift = start - System.GetUtcNow() ?? TimeSpan.Zero;

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + shift;

    public override long TimestampFrequency => Counter == null ? base.TimestampFrequency : Nanoseconds;

    public override long GetTimestamp() => Counter is { } counter && Read(counter, out var time) == 0 ? time.Seconds * Nanoseconds + time.Rest : base.GetTimestamp();

    static int? FindCounter()
    {
        // CLOCK_BOOTTIME and CLOCK_MONOTONIC, as the two systems count.
        var counter = OperatingSystem.IsLinux() ? 7 : OperatingSystem.IsMacOS() ? 6 : -1;
        try { return counter >= 0 && Read(counter, out _) == 0 ? counter : null; }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { return null; }
    }

    readonly record struct Time(nint Seconds, nint Rest);

    [DllImport("libc", EntryPoint = "clock_gettime")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    static extern int Read(int counter, out Time time);
}
