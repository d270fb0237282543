/*
 * Lets the greedy player try each level file with the seeds 1 to 40, without bonus, until it wins
 * once. Levels never won are listed by name, and the game must have logged no errors.
 */
using Parlour.Game;
using Parlour.Game.Board;

namespace Parlour.Tests.Game.Board.Design;

public class LevelsTests
{
    [Fact]
    public void Every_level_can_be_won()
    {
        const int attempts = 40;
        using var game = new HeadlessGame(ParlourGame.AddContents);
        var lost = Parlour.Levels.LevelFile.All(Parlour.Check.Assets.Find()).FindAll(level => !Enumerable.Range(1, attempts).Any(seed
            => game.Play(level.Read(game.Content), LevelPlayers.Greedy, new LevelOptions { Seed = seed, RunSeed = seed, HasBonus = false }).Outcome == LevelOutcome.Won));
        Assert.Empty(lost.Select(l => l.Name));
        Assert.Empty(game.Errors);
    }
}
