using Parlour.Game.Board;

namespace Parlour.Game.Levels;

/// <summary>
/// What the game around the levels hears of them. Whoever counts wins, climbs a ladder or fills a chest listens here, from its own
/// <c>Register</c>. Listeners run inside the action that pays, so what they change goes into the same save.
/// </summary>
public sealed class LevelNews
{
    public static LevelNews Instance => GameApp.Current.Single<LevelNews>();

    /// <summary>A colour that counts somewhere else too, so that no level leaves it out; null for none.</summary>
    public Func<ItemColor?> WantedColor { get; set; } = () => null;

    /// <summary>The level is there, its board not yet. What happens on it is told by <see cref="Level.Project"/>.</summary>
    public Signal<Level> Begun { get; } = new();

    /// <summary>The goals are reached. Nothing is paid yet.</summary>
    public Signal Reached { get; } = new();

    /// <summary>The goals are reached and paid. The celebration, which only shows that, is still to come.</summary>
    public Signal<LevelResult> Won { get; } = new();

    /// <summary>Out of moves, and no more were wanted; or given up, which <see cref="LevelResult.IsGivenUp"/> tells.</summary>
    public Signal<LevelResult> Lost { get; } = new();
}

/// <summary>What a won level pays.</summary>
public readonly record struct LevelPay(int Coins, int Gems, int Stars);

/// <summary>
/// A level as it stood when its goals were reached or its moves were gone, before the player's record changed. What the bonus clears
/// afterwards counts for nobody: a program that is closed then would lose it.
/// </summary>
/// <param name="Kind">The kind of level.</param>
/// <param name="Number">Which one of them, counted from 0.</param>
/// <param name="MovesLeft">Moves that were left.</param>
/// <param name="Losses">How often it was lost in a row before.</param>
/// <param name="Cleared">What was cleared and made.</param>
/// <param name="Pay">What was paid; nothing for a loss.</param>
public sealed record LevelResult(LevelKind Kind, int Number, int MovesLeft, int Losses, Tally Cleared, LevelPay Pay)
{
    /// <summary>The player left it before its end.</summary>
    public bool IsGivenUp { get; init; }
}
