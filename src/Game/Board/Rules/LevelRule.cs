using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>Decides how the player's input becomes matches, and leads the level from the finished field to its end.</summary>
public abstract partial class LevelRule : ILiveContent
{
    /// <summary>Coins for a won level, beside one for each move left.</summary>
    public const int defaultBonusCoins = 50;
    public const int defaultBonusGem = 5;

    /// <summary>Counts match steps: accepted taps, boosters, bombs of the bonus. Pieces remember it to tell what happened in the same step.</summary>
    public int matchDate;

    /// <summary>Counts moves.</summary>
    public int moveDate;

    /// <summary>Moves left when the goals were reached.</summary>
    public int moveLeftBeforeBonus { get; private set; }
    public int bonusCoins { get; private set; }

    /// <summary>The bonus that spends the moves left; null before it begins.</summary>
    public CompleteBonus? bonus { get; private set; }

    /// <summary>The level was ended by a maker, not by a player.</summary>
    public bool completeWithCheat { get; private set; }

    PlayingMode mode = PlayingMode.NA;

    public PlayingMode GetMode() => mode == PlayingMode.Booster ? Level.Host.BoosterMode ?? mode : mode;

    /// <summary>Switches to a mode; unless forced, only while the level waits for the player.</summary>
    public void SetMode(PlayingMode newMode, bool force = false)
    {
        if (force || GetMode() == PlayingMode.Wait) mode = newMode;
    }

    /// <summary>A press on the board, at a point of the field.</summary>
    public abstract void Press(Vector2 point);

    public abstract bool IsThereAnyMoves();

    /// <summary>The field holds a match that would go off by itself.</summary>
    public virtual bool IsThereAnySolutions() => false;

    /// <summary>The rule's own step in a mode; it may yield another mode to switch to.</summary>
    protected virtual System.Collections.IEnumerator? SessionModes(PlayingMode mode) => null;

    /// <summary>The container that swallows a content, if any does.</summary>
    public INeedToFilled? FindAbsorber(ISlotContent content) => null;
}
