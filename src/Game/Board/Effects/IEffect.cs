using System.Collections;

namespace Parlour.Game.Board;

/// <summary>Something that happens on the board for a while: a burst, a strike on its way, an icon that flies to its counter.</summary>
public abstract class IEffect : ILiveContent
{
    ContentAnimator? _animator;

    /// <summary>It goes by itself once it is complete.</summary>
    public bool killAfterLifetime = true;

    public bool isStarted { get; private set; }
    public ContentAnimator animator => _animator ??= new(this);
    public ContentSound sound => new(this);

    public abstract bool IsComplete();
    protected abstract void Launch();

    /// <summary>Starts it, once.</summary>
    public void Play()
    {
        if (isStarted) return;
        isStarted = true;
        Launch();
        if (killAfterLifetime) StartTask(Live());
    }

    public virtual void Repaint(ItemColor color) => View?.Recolor(color);

    IEnumerator Live()
    {
        while (!IsComplete()) yield return null;
        Kill();
    }
}
