using System.Numerics;
using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Everything that stands in a slot: chips, blocks and modifiers. What it can do, it says with the interfaces beside this file.</summary>
public abstract partial class ISlotContent : ILiveContent
{
    ContentAnimator? _animator;

    /// <summary>Where it stands; null once it has left the field.</summary>
    public Slot? slot;

    /// <summary>The match step in which it was made, if a rule says so; nothing is hit in the step that made it.</summary>
    public int birthDate = -1;

    /// <summary>Why it was last hit.</summary>
    public HitReason hitReason { get; private set; }

    /// <summary>Shown where it is destroyed.</summary>
    public ContentTemplate? destroyingEffect { get => field ?? original.End; set; }

    /// <summary>Its destruction has begun.</summary>
    public bool destroying { get; private set; }

    /// <summary>Some of it lies in the part of the field that is in play.</summary>
    public bool isActiveContent => slot is { isActiveSlot: true } || Cells.Any(s => s is { isActiveSlot: true });

    /// <summary>The cells that it covers now; null for those that don't exist.</summary>
    public IReadOnlyList<Slot?> Cells => slot == null ? [] : (this as IMultiSlot)?.GetFilledSlot() ?? [slot];

    /// <summary>The middle of all that it covers, on the field in world units.</summary>
    public Vector2 Middle => slot != null && this is IMultiSlot ? Position + Cells.OfType<Slot>().Aggregate(Vector2.Zero, (sum, s) => sum + s.Center) / Cells.Count(s => s != null) - slot.Center : Position;

    /// <summary>Plays the template's clips by name.</summary>
    public ContentAnimator animator => _animator ??= new(this);

    /// <summary>Plays the template's sounds by name.</summary>
    public ContentSound sound => new(this);

    public override void Initialize()
    {
        sound.Play("Awake");
        // What the level begins with is simply there.
        if (Level.Session.isPlaying) animator.Play("Awake");
    }

    /// <summary>Puts it into a slot, at its middle.</summary>
    public void Setup(Slot into)
    {
        slot = into;
        Position = into.Center;
        into.AttachContent(this);
        foreach (var part in View?.GetAllBelow<IPlaced>() ?? []) part.Place(into);
    }

    /// <summary>Takes it off the board at once: no destruction, nobody is told.</summary>
    public void Hide()
    {
        slot?.DetachContent(this);
        Kill();
    }

    public virtual void OnPress()
    {
        animator.Play("Press");
        sound.Play("Press");
    }

    public virtual void OnUnpress()
    {
        animator.Play("Unpress");
        sound.Play("Unpress");
    }

    /// <summary>Gives it a colour if it has one.</summary>
    public void Repaint(ItemColor color)
    {
        if (this is not IColored colored) return;
        colored.color = color;
        View?.Recolor(color);
    }

    /// <summary>Writes its state into the saved level.</summary>
    public virtual void Serialize(XElement into)
    {
        if (this is ILayered layered) into.Add(new XAttribute("layer", layered.layer));
        if (this is IColored colored) into.Add(new XAttribute("color", (int)colored.color));
    }

    /// <summary>Draws it where its cell belongs: each cell has twelve places of its own in the order, rising to the right and upwards.</summary>
    public void SortByCell()
    {
        if (slot != null) View?.Sort((slot.x + Level.Design.width * slot.y) * 12);
    }
}
