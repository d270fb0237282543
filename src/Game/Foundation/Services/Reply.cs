namespace Parlour.Game.Foundation;

/// <summary>Why a service gave no answer, or what its server had against the question.</summary>
public sealed record WebRequestError(string message, int errorCode = 500)
{
    public bool success => false;
}

/// <summary>
/// The answer of a service, which may take a while. It comes exactly once: a value, or an error, at the latest when the time is over.
/// A task waits for it, <c>yield return reply; if (reply.Error is { } error) …</c>, and everybody else asks for it with <see cref="Then"/>.
/// A window uses <c>WindowBase.Ask</c>, which drops what comes too late.
/// </summary>
public sealed class Reply<T> : Wait
{
    Delay? limit;
    Action<Reply<T>>? waiting;

    public Reply(float timeLimit = 30)
        => limit = GameApp.Current.Delays.After(this, timeLimit, () => Fail(new("No answer in time")), "global", realTime: true);

    Reply(T? value, WebRequestError? error) => (Value, Error, IsThere) = (value, error, true);

    /// <summary>One that is there already.</summary>
    public static Reply<T> Of(T value) => new(value, null);

    /// <summary>A failure that is known already, with what the caller may go on with.</summary>
    public static Reply<T> Failed(WebRequestError error, T? value = default) => new(value, error);

    public bool IsThere { get; private set; }
    public T? Value { get; private set; }

    /// <summary>Null if all went well.</summary>
    public WebRequestError? Error { get; private set; }

    /// <summary>Only the first answer counts, whether it is this or a failure.</summary>
    public void Answer(T value) => End(value, null);

    public void Fail(WebRequestError error) => End(default, error);

    /// <summary>Calls back with the answer, within this call if it is there.</summary>
    public Reply<T> Then(Action<Reply<T>> then)
    {
        if (IsThere) then(this);
        else waiting += then;
        return this;
    }

    void End(T? value, WebRequestError? error)
    {
        if (IsThere) return;
        (Value, Error, IsThere) = (value, error, true);
        limit?.Stop();
        limit = null;
        foreach (var then in waiting?.GetInvocationList() ?? [])
            try { ((Action<Reply<T>>)then)(this); }
            catch (Exception e) { GameApp.Current.Log.Error("An answer's receiver", e); }
        waiting = null;
    }

    protected override bool IsOver(FrameTask task) => IsThere;
}
