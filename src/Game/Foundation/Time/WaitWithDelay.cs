namespace Parlour.Game.Foundation;

/// <summary>Over when a condition has held without a break for longer than the delay, so with no delay in two frames running.</summary>
public sealed class WaitWithDelay(Func<bool> condition, float delay) : Wait
{
    double? since;

    protected override bool IsOver(FrameTask task)
    {
        var now = GameApp.Current.Time.Now;
        if (!condition())
        {
            since = null;
            return false;
        }
        since ??= now;
        return since + delay < now;
    }
}
