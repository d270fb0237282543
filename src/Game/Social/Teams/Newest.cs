namespace Parlour.Game.Social;

/// <summary>Answers to a question that is asked again and again. One that arrives after the answer to a later question is out of date.</summary>
sealed class Newest
{
    int asked, known;

    /// <summary>Hands the answer on if it came and still counts.</summary>
    public Reply<T> Of<T>(Reply<T> reply, Action<T> take)
    {
        var number = ++asked;
        return reply.Then(answer =>
        {
            if (answer.Value is not { } value || number <= known) return;
            known = number;
            take(value);
        });
    }

    /// <summary>What was asked so far doesn't matter any more.</summary>
    public void DropPending() => known = asked;
}
