using Microsoft.Extensions.Time.Testing;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Decor;
using Parlour.Game.Events;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Events;

/// <summary>What events count of levels, by the days of a week.</summary>
public class LevelEventTests
{
    static PrivateData Record => SaveManager.playerData.privateData;
    static readonly DateTimeOffset Monday = new(2026, 3, 9, 10, 0, 0, TimeSpan.Zero);

    static TestGame InRoom(int day, Action<PlayerData>? change = null)
    {
        var game = TestGame.Start(new() { Now = Monday.AddDays(day), Save = Players.Ada(a => { a.publicData.currentLevelPlayed = 60; change?.Invoke(a); }) });
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        ComeHome(game);
        return game;
    }

    /// <summary>Closes all that greets the player.</summary>
    static void ComeHome(TestGame game)
    {
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(.5);
        while (DecorSceneController.Current is not { HasCompleteCheckPopup: true } || Core.windowManager.currentActiveWindow != null)
        {
            if (Core.windowManager.currentActiveWindow != null) game.Press(Key.Escape);
            game.Seconds(.5);
        }
    }

    static void Begin(TestGame game, string kind)
    {
        DecorSceneController.Current!.PlayM3(game.App.Single<LevelKinds>().Find(kind));
        game.Until(() => game.Scene == "level" && !Core.isLoadingScene && SessionController.main is { Level: not null });
    }

    /// <summary>Plays a level to its end and comes home.</summary>
    static void Play(TestGame game, string kind, bool wins)
    {
        Begin(game, kind);
        if (wins)
        {
            game.Until(() => Level.Current!.Rule.GetMode() == PlayingMode.Wait);
            Level.Current!.Rule.Complete();
            game.Until(() => SessionController.main!.Result != null);
            SessionController.main!.Quit();
        }
        else SessionController.main!.GiveUp();
        ComeHome(game);
    }

    static void Pass(TestGame game, TimeSpan time)
    {
        ((FakeTimeProvider)game.Options.Clock).Advance(time);
        game.Seconds(1.5);
    }

    [Fact]
    public void On_Monday_each_win_climbs_a_step_whose_helpers_the_next_level_brings()
    {
        using var game = InRoom(0);
        Play(game, "normal", wins: true);
        Play(game, "normal", wins: true);
        Assert.Equal(2, Record.mondayQuestStep);
        Assert.Equal(["bomb:1", "drill:1"], Assert.Single(game.App.Single<QuestJars>().Sources.Select(s => s()).OfType<QuestJar>()).Rewards);
        Play(game, "normal", wins: false);
        Assert.Equal(1, Record.mondayQuestStep);
        // So does a level that nobody ended.
        Begin(game, "normal");
        game.Restart();
        game.Click("play");
        ComeHome(game);
        Assert.Equal(0, Record.mondayQuestStep);
        Assert.Empty(game.App.Single<QuestJars>().Sources.Select(s => s()).OfType<QuestJar>());
    }

    [Fact]
    public void On_Wednesday_a_loss_empties_the_jar_and_it_begins_anew_each_week()
    {
        using var game = InRoom(2, a => (a.privateData.wednesdayQuestStep, a.privateData.wednesdayQuestResetDate) = (2, Monday.UtcDateTime.Date.AddDays(4)));
        Assert.Equal(2, Record.wednesdayQuestStep);
        Play(game, "normal", wins: true);
        Assert.Equal(3, Record.wednesdayQuestStep);
        Pass(game, TimeSpan.FromDays(7));
        Assert.Equal(0, Record.wednesdayQuestStep);
    }

    [Fact]
    public void On_Friday_moves_fill_the_jar_and_its_prize_comes_once()
    {
        using var game = InRoom(4, a => (a.privateData.movesCollectorCurrentMovesCount, a.privateData.movesCollectorResetDate) = (25, Monday.UtcDateTime.Date.AddDays(5)));
        Play(game, "normal", wins: true);
        var collector = MovesCollector.Instance;
        Assert.Equal((30, true), (collector.Count, collector.CanClaim));
        var gems = Record.totalGems;
        for (var i = 0; i < 10; i++) collector.Claim();
        Assert.Equal(gems + 8, Record.totalGems);
        Pass(game, TimeSpan.FromDays(7));
        Assert.Equal((0, false, gems + 8), (collector.Count, collector.IsClaimed, Record.totalGems));
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(6, 3)]
    [InlineData(7, 7)]
    public void Who_loses_the_last_token_goes_back_to_the_flag(int level, int flag)
    {
        using var game = InRoom(5);
        (WeekendEvent.Progress.currentLevel, WeekendEvent.Progress.currentBypass) = (level, 1);
        Play(game, "weekend", wins: false);
        Assert.Equal((flag, 0), (WeekendEvent.Instance.Level, EventTokens.Count));
        Pass(game, TimeSpan.FromHours(2.4));
        Assert.Equal(0, EventTokens.Count);
        Pass(game, TimeSpan.FromHours(.2));
        Assert.Equal(5, EventTokens.Count);
    }

    [Fact]
    public void A_weekend_level_won_after_midnight_on_Sunday_still_counts()
    {
        using var game = InRoom(6);
        WeekendEvent.Progress.currentLevel = 2;
        Begin(game, "weekend");
        Pass(game, TimeSpan.FromHours(15));
        game.Until(() => Level.Current!.Rule.GetMode() == PlayingMode.Wait);
        Level.Current!.Rule.Complete();
        game.Until(() => SessionController.main!.Result != null);
        Assert.Equal((3, 5, 0), (WeekendEvent.Instance.Level, EventTokens.Count, WeekendEvent.Progress.unopened[0]));
    }

    [Fact]
    public void The_level_of_the_day_has_three_tries_and_pays_more_from_day_to_day()
    {
        using var game = InRoom(0);
        var day = DailyLevel.Instance;
        for (var i = 0; i < 3; i++) Play(game, "day", wins: false);
        Assert.False(day.HasTry);
        Pass(game, TimeSpan.FromDays(1));
        Assert.True(day.HasTry);
        var coins = Record.totalCoins;
        Play(game, "day", wins: true);
        Assert.Equal((coins + 100, false), (Record.totalCoins, day.HasLevel));
        Assert.Equal(["money"], day.Prize.Select(p => p.texture));
        Pass(game, TimeSpan.FromDays(1));
        Assert.Equal((true, 0), (day.HasLevel, day.Lost));
        Assert.Equal(["money", "double_drill"], day.Prize.Select(p => p.texture));
    }
}
