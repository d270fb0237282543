using System.Numerics;

namespace Parlour.Engine;

/// <summary>All running tweens.</summary>
public sealed class Tweens
{
    readonly GameApp app;
    readonly List<Tween> tweens = [];

    internal Tweens(GameApp app) => this.app = app;

    public int Count => tweens.Count(static t => !t.IsDone);

    /// <summary>
    /// Calls <paramref name="apply"/> with 0 to 1 over the given time, from this frame's tween step on; from the next frame on
    /// if another tween starts it, so that chains keep their time.
    /// </summary>
    public Tween Run(object target, float duration, Action<float> apply) => Add(new ActionTween(target, duration, apply));

    internal Tween Move(object target, Channel channel, Lanes lanes, float seconds, Func<Vector4, Func<float, Vector4>> plan)
        => Add(new ValueTween(this, target, channel, lanes, seconds, plan));

    internal Tween Swing(object target, Channel channel, float seconds, Func<float, Vector4> swing)
        => Add(new SwingTween(this, target, channel, seconds, swing));

    Tween Add(Tween tween)
    {
        tweens.Add(tween);
        return tween;
    }

    public bool IsMoving(object target) => tweens.Exists(t => !t.IsDone && Belongs(t, target));

    /// <summary>Stops all that belong to a target, for an object with those of its components; true if one ran.</summary>
    public bool Stop(object target) => StopAll(t => Belongs(t, target));

    public bool StopAll(Predicate<Tween> which)
    {
        var any = false;
        for (var i = 0; i < tweens.Count; i++)
            if (!tweens[i].IsDone && which(tweens[i])) { tweens[i].Stop(); any = true; }
        return any;
    }

    static bool Belongs(Tween t, object target) => t.Target == target || t.Target is Component { IsAlive: true } c && c.Object == target;

    /// <summary>Running tweens of one kind and target, besides the given one.</summary>
    internal IEnumerable<T> Others<T>(T than) where T : Tween
    {
        for (var i = 0; i < tweens.Count; i++)
            if (tweens[i] is T t && t != than && !t.IsDone && t.Target == than.Target) yield return t;
    }

    internal void EndScene() => StopAll(t => !t.Survives);

    internal void Step()
    {
        var count = tweens.Count;
        if (count == 0) return;
        for (var i = 0; i < count; i++)
        {
            var t = tweens[i];
            if (t.IsDone) continue;
            try { t.Step(app.Time); }
            catch (Exception e) { t.Stop(); app.Log.Error($"Tween '{t.Id}' of {t.Target}", e); }
        }
        tweens.RemoveAll(static t => t.IsDone);
    }
}
