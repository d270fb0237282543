namespace Parlour.Game.Board;

// What a piece is for the refill, for taps and for whatever falls.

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
public interface IDropItem
{
    /// <summary>It goes upwards by itself, unless what is below it moves.</summary>
    bool Rises => false;
}

/// <summary>Its counter shows what all pieces of its kind hold, not how many they are.</summary>
public interface IHoldsMany
{
    /// <summary>What is left in it.</summary>
    int Held { get; }

    /// <summary>What one of a design holds at first.</summary>
    int HeldBy(SlotContent info);
}

/// <summary>What is collected of it looks different from its kind.</summary>
public interface IHasIcon
{
    /// <summary>The picture that flies to the counter.</summary>
    string Icon { get; }
}

/// <summary>A hit on it brings pieces of another kind onto the board.</summary>
public interface IBringsPieces
{
    /// <summary>The name of that kind; null when it brings no more.</summary>
    string? Brings { get; }
}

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
