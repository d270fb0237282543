using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Something that flies to a target and does its owner's work there. Nothing falls while it is on its way.</summary>
public abstract class StrikeEffect : IEffect
{
    Func<Vector2> target = static () => default;
    bool isComplete;

    /// <summary>Called on arrival.</summary>
    public Action onReach = static () => { };

    /// <summary>Runs on arrival; the strike isn't over before it has ended.</summary>
    public IEnumerator? arrival;

    /// <summary>Holds everything from falling until it has arrived.</summary>
    public bool gravityLocker = true;

    public void SetTarget(Slot slot) => SetTarget(slot.Center);
    public void SetTarget(Vector2 point) => target = () => point;

    /// <summary>Follows a target that may move.</summary>
    public void SetTarget(Func<Vector2> point) => target = point;

    public override bool IsComplete() => isComplete;

    /// <summary>The way to the target.</summary>
    protected abstract IEnumerator Fly();

    protected Vector2 TargetPosition => target();

    protected override void Launch() => StartTask(Logic());

    IEnumerator Logic()
    {
        if (gravityLocker) Level.gravityLockers.Add(this);
        try
        {
            sound.Play("OnAwake");
            animator.Play("OnAwake");
            yield return Fly();
            sound.Play("OnDeath");
            animator.Play("OnDeath");
            onReach();
            if (arrival != null) yield return arrival;
            Level.gravityLockers.Remove(this);
            while (animator.IsPlaying()) yield return null;
        }
        finally
        {
            Level.gravityLockers.Remove(this);
            isComplete = true;
        }
    }
}
