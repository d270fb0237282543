using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

// Blockers that the first hit destroys.

/// <summary>Only bombs break it.</summary>
public sealed class PiggyBank : Blocker
{
    public override bool Feels(ISlotContent matched) => false;
}

/// <summary>Only bombs break it, and it doesn't fall.</summary>
public sealed class IronCrate : Blocker, IAntiGravity
{
    public override bool Feels(ISlotContent matched) => false;
}

/// <summary>Any piece that is matched beside it breaks it, a bomb too.</summary>
public sealed class StoneChip : Blocker, IGeneratedWithProbability
{
    public override bool Feels(ISlotContent matched) => matched is IChip and not StoneChip;
}

public sealed class GiftBox : Blocker, IGeneratedWhileWanted<GiftBox>;

/// <summary>Feels only chips of its own colour.</summary>
public abstract class ColoredBlocker : Blocker, IColored, INeedToBeSetup
{
    public ItemColor color { get; set; } = ItemColor.Unknown;
    public override bool Feels(ISlotContent matched) => matched is SimpleChip chip && chip.color == color;
    public void OnSetupByContentInfo(Slot slot, SlotContent info) => SetColor(info["color"].ItemColor);
    public void OnSetup(Slot slot) => SetColor(color);

    void SetColor(ItemColor wanted) => Repaint(wanted.IsPhysicalColor() ? wanted : Level.Session.RandomColor());
}

public sealed class ColorGiftBox : ColoredBlocker, IGeneratedWhileWanted<ColorGiftBox>;

/// <summary>It doesn't fall, and taps ignore it.</summary>
public sealed class ColorCrate : ColoredBlocker, INonClickable, IAntiGravity
{
    public override int destroyReward => 3;
}
