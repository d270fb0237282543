using Microsoft.Extensions.Time.Testing;

namespace Parlour.Tests.Support;

/// <summary>A device's clock, which somebody may set while time passes as always.</summary>
public sealed class DeviceClock(DateTimeOffset start) : FakeTimeProvider(start)
{
    /// <summary>What was done in the system's settings.</summary>
    public TimeSpan SetAhead { get; set; }

    /// <summary>Somebody sets it to another time.</summary>
    public void Set(DateTimeOffset time) => SetAhead += time - GetUtcNow();

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + SetAhead;
    public override long GetTimestamp() => base.GetUtcNow().UtcTicks;
}
