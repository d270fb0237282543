using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>A cell of the field: at most one chip, at most one block over it, and any number of modifiers.</summary>
public sealed partial class Slot
{
    readonly Slot?[] near = new Slot?[8];
    IChip? _chip;
    IBlock? _block;

    internal Slot(Level level, int2 position)
    {
        Level = level;
        this.position = position;
        Center = Field.CenterOf(position);
    }

    public Level Level { get; }
    public readonly int2 position;
    public int x => position.x;
    public int y => position.y;

    /// <summary>Its middle on the field, in world units.</summary>
    public Vector2 Center { get; }

    /// <summary>The picture of the cell, if it has one.</summary>
    public SceneObject? View { get; set; }

    public IBlock? block
    {
        get => _block;
        set
        {
            _block = value;
            ShowChip();
        }
    }

    public readonly List<ISlotModifier> modifiers = [];

    /// <summary>Off while a piece holds the chip where it is.</summary>
    public bool gravity = true;

    /// <summary>It lies in the part of the field that is in play.</summary>
    public bool isActiveSlot { get; internal set; }

    /// <summary>The slot on that side, if there is one.</summary>
    public Slot? this[Side side] => side == Side.Null ? null : near[(int)side];

    /// <summary>The chip. Storing one takes it out of its former slot; it keeps its place on the field and moves here by itself.</summary>
    public IChip? chip
    {
        get => _chip;
        set
        {
            if (_chip != null && _chip.slot == this) _chip.slot = null;
            if (value?.slot is { } before && before != this) before._chip = null;
            _chip = value;
            if (value == null) return;
            value.slot = this;
            if (value.Position != Center) Level.Field.Send(value);
            ShowChip();
        }
    }

    /// <summary>Block, chip and modifiers, as far as there are any.</summary>
    public IEnumerable<ISlotContent> Content()
    {
        if (block != null) yield return block;
        if (_chip != null) yield return _chip;
        foreach (var m in modifiers) yield return m;
    }

    /// <summary>What a tap meets: the block unless it lets taps through, else the chip.</summary>
    public ISlotContent? GetCurrentContent() => block is not null and not IClickableBlock ? block : _chip;

    /// <summary>Puts a content into its place here. It isn't moved, and its own <see cref="ISlotContent.slot"/> stays as it is.</summary>
    public void AttachContent(ISlotContent content)
    {
        switch (content)
        {
            case IChip chip: foreach (var s in chip.Cells) if (s != null) s._chip = chip; break;
            case IBlock b: block = b; break;
            case ISlotModifier m when !modifiers.Contains(m): modifiers.Add(m); break;
        }
        ShowChip();
    }

    /// <summary>Forgets a content that stands here.</summary>
    public void DetachContent(ISlotContent? content)
    {
        if (content == null) return;
        if (content is IChip) foreach (var s in content.Cells) s?.Forget(content);
        else if (content == block) block = null;
        else if (content is ISlotModifier m) modifiers.Remove(m);
    }

    void Forget(ISlotContent content)
    {
        if (_chip == content) _chip = null;
    }

    public bool CheckModifier(Predicate<ISlotModifier> condition) => modifiers.Exists(condition);
    public ISlotModifier? GetModifier(Predicate<ISlotModifier> condition) => modifiers.Find(condition);

    /// <summary>Hides a chip that rests where blocks cover all of it. One that falls is seen as far as their pictures leave it free.</summary>
    internal void ShowChip()
    {
        if (_chip?.View is not { } view || _block is not ISlotRendererBlocker && view.Active) return;
        view.Active = _chip.falling || !_chip.Cells.All(s => s?.block is ISlotRendererBlocker);
    }

    internal void SetNear(Side side, Slot? slot) => near[(int)side] = slot;

    public override string ToString() => $"Slot {position}";
}
