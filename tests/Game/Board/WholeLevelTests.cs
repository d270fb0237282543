using Parlour.Game.Board;

namespace Parlour.Tests.Game.Board;

public class WholeLevelTests
{
    [Fact]
    public void Two_thousand_random_levels_end_without_an_error_and_leave_nothing_locked()
    {
        using var game = new HeadlessGame();
        if (game.Content.GetTemplate("MatchClickRule") == null) game.Content.Add("MatchClickRule", () => new MatchClickRule());
        for (var seed = 1; seed <= 2000; seed++)
            game.Play(RandomLevels.Make(game.Content, seed), Careful, new LevelOptions { Seed = seed });
        Assert.Empty(game.Errors);
    }

    static Slot? Careful(Level level)
    {
        Assert.True(level.gravityLockers.IsEmpty && level.targetCollectionLockers.IsEmpty);
        Assert.All(level.Field.all, s => Assert.True(s.chip != null && s.chip.Position == s.Center, $"{s} of level {level.Design.number}"));
        return LevelPlayers.Random(level) ?? throw new InvalidOperationException($"Level {level.Design.number} waits, but there is nothing to tap");
    }
}
