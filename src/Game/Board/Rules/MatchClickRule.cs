using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>The tap game: a tapped group of equal chips bursts, a large one leaves a bomb, and bombs that touch mix.</summary>
public sealed partial class MatchClickRule : LevelRule
{
    /// <summary>Which groups leave which bomb; the first that fits counts.</summary>
    public IReadOnlyList<Combination> combinations { get; init; } = [];

    /// <summary>What two bombs do together; the first that fits counts.</summary>
    public IReadOnlyList<BombMix> bombMixes { get; init; } = [];

    public override void Press(Vector2 point) { }
    public override bool IsThereAnyMoves() => false;
}

/// <summary>A recipe for a bomb, by the group's number of chips and the rows and columns it reaches over beyond the first.</summary>
public sealed record Combination(string bomb, int minCount = 4, int minVCount = 0, int minHCount = 0)
{
    /// <summary>Where set: whether the group must be at least as tall as wide (true), or wider than tall (false).</summary>
    public bool? vert { get; init; }

    /// <summary>Last part of the sprite that the group's chips show, such as "bomb" for "red_bomb".</summary>
    public string helper { get; init; } = "";
}

/// <summary>Two bombs, by their templates' names, and the <see cref="IChipMix"/> that they make.</summary>
public sealed record BombMix(string firstBomb, string secondBomb, string mix)
{
    public Pair<string> pair { get; } = new(firstBomb, secondBomb);
}
