namespace Parlour.Engine;

/// <summary>Something a <see cref="FrameTask"/> can wait for. One object can be yielded again and again, by several tasks.</summary>
public abstract class Wait
{
    /// <summary>Called at each yield.</summary>
    protected internal virtual void Begin(FrameTask task) { }

    protected internal abstract bool IsOver(FrameTask task);

    /// <summary>Game time; stands still while the game is paused. Lasts one frame at least.</summary>
    public static Wait Seconds(float seconds) => new SecondsWait(seconds, false);

    /// <summary>Real time; goes on while the game is paused. Lasts one frame at least.</summary>
    public static Wait RealSeconds(float seconds) => new SecondsWait(seconds, true);

    /// <summary>Over as soon as the condition holds; without losing a frame if it holds already.</summary>
    public static Wait Until(Func<bool> condition) => new ConditionWait(condition, true);

    /// <summary>Over as soon as the condition no longer holds.</summary>
    public static Wait While(Func<bool> condition) => new ConditionWait(condition, false);

    /// <summary>After drawing, when the screen can be read.</summary>
    public static Wait EndOfFrame { get; } = new EndOfFrameWait();

    sealed class SecondsWait(float seconds, bool real) : Wait
    {
        protected internal override void Begin(FrameTask task)
        {
            var time = GameApp.Current.Time;
            task.ResumeAt = (real ? time.RealNow : time.Now) + seconds;
        }

        protected internal override bool IsOver(FrameTask task)
        {
            var time = GameApp.Current.Time;
            // A sum of frame times may fall short by a hair, which must not cost a whole frame.
            return time.Frame != task.WaitsSince && (real ? time.RealNow : time.Now) >= task.ResumeAt - .0005;
        }
    }

    sealed class ConditionWait(Func<bool> condition, bool wanted) : Wait
    {
        protected internal override bool IsOver(FrameTask task) => condition() == wanted;
    }

    sealed class EndOfFrameWait : Wait
    {
        protected internal override bool IsOver(FrameTask task) => task.TakeEndOfFrame();
    }
}
