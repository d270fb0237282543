namespace Parlour.Game.Foundation;

/// <summary>A time that was learned once and runs on by itself, whatever happens to the device's clock.</summary>
sealed class RunningTime(TimeProvider device, DateTime start)
{
    readonly long stamp = device.GetTimestamp();
    readonly DateTime deviceStart = device.GetUtcNow().UtcDateTime;

    /// <summary>The device's clock, which tests set.</summary>
    public static TimeProvider Device => GameApp.Current.Single<GameOptions>().Clock;

    public DateTime Now => start + Elapsed;

    /// <summary>True when the device's clock was set, or the device slept, which may stop this time as well.</summary>
    public bool IsDoubtful => (device.GetUtcNow().UtcDateTime - deviceStart - Elapsed).Duration() > TimeSpan.FromMinutes(1);

    TimeSpan Elapsed => device.GetElapsedTime(stamp);
}
