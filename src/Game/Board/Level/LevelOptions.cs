namespace Parlour.Game.Board;

/// <summary>What a level has to know of the game around it.</summary>
public sealed record LevelOptions
{
    /// <summary>Seed of everything that chance decides in this level; a new one by default.</summary>
    public int? Seed { get; init; }

    /// <summary>Together with the level's number this picks its colours; the same during a run of the game.</summary>
    public int RunSeed { get; init; } = 9;

    /// <summary>The level's colours instead of those that the seed gives.</summary>
    public IReadOnlyList<ItemColor>? Colors { get; init; }

    /// <summary>Rises with failures in a row and makes the wanted colours more frequent.</summary>
    public int HelperLevel { get; init; }

    /// <summary>A colour that the player collects for a tournament comes first.</summary>
    public ItemColor? TournamentColor { get; init; }

    /// <summary>A won level lets the moves left become bombs.</summary>
    public bool HasBonus { get; init; } = true;

    /// <summary>Where the pictures stand; without it the level is played without any.</summary>
    public SceneObject? Stage { get; init; }

    /// <summary>Shows what the rules can't show, and waits for the player where they end.</summary>
    public LevelHost Host { get; init; } = new();
}
