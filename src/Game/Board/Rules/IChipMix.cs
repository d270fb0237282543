using System.Collections;

namespace Parlour.Game.Board;

/// <summary>What two bombs do together. The rule takes both off the board, then waits until the mix has gone.</summary>
public abstract class IChipMix : ILiveContent
{
    ContentAnimator? _animator;
    public ContentAnimator animator => _animator ??= new(this);
    public ContentSound sound => new(this);

    /// <summary>Shown where it begins.</summary>
    public ContentTemplate? mixEffect;

    /// <summary>Takes from the two bombs what it has to know of them, while they still stand on the board.</summary>
    public abstract void Prepare(IChip firstChip, IChip secondChip);

    /// <summary>The cell it starts from.</summary>
    public virtual void SetEmitPosition(int2 position) { }

    protected abstract IEnumerator Destroying();

    protected virtual void OnCreateDestroyingEffect(IEffect effect) { }

    public void Activate() => StartTask(Process());

    IEnumerator Process()
    {
        sound.Play("OnAwake");
        Level.gravityLockers.Add(this);
        if (mixEffect != null && Level.EmitEffect(mixEffect, Position) is { } effect)
        {
            OnCreateDestroyingEffect(effect);
            effect.Play();
        }
        yield return Destroying();
        Kill();
    }
}
