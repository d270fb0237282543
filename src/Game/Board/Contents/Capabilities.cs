using System.Collections;
using Parlour.Game.Foundation;

namespace Parlour.Game.Board;

// What a piece can do. The board asks for these and knows no piece by its name.

/// <summary>It can be destroyed by hits.</summary>
public interface IDestroyable
{
    /// <summary>
    /// What happens while it is destroyed. The board waits for its end with bombs and containers only; of others the part up to the first wait
    /// counts, so a visible end belongs into the <see cref="ISlotContent.destroyingEffect"/>.
    /// </summary>
    IEnumerator Destroying();

    int destroyReward { get; }
    bool destroying { get; }
    bool canDestroy { get; }
}

/// <summary>It has layers, which hits take one by one.</summary>
public interface ILayered
{
    int GetLayerCount();
    int layer { get; set; }
    void OnChangeLayer(int layer);
    int destroyLayerReward { get; }
}

/// <summary>It has a chip colour.</summary>
public interface IColored
{
    ItemColor color { get; set; }
}

/// <summary>Its colour in a design is what it says, whatever colours the level has.</summary>
public interface IKeepsDesignColor;

/// <summary>It joins groups that are tapped.</summary>
public interface IMatchable
{
    bool CanMatch(ISlotContent? other);
}

/// <summary>It wants to know what is destroyed beside it. The board tells it once for each content on its own and the four straight neighbour cells.</summary>
public interface INeighbour
{
    void OnDestroyedBeside(ISlotContent content);
}

/// <summary>While it can collect, every hit counts as collected.</summary>
public interface IHitCollectDestroyable
{
    bool canCollect { get; set; }
}

/// <summary>It covers several cells.</summary>
public interface IMultiSlot
{
    /// <summary>The cells it would cover if it stood on that slot, null for those that don't exist; without one, the cells it covers now.</summary>
    IReadOnlyList<Slot?> GetFilledSlot(Slot? anchor = null);

    bool CanChangeLayer();

    /// <summary>Whether one explosion hits it once however many of its cells it reaches.</summary>
    bool CountAsASlot();
}

/// <summary>It swallows what is destroyed elsewhere, until it is full.</summary>
public interface INeedToFilled
{
    IEnumerator Fill(ISlotContent content);
    bool CanFill(ISlotContent content);
    int MaxFill { get; set; }
    int CurrentFill { get; }

    /// <summary>Lower ones are filled first.</summary>
    int Priority { get; set; }
}

/// <summary>It is set up once it stands in its slot.</summary>
public interface INeedToBeSetup
{
    /// <summary>It comes from the level's design.</summary>
    void OnSetupByContentInfo(Slot slot, SlotContent info);

    /// <summary>It came during play.</summary>
    void OnSetup(Slot slot);
}

/// <summary>A bomb: it goes off when it is destroyed, and mixes with bombs beside it.</summary>
public interface IBomb
{
    void Explode();

    /// <summary>Under what a new one is counted.</summary>
    Status Kind { get; }
}

public interface IDirection
{
    Direction Direction { get; set; }
}

/// <summary>It carries a bomb.</summary>
public interface IContainBooster
{
    Booster Booster { get; set; }
}

/// <summary>The refill may make it.</summary>
public interface IGenerated;

/// <summary>The refill makes it by chance, as often as the design says.</summary>
public interface IGeneratedWithProbability : IGenerated;

/// <summary>The refill makes it where the design allows it and while the level needs it. Asked of the template's sample.</summary>
public interface IGeneratedWithCondition : IGenerated
{
    bool GenerationCondition(Level level);
}

/// <summary>What the refill makes when nothing else comes; other pieces may take its place.</summary>
public interface IDefaultSlotContent;

/// <summary>A shuffle may move it.</summary>
public interface IShuffled;

/// <summary>It doesn't fall.</summary>
public interface IAntiGravity
{
    /// <summary>False while it falls after all.</summary>
    bool Stays => true;
}

/// <summary>A tap doesn't reach it.</summary>
public interface INonClickable;

/// <summary>One of a group of pieces that act together.</summary>
public interface IUnited;

/// <summary>It is collected where the board lets things drop out.</summary>
public interface IDropItem;

/// <summary>It takes drop items that stand in its slot out of the board.</summary>
public interface IDropTarget
{
    void ItemCollected(IChip chip);
}

/// <summary>A block that chips fall through.</summary>
public interface IPassableBlock
{
    /// <summary>One has just left this cell.</summary>
    void OnPassed() { }
}

/// <summary>A block that a tap reaches through.</summary>
public interface IClickableBlock;

/// <summary>A block that shows the colour of the chip under it.</summary>
public interface ISeeThroughBlock;

/// <summary>A block that hides the chip under it.</summary>
public interface ISlotRendererBlocker;

/// <summary>A vacuum hit doesn't destroy it.</summary>
public interface IVacuum;
