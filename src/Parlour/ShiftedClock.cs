namespace Parlour;

/// <summary>The device's clock as if the program had started at another time.</summary>
sealed class ShiftedClock(DateTimeOffset start) : TimeProvider
{
    readonly TimeSpan shift = start - System.GetUtcNow();

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + shift;
}
