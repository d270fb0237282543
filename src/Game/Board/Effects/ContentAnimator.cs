namespace Parlour.Game.Board;

/// <summary>
/// Plays clips by the names that the content's template gives them; a name that it doesn't give plays nothing and is over at once.
/// How long a clip plays is the same with and without a picture, so the rules may wait for it.
/// </summary>
public sealed class ContentAnimator(ILiveContent content)
{
    Clip? current;
    double end;

    public void Play(string name)
    {
        if (!content.original.Clips.TryGetValue(name, out var clip)) return;
        current = clip;
        end = clip.Loops ? double.MaxValue : Now + clip.Length;
        content.View?.Get<ClipPlayer>()?.Play(name, restart: true);
    }

    /// <summary>Plays it; a task that yields the result goes on when it no longer plays.</summary>
    public Wait PlayAndWait(string name)
    {
        Play(name);
        return Wait.While(() => IsPlaying(name));
    }

    /// <summary>Whether that clip plays, or any.</summary>
    public bool IsPlaying(string? name = null) => current != null && Now < end - .0005 && (name == null || current.Name == name);

    /// <summary>Stops at once.</summary>
    public void Stop(string name)
    {
        if (current?.Name != name) return;
        current = null;
        content.View?.Get<ClipPlayer>()?.Stop(name);
    }

    /// <summary>Lets a repeating clip end with its present round.</summary>
    public void Complete(string name)
    {
        if (current?.Name != name || !current.Loops) return;
        content.StartTask(EndRound(current));
    }

    System.Collections.IEnumerator EndRound(Clip clip)
    {
        if (content.View?.Get<ClipPlayer>()?[clip.Name] is { } played && clip.Length > 0) yield return Wait.Seconds(clip.Length - played.Time % clip.Length);
        Stop(clip.Name);
    }

    double Now => content.Level.App.Time.Now;
}
