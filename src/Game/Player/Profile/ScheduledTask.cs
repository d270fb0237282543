namespace Parlour.Game.Player;

/// <summary>Does something at a time of the network clock, and then says when it is due again.</summary>
public abstract class ScheduledTask : IScheduledTask
{
    public readonly record struct NextCall(DateTime time, Action action);

    protected NextCall? nextCall { get; private set; }

    public abstract string uniqueID { get; }

    /// <summary>The first call, seen from now.</summary>
    protected abstract NextCall OnStart(DateTime now);

    public void Initialize(DateTime now) => nextCall = OnStart(now);

    public void Update(DateTime now)
    {
        if (nextCall is not { } next) TrueTime.Unschedule(this);
        else if (next.time <= now)
        {
            try { next.action(); }
            catch (Exception e) { GameApp.Current.Log.Error($"Scheduled task {uniqueID}", e); }
        }
    }

    protected void SetNextCall(DateTime time, Action action) => nextCall = new(time, action);
    protected void SetNextCall(float seconds, Action action) => SetNextCall(TrueTime.Now.AddSeconds(MathF.Round(seconds)), action);
}
