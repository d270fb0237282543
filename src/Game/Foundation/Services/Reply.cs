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
        => limit = GameApp.Current.Delays.After(this, timeLimit, () => Fail(new("No answer in time")), realTime: true).Surviving();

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

    /// <summary>
    /// Asks the next question with this answer, and answers what came of that. The first error ends it, and so does the time limit for both
    /// together: after it nothing more is asked.
    /// </summary>
    public Reply<TNext> Next<TNext>(Func<T, Reply<TNext>> next, float timeLimit = 90)
    {
        var last = new Reply<TNext>(timeLimit);
        Then(first =>
        {
            if (first.Error is { } error) last.Fail(error);
            else if (!last.IsThere) next(first.Value!).Then(reply => last.End(reply.Value, reply.Error));
        });
        return last;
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

public static class Reply
{
    /// <summary>One answer for several questions, when all have theirs; an error if any had one.</summary>
    public static Reply<bool> WhenAll(IReadOnlyList<Reply<bool>> replies)
    {
        if (replies.Count == 0) return Reply<bool>.Of(true);
        var all = new Reply<bool>(60);
        var (left, error) = (replies.Count, (WebRequestError?)null);
        foreach (var reply in replies)
            reply.Then(one =>
            {
                error ??= one.Error;
                if (--left > 0) return;
                if (error != null) all.Fail(error);
                else all.Answer(true);
            });
        return all;
    }

    /// <summary>What a server sent with its yes, which may be nothing. Its no becomes an error.</summary>
    public static Reply<T> Granted<T>(this Reply<WebRequestResponse<T>> asked)
        => asked.Next(answer => answer.success ? Reply<T>.Of(answer.data!) : Reply<T>.Failed(new(answer.message)));
}
