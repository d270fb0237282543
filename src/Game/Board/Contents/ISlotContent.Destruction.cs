using System.Collections;

namespace Parlour.Game.Board;

// What a hit does, and how a content leaves the board.
public abstract partial class ISlotContent
{
    protected virtual void OnStartDestroying() { }
    protected virtual void OnEndDestroying() { }

    /// <summary>The destroying effect is there and about to play.</summary>
    protected virtual void OnCreateDestroyingEffect(IEffect effect) { }

    /// <summary>Takes a hit and returns what it scores.</summary>
    public virtual int Hit(HitReason reason)
    {
        if (!isActiveContent || birthDate >= Level.Rule.matchDate) return 0;
        var destroyable = this as IDestroyable;
        if (destroyable == null || this is IHitCollectDestroyable { canCollect: true }) Level.Project.onUndestroyableContentHit.Raise(this);
        if (destroyable != null && (destroying || !destroyable.canDestroy))
        {
            if (reason != HitReason.Vacuum || this is IVacuum) return 0;
            Destroy(force: true);
            return destroyable.destroyReward;
        }
        hitReason = reason;
        var factor = 1;
        if (this is ILayered layered)
        {
            if (slot!.chip is IMultiSlot wide && !wide.CanChangeLayer()) return 0;
            if (reason == HitReason.Vacuum)
            {
                factor = layered.layer;
                layered.layer = 0;
                layered.OnChangeLayer(0);
            }
            else if (reason != HitReason.Matching && --layered.layer > 0)
            {
                layered.OnChangeLayer(layered.layer);
                return layered.destroyLayerReward;
            }
        }
        if (destroyable == null) return 0;
        Destroy(force: false);
        return factor * destroyable.destroyReward;
    }

    /// <summary>Starts the destruction; without <paramref name="force"/> only of what can be destroyed.</summary>
    public void Destroy(bool force = false)
    {
        if (this is IDestroyable d && !destroying && (force || d.canDestroy)) StartTask(BeDestroyed(d));
    }

    IEnumerator BeDestroyed(IDestroyable self)
    {
        slot?.OnUnpress();
        destroying = true;
        INeedToFilled? absorber = null;
        Level.gravityLockers.Add(this);
        try
        {
            Level.Project.onChipCrush.Raise();
            OnStartDestroying();
            // All that was hit in this step still stands in its slot while scores and colours are read.
            yield return null;
            Level.TellOfDestruction(this);
            absorber = Level.Rule.FindAbsorber(this);
            if (absorber != null) Level.Rule.StartTask(absorber.Fill(this));
            else
            {
                ShowEnd();
                var end = StartTask(self.Destroying());
                if (this is IBomb or INeedToFilled) yield return end;
            }
        }
        finally
        {
            // After a fault, too: a piece that neither stands nor goes would block its slot for ever.
            Level.gravityLockers.Remove(this);
            if (IsAlive) Leave(isAbsorbed: absorber != null);
        }
    }

    internal void ShowEnd()
    {
        if (destroyingEffect == null || Level.EmitEffect(destroyingEffect, Middle, (this as IColored)?.color) is not { } effect) return;
        OnCreateDestroyingEffect(effect);
        effect.Play();
    }

    void Leave(bool isAbsorbed)
    {
        OnEndDestroying();
        slot?.DetachContent(this);
        Level.Project.onSlotContentDestroyed.Raise(this);
        Level.Project.onSomeContentDestroyed.Raise();
        // What was absorbed lives on until its container has done with it.
        if (!isAbsorbed) Kill();
    }
}
