namespace Parlour.Game.Board;

/// <summary>Drawn once per run of the game, so that a level keeps its colours when it is tried again.</summary>
public sealed class RunSeed
{
    public int Value { get; } = GameApp.Current.Random.Next(9, 999);
}
