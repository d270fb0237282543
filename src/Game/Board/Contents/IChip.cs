namespace Parlour.Game.Board;

/// <summary>A slot content that moves: it falls when there is room below, and slides into its slot from wherever it is.</summary>
public abstract class IChip : ISlotContent
{
    /// <summary>On its way to its slot; the board waits for it.</summary>
    public bool falling { get; internal set; }

    /// <summary>World units a second; 0 at rest.</summary>
    public float velocity { get; internal set; }

    /// <summary>Seconds until it starts; chips that begin together don't move as one block.</summary>
    internal float delay;

    /// <summary>The next arrival is a landing.</summary>
    internal bool toLand = true;

    /// <summary>How many cells it has fallen since it last stood still.</summary>
    public int fallenCells { get; internal set; }

    /// <summary>The match step in which a burst beside it last hurt it.</summary>
    public int layerDecreasedDate = -1;

    /// <summary>It glows because a bomb stands beside it, with which it would mix.</summary>
    public bool isGlowing { get; private set; }
    bool glowDisabled;

    /// <summary>It has come to rest after a fall.</summary>
    public virtual void OnLand()
    {
        animator.Play("Landing");
        if (!isActiveContent) return;
        sound.Play("Landing");
        Level.Project.onLanded.Raise(this);
    }

    /// <summary>Takes it out of its slot; it stays where it is on the field.</summary>
    public void ParentRemove()
    {
        if (slot is { } s) s.chip = null;
    }

    internal void Glow(bool on)
    {
        on = on && !glowDisabled;
        if (isGlowing == on) return;
        isGlowing = on;
        if (View?.Find("Glow") is { } glow) glow.Active = on;
    }

    /// <summary>No glow any more: it goes off.</summary>
    internal void DisableChipGlow()
    {
        glowDisabled = true;
        Glow(false);
    }
}
