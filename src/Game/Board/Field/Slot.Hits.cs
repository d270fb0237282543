namespace Parlour.Game.Board;

// Hits, colour and the press of a finger.
public sealed partial class Slot
{
    bool isPressed;

    /// <summary>The colour that counts here: the block's, or the chip's where there is no block or it is seen through.</summary>
    public ItemColor color
    {
        get
        {
            ISlotContent? source = block is not null and not ISeeThroughBlock ? block : _chip;
            return (source as IColored)?.color ?? ItemColor.Unknown;
        }
    }

    /// <summary>Hits modifiers, block and chip; a block shields the chip from all but the vacuum. Returns the score.</summary>
    public int Hit(HitReason reason)
    {
        if (!isActiveSlot) return 0;
        OnUnpress();
        var score = 0;
        for (var i = 0; i < modifiers.Count; i++) score += modifiers[i].Hit(reason);
        if (block != null)
        {
            score += block.Hit(reason);
            if (reason != HitReason.Vacuum) return score;
        }
        if (_chip != null)
        {
            if (_chip is IBomb) _chip.DisableChipGlow();
            score += _chip.Hit(reason);
        }
        return score;
    }

    /// <summary>The same, and shows the score over the slot.</summary>
    public void HitAndScore(HitReason reason = HitReason.Unknown)
    {
        var score = Hit(reason);
        Level.ShowScore(Center, score, color);
    }

    /// <summary>Gives the block a colour, or the chip where there is no block.</summary>
    public void Repaint(ItemColor to)
    {
        if (to.IsColored()) ((ISlotContent?)block ?? _chip)?.Repaint(to);
    }

    public void OnPress()
    {
        if (isPressed) return;
        isPressed = true;
        ((ISlotContent?)block ?? _chip)?.OnPress();
    }

    public void OnUnpress()
    {
        if (!isPressed) return;
        isPressed = false;
        ((ISlotContent?)block ?? _chip)?.OnUnpress();
    }
}
