namespace Parlour.Game.Foundation;

/// <summary>Says yes at most once in a time span; for work that pauses now and then, or must not be repeated too soon.</summary>
public sealed class DelayedAccess
{
    readonly TimeProvider clock;
    readonly TimeSpan span;
    long? last;

    /// <summary>One that is locked at the start says no until the span has passed.</summary>
    public DelayedAccess(double seconds, bool locked = false, TimeProvider? clock = null)
    {
        this.clock = clock ?? TimeProvider.System;
        span = TimeSpan.FromSeconds(seconds);
        if (locked) ResetTimer();
    }

    /// <summary>Whether the span has passed; if so, the next one begins.</summary>
    public bool GetAccess()
    {
        if (last is { } since && clock.GetElapsedTime(since) < span) return false;
        ResetTimer();
        return true;
    }

    public void ResetTimer() => last = clock.GetTimestamp();

    /// <summary>Ends the running span.</summary>
    public void Break() => last = null;
}
