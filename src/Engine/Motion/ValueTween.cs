using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// Moves one channel of a target. A later movement of the same thing takes it over: the earlier one runs on to its end and completes,
/// but changes nothing any more, so two never pull at one object.
/// </summary>
sealed class ValueTween(Tweens tweens, object target, Channel channel, Lanes lanes, float seconds, Func<Vector4, Func<float, Vector4>> plan) : Tween(target, seconds)
{
    Func<float, Vector4>? way;

    protected override void Ready()
    {
        foreach (var t in tweens.Others<ValueTween>(this)) t.Yield(channel.Kind, lanes);
        way = plan(channel.Get(Target));
    }

    void Yield(Moving kind, Lanes taken)
    {
        if (way == null || kind != channel.Kind) return;
        lanes &= ~taken;
        if (lanes == 0 && IsEndless) Stop();
    }

    protected override void Apply(float t)
    {
        if (lanes == 0) return;
        var value = way!(t);
        channel.Set(Target, lanes == Lanes.All ? value : lanes.Pick(value, channel.Get(Target)));
    }
}

/// <summary>
/// Swings one channel of a target around its rest and ends exactly there, also when it is stopped. Several can run at once, and the
/// rest may itself be moved meanwhile.
/// </summary>
sealed class SwingTween(Tweens tweens, object target, Channel channel, float seconds, Func<float, Vector4> swing) : Tween(target, seconds)
{
    // Shared by all that swing the same thing, so that none takes another's swing for the rest.
    sealed class Rest { public Vector4 Place, Sum, Written; public int Users; }

    Rest? rest;
    Vector4 mine;

    protected override void Ready()
    {
        foreach (var t in tweens.Others<SwingTween>(this)) if (t.rest != null && t.Kind == Kind) rest = t.rest;
        rest ??= new() { Place = channel.Get(Target), Written = channel.Get(Target) };
        rest.Users++;
    }

    Moving Kind => channel.Kind;

    protected override void Apply(float t) => Put(t is 0 or 1 ? default : swing(t));

    void Put(Vector4 offset)
    {
        if (rest == null) return;
        var now = channel.Get(Target);
        if (now != rest.Written) rest.Place = now;
        rest.Sum += offset - mine;
        mine = offset;
        rest.Written = rest.Users == 1 && offset == default ? rest.Place : rest.Place + rest.Sum;
        channel.Set(Target, rest.Written);
        // What was stored may differ by a hair from what was given.
        rest.Written = channel.Get(Target);
    }

    protected override void Ended()
    {
        if (rest == null) return;
        if (IsTargetAlive) Put(default);
        rest.Users--;
        rest = null;
    }
}
