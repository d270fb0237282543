namespace Parlour.Engine;

/// <summary>
/// An event whose listeners are called at once, in the order in which they came, over a snapshot of the list:
/// a listener may remove itself or others while it is called.
/// </summary>
public sealed class Signal : SignalBase<Action>
{
    public void Raise()
    {
        foreach (var l in Snapshot())
            try { l(); }
            catch (Exception e) { Report(l, e); }
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T> : SignalBase<Action<T>>
{
    public void Raise(T value)
    {
        foreach (var l in Snapshot())
            try { l(value); }
            catch (Exception e) { Report(l, e); }
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T1, T2> : SignalBase<Action<T1, T2>>
{
    public void Raise(T1 one, T2 two)
    {
        foreach (var l in Snapshot())
            try { l(one, two); }
            catch (Exception e) { Report(l, e); }
    }
}

public abstract class SignalBase<TListener> where TListener : Delegate
{
    TListener[] listeners = [];

    public int Count => listeners.Length;
    public void Add(TListener listener) => listeners = [.. listeners, listener];

    public void Remove(TListener listener)
    {
        var at = Array.IndexOf(listeners, listener);
        if (at >= 0) listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public void Clear() => listeners = [];

    // The list is never changed in place, so the array itself is the snapshot.
    private protected TListener[] Snapshot() => listeners;

    // The loops that call stand apart, since a common one would need a closure for each listener.
    private protected static void Report(TListener listener, Exception e)
        => GameApp.Current.Log.Error($"Listener {listener.Method.DeclaringType?.Name}.{listener.Method.Name}", e);
}
