namespace Parlour.Game.Foundation;

/// <summary>
/// Lets features that don't know each other exchange notes: by name, with a record of one type. Handlers run inside the call that triggers
/// the event. The records can't be changed, so all handlers may look at the same one.
/// </summary>
public sealed class EventBus
{
    readonly Dictionary<(string Name, Type Payload), Delegate[]> handlers = [];

    public static EventBus Instance => GameApp.Current.Single<EventBus>();

    static Log Log => GameApp.Current.Log;

    /// <summary>Adds a handler; one that is already there stays alone.</summary>
    public void Subscribe<T>(string name, Action<T> handler)
    {
        var known = handlers.GetValueOrDefault((name, typeof(T)), []);
        if (!known.Contains(handler)) handlers[(name, typeof(T))] = [.. known, handler];
    }

    public void Unsubscribe<T>(string name, Action<T> handler)
    {
        var known = handlers.GetValueOrDefault((name, typeof(T)), []);
        if (known.Contains(handler)) handlers[(name, typeof(T))] = [.. known.Where(h => !h.Equals(handler))];
        else Log.Warn($"[EventBus] {handler.Method.Name} is not subscribed to {name} with {typeof(T).Name}");
    }

    /// <summary>Hands the record to every handler of this name and type. A handler's failure stops neither the others nor the caller.</summary>
    public void TriggerEvent<T>(string name, T value)
    {
        if (!handlers.TryGetValue((name, typeof(T)), out var known))
        {
            Log.Warn($"[EventBus] No Event subscribed : (Event:{name}, Value:{value})");
            return;
        }
        var errors = 0;
        foreach (var handler in known)
        {
            try
            {
                ((Action<T>)handler)(value);
            }
            catch (Exception e)
            {
                Log.Error($"[EventBus] Event {name} error. Error Count : {++errors}", e);
            }
        }
    }
}
