/*
 * Checks which level comes next and what help or offer goes with it. The index arithmetic is
 * tested by plain calls to ChallengingIndex; the other tests start a TestGame, change the player's
 * record or the fail count, and then ask LevelData. Its answers depend on that shared state, so
 * the state is set before the question.
 */
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

public class LevelDataTests
{
    /// <summary>
    /// Of 1000 levels the first 60 are left out, so a round is 940 long, and the second round
    /// starts one further on: 939 gives 999, 940 gives 61, and 1879, the end of the second round,
    /// wraps to 60. With 40 levels the round starts at 19.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, 60)]
    [InlineData(1000, 939, 999)]
    [InlineData(1000, 940, 61)]
    [InlineData(1000, 1879, 60)]
    [InlineData(40, 0, 19)]
    public void Harder_levels_go_round_the_later_ones(int count, int level, int index)
        => Assert.Equal(index, LevelData.ChallengingIndex(level, count));

    [Fact]
    public void A_harder_level_exists_however_few_levels_there_are()
    {
        for (var count = 1; count <= 130; count++)
            for (var level = 0; level < 400; level++) Assert.InRange(LevelData.ChallengingIndex(level, count), 0, count - 1);
    }

    [Fact]
    public void Levels_come_in_their_order_and_then_again_with_fewer_moves()
    {
        using var game = TestGame.Start();
        using var entered = game.App.Enter();
        var levels = LevelData.Instance;
        Assert.Equal(13, levels.Kind.Load().number);
        var first = levels.LoadLevel(LevelData.ChallengingIndex(0, levels.CurrentLevelCount), challengingMode: false);
        SaveManager.playerData.publicData.currentLevelPlayed = levels.CurrentLevelCount;
        var harder = levels.Kind.Load();
        // Math.Round takes a half to the even number: 25 moves would lose 2, not 3, and leave 23.
        Assert.Equal((first.number, first.movesCount - (int)Math.Round(first.movesCount * .1)), (harder.number, harder.movesCount));
    }

    [Theory]
    [InlineData(2, 50, 0)]
    [InlineData(3, 50, 5)]
    [InlineData(3, 150, 3)]
    [InlineData(3, 250, 1)]
    [InlineData(6, 50, 8)]
    public void Failures_in_a_row_bring_help(int failures, int level, int help)
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(ada => (ada.consecutiveFailCount, ada.publicData.currentLevelPlayed) = (failures, level)) });
        using var entered = game.App.Enter();
        Core.gameConfig!.GetBuildConfig().levelCount = 1000;
        Assert.Equal(help, LevelData.Instance.Kind.Help());
        // The same loader under another name brings no help, so help hangs on the kind and not on
        // the design or the failures alone.
        LevelData.Instance.Kind = new("another", LevelData.Instance.Normal.Load);
        Assert.Equal(0, LevelData.Instance.Kind.Help());
    }

    [Theory]
    [InlineData(12, null), InlineData(20, "Double_Drill"), InlineData(30, "Double_Bomb")]
    public void Every_third_failure_offers_the_best_booster_that_the_player_owns_and_may_choose(int level, string? best)
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(ada => (ada.publicData.currentLevelPlayed, ada.privateData.ownedBoosters) = (level, [1, 1, 1, 1, 1, 1, 0])) });
        using var entered = game.App.Enter();
        var levels = LevelData.Instance;
        string? Offer(int failures) { levels.currentLevelFailCount = failures; return levels.CheckUseBoosterOffer()?._Name; }
        // 0 is divisible by three as well, but without a failure nothing is offered. The last
        // booster is not owned, which keeps it out of the answers even at level 30.
        Assert.Equal([null, null, best, null, best], new[] { 0, 2, 3, 4, 6 }.Select(Offer));
    }

    [Fact]
    public void The_window_before_a_level_shows_the_colours_that_it_will_have()
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada() });
        foreach (var wanted in ItemColorUtils.physicalColors)
        {
            LevelNews.Instance.WantedColor = () => wanted;
            // Asked before the board exists, so the colours must already be settled here and the
            // board must keep to them.
            var shown = LevelData.Instance.PreviewGoals();
            Core.LoadScene(SceneID.Match3Scene);
            game.AwaitBoard();
            Assert.Equal(Level.Current!.Session.goals.SelectMany(g => g.GetItems()), shown);
            SessionController.main!.Quit();
            game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        }
    }
}
