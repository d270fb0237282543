namespace Parlour.Game.Social;

static class Together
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
}
