namespace Parlour.Tests.Game.Foundation;

/// <summary>A device's clock that goes on only when told to.</summary>
internal sealed class ManualClock(DateTime utc) : TimeProvider
{
    DateTime now = DateTime.SpecifyKind(utc, DateTimeKind.Utc);
    TimeSpan running;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => running.Ticks;
    public override DateTimeOffset GetUtcNow() => now;

    public void Advance(TimeSpan time)
    {
        now += time;
        running += time;
    }

    /// <summary>What the player does in the system's settings.</summary>
    public void Set(DateTime utc) => now = DateTime.SpecifyKind(utc, DateTimeKind.Utc);
}
