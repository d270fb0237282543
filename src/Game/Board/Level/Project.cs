using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>
/// What happens on a level's board, for whoever wants to know: pieces, goals, the interface. It goes with the level, so nobody has to stop
/// listening when the level ends. Also the board's measures.
/// </summary>
public sealed class Project
{
    /// <summary>World units from one slot to the next.</summary>
    public const float slot_offset = .7f;

    /// <summary>How a chip falls, in world units and seconds.</summary>
    public const float chip_acceleration = 20, chip_max_velocity = 17, chip_start_velocity = 4;

    // Contents

    /// <summary>Its destruction begins; it still stands in its slot.</summary>
    public readonly Signal<ISlotContent> onSlotContentPrepareToDestroy = new();
    public readonly Signal<ISlotContent> onSlotContentDestroyed = new();
    public readonly Signal onSomeContentDestroyed = new();
    public readonly Signal onChipCrush = new();

    /// <summary>Something was hit that can't be destroyed, or that collects its hits.</summary>
    public readonly Signal<ISlotContent> onUndestroyableContentHit = new();
    public readonly Signal<ISlotContent> onDropItemCollected = new();

    /// <summary>A kind of piece that counts itself has a new total: the total and the kind's name. See <see cref="Level.SetTotal"/>.</summary>
    public readonly Signal<int, string> onChipDestroyLayer = new();
    public readonly Signal<int, string> onChipEndDestroy = new();
    public readonly Signal<int> onChipMultiply = new();

    // The course of the level
    public readonly Signal onLevelCreate = new();
    public readonly Signal onLevelStart = new();
    public readonly Signal onStartWaitingNextMove = new();

    /// <summary>Another part of a tall level is in play now.</summary>
    public readonly Signal onActiveAreaMoved = new();

    /// <summary>The level is won. Once a level; the bonus and the celebration are still to come, and <see cref="onLevelComplete"/> after them.</summary>
    public readonly Signal onAllTargetsIsReached = new();
    public readonly Signal onLevelComplete = new();
    public readonly Signal onLevelFailed = new();
    public readonly Signal onLevelEnd = new();
    public readonly Signal onScoreChanged = new();
    public readonly Signal onReachedTheStar = new();

    /// <summary>The number of moves left has changed.</summary>
    public readonly Signal<int> onMovesChanged = new();

    // For pictures and sounds

    /// <summary>A group goes off: its slots, first the one where it gathers, and the bomb that it leaves, if any.</summary>
    public readonly Signal<IReadOnlyList<Slot>, ContentTemplate?> onGroupMatched = new();

    /// <summary>The groups on the resting board that would leave a bomb; none while it is busy.</summary>
    public readonly Signal<IReadOnlyList<BombGroup>> onBombGroups = new();

    /// <summary>The player draws a chain, or it goes off; an empty one is over.</summary>
    public readonly Signal<Chain> onChainChanged = new();

    /// <summary>A turn was worth a word of praise, by its name.</summary>
    public readonly Signal<string> onPraise = new();

    /// <summary>The two bombs of a mix, when it is over.</summary>
    public readonly Signal<string, string> onBombsMixed = new();

    /// <summary>Points to show over the board.</summary>
    public readonly Signal<ShownScore> onScoreShown = new();

    /// <summary>A blow that moves the chips around it.</summary>
    public readonly Signal<Push> onPush = new();

    /// <summary>A new chip is about to fall in, through this slot.</summary>
    public readonly Signal<IChip, Slot> onEntered = new();

    /// <summary>A chip has come to rest after a fall; it still knows how far that was.</summary>
    public readonly Signal<IChip> onLanded = new();

    /// <summary>A chip has gone from this slot to another one without a way in between.</summary>
    public readonly Signal<IChip, Slot> onPassedOn = new();

    /// <summary>A move that was left has become a coin, at this place.</summary>
    public readonly Signal<Vector2> onBonusCoin = new();

    /// <summary>Something for the story to answer, such as "chip_matched".</summary>
    public readonly Signal<string> onStoryEvent = new();
}

public readonly record struct ShownScore(Vector2 Position, int Score, ItemColor Color, float Scale);

/// <summary>A negative force pulls.</summary>
public readonly record struct Push(Vector2 Center, float Radius, float Force);
