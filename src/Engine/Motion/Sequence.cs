namespace Parlour.Engine;

/// <summary>
/// Tweens that follow each other or overlap: <c>new Sequence().Then(a.MoveTo(p, .3f)).With(b.FadeTo(0, .2f)).Then(a.ScaleTo(0, .1f))</c>.
/// It can be waited for. Give each tween its own delay and ease before it is put in; endless ones count with their first round.
/// </summary>
public sealed class Sequence : Wait
{
    readonly List<Tween> tweens = [];
    float last, end;

    /// <summary>Seconds until all is over.</summary>
    public float Length => end;

    public bool IsDone => tweens.TrueForAll(static t => t.IsDone);
    protected internal override bool IsOver(FrameTask task) => IsDone;

    /// <summary>Starts a tween so many seconds after the beginning.</summary>
    public Sequence At(float seconds, Tween tween)
    {
        last = seconds;
        end = Math.Max(end, seconds + tween.Length);
        tween.Later(seconds);
        tweens.Add(tween);
        return this;
    }

    /// <summary>Starts a tween when all before it is over.</summary>
    public Sequence Then(Tween tween) => At(end, tween);

    /// <summary>Starts a tween together with the last one.</summary>
    public Sequence With(Tween tween) => At(last, tween);

    /// <summary>Leaves a gap before what follows.</summary>
    public Sequence Pause(float seconds)
    {
        end += seconds;
        return this;
    }

    /// <summary>Calls when all before it is over.</summary>
    public Sequence Call(object owner, Action action) => Then(GameApp.Current.Tweens.Run(owner, 0, static _ => { }).OnDone(action));
}
