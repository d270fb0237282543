using System.Collections;
using System.Numerics;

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

    /// <summary>Whether it feels that a content is matched beside it.</summary>
    bool Feels(ISlotContent matched) => matched is SimpleChip;
}

/// <summary>While it can collect, every hit counts as collected.</summary>
public interface IHitCollectDestroyable
{
    bool canCollect { get; }
}

/// <summary>It stays when it is collected and gives something out instead.</summary>
public interface IGivesOut : IHasIcon
{
    /// <summary>Seconds from the hit until that comes out, and where, seen from the piece's middle.</summary>
    (float Seconds, Vector2 Place) GivesOut { get; }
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
