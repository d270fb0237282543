using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Player;

namespace Parlour.Game.Boosters;

/// <summary>A booster at work in a level, from the press of its button until it has acted or was put back.</summary>
public abstract class IBooster : ILiveContent
{
    ContentAnimator? _animator;

    /// <summary>The kind that the player owns and pays with.</summary>
    public BoosterID itemID { get; init; }

    public ContentAnimator animator => _animator ??= new(this);
    public ContentSound sound => new(this);

    /// <summary>It has its target and can't be put back any more.</summary>
    public bool isActing { get; protected set; }

    /// <summary>It has done its work, so the player pays for it.</summary>
    public bool isUsed { get; protected set; }

    /// <summary>Waits for its target, if it needs one, and acts.</summary>
    public abstract IEnumerator Logic();
}

/// <summary>A booster that waits for a cell to work on. Until then it can be put back.</summary>
public abstract class IMultipleUseBooster : IBooster
{
    Slot? slot;

    public bool canceled { get; private set; }

    /// <summary>It acts from now on; for whoever shows where it could.</summary>
    public Signal started { get; } = new();

    /// <summary>The cells that it works on if that one is pressed, in the order of its work.</summary>
    public abstract IEnumerable<Slot> TargetsOf(Slot pressed);

    /// <summary>Its work on a pressed cell.</summary>
    protected abstract IEnumerator Act(Slot pressed);

    public void Cancel() => canceled |= !isActing;

    public override IEnumerator Logic()
    {
        Report("tapped");
        var input = Level.Input;
        input.onClick = OnClick;
        input.ChangeMode(ControlMode.Click);
        try
        {
            yield return Wait.Until(() => slot != null || canceled);
        }
        finally
        {
            input.ChangeMode(ControlMode.Regular);
            input.onClick = null;
        }
        if (canceled) yield break;
        isActing = true;
        started.Raise();
        yield return Act(slot!);
        yield return Wait.While(() => animator.IsPlaying());
    }

    // "hammer_tapped", "hammer_used"
    void Report(string what) => WrapperClass.LogEvent($"{itemID.ToString().ToLowerInvariant()}_{what}");

    // Nobody wants to pay for a blow into the air.
    void OnClick(Slot pressed)
    {
        Report("used");
        if (!pressed.isActiveSlot || !TargetsOf(pressed).Any(CanBeHit)) return;
        slot ??= pressed;
        Level.Project.onStoryEvent.Raise("booster_used");
    }

    // A block shields the chip under it.
    static bool CanBeHit(Slot target) => target.Content().Any(c => (c != target.chip || target.block == null) && DoesSomething(c));

    static bool DoesSomething(ISlotContent hit)
        => hit is IDestroyable { canDestroy: true } or IBringsPieces { Brings: not null } || hit is IGivesOut && hit.Level.Session.ChipCompleteTargetLeft(hit.original) > 0;

    /// <summary>The blow that the player pays for.</summary>
    protected void Hit(Slot target)
    {
        isUsed = true;
        target.HitAndScore();
    }
}

/// <summary>A booster that acts at once.</summary>
public abstract class ISingleUseBooster : IBooster;
