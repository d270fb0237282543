/*
 * Lets two kinds of player finish hundreds of random levels under each rule in one game without a
 * window. Odd seeds are played greedily and even ones at random, and Watched checks the board
 * before each move.
 */
using Parlour.Game;
using Parlour.Game.Board;

namespace Parlour.Tests.Game.Board;

public class WholeLevelTests
{
    [Theory]
    [InlineData("MatchClickRule"), InlineData("MatchThreeSwapRule"), InlineData("MatchChainRule")]
    public void Random_levels_end_without_an_error_and_leave_nothing_locked(string rule)
    {
        var levels = Environment.GetEnvironmentVariable("PARLOUR_LONG") == "1" ? 2000 : 300;
        using var game = new HeadlessGame(ParlourGame.AddContents);
        for (var seed = 1; seed <= levels; seed++)
            game.Play(RandomLevels.Make(game.Content, seed, rule), seed % 2 == 0 ? l => Watched(l, LevelPlayers.Random) : l => Watched(l, LevelPlayers.Greedy), new LevelOptions { Seed = seed });
        Assert.Empty(game.Errors);
    }

    static Move? Watched(Level level, LevelPlayer player)
    {
        Assert.True(level.gravityLockers.IsEmpty && level.targetCollectionLockers.IsEmpty);
        // An empty slot passes, as both sides are null. A chip is measured against its own slot,
        // which need not be s.
        Assert.All(level.Field.all, s => Assert.True(s.chip?.Position == s.chip?.slot?.Center, $"{s} of level {level.Design.number}"));
        return player(level) ?? throw new InvalidOperationException($"Level {level.Design.number} waits, but there is no move");
    }
}
