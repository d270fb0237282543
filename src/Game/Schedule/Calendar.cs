using Parlour.Game.Player;

namespace Parlour.Game.Schedule;

/// <summary>All that begins and ends with the game clock. It is asked as the player comes into the room, and each second there.</summary>
public sealed class Calendar
{
    readonly List<TimedEvent> events = [];

    public static Calendar Instance => GameApp.Current.Single<Calendar>();

    /// <summary>An event joins, from its own <c>Register</c>. Those before it are asked first.</summary>
    public T Add<T>(T timed) where T : TimedEvent
    {
        events.Add(timed);
        return timed;
    }

    /// <summary>The period of the event of that name, if it is open for the player.</summary>
    public Period? OpenPeriod(string name) => events.Find(timed => timed.Name == name && timed.IsOpen)?.Current;

    /// <summary>For makers: all that runs today begins anew.</summary>
    public void BeginAnew()
    {
        foreach (var timed in events) timed.Forget();
        Update();
    }

    public void Update()
    {
        var hasChanged = false;
        foreach (var timed in events)
            try { hasChanged |= timed.Update(); }
            catch (Exception e) { GameApp.Current.Log.Error($"Event {timed.Name}", e); }
        if (hasChanged) SaveManager.SaveGame();
    }
}
